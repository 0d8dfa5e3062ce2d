/*
 * Fills a bubble with an item's icon, name and description, looked up by id when SetItemData is
 * called; a label that the screen leaves out is passed over.
 */
namespace Highmarch.Client;

/// <summary>A bubble that tells what an item is.</summary>
public sealed class ItemPreviewTips : BubbleFrame
{
    public Label? lblItemIcon, lblItemName, lblItemdesc;

    public void SetItemData(int itemId)
    {
        lblItemIcon?.useTile = true;
        lblItemIcon?.tile = TextureMgr.Instance.LoadTileOfItem(itemId);
        lblItemName?.txt = MyItems.GetItemName(itemId);
        lblItemdesc?.txt = MyItems.GetItemDesc(itemId);
    }

    public override void DrawItem()
    {
        lblItemIcon?.Draw();
        lblItemName?.Draw();
        lblItemdesc?.Draw();
    }
}
