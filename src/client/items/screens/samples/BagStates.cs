/*
 * Sets up sample situations for the bag, the shop and the dialogs that use, buy, sell or open an
 * item. A ScreenState attribute ties a parameterless method to a screen name and a state name.
 * Nearly all the methods end in OpenBag, OpenShop or Open, which first call Settle to load the
 * shared stock in Things and then push the screen with its parameter. States that need a choice
 * made on the screen push it first and then reach the live menu through getMenuAndCall. The item
 * managers are shared instances, so each state fills them anew before its screen reads them.
 */
namespace Highmarch.Client;

/// <summary>The bag, the shop and their dialogs.</summary>
internal static class BagStates
{
    private const string Bag = "InventoryMenu", Batch = "BatchUseAndBuyDialog", Zoom = "trans_immediate";

    /// <summary>
    /// The stock behind the states in this class. Some ids are left out on purpose of the "empty"
    /// states: i2, i1002 and i10006 have no entry, while i1 has 12 and i1001 has 40. The batchitem
    /// ranges matter too: 1001 and 1012 fall in 1001 to 1079, and 10005 and 60001 fall in 10000 to
    /// 79999. Changing a count or a range can therefore change what several dialogs show.
    /// </summary>
    private const string Things = """
        {"items": {"i1": 12, "i3": 2, "i101": 1, "i111": 3, "i1001": 40, "i1012": 7, "i262": 2, "i281": 1, "i912": 1, "i915": 1, "i411": 2, "i3502": 1, "i3512": 1, "i10005": 3, "i942": 1,
         "i60001": 2, "i30001": 1, "i60101": 4, "i2102": 5, "i901": 1, "i351": 2, "i922": 1, "i941": 9, "i4201": 5, "i50011": 2, "i50020": 1, "i970": 3, "i10103": 1},
         "itemscountdowntime": {"i915": 7300}, "sellItemPrice": 20, "serverSetting": {"allianceTeleportLevel": 6},
         "batchitem": [{"startindex": 1001, "endindex": 1079, "useflag": 1, "purchaseflag": 1}, {"startindex": 10000, "endindex": 79999, "useflag": 1, "purchaseflag": 1}]}
        """;

    [ScreenState(Bag, "full")]
    internal static void Resources() => OpenBag(4);

    [ScreenState(Bag, "chests")]
    private static void Chests() => OpenBag(5);

    [ScreenState(Bag, "combat")]
    private static void Combat() => OpenBag(3);

    [ScreenState(Bag, "exchange")]
    private static void Bills() => OpenBag(10);

    [ScreenState(Bag, "empty")]
    private static void Nothing() => OpenBag(8);

    [ScreenState(Bag, "turned over")]
    private static void Descriptions()
    {
        // The bag must be pushed before getMenuAndCall can find it. Page 5 is the one that the
        // "chests" state shows, and the three ids marked below are in Things with counts 2, 4 and
        // 3. If the menu is not an InventoryMenu, the cast gives null and nothing is marked.
        OpenBag(5);
        MenuScreens.Menus.getMenuAndCall(Bag, menu =>
        {
            foreach (var item in (int[])[60001, 60101, 10005]) (menu as InventoryMenu)?.addSelectedId(false, item);
        });
    }

    [ScreenState(Bag, "shop")]
    private static void Goods() => OpenShop(3);

    [ScreenState(Bag, "shop of chests")]
    private static void ChestsForSale() => OpenShop(4);

    /// <summary>
    /// The page travels through MyItems as the remembered tab, not through the BagPage, so it has
    /// to be set before the push. It also has to follow Settle, which initialises MyItems again.
    /// </summary>
    private static void OpenBag(int page)
    {
        Settle();
        MyItems.Instance.SetMemoryTabPage(page);
        MenuScreens.Menus.PushMenu(Bag, new BagPage(1), Zoom);
    }

    /// <summary>
    /// Here the tab goes in the second argument of BagPage, with 0 as the first where the bag
    /// passes 1, so the remembered page is not touched.
    /// </summary>
    private static void OpenShop(int tab)
    {
        Settle();
        MenuScreens.Menus.PushMenu(Bag, new BagPage(0, tab), Zoom);
    }

