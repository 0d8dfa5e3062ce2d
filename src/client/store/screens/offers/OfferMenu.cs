/*
 * Runs the store, where page 0 is filled by GemShelf and the others by a list of offers. OnPush
 * loads products and tabs and picks the first page; after that tabs, notices and changed offers
 * turn pages through SetMyItemPageTab. That method compares the new page with offerPageIndex to
 * tell a refresh from a real turn, so the index must change last. Closing clears the lists and
 * forces a seed update.
 */
namespace Highmarch.Client;

/// <summary>The store: a page of gems, and one for each kind of offers.</summary>
public sealed partial class OfferMenu : ComposedMenu, IEventHandler
{
    private const int Beginners = 4, HeadHeight = 150, NoPage = -1;

    public ScrollList scroll = null!;
    public OfferItem offerItem = null!;
    public Button btn_buy = null!, btn_thirdPartyPayment = null!;
    public Button? gotoOfferMenu;
    public Label l_noOfferNotice = null!, bgFrame = null!, menuTitleBg = null!, menuTitle = null!;
    public ScrollView paymentList = null!;
    public PaymentNewItem payItem = null!;
    public BlueLightBar bl = null!;

    private List<PaymentOfferData> listData = [];
    private GemShelf gems = null!;
    private Payment.PaymentElement[]? plist;
    /// <summary>The message that shows when it closes is the purchase's, and stays.</summary>
    private bool hasSold;

    /// <summary>The page in front; 0 is that of gems.</summary>
    public int offerPageIndex { get; private set; } = NoPage;

    public override void Init()
    {
        base.Init(false);
        scroll.Init(offerItem);
        pageScrList.Init(offerPageItem);
        paymentList.Init();
        // The shelf is made once and kept if Init runs again.
        gems ??= new(this, paymentList);
        btn_buy.txt = Datas.getArString("Temple_BuyGoldModal.BuyGold_Button");
        btn_buy.OnClick = () => gems.Buy(this);
        l_noOfferNotice.txt = Datas.getArString("Offer.nonoffer");
        l_noOfferNotice.SetVisible(false);
        menuTitle.txt = Datas.getArString("paymentLabel.beginnerOfferTtile");
        btn_thirdPartyPayment.OnClick = OnThirdPartyPaymentBtnClick;
        InitTabs();
    }

