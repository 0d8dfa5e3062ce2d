/*
 * Plays the bag and the dialogs around it with a pointer on running menus, while the drawn texts
 * are recorded. The constructor sets up the menus, fixes the clock and turns the recording on;
 * Open, where a test uses it, fills the seed and the bag, pushes the bag menu and lets it settle,
 * so that its buttons can be found. Press finds a button by its text and lets frames pass, so the
 * next look sees the result. What happened is read in three places: the texts drawn, the counts in
 * MyItems, and the requests the server was asked.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The bag as the player uses it: what its buttons do, and what they change.</summary>
public sealed class BagScreenTests : NetTest
{
    private const string Bag = "InventoryMenu";

    private readonly Pointer player;

    public BagScreenTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        GameMain.unixtime = 1_000_000;
        player = new(Stage, 0.02f);
        Stage.Gui!.Recording = true;
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
    }

    private static string Top => MenuMgr.Instance.GetCurMenuName();
    private string[] Shown => [.. Stage.Gui!.Drawn.Select(it => it.Text).Where(text => text.Length > 0)];

    /// <summary>
    /// Sixty frames are enough for menus to change over and for the bag to take clicks again after
    /// a row has moved up; tests that must look or click sooner pass a smaller count.
    /// </summary>
    private void Frames(int count = 60)
    {
        for (; count > 0; count--) player.Frame();
    }

    private void Press(string text)
    {
        player.ClickOn(text);
        Frames();
    }

    /// <summary>
    /// Items 1001 to 1079 may be used and bought in numbers, which the dialog tests build on; 351
    /// or 2501 lie outside. The batch rules and the counts go in before the menu is pushed, and the
    /// page is given twice: as the one remembered and as the one to open.
    /// </summary>
    private void Open(string items, int tab, int page)
    {
        var seed = SampleCity.Settle($$"""
            {"items": {{items}}, "sellItemPrice": 20, "batchitem": [{"startindex": 1001, "endindex": 1079, "useflag": 1, "purchaseflag": 1}]}
            """);
        MyItems.Instance.SetBatchConfig(seed);
        MyItems.Instance.init(seed);
        MyItems.Instance.SetMemoryTabPage(page);
        MenuMgr.Instance.PushMenu(Bag, new BagPage(tab, page), "trans_immediate");
        Frames();
    }

    /// <summary>After the last chest the bag does not open on bare boards.</summary>
    [Theory]
    [InlineData(5, 2)]
    [InlineData(2, 2)]
    public void AnEmptyPageIsNotWhereTheBagOpens(int last, int opened)
    {
        // Item 1 lies on page 2. Page 5 has nothing, so the bag goes to 2; where 2 is the page
        // remembered, it stays.
        Open("""{"i1": 3}""", 1, last);
        Assert.Equal(opened, ((InventoryMenu)MenuMgr.Instance.getMenu(Bag)!).Page);
    }

    [Theory]
    [InlineData("BlueLightPrize", "See your bag")]
    [InlineData("LevelRewards", "See the chest")]
    public void TheBagOpensWhereAWonChestLies(string news, string button)
    {
        // Page 4 holds item 101, so it isn't left for being empty: the step to page 5 comes from
        // the chest named in the news.
        Open("""{"i101": 3, "i30001": 1, "i60002": 1}""", 1, 4);
        MenuMgr.Instance.PopMenu(Bag);
        Frames();
        LevelUp.Instance.Tell(5);
        MenuMgr.Instance.PushMenu(news, JSONParse.ParseStatic("""{"chest": 60002}"""), "trans_immediate");
        Frames();
        Press(button);
        Assert.Equal(5, ((InventoryMenu)MenuMgr.Instance.getMenu(Bag)!).Page);
    }

    /// <summary>Whoever turns the strip of tabs to its end and back has seen each of them whole, both ways.</summary>
    [Fact]
    public void NoTabIsPassedOver()
    {
        Open("""{"i3": 5}""", 1, 2);
        var bag = (InventoryMenu)MenuMgr.Instance.getMenu(Bag)!;
        var strip = bag.pageScrList;
        bag.OnPageLeft();
        Frames();
        foreach (var (arrow, end) in new[] { (bag.l_pageRight, -strip.m_nMaxOffset), (bag.l_pageLeft, 0f) })
        {
            var seen = new SortedSet<int>();
            Look();
            // The offset runs from 0 down to minus the maximum. Nine presses are the limit, so a
            // strip that never reaches its end can't keep the test running for ever.
            for (var presses = 0; strip.GetOffset() != end && presses < 9; presses++)
            {
                arrow.Click();
                Frames();
                Look();
            }
            Assert.Equal(Enumerable.Range(0, 11), seen);

            // A tab counts only when both its edges are in view. With tabs 100 wide and an offset
            // of -150, tab 1 lies from -50 to 50 and is cut, while tab 2 lies from 50 to 150 and
            // is whole if the strip is at least 150 wide.
            void Look() =>
                seen.UnionWith(Enumerable
                    .Range(0, 11)
                    .Where(tab => tab * strip.colDist + strip.GetOffset() >= 0 && (tab + 1) * strip.colDist + strip.GetOffset() <= strip.rect.Width));
        }
    }

    /// <summary>What the player has does not hang on what is for sale.</summary>
    [Fact]
    public void AClosedShopHidesNothingOfThePlayers()
    {
        Server.Answer = endpoint => endpoint == "showShop.php" ? """{"ok":false,"error_code":"3","msg":"closed"}""" : """{"ok":true}""";
        new SceneObject("Errors").Add<ErrorsInFront>();
        Open("""{"i3": 5}""", 1, 2);
        MenuMgr.Instance.PopMenu(Bag, "trans_immediate");
        Frames();
        Shop.Instance.updateShop = true;
        MenuMgr.Instance.PushMenu(Bag, new BagPage(1), "trans_immediate");
        Frames();
        // Makes sure that the shop was asked, and so refused, before the count is read; OK then
        // closes the error that lies in front.
        Assert.Contains(Server.Asked, request => request.Endpoint == "showShop.php");
        Press("OK");
        Assert.Contains("Owned: 5", Shown);
    }

    /// <summary>The next item moves up into the place of one that is used up, with its own "Use".</summary>
    [Fact]
    public void TwoClicksOnTheLastOfItsKindUseNothingElse()
    {
        Open("""{"i351": 1, "i355": 1, "i2501": 1}""", 1, 4);
        var place = Stage.Gui!.Drawn.First(it => it.Text == "Use").Area.Center;
        // The pause comes after each click and so decides about the next one. The first click uses
        // one of three; the clicks 20 and 30 frames later are refused; the fourth, after 60 quiet
        // frames, is heard.
        foreach (var (pause, left) in new[] { (20, 2), (30, 2), (60, 2), (60, 1) })
        {
            player.Click(place);
            Frames(pause);
            Assert.Equal(left, new[] { 351, 355, 2501 }.Sum(MyItems.Instance.GetItemCount));
        }
    }

    /// <summary>He has clicked on and on for the last of a pile, and needs a moment to see that the next row has come. A chest may leave another one in its place.</summary>
    [Theory]
    [InlineData(10, false)]
    [InlineData(15, false)]
    [InlineData(18, false)]
    [InlineData(30, false)]
    [InlineData(45, false)]
    [InlineData(10, true)]
    [InlineData(15, true)]
    [InlineData(18, true)]
    [InlineData(45, true)]
    public void WhoClicksOnAfterTheLastOfAPileUsesNothingElse(int pause, bool comesInItsPlace)
    {
        const int Pile = 355, Other = 351;
        Open(comesInItsPlace ? """{"i355": 2}""" : """{"i355": 2, "i351": 1}""", 1, 4);
        var place = Stage.Gui!.Drawn.First(it => it.Text == "Use").Area.Center;
        // Nine clicks are far more than the pile of two needs; the others land on what took its
        // place and must do nothing. Even 45 frames between them don't help, so a click that is
        // refused has to start the wait anew.
        for (var clicks = 0; clicks < 9; clicks++)
        {
            player.Click(place);
            Frames(pause);
            // The new item is put in once, at the first look after the pile has gone; clearing the
            // flag keeps later rounds from adding more.
            if (!comesInItsPlace || MyItems.Instance.GetItemCount(Pile) > 0) continue;
            MyItems.Instance.AddItem(Other, 1);
            comesInItsPlace = false;
        }
        Assert.Equal((0, 1), (MyItems.Instance.GetItemCount(Pile), MyItems.Instance.GetItemCount(Other)));
        Frames(60);
        player.Click(place);
        Frames(30);
        Assert.Equal(0, MyItems.Instance.GetItemCount(Other));
    }

    [Fact]
    public void ManyCratesAreOpenedAtOnce()
    {
        Open("""{"i1001": 12, "i1012": 1}""", 1, 4);
        Server.Answer = endpoint => endpoint == "resourceCrate.php" ? """{"ok":true,"rtype":0,"amt":10000}""" : """{"ok":true}""";
        Press("Use");                       // the only crate of its kind
        Assert.Equal("BatchUseAndBuyDialog", Top);
        Press("Use");
        Assert.Equal((Bag, 0), (Top, MyItems.Instance.GetItemCount(1012)));
        Frames(120);
        // The row of the used-up crate, 5,000 Food, needs time to go; what is left to press is the
        // pile of 12.
        Assert.DoesNotContain("5,000 Food", Shown);
        Press("Use several");
        Press("10");
        Press("Use");
        // Ten go in one request, and 12 - 10 leaves 2, in the model and on the screen.
        Assert.StartsWith("iid=1001 cid=0 cnt=10", Server.Own("resourceCrate.php"), StringComparison.Ordinal);
        Assert.Equal((Bag, 2), (Top, MyItems.Instance.GetItemCount(1001)));
        Assert.Contains("Owned: 2", Shown);
    }

    [Fact]
    public void TenAreBoughtAtTheirPrice()
    {
        Open("{}", 0, 3);
        MenuMgr.Instance.PushMenu("BatchUseAndBuyDialog", new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = 1012, isBuy = true, price = 12 }, "trans_immediate");
        Frames();
        Press("20");
        Assert.Contains("240", Shown);
        player.Frame();
        player.ClickOn("Buy");
        Frames();
        Assert.Equal(("iid=1012 buyitemamount=20", 20, 2240L, Bag), (Server.Own("buyItemBatch.php"), MyItems.Instance.GetItemCount(1012), Payment.Instance.DisplayGems, Top));
    }

    /// <summary>Else the chest would be paid, and stay shut.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void ChestsWithGearAreBoughtAndOpenedOnlyWhereThereIsRoom(bool mayDropGear, bool buys)
    {
        Open("{}", 0, 3);
        MenuMgr.Instance.PushMenu("BatchUseAndBuyDialog", new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = 1012, isBuy = true, price = 12, mayGropGear = mayDropGear }, "trans_immediate");
        Frames();
        // This button buys and opens with one press. When gear may drop, the purchase itself must
        // not go out, not just the opening.
        Press(Datas.getArString("Common.BuyAndUse_button"));
        Assert.Equal(buys, Server.Asked.Any(request => request.Endpoint == "buyItemBatch.php"));
    }

    /// <summary>The castle is young, and carmot is for great ones: he may buy some for later, when he knows that.</summary>
    [Fact]
    public void WhatIsOfNoUseYetIsBoughtOnlyAfterAQuestion()
    {
        const int carmot = 1071;
        new SceneObject("Errors").Add<ErrorsInFront>();
        Open("{}", 0, 3);
        MenuMgr.Instance.PushMenu("BatchUseAndBuyDialog", new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = carmot, isBuy = true, price = 3 }, "trans_immediate");
        Frames();
        Press(Datas.getArString("Common.BuyAndUse_button"));
        Assert.Contains(Datas.getArString("Error.err_4119"), Shown);
        Press("OK");
        // Buying to use at once was refused outright. Buying alone asks first, with a text that
        // begins with the same sentence, and the request goes out only after OK.
        player.ClickOn("Buy");
        Frames();
        Assert.Contains(Shown, text => text.StartsWith(Datas.getArString("Error.err_4119"), StringComparison.Ordinal));
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "buyItemBatch.php");
        Press("OK");
        Assert.Equal(("iid=1071 buyitemamount=1", 1), (Server.Own("buyItemBatch.php"), MyItems.Instance.GetItemCount(carmot)));
    }

    /// <summary>The number in a field follows slider and presets, and stays within what there is, and what the caller can take.</summary>
    [Theory]
    [InlineData(7, -1, 4, "", "7")]         // the fifth button: all
    [InlineData(7, 3, 4, "", "3")]          // or as many as the caller takes
    [InlineData(49, 14, 3, "", "14")]       // where fifty stands
    [InlineData(7, -1, 0, "20", "7")]
    [InlineData(7, 3, 0, "5", "3")]
    [InlineData(7, -1, 0, "0", "1")]
    public void NoMoreAreUsedThanThereAre(int owned, int bound, int preset, string typed, string shown)
    {
        // The number is held between 1 and the smaller of what is owned and the caller's bound,
        // where -1 sets no bound: 49 owned with a bound of 14 turns fifty into 14, and a typed 0
        // becomes 1.
        Open($$"""{"i1001": {{owned}}}""", 1, 4);
        MenuMgr.Instance.PushMenu("BatchUseAndBuyDialog", new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = 1001, upperBoundsNumber = bound }, "trans_immediate");
        Frames();
        var dialog = (BatchUseAndBuyDialog)MenuMgr.Instance.getMenu("BatchUseAndBuyDialog")!;
        // An empty typed text means that a preset is clicked, counted from 0; else the field's
        // filter is called directly.
        if (typed == "") dialog.m_lbRes[preset].Click();
        else Assert.Equal(shown, dialog.m_inputEditor.filterInputFunc!("", typed));
        if (typed == "") Assert.Equal(shown, dialog.m_inputEditor.txt);
    }

    /// <summary>The expedition's shop sells only so many.</summary>
    [Fact]
    public void NoMoreAreBoughtThanAreForSale()
    {
        Open("{}", 0, 3);
        var bought = (0, 0);
        MenuMgr.Instance.PushMenu("BatchUseAndBuyDialog", new BatchUseAndBuyDialog.BatchBuyAndUseParam
        {
            itemId = 1012, isBuy = true, price = 12, type = "MistExpeditionMenu", maxCount = 5, myDelegateOnUse = (count, gems) => bought = (count, gems),
        }, "trans_immediate");
        Frames();
        // With only five for sale the preset of fifty isn't offered.
        Assert.DoesNotContain("50", Shown);
        Press("5");
        Press("Buy");
        // The caller learns the count and the whole price, 5 x 12 = 60, through its delegate.
        Assert.Equal((5, 60), bought);
    }

    [Fact]
    public void AnHourglassIsSold()
    {
        Open("""{"i3": 5}""", 1, 2);
        Press("Sell");
        Assert.Equal("SellItemPopupMenu", Top);
        Assert.Contains("20", Shown);
        ((SellItemPopupMenu)MenuMgr.Instance.getMenu(Top)!).slider.valueChangedFunc!(3);
        // The sum follows the slider once frames have been drawn: 3 x 20 = 60.
        Frames(2);
        Assert.Contains("60", Shown);
        Assert.Equal("5", ((SellItemPopupMenu)MenuMgr.Instance.getMenu(Top)!).input.filterInputFunc!("", "90"));      // no gold is promised for what isn't there
        Frames(2);
        // The filter cut 90 to the 5 he has and set the count as well, so the sum is 5 x 20.
        Assert.Contains("100", Shown);
        Press("Sell");
        Press("OK");
        Assert.Equal(Bag, Top);
        Assert.Contains(Server.Asked, request => request.Endpoint == "sellItem.php");
    }

    [Fact]
    public void AChestTellsWhatWasInIt()
    {
        SampleCity.Settle("""{"items": {"i10005": 1}}""");
        Server.Answer = _ => """{"ok": true, "items": {"i1001": 3, "i101": 1}}""";
        MyItems.Instance.Use(10005);
        Frames(10);
        Assert.Equal("In your bag now: 1,000 Gold x3, Tax Collector.", MenuMgr.Instance.floatMessage!.txt);
    }

    /// <summary>The item for which the bag is opened is the first and glows; the model keeps its order.</summary>
    [Fact]
    public void TheWantedItemComesFirst()
    {
        SampleCity.Settle("""{"items": {"i1001": 1, "i1012": 1, "i101": 1, "i4201": 9}}""");
        MenuMgr.Instance.PushMenu(Bag, new BagPage(1, Item: 101), "trans_immediate");
        Frames(10);
        MenuMgr.Instance.sendNotification(Constant.Notice.InventoryPage, 4);
        Frames();
        var names = Shown.Where(text => text is "Tax Collector" or "1,000 Gold" or "5,000 Food").Distinct().ToArray();
        Assert.Equal(["Tax Collector", "1,000 Gold", "5,000 Food"], names);
        Assert.True(((InventoryMenu)MenuMgr.Instance.getMenu(Bag)!).HighlightOf(101) > 0);
        MenuMgr.Instance.sendNotification(Constant.Notice.InventoryPage, 0);
        Frames();
        Assert.Contains("Nothing here yet", Shown);         // spears have a screen of their own
        Assert.Equal(9, MyItems.Instance.GetItemCount(4201));
    }
}
