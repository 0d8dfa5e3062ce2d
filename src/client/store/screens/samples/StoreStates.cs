/*
 * Registers sample states for the store's menus and holds the helpers that other sample classes
 * share. Settle builds the ground for a state: city, gems, payment data and, if asked, the wares
 * from the store file. A state then changes what it needs to and pushes its menu. Changes come
 * after Settle, which sets up the seed, the gem progress and the offers again and would undo them.
 * Open and Show cover the states that change nothing in between.
 */
namespace Highmarch.Client;

/// <summary>The store with the realm's own wares, and with nothing in it.</summary>
internal static class StoreStates
{
    private const string At = "trans_immediate";

    /// <summary>
    /// Settle copies these top-level nodes into the seed. NoGems repeats the gem count of 2480, so
    /// the two must change together.
    /// </summary>
    private const string Gems = """
        {"player": {"gems": 2480, "shadowGems": 130, "title": 12}, "blueLight": {"cur": 310, "max": 500, "level": 0}, "vip": {"vipLevel": 3}}
        """;

    [ScreenState("OfferMenu", "empty")]
    private static void NothingOnSale()
    {
        Settle(false);
        Menus.PushMenu("OfferMenu", 2, At);
    }

    [ScreenState("OfferMenu", "full")]
    private static void Offers() => Open("OfferMenu", 1);

    [ScreenState("OfferMenu", "gems")]
    private static void Packs() => Open("OfferMenu", 0);

    [ScreenState("OfferMenu", "card")]
    private static void Card()
    {
        Settle(true);
        LeaveOnlyTheCard();
        Menus.PushMenu("OfferMenu", 2, At);
    }

    [ScreenState("OfferPopMenu", "full")]
    private static void Popup() => Open("OfferPopMenu", null);

    [ScreenState("OfferPopMenu", "empty")]
    private static void PopupOfCard()
    {
        Settle(true);
        LeaveOnlyTheCard();
        Menus.PushMenu("OfferPopMenu", null, At);
    }

    /// <summary>
    /// Call it after Settle, which loads the offers. The others are not removed from the list; they
    /// only have no purchases left.
    /// </summary>
    private static void LeaveOnlyTheCard()
    {
        var offers = PaymentOfferManager.Instance;
        foreach (var offer in offers.GetOfferList())
            if (!offer.IsMonthlyCard) offer.SurplusTimes = 0;
    }

    [ScreenState("PopOfferSubItemsView", "full")]
    private static void Contents() => Show("PopOfferSubItemsView", 101);

    [ScreenState("PopOfferSubItemsView", "empty")]
    private static void Trunk() => Show("PopOfferSubItemsView", 401);

    [ScreenState("BlueLight", "full")]
    private static void NearlyThere() => Open("BlueLight", null);

    [ScreenState("BlueLight", "empty")]
    private static void NothingBought()
    {
        Settle(true);
        // Settle has just initialised this from the seed, where cur is 310, so the zero has to be
        // set afterwards.
        Payment.Instance.blueLightData.cur = 0;
        Menus.PushMenu("BlueLight", null, At);
    }

    [ScreenState("BlueLightPrize", "full")]
    private static void Won() => Open("BlueLightPrize", JSONParse.ParseStatic("""{"chest": 60002}"""));

    [ScreenState("BlueLightPrize", "empty")]
    private static void WonAChest() => Open("BlueLightPrize", JSONParse.ParseStatic("""{"chest": 10005}"""));

    [ScreenState("PaymentMenu", "full")]
    private static void PacksWithASale()
    {
        Settle(true);
        // Falls back to the first offer if none has price point 240, so the store file must
        // contain at least one.
        var offer = PaymentOfferManager.Instance.GetOfferList().FirstOrDefault(offer => offer.PricePoint == 240) ?? PaymentOfferManager.Instance.GetOfferList()[0];
        offer.Type = 1;
        // Settle has already passed this node to blueLightData, so only the seed loses it.
        GameMain.Instance.getSeed().Remove("blueLight");
        // The offer is handed over first, because the next line relies on a notice being there.
        Payment.Instance.updateNotice(offer);
        Payment.Instance.notice!.calcTime();
        Payment.Instance.setCurNoticeType(1);
        Menus.PushMenu("PaymentMenu", Payment.Instance.getPaymentItems(), At);
    }

    /// <summary>
    /// The wares are loaded here too; what differs from the full state is the null parameter, and
    /// that no sale is set up.
    /// </summary>
    [ScreenState("PaymentMenu", "empty")]
    private static void NoPacks() => Open("PaymentMenu", null);

