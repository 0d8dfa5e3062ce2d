namespace Highmarch.Client;

/// <summary>Tells what an item or a piece of gear is. It can only be closed.</summary>
public class ItemConfirmDialog : ConfirmDialog
{
    private const string WhereFrom = "Get it from XXXXXX";

    public Label itemIcon = null!, content2 = null!, spliteLine = null!;

    /// <summary>Lays it out anew, where a dialog of this kind has to.</summary>
    public override void setDefautLayout() { }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        btnCancel?.SetVisible(false);
        btnConfirm?.SetVisible(false);
    }

    public void SetMyItemData(int itemId) => Show(TextureMgr.Instance.ElseIconSpt?.GetTile("i" + Text(itemId)), "itemName.i", "itemDesc.i", itemId);
    public void SetEquipItemData(int gearId) => Show(TextureMgr.Instance.GetGearIcon("g" + Text(gearId)), "gearName.g", "gearDesc.g", gearId);

    private void Show(Tile? picture, string name, string about, int id)
    {
        (itemIcon.useTile, itemIcon.tile) = (true, picture);
        title?.txt = Datas.getArString(name + Text(id));
        m_msg?.txt = Datas.getArString(about + Text(id));
        content2.txt = WhereFrom;
    }

    public override void DrawItem()
    {
        base.DrawItem();
        itemIcon.Draw();
        content2.Draw();
        spliteLine.Draw();
    }
}
