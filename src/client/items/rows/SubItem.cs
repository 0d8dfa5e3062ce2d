namespace Highmarch.Client;

/// <summary>A thing and how many there are of it, outside of the bag.</summary>
public class SubItem : ListItem
{
    public Label? backLabel;
    /// <summary>The frame around the chests of levels.</summary>
    public Label? frame;
    protected InventoryInfo? m_data;

    /// <summary>The row draws its background first.</summary>
    public SubItem() => useGroupDraw = false;

    public override void Init()
    {
        icon?.useTile = true;
        icon?.tile = TextureMgr.Instance.ItemSpt.GetTile(null);
    }

    public override void SetRowData(object? data)
    {
        if (data is not InventoryInfo item) return;
        m_data = item;
        title?.SetFont(FontSize.Font_20, FontType.TREBUC);
        title?.txt = Datas.getArString("itemName.i" + _Global.GetString(item.id));
        description?.txt = _Global.NumFormat(item.quant);
        frame?.SetVisible(MystryChest.Instance.IsLevelChest(item.id));
        icon?.TileName = TextureMgr.Instance.LoadTileNameOfItem(item.id);
    }

    public override void DrawItem()
    {
        backLabel?.Draw();
        title?.Draw();
        icon?.Draw();
        description?.Draw();
        frame?.Draw();
    }
}