    /// <summary>
    /// Both states show the same dialog, so one method carries both attributes.
    /// </summary>
    [ScreenState("NoGemDialog", "full")]
    [ScreenState("NoGemDialog", "empty")]
    private static void TooFew() => Open("NoGemDialog", null);

    [ScreenState("PaymentOfferMenu", "full")]
    private static void ChestForGems() => Show("PaymentOfferMenu", 101);

    [ScreenState("PaymentOfferMenu", "empty")]
    private static void Chest() => Show("PaymentOfferMenu", 401);

    [ScreenState("GemsInfoMenu", "full")]
    private static void Balance() => Open("GemsInfoMenu", null);

    [ScreenState("GemsInfoMenu", "empty")]
    private static void NoGems()
    {
        Settle(false);
        // Takes away exactly the gems that the sample player starts with: 2480 - 2480 = 0.
        Payment.Instance.SubtractGems(2480, true);
        Menus.PushMenu("GemsInfoMenu", null, At);
    }

    [ScreenState("DirectPurchaseDlg", "full")]
    private static void OneProduct() =>
        Open("DirectPurchaseDlg", JSONParse.ParseStatic("""{"description": "Store.direct_title", "productname": "Store.direct_name", "productid": "highmarch.gems.tier20"}"""));

    [ScreenState("DirectPurchaseDlg", "empty")]
    private static void NoProduct() => Open("DirectPurchaseDlg", null);

    internal static MenuMgr Menus => MenuScreens.Menus;

    /// <summary>
    /// The argument for param is evaluated before Settle runs, so it must not depend on the settled
    /// store. States that need such data call Settle themselves or use Show.
    /// </summary>
    internal static void Open(string menu, object? param)
    {
        Settle(true);
        Menus.PushMenu(menu, param, At);
    }

    /// <summary>
    /// Takes an id instead of the offer, so that the lookup happens after Settle has loaded the
    /// offers.
    /// </summary>
    private static void Show(string menu, int offer)
    {
        Settle(true);
        Menus.PushMenu(menu, PaymentOfferManager.Instance.GetPaymentOfferDataById(offer), At);
    }

    /// <summary>The realm's file is read as if all of its offers ran.</summary>
    internal static void Settle(bool withWares)
    {
        MenuScreens.Prepare();
        var seed = SampleCity.Settle("{}");
        // Replaces whole nodes: player, for one, then holds just the fields given in Gems. This
        // has to precede blueLightData.init, which is given the same seed.
        foreach (var (key, node) in JSONParse.ParseStatic(Gems)!) seed[key] = node;
        Payment.initPayment(new() { ["prefix"] = new("highmarch.gems") });
        Payment.Instance.blueLightData.init(seed);
        SampleShop.Open();
        if (!withWares)
        {
            // Hands over an empty object in place of offers, and returns before the store file is
            // read.
            PaymentOfferManager.Instance.UpdateDataWithHashObject(new());
            return;
        }
        // Parsed anew on each call, so the changes made to the offers below do not pile up from
        // one state to the next.
        var wares = JSONParse.ParseStatic(File.ReadAllText(Engine.Stage.Current.Services.Files.Content("Data/store")!))!;
        Payment.Instance.TakeSample(wares["products"]!);
        // Maps a page's priority to its name. Priorities must be unique, as ToDictionary throws on
        // a duplicate key.
        var pages = wares["pages"]!.ToDictionary(page => _Global.INT32(page.Value["priority"]), page => _Global.GetString(page.Value["categoryName"]));
        var ends = 900;
        foreach (var (_, offer) in wares["offers"]!)
        {
            // Each offer ends 4000 seconds after the one before: the first 4900 seconds from now,
            // the second 8900.
            offer["endTime"] = new(GameMain.unixtime + (ends += 4000));
            (offer["offerWorth"], offer["chestWorth"], offer["worthBonus"], offer["worthPercentage"]) = (new(720), new(720), new(2.5), new(1));
            // An offer finds its page by equal priority; one without a matching page would throw
            // here.
            offer["offerCategory"] = new(pages[_Global.INT32(offer["priority"])]);
        }
        PaymentOfferManager.Instance.UpdateDataWithHashObject(new() {
            ["payingStatus"] = new(2), ["nonBeginnerAutoPopup"] = new(1),
            ["offers"] = wares["offers"]!, ["offerCategory"] = wares["pages"]! });
    }
}
