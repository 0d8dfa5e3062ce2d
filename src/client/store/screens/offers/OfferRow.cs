/*
 * Fills one row of the store with an offer and keeps its price and remaining time up to date.
 * SetRowData stores the offer, sets the pictures and the gem price point, lets the subclass add
 * its part through ShowOffer, and then has the price written on the button. If that leaves the
 * button empty, the product prices are requested. OnSecond and the click handler both read the
 * stored offer and do nothing without one.
 */
namespace Highmarch.Client;

/// <summary>An offer as the store and its pop-up show it: picture, name, what it brings, price and the time that is left.</summary>
public abstract class OfferRow : ListItem
{
    /// <summary>
    /// Added to the width of the queen when the resolution is not a large one.
    /// </summary>
    private const int Wider = 40;

    public Label topBgImage = null!, queen = null!, titleBg = null!, titleContent = null!, hugeGems = null!,
        worthLabel = null!, chestDetailTitle = null!, timerLabel = null!, timerHighlightImage = null!;
    /// <summary>The gems that must be bought for it: a heap, a plus where more will do, and the word.</summary>
    public Label gemsCountImage = null!, gemsPlusImage = null!, gemsTextImage = null!;
    /// <summary>
    /// Space between the last gem picture and the word "gems" after it.
    /// </summary>
    public int gemsCountImageMarginLeft = 5;
    public Button buyButton = null!;
    /// <summary>The colour of the time as rich text writes it, without its "#".</summary>
    public string timerColor = "";
    public string timerLabelShowTimeKey = "paymentLabel.beginnerOfferTimerTip";

    /// <summary>
    /// Null until SetRowData gets an offer, and null again when it gets something else.
    /// </summary>
    protected PaymentOfferData? offerData;

    protected OfferRow() => useGroupDraw = false;

    public override void Init()
    {
        base.Init();
        foreach (var label in (Label[])[gemsCountImage, gemsPlusImage, gemsTextImage]) label.useTile = true;
        gemsPlusImage.tile = TextureMgr.Instance.IconSpt.GetTile("plus");
        gemsTextImage.tile = TextureMgr.Instance.IconSpt.GetTile("gems");
        hugeGems.setBackground("gems", TextureType.DECORATION);
        // OnClickBuyButton is virtual, so a subclass that overrides it receives the click without
        // setting the button again.
        buyButton.OnClick = OnClickBuyButton;
    }

    public override void SetRowData(object? data)
    {
        // The offer comes either bare or in a table under "data".
        offerData = data as PaymentOfferData ?? (data as System.Collections.Hashtable)?["data"] as PaymentOfferData;
        if (offerData is not { } offer) return;
        ID = offer.Id;
        titleBg.setBackground(offer.IsMonthlyCard ? "monthlyCard_title" : "eventcenter_Begin_tiao", TextureType.ICON_ELSE);
        titleContent.txt = offer.Name;
        topBgImage.Background = Picture(offer.OfferPictureName);
        queen.Background = Picture(offer.OfferImageName);
        // The width follows the proportions of the picture at a fixed height: a picture of 200 by
        // 400 in a height of 300 gives 150, and 190 with Wider. Without a picture the width stays
        // as it is.
        if (queen.Background is { Size: var size })
            queen.rect.Width = MathF.Round(queen.rect.Height * size.X / size.Y) + (_Global.IsLargeResolution() ? 0 : Wider);
        ShowPricePoint(offer);
        ShowOffer(offer);
        // The price has to be written before the next line, which takes an empty text as a sign
        // that no price is known yet.
        SetBuyButtonTextWithPrice();
        if (buyButton.txt == "") Payment.Instance.reqPaymentData();     // once: a product that nobody sells never comes
    }

    private static Engine.ITexture? Picture(string name) => name == "" ? null : TextureMgr.Instance.LoadTexture(name, TextureType.PAYMENT_OFFER);

    private void ShowPricePoint(PaymentOfferData offer)
    {
        // The tile name is the number with a "g": a price point of 20 looks for "20g". If the
        // sheet lacks it, heap, plus and word are hidden together.
        var (heap, atLeast) = (_Global.GetString(offer.PricePoint) + "g", offer.PricePointType == Constant.PaymentOffer.PricePointType.GreaterOrEqual);
        var isKnown = TextureMgr.Instance.IconSpt.IsTileExist(heap);
        gemsCountImage.SetVisible(isKnown);
        gemsTextImage.SetVisible(isKnown);
        gemsPlusImage.SetVisible(isKnown && atLeast);
        if (!isKnown) return;
        gemsCountImage.tile = TextureMgr.Instance.IconSpt.GetTile(heap);
        var tile = gemsCountImage.tile!.rect;
        // Lays the parts out from left to right, each starting from the one before. A heap at X 10
        // with height 50 and a tile of 120 by 60 becomes 100 wide, so the plus stands at 110; if
        // the plus is 20 wide, the word starts at 135. Without the plus it starts at 115.
        gemsCountImage.rect.Width = gemsCountImage.rect.Height * tile.Width / tile.Height;
        gemsPlusImage.rect.X = gemsCountImage.rect.Right;
        gemsTextImage.rect.X = (atLeast ? gemsPlusImage.rect.Right : gemsCountImage.rect.Right) + gemsCountImageMarginLeft;
    }

    /// <summary>Shows what only this kind of row has.</summary>
    protected abstract void ShowOffer(PaymentOfferData offer);
    /// <summary>Writes the price on the button, when the prices have come, or other ones.</summary>
    public abstract void SetBuyButtonTextWithPrice();

    protected void ShowPrice(string price)
    {
        buyButton.txt = price;
        Enable(price != "");
    }

    /// <summary>
    /// An empty price greys the button through here. isFree matters just when the button is on,
    /// where it picks green instead of blue.
    /// </summary>
    protected void Enable(bool on, bool isFree = false)
    {
        buyButton.SetDisabled(!on);
        if (!on) buyButton.changeToGreyNew();
        else if (isFree) buyButton.changeToGreenNew();
        else buyButton.changeToBlueNew();
    }

    protected virtual void OnClickBuyButton()
    {
        // The product is looked up at the click, not kept from the time of filling; if none
        // matches the price point, the click does nothing.
        if (offerData is { } offer && Payment.Instance.GetOrderByGems(offer.PricePoint) is { } product)
            GameMain.Instance.buyAppOfferProduct(product.itunesProductId, product.payoutId, offer);
    }

    protected override void OnSecond()
    {
        // Covers a missing offer as well as one that is over; the label then keeps its last text.
        if (offerData is not { IsOver: false } offer) return;
        var left = offer.EndTime - GameMain.unixtime;
        timerLabel.txt = $"{Datas.getArString(timerLabelShowTimeKey)} <color=#{timerColor}><i>{_Global.timeFormatStr(left)}</i></color>";
        ShowLeft(offer, left);
    }

    protected abstract void ShowLeft(PaymentOfferData offer, long seconds);
}