    /// <summary>
    /// The bound of 15 is lower than the 40 that Things holds of item 1001, so the limit comes from
    /// the parameter and not from the stock.
    /// </summary>
    [ScreenState(Batch, "full")]
    private static void Use() => Open(Batch, new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = 1001, upperBoundsNumber = 15 });

    [ScreenState(Batch, "buy")]
    private static void Buy() => Open(Batch, new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = 1012, isBuy = true, price = 12 });

    /// <summary>
    /// Item 1002 lies in the first batch range but has no count in Things, which agrees with the
    /// bound of 0.
    /// </summary>
    [ScreenState(Batch, "empty")]
    private static void UseNone() => Open(Batch, new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = 1002, upperBoundsNumber = 0 });

    [ScreenState("SellItemPopupMenu", "full")]
    private static void Sell() => Open("SellItemPopupMenu", 1);

    [ScreenState("SellItemPopupMenu", "empty")]
    private static void SellNothing() => Open("SellItemPopupMenu", 2);

    /// <summary>
    /// Contents are given outright as item keys with counts, and ItemCount is 3 although Things
    /// holds 2 of 60001. The "mystery" state passes the same id and second argument with only
    /// InShop set, so the two differ just in what the parameter tells.
    /// </summary>
    [ScreenState("ChestDetail", "full")]
    private static void Opened() =>
        Open("ChestDetail",
            new ChestContents(60001, 9)
            {
                ItemCount = 3, GearDrop = [], SubItems = JSONParse.ParseStatic("""{"i3": 6, "i1003": 2, "i101": 1, "i50011": 3, "i599": 1, "i941": 2, "i1013": 2, "i2": 1}"""),
            });

    [ScreenState("ChestDetail", "mystery")]
    private static void Unopened() => Open("ChestDetail", new ChestContents(60001, 9) { InShop = true });

    [ScreenState("ChestDetail", "chest")]
    private static void Plain() => Open("ChestDetail", new ChestContents(10005, 5));

    [ScreenState("ChestDetail", "empty")]
    private static void NoContents() => Open("ChestDetail", new ChestContents(2401, 1));

    [ScreenState("ChestDetail4IndividualProps", "full")]
    private static void Rewards() =>
        Open("ChestDetail4IndividualProps", new PlacePrizes(JSONParse.ParseStatic("""{"3": 6, "1003": 2, "101": 1}"""), true, "pvp"));

    [ScreenState("ChestDetail4IndividualProps", "empty")]
    private static void NoRewards() => Open("ChestDetail4IndividualProps", new PlacePrizes(null));

    /// <summary>
    /// Picks 2 of item 1013 after the push, which matches the entry 1013_2 in the reward list that
    /// SampleShop gives chest 60101. Without this step the screen would open with no choice made by
    /// this method.
    /// </summary>
    [ScreenState("CustomChestDetail", "full")]
    private static void Choice()
    {
        Open("CustomChestDetail", new CustomChestDetail.Argument(60101, 3));
        MenuScreens.Menus.getMenuAndCall("CustomChestDetail", menu => (menu as CustomChestDetail)?.AddSelectedDic("1013", 2));
    }

    [ScreenState("CustomChestDetail", "exchange")]
    private static void Bill() => Open("CustomChestDetail", new CustomChestDetail.Argument(SampleShop.Bill));

    [ScreenState("CustomChestDetail", "empty")]
    private static void LookInside() => Open("CustomChestDetail", new CustomChestDetail.Argument(60101, IsPeekInside: true));

    [ScreenState("ChestSellAndUseDialog", "full")]
    private static void SellOrUse() => Open("ChestSellAndUseDialog", 10005);

    [ScreenState("ChestSellAndUseDialog", "empty")]
    private static void SellOrUseUnknown() => Open("ChestSellAndUseDialog", 10006);

    [ScreenState("ItemConfirmPopup", "full")]
    private static void Spend() => Open("ItemConfirmPopup", new ItemConfirmPopupParam(Datas.getArStringWithParams("GearReset.LockPopupTips", 2), 5107));

    [ScreenState("ItemConfirmPopup", "empty")]
    private static void SpendNone() => Open("ItemConfirmPopup", new ItemConfirmPopupParam("", 5104));

    [ScreenState("InstantUsePopup", "full")]
    private static void BuyMissing() => Open("InstantUsePopup", new InstantUsePopupParam("You have too few of these:", "Buy and use", 5104, 3));

    [ScreenState("InstantUsePopup", "empty")]
    private static void BuyNothing() => Open("InstantUsePopup", new InstantUsePopupParam("", "", 5104, 0));

    /// <summary>
    /// The dialog opens with a null parameter and gets its item only by SetMyItemData, so the order
    /// cannot be turned round. The "empty" state is the same push without the second step.
    /// </summary>
    [ScreenState("ItemConfirmDialog", "full")]
    private static void About()
    {
        Open("ItemConfirmDialog", null);
        MenuScreens.Menus.getMenuAndCall("ItemConfirmDialog", menu => (menu as ItemConfirmDialog)?.SetMyItemData(5104));
    }

    [ScreenState("ItemConfirmDialog", "empty")]
    private static void AboutNothing() => Open("ItemConfirmDialog", null);

    private static void Open(string screen, object? param)
    {
        Settle();
        MenuScreens.Menus.PushMenu(screen, param, Zoom);
    }

    /// <summary>
    /// Prepares the data for a push. The seed that SampleCity returns feeds both the batch ranges
    /// and the counts, so the two come from the same Things. Callers run it first, because a screen
    /// pushed earlier would read what the previous state left behind.
    /// </summary>
    private static void Settle()
    {
        var seed = SampleCity.Settle(Things);
        SampleCity.Read<GDS_BuffItem>();
        MyItems.Instance.SetBatchConfig(seed);
        MyItems.Instance.init(seed);
    }
}