    /// <summary>0 the gems, 1 the page of the first offer, 3 that of returning rulers, anything else the season's.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // The first page is chosen without gliding the tabs to it; SetMyItemPageTab clears this
        // mark.
        isFirstOpen = true;
        hasSold = false;
        // With no page in front, whichever comes first counts as new, so its list is cleared and
        // starts at the top.
        offerPageIndex = NoPage;
        listData = [];
        // This has to precede ChooseFirst, since ShowGems decides by plist whether it must ask the
        // server.
        plist = Payment.Instance.getPaymentItems();
        RefreshOfferPage();
        ChooseFirst(_Global.INT32(param));
        menuHead?.rect.Height = HeadHeight;
        menuHead?.offerGemsDataSet();
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
    }

    private void ChooseFirst(int mode)
    {
        var offers = PaymentOfferManager.Instance;
        switch (mode)
        {
            case 0:
                if (GameMain.Instance.getPlayerLevel() <= Beginners) MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.GemsPurpose"));
                SetMyItemPageTab(Constant.OfferPage.Payment);
                break;
            case 1:
                // Without an offer on display no page is chosen here, and offerPageIndex stays at
                // NoPage.
                if (offers.GetDisplayDataByDisplayPosition() is { } first) SetMyItemPageTab(first.offerPriority);
                break;
            case 3:
                if (offers.GetOfferCategoryList().FindLast(page => page.categoryName == PaymentOfferData.Recall) is { } recall) SetMyItemPageTab(recall.priority);
                break;
            default: SetMyItemPageTab(SeasonPage); break;
        }
    }

    private const int SeasonPage = 10;

    /// <summary>
    /// Puts a page in front, or fills the present one again. The caller may pass the page already
    /// shown, as a refresh does; its rows are then given new data without being cleared first.
    /// </summary>
    public void SetMyItemPageTab(int page)
    {
        l_noOfferNotice.SetVisible(false);
        if (page == Constant.OfferPage.Payment) ShowGems();
        else
        {
            listData = PaymentOfferManager.Instance.GetPaymentListByPriority(page);
            l_noOfferNotice.SetVisible(listData.Count == 0);
            if (page != offerPageIndex) scroll.Clear();     // else a press on one of them counts, though another may end just then
            scroll.SetData(listData);
            // Only a real turn goes back to the top, so a refresh leaves the player where he was
            // reading.
            if (page != offerPageIndex) scroll.ResetPos();
        }
        if (!isFirstOpen) BringIntoView(page);
        isFirstOpen = false;
        offerPageIndex = page;
    }

    /// <summary>
    /// Known products are shown at once. Otherwise they are requested, and the page is filled when
    /// the reply comes.
    /// </summary>
    private void ShowGems()
    {
        if (plist is { Length: > 0 }) resetAll();
        else
            Payment.Instance.reqPaymentList(products =>
            {
                plist = (Payment.PaymentElement[]?)products;
                // The reply is kept in any case, but it fills the shelf only if this menu is still
                // open with the gems in front.
                if (IsOpen && offerPageIndex == Constant.OfferPage.Payment) resetAll();
            }, null, true, true);
    }

    /// <summary>
    /// Being alive is not enough: the menu manager must also hold this very instance under the
    /// menu's name.
    /// </summary>
    private bool IsOpen => Alive && MenuMgr.Instance.getMenu(nameof(OfferMenu)) == this;

    private void resetAll()
    {
        Payment.Instance.reqNotice();
        // Each filling gets a light of its own from bl, which serves as the pattern.
        var light = Copies.Of(bl);
        light.Init();
        gems.Fill(light, Payment.Instance.getPaymentListForShow(plist), Payment.Instance.notice, payItem);
    }

    /// <summary>
    /// Actions of the rows, such as the choice of a pack, are handed to the shelf, from which
    /// btn_buy later buys.
    /// </summary>
    public void handleItemAction(string action, object? param) => gems.Hear(action, param);

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.PAYMENT_OFFER_CLICK_PAGE: SetMyItemPageTab(_Global.INT32(body)); break;
            // Until a page has been chosen there is nothing to refresh, and NoPage must not be
            // taken for a priority.
            case Constant.Notice.REFRESH_OFFER_PAYMENT_DATA when offerPageIndex != NoPage: SetMyItemPageTab(offerPageIndex); break;
            // With another page in front nothing is lost by skipping this, as ShowGems fills the
            // shelf anew when the player turns to it.
            case Constant.Notice.PAYMENT_NOTICE_END when offerPageIndex == Constant.OfferPage.Payment: resetAll(); break;
            case Constant.Notice.GEMS_UPDATED: menuHead?.ShowBalance(); break;
            case Constant.Notice.PAYMENT_PRODUCTS:
                // Only the price part of the rows is renewed, so the list keeps its rows and its
                // position.
                foreach (var row in scroll.GetItemLists()) (row as OfferItem)?.SetBuyButtonTextWithPrice();
                break;
            case Constant.Notice.PAYMENT_CLOSE:
                _GlobalLog.Log("MonthCard   buy monthCard finished");
                // This must be set before the menu is popped, because OnPop reads it to decide
                // whether to end the running message.
                hasSold = true;
                MenuMgr.Instance.PopMenu(nameof(OfferMenu), "trans_zoomComp");
                break;
        }
    }

    /// <summary>Offers end, are sold out, and others come.</summary>
    protected override object?[] Now =>
    [
        .. PaymentOfferManager.Instance.GetOfferCategoryList().Select(page => page.priority),
        .. PaymentOfferManager.Instance.GetPaymentList().Select(offer => (offer.Id, offer.offerPriority, offer.EndTime, offer.SurplusTimes, offer.day)),
    ];

    /// <summary>Where nothing is on sale any more another page comes to the front.</summary>
    protected override void ShowNow()
    {
        RefreshOfferPage();
        // The gems don't depend on the list of offers, so renewing the tabs is enough.
        if (offerPageIndex == Constant.OfferPage.Payment) return;
        var offers = PaymentOfferManager.Instance;
        // If page 5 has run empty and the first offer on a page that still sells lies on page 2,
        // the store turns to 2. If no page sells, the present one stays and shows its notice of no
        // offers.
        SetMyItemPageTab(Sells(offerPageIndex) ? offerPageIndex : offers.GetPaymentList().FirstOrDefault(offer => Sells(offer.offerPriority))?.offerPriority ?? offerPageIndex);

        bool Sells(int page) => offers.GetCategoryOfferListCount(page) > 0;
    }

    public override void Update()
    {
        base.Update();
        scroll.Update();
        paymentList.Update();
        UpdateTabs();
        // Asked on each update, so the button comes and goes with the setting while the store is
        // open.
        btn_thirdPartyPayment.SetVisible(GameMain.Instance.IsOpenThirdPartyPayment());
    }

    private static void OnThirdPartyPaymentBtnClick()
    {
        // A missing or empty address opens nothing.
        if (GameMain.Instance.GetThirdPartyPaymentURL() is { Length: > 0 } address) Linker.OpenUrl(address);
    }

    public override void OnPop()
    {
        base.OnPop();
        if (!hasSold) MenuMgr.Instance.forceFinishMessage();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        _GlobalLog.Log("MonthCard   offerMenu OnPopOver");
        UpdateSeed.Instance.update_seed_ajax_Force();
        // Ends a glide under way and puts the tabs back at the left end before the lists are
        // emptied.
        StopGlide();
        gems.Clear();
        pageScrList.Clear();
        scroll.Clear();
        // The menu's own name serves as the notice type by which listeners learn that it has
        // closed.
        MenuMgr.Instance.sendNotification(nameof(OfferMenu), null);
    }

    /// <summary>
    /// Left empty because DrawItem paints this menu's title over its own background.
    /// </summary>
    public override void DrawTitle() { }

    public override void DrawMiddleBg()
    {
        base.DrawMiddleBg();
        if (offerPageIndex == Constant.OfferPage.Payment) gotoOfferMenu?.Draw();
    }

    public override void DrawItem()
    {
        bgFrame.Draw();
        menuTitleBg.Draw();
        menuTitle.Draw();
        DrawTabs();
        // One of the two lists is painted, by the page in front, though Update keeps both running.
        if (offerPageIndex == Constant.OfferPage.Payment)
        {
            paymentList.Draw();
            btn_buy.Draw();
        }
        else
        {
            scroll.Draw();
            l_noOfferNotice.Draw();
        }
        btn_thirdPartyPayment.Draw();
    }
}
