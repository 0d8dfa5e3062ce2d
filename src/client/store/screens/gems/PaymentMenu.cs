/*
 * Sells packs of gems and shows the current notice with them. OnPush keeps the products, and
 * resetAll fills the list through GemShelf, which also holds the chosen pack and buys it. Rows
 * report a choice through handleItemAction. When the notice ends, handleNotification fills the
 * list again without it. The list's place depends on whether there are offers to lead to.
 */
namespace Highmarch.Client;

/// <summary>The packs of gems alone, with what is on sale now.</summary>
public sealed class PaymentMenu : PopMenu, IEventHandler
{
    /// <summary>
    /// None serves both as "no pack chosen" and as "no notice type". CloseStep and OfferNotice are
    /// both 3 but unrelated: the first is sent as a payment step, the second is a notice type.
    /// </summary>
    private const int None = -1, Beginners = 4, CloseStep = 3, OfferNotice = 3;

    public Label lineLabel = null!, l_gems = null!, freeGiftTips = null!;
    public ScrollView paymentList = null!;
    public PaymentNewItem payItem = null!, offerPayItem = null!;
    public Button btn_buy = null!, gotoOfferMenu = null!, gemsInfoButton = null!;
    public PaymentNotice payNotice = null!, Offer3Notice = null!;
    public BlueLightBar bl = null!;
    public TapJoyItem tapJoyItem = null!;
    public float gemsInfoButtonLeftMargin = 5;

    private GemShelf gems = null!;
    /// <summary>
    /// Kept from the push, because resetAll needs it again when a notice ends.
    /// </summary>
    private Payment.PaymentElement[]? plist;
    /// <summary>Where the list lies without the way to the offers.</summary>
    private float top;

    private static Payment Store => Payment.Instance;

    public override void Init()
    {
        base.Init();
        paymentList.Init();
        // Made once, so a repeated Init keeps the same shelf.
        gems ??= new(this, paymentList);
        title?.txt = Datas.getArString("paymentLabel.MenuTitle");
        freeGiftTips.txt = Datas.getArString("PaymentOffer.FreeGift_Tips");
        l_gems.txt = _Global.NumFormat(Store.Gems);
        btn_buy.txt = Datas.getArString("Temple_BuyGoldModal.BuyGold_Button");
        btn_buy.OnClick = () => gems.Buy(this);
        btnClose?.OnClick = () =>
        {
            VeskNet.SendPaymentBI(CloseStep);
            close();
        };
        gotoOfferMenu.txt = Datas.getArString("paymentLabel.beginnerOfferTtile");
        gotoOfferMenu.OnClick = GotoOfferMenu;
        UpdateGemsInfoButton();
    }

    /// <summary>Shows the button that explains the player's gems, while some of them are free ones.</summary>
    private void UpdateGemsInfoButton()
    {
        gemsInfoButton.OnClick = () => MenuMgr.Instance.PushMenu("GemsInfoMenu", null, "trans_zoomComp");
        // Without shadow gems the sum would say no more than the total, so the button is hidden.
        gemsInfoButton.SetVisible(Store.ShadowGems > 0);
        gemsInfoButton.txt = $"({_Global.NumFormat(Store.NormalGems)} + {_Global.NumFormat(Store.ShadowGems)})";
        // Placed just after the total, and as wide as its text, which must be set first. With
        // l_gems at 100 and 60 wide, a margin of 5 gives X = 165.
        gemsInfoButton.rect = gemsInfoButton.rect with {
            X = l_gems.rect.X + l_gems.GetWidth() + gemsInfoButtonLeftMargin,
            Width = _Global.GUICalcWidth(gemsInfoButton.mystyle, gemsInfoButton.txt) };
    }

