/*
 * Shows the goods of an offer in a scroll list within its own rectangle. Init fills the list,
 * after which Update and Draw pass on to it while the view is visible.
 */
namespace Highmarch.Client;

/// <summary>The goods of an offer, side by side.</summary>
public sealed class OfferSubItemsDetailView : UIObject
{
    public ScrollList subItemsScrollList = null!;
    public NewSubItem subItemTemplate = null!;

    public void Init(PaymentOfferData offer)
    {
        subItemsScrollList.Init(subItemTemplate);
        // A reward chest stands as a single item and is not opened: chest 5 gives one row with a
        // quantity of 1. An offer without a chest, or a monthly card, lists its sub-items instead.
        var goods = offer.RewardChestId != 0 && !offer.IsMonthlyCard
            ? [new InventoryInfo { id = offer.RewardChestId, quant = 1, category = (int)MyItems.GetItemCategoryByItemId(offer.RewardChestId) }]
            : ChestDetailDisplayData.GetOfferItems(offer.subItems);
        if (goods.Length == 0) return;
        subItemsScrollList.SetData(goods);
        subItemsScrollList.ResetPos();
    }

    public void ClearData() => subItemsScrollList.Clear();

    public override void Update()
    {
        // A hidden view or list costs no update.
        if (!visible || !subItemsScrollList.visible) return;
        subItemsScrollList.updateable = false;
        subItemsScrollList.updateableItem = true;
        subItemsScrollList.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        // The list is placed relative to rect. The early return comes before the group is opened,
        // so begin and end stay paired.
        Engine.Gui.Current.BeginGroup(rect);
        subItemsScrollList.Draw();
        Engine.Gui.Current.EndGroup();
    }
}
