/*
 * Sells one product in a pop-up. OnPush takes the texts and the product id from the pushed
 * HashObject, and the price is looked up in Payment by that id. The price may come later than the
 * pop-up, so DoSetItemPrice runs on push when the payment items are there, and again on a
 * PAYMENT_PRODUCTS notice. A purchase closes the pop-up, adds the order info and only then buys.
 */
namespace Highmarch.Client;

/// <summary>Offers a beginner more days of peace.</summary>
public sealed class BuyPeacePopMenu : PopMenu
{
    public SimpleLabel tipLabel = null!, itemRegionBg = null!, itemIcon = null!, itemName = null!, discountBg = null!, discountPercentage = null!, discountDesc = null!;
    public Button cancelButton = null!, buyButton = null!;
    /// <summary>
    /// Init turns this key into text once, so another key has to be set before Init to be shown.
    /// </summary>
    public string discountDescKey = "Off";

    private string productId = "";

    public override void Init()
    {
        base.Init();
        buyButton.changeToGreenNew();
        buyButton.OnClick = OnBuyButton;
        buyButton.txt = Datas.getArString("paymentLabel.buyNow");
        cancelButton.changeToBlueNew();
        cancelButton.OnClick = close;
        cancelButton.txt = Datas.getArString("PopUpInfor.ButtonIgnore");
        itemRegionBg.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("square_black2", TextureType.DECORATION);
        itemIcon.useTile = true;
        itemIcon.tile = TextureMgr.Instance.ItemSpt.GetTile("buff_0_icon");
        discountBg.useTile = true;
        discountBg.tile = TextureMgr.Instance.BackgroundSpt.GetTile("Recommended_box");
        discountDesc.txt = Datas.getArString(discountDescKey);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A param of another type makes told null, and the lookups below then hand null to
        // GetString.
        var told = param as HashObject;
        tipLabel.txt = _Global.GetString(told?["Reason"]);
        itemName.txt = _Global.GetString(told?["Desc"]);
        productId = _Global.GetString(told?["ProductId"]);
        discountPercentage.txt = _Global.GetString(told?["Discount"]);
        // With no items yet, the button keeps the "buy now" text from Init until
        // handleNotification hears of the products.
        if (Payment.Instance.getPaymentItems() != null) DoSetItemPrice();
    }

    /// <summary>Until the price is known the button asks without it.</summary>
    private void DoSetItemPrice()
    {
        // An id that matches no product leaves the button's text alone; a product without a price
        // empties it.
        if (Payment.Instance.GetPaymentItem(productId) is { } product) buyButton.txt = product.price ?? "";
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.Notice.PAYMENT_PRODUCTS) DoSetItemPrice();
    }

    private void OnBuyButton()
    {
        // Without a product for the id the press does nothing, and the pop-up stays open.
        if (Payment.Instance.GetPaymentItem(productId) is not { } product) return;
        close();
        Payment.Instance.AddOrderInfo(product);
        Payment.Instance.BuyItem(product);
    }

    public override void DrawItem()
    {
        tipLabel.Draw();
        itemRegionBg.Draw();
        itemIcon.Draw();
        itemName.Draw();
        discountBg.Draw();
        discountPercentage.Draw();
        discountDesc.Draw();
        cancelButton.Draw();
        buyButton.Draw();
    }
}