    /// <param name="param">The products to show.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        plist = param as Payment.PaymentElement[];
        // Forgets the choice of an earlier visit. Since None isn't above 0, Fill picks the offer's
        // pack, or else the usual one.
        gems.selectedCurrency = None;
        resetAll(Payment.currentNoticeType, true);
        SetBackImage();
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        if (GameMain.Instance.getPlayerLevel() <= Beginners) MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.GemsPurpose"));
    }

    /// <summary>Makes the list longer when there are no offers above it.</summary>
    private void SetBackImage()
    {
        // Noted only once, before the list is first moved; later its Y may already be the raised
        // one. Zero means not yet noted.
        if (top == 0) top = paymentList.rect.Y;
        var offers = PaymentOfferManager.Instance.IsHaveOffer();
        gotoOfferMenu.SetVisible(offers);
        var from = offers ? top : gotoOfferMenu.rect.Y;
        // The lower edge stays where it is. With top 300, a bottom of 900 and the button at 240,
        // the list is 600 high with offers, and starts at 240 with a height of 660 without.
        paymentList.rect = paymentList.rect with { Y = from, Height = paymentList.rect.Bottom - from };
        paymentList.AutoLayout();
    }

    /// <summary>
    /// Fills the list anew. Without updateNotice no notice is asked for or shown, and the packs
    /// keep their usual order and look.
    /// </summary>
    private void resetAll(int noticetype, bool updateNotice)
    {
        if (updateNotice) Store.reqNotice();
        var notice = updateNotice ? Store.notice : null;
        var row = notice?.type == noticetype ? Row(notice) : null;
        // A notice of its own has a row; all others stand beside the pack to which they belong.
        var stands = row is BlueLightBar || notice?.rewardChestId == Constant.ItemId.TravellersChest;
        // A notice that belongs to a pack passes its pricePoint twice: to put that pack first, and
        // to give it the offer's row and the first choice. With 665, the pack of 665 gems leads
        // the list. In all other cases 0 is passed, which marks no pack.
        gems.Fill(stands ? row : null, Sorted(row != null && !stands ? notice!.pricePoint : 0), notice, payItem, offerPayItem, row != null && !stands ? notice!.pricePoint : 0);
        if (!Store.isTapjoyOpen()) return;
        var task = Copies.Of(tapJoyItem);
        task.Init();
        // Added after Fill, which empties the list, and so it stands last; the list then has to be
        // laid out again.
        paymentList.addUIObject(task);
        paymentList.AutoLayout();
    }

    private UIObject? Row(Payment.Notice? notice)
    {
        switch (notice?.type)
        {
            case 1 or 2 or OfferNotice:
                var told = Copies.Of(notice.type == OfferNotice ? Offer3Notice : payNotice);
                told.Init(notice);
                return told;
            // A player who has not paid yet falls through to default and gets no bar.
            case Payment.BlueLightNotice when PaymentOfferManager.Instance.PayingStatus == PaymentOfferManager.PayingStatusType.HasPaid:
                var light = Copies.Of(bl);
                light.Init();
                return light;
            default: return null;
        }
    }

    /// <summary>
    /// OrderBy is stable, so only the pack with this amount moves to the front and the others keep
    /// their order.
    /// </summary>
    private IEnumerable<Payment.PaymentElement> Sorted(int first) => Store.getPaymentListForShow(plist).OrderBy(product => first > 0 && product.currency == first ? 0 : 1);

    private void GotoOfferMenu()
    {
        // Without an offer to display, the press leaves this menu open.
        if (PaymentOfferManager.Instance.GetDisplayDataByDisplayPosition() == null) return;
        close();
        // Set before the push, so the type is in place when OfferMenu opens.
        Store.setCurNoticeType(OfferNotice);
        MenuMgr.Instance.PushMenu("OfferMenu", 1, "trans_zoomComp");
    }

    public void handleItemAction(string action, object? param) => gems.Hear(action, param);

    public override void handleNotification(string? type, object? body)
    {
        // The player's choice survives this refill, since selectedCurrency isn't reset here.
        if (type == Constant.Notice.PAYMENT_NOTICE_END) resetAll(None, false);
        else if (type == Constant.Notice.PAYMENT_CLOSE) close();
    }

    public override void Update() => paymentList.Update();

    public override void DrawTitle()
    {
        title?.Draw();
        l_gems.Draw();
        gemsInfoButton.Draw();
    }

    public override void DrawItem()
    {
        lineLabel.Draw();
        paymentList.Draw();
        freeGiftTips.Draw();
        btn_buy.Draw();
        gotoOfferMenu.Draw();
    }

    public override void OnPop()
    {
        base.OnPop();
        // Ends a message that may still be showing, such as the one OnPush gives to players up to
        // level 4.
        MenuMgr.Instance.forceFinishMessage();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        gems.Clear();
    }
}
