/*
 * Shows the full contents of one offer in a pop-up and lets the player buy it or take it for free.
 * OnPush stores the offer, writes the button and then picks one of three contents: a chest with
 * its head, the items of a travellers' chest without a head, or the plain sub-items. The layout,
 * the drawing and that choice share ShowsChest. When product prices arrive later,
 * handleNotification writes the button again.
 */
namespace Highmarch.Client;

/// <summary>All that an offer brings, and its purchase.</summary>
public sealed class PopOfferSubItemsView : PopMenu
{
    private const int Gap = 12;

    public ScrollList subItemsScrollList = null!;
    public NewSubItem subItemTemplate = null!;
    public Button buyButton = null!, closeButton = null!;
    public Label chestBack = null!, chestName = null!, chestIcon = null!, chestDesc = null!, descMyst = null!;

    private PaymentOfferData? offerData;

    /// <summary>Set at each opening: the screen is kept, and the next offer is another one.</summary>
    private bool IsRecallZeroElement;

    public override void Init()
    {
        base.Init();
        DressCloseButton(closeButton);
        closeButton.OnClick = close;
        buyButton.changeToBlueNew();
        buyButton.OnClick = OnClickBuyButton;
        chestIcon.useTile = true;
        subItemsScrollList.Init(subItemTemplate);
    }

    /// <summary>
    /// False without an offer, for a monthly card, for no chest (0) and for the travellers' chest;
    /// these show goods without the head.
    /// </summary>
    private bool ShowsChest => offerData is { IsMonthlyCard: false, RewardChestId: not (0 or Constant.ItemId.TravellersChest) };

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not PaymentOfferData offer) return;
        offerData = offer;
        title?.txt = offer.Name;
        // Must be set before the button is written, since SetBuyButtonTextWithPrice and the click
        // both go by it.
        IsRecallZeroElement = offer.IsFree;
        SetBuyButtonTextWithPrice();
        // A free offer already has its text here and so asks for no prices.
        if (buyButton.txt == "") Payment.Instance.reqPaymentData();     // once: a product that nobody sells never comes
        if (ShowsChest) ShowChest(offer.RewardChestId);
        else if (offer.RewardChestId == Constant.ItemId.TravellersChest && !offer.IsMonthlyCard) Show(Chest(offer.RewardChestId).Items);
        else Show(ChestDetailDisplayData.GetOfferItems(offer.subItems));
    }

    private static ChestDetailDisplayData Chest(int id) =>
        ChestDetailDisplayData.CreateWithHashObject(new() { ["ID"] = new(id), ["Category"] = new((int)MyItems.GetItemCategoryByItemId(id)) });

    private void ShowChest(int id)
    {
        var chest = Chest(id);
        chestIcon.tile = TextureMgr.Instance.LoadTileOfItem(id);
        (chestName.txt, chestDesc.txt, descMyst.txt) = (chest.Name, chest.Desc, chest.DescMyst);
        if (chest.ShouldShowItemList) Show(chest.Items);
        else subItemsScrollList.Clear();
    }

    private void Show(InventoryInfo[] items)
    {
        subItemsScrollList.Clear();
        // Goods alone have the whole sheet.
        var top = ShowsChest ? chestBack.rect.Bottom + Gap : chestBack.rect.Y;
        subItemsScrollList.rect = subItemsScrollList.rect with { Y = top, Height = buyButton.rect.Y - Gap - top };
        if (items.Length == 0) return;
        subItemsScrollList.SetData(items);
        subItemsScrollList.ResetPos();
    }

    private void SetBuyButtonTextWithPrice()
    {
        if (offerData is not { } offer) return;
        if (IsRecallZeroElement)
        {
            // Check comes first, as IsOpen is read right after it for this offer.
            FreeOffer.Check(offer);
            buyButton.txt = Datas.getArString("Common.Free");
            Enable(FreeOffer.IsOpen);
            // Enable has just made the button blue, so green has to follow it.
            if (FreeOffer.IsOpen) buyButton.changeToGreenNew();
            return;
        }
        buyButton.txt = Payment.Instance.getPriceByGems(offer.PricePoint);
        // Needs a known price, and for a monthly card also a day of 0: a card with day 3 stays
        // grey although its price is written.
        Enable(buyButton.txt != "" && !(offer.IsMonthlyCard && offer.day != 0));
    }

    private void Enable(bool on)
    {
        buyButton.SetDisabled(!on);
        if (on) buyButton.changeToBlueNew();
        else buyButton.changeToGreyNew();
    }

    private void OnClickBuyButton()
    {
        if (offerData is not { } offer) return;
        // A free offer goes past the store, and the callback greys the button so that it is not
        // taken twice from here.
        if (IsRecallZeroElement) FreeOffer.Take(offer, () => Enable(false));
        else if (Payment.Instance.GetOrderByGems(offer.PricePoint) is { } product) GameMain.Instance.buyAppOfferProduct(product.itunesProductId, product.payoutId, offer);
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.Notice.PAYMENT_PRODUCTS) SetBuyButtonTextWithPrice();
    }

    public override void Update()
    {
        if (subItemsScrollList.visible) subItemsScrollList.Update();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        subItemsScrollList.Clear();
    }

    public override void DrawItem()
    {
        // The labels keep the texts of the last chest, so they are left out when the present offer
        // has no head.
        if (ShowsChest)
        {
            chestBack.Draw();
            chestName.Draw();
            chestIcon.Draw();
            chestDesc.Draw();
            descMyst.Draw();
        }
        subItemsScrollList.Draw();
        buyButton.Draw();
    }

    public override void DrawLastItem() => closeButton.Draw();
}
