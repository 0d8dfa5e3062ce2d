/*
 * Shows one item of the storehouse with its number and, for a chest, a button to open it.
 * SetRowData keeps the item for handleClick, which hands its id to Treasure. The menu comes up
 * only after Treasure has fresh offers and the server's answer about the keys, and nothing leaves
 * the bag before the chest is opened there.
 */
namespace Highmarch.Client;

/// <summary>A treasure in the storehouse; its chests can be opened.</summary>
public sealed class TreasureItem : ListItem
{
    private const int Chest = 11;

    public Label numberLabel = null!, line = null!;
    public ItemPic iconPic = null!;

    private InventoryInfo? data;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        iconPic.Init();
        line.setBackground("between line_list_small", TextureType.DECORATION);
        btnSelect?.OnClick = handleClick;
        btnSelect?.txt = Datas.getArString("Common.Use_button");
    }

    public override void SetRowData(object? data)
    {
        // Other data leaves the row as it was, the kept item too.
        if (data is not InventoryInfo item) return;
        this.data = item;
        // handleClick doesn't look at the category; only the hidden button keeps other items from
        // it.
        btnSelect?.SetVisible(item.category == Chest);
        title?.txt = Datas.getArString("itemName.i" + Text(item.id));
        description?.txt = item.category == Chest ? Datas.getArString("Common.OpenTreasureChest") : MyItems.Instance.generateItemDesc(item.id);
        numberLabel.txt = _Global.Owned(item.quant);
        iconPic.SetId(item.id);
    }

    private void handleClick()
    {
        // With march 0 and no callback, Treasure has nobody to tell when the chest is open.
        if (data is { } chest) Treasure.Instance.openTreasurePopmenu(0, 0, chest.id, null);
    }

    public override void DrawItem()
    {
        title?.Draw();
        description?.Draw();
        numberLabel.Draw();
        btnSelect?.Draw();
        line.Draw();
        iconPic.Draw();
    }
}
