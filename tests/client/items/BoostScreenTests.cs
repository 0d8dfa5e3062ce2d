/*
 * Plays the resource page and the buff menu and checks that what they show and do keeps up with
 * what is owned and running. A test builds the seed first, opens the page, then changes the state
 * behind it: through MyItems, through the seed and a notification, or by moving GameMain.unixtime.
 * How many frames pass after that is part of the rule under test, since a page may show the old
 * state for a while, and a button that has just changed under the hand must not act at once.
 * Purchases are recognised by requests to buyItemBatch.php.
 */
namespace Highmarch.Client.Tests;

/// <summary>The page of a resource, with the items that bring more of it.</summary>
public sealed class BoostScreenTests : PlayedScreensTest
{
    private const int Food = 1;

    private void OpenFood(string changes)
    {
        MyItems.Instance.init(SampleCity.Settle(changes));
        SampleShop.Open();
        Open("BoostResource", Food);
    }

    private string Boost => Shown.SingleOrDefault(text => text.StartsWith("(+25%", StringComparison.Ordinal)) ?? "";

    /// <summary>
    /// The end is written into the seed first and the page is told afterwards, so it finds the new
    /// time when it looks.
    /// </summary>
    private void LastUntil(int hours)
    {
        GameMain.Instance.getSeed().Make("bonus", "bC1100", "bT1101").Value = GameMain.unixtime + hours * 3600;
        MenuMgr.Instance.SendNotification(Constant.Notice.BOSST_RESOURCE, null);
    }

    /// <summary>The first boost is there at once; what changes a value that is shown already lets it blink before.</summary>
    [Fact]
    public void WhatAnItemHasChangedBlinks()
    {
        OpenFood("{}");
        Assert.Equal("", Boost);
        LastUntil(1);
        Frames(2);
        Assert.Contains("1h", Boost);
        LastUntil(3);
        // The change to 3h shows in steps: after 5 frames nothing is drawn, after 15 the old 1h is
        // back, and after 105 the new value stands.
        Frames(5);
        Assert.Equal("", Boost);
        Frames(10);
        Assert.Contains("1h", Boost);
        Frames(90);
        Assert.Contains("3h", Boost);

        string Owned() => Shown.SingleOrDefault(text => text.StartsWith(Text("Common.youOwn"), StringComparison.Ordinal)) ?? "";
        var before = Owned();
        Resource.Instance.addToSeed(Food, 5000, GameMain.Instance.getCurCityId());
        Resource.Instance.UpdateRecInfo();
        MenuMgr.Instance.SendNotification(Constant.Notice.ADD_RESOURCE, null);
        Frames(15);
        Assert.Equal(before, Owned());
        Frames(90);
        Assert.NotEqual(before, Owned());
    }

    private int Place(string key) => Array.IndexOf(Shown, Text(key));

    /// <summary>What has ended goes behind what runs, while the player looks on.</summary>
    [Fact]
    public void AnEndedBoostLosesItsPlace()
    {
        // One boost ends in 5 seconds, the other in 900, so both run at first. Six seconds later
        // the first must have left its place.
        MyItems.Instance.init(SampleCity.Settle($$$"""{"bonus": {"bC1000": {"bT1001": {{{GameMain.unixtime + 5}}}}, "bC1400": {"bT1401": {{{GameMain.unixtime + 900}}} } } }"""));
        BuffAndAlert.Instance.resetBuffAndAlert();
        Open("BuffMenu", null);
        Assert.True(Place("BuffDescription.Resource0") < Place("BuffDescription.Resource4"));
        GameMain.unixtime += 6;
        Frames(5);
        Assert.DoesNotContain(Text("BuffDescription.Resource0"), Shown);      // far below, with all others that don't run
    }

    /// <summary>The server tells which looks are left.</summary>
    [Fact]
    public void ALookThatHasRunOutLeavesTheList()
    {
        SampleCity.Settle();
        SampleCity.Read<GDS_MarchSkin>();
        // At this time the second look has 5 seconds left; the first one's end of zeros sets no
        // limit.
        GameMain.unixtime = MarchSkinDataManager.Instance.GetSkinTimeStamp("2026-01-01 12:00:00");
        Looks("""
            "a":{"skinid":"1","begintime":"2026-01-01 00:00:00","endtime":"0000-00-00 00:00:00"},"b":{"skinid":"2","begintime":"2026-01-01 00:00:00","endtime":"2026-01-01 12:00:05"}
            """);
        MarchSkinDataManager.Instance.Fetch(null, null);
        Open("BuffMenu", null);
        ((BuffMenu)MenuMgr.Instance.getMenu("BuffMenu")!).pushSubMenu(BuffAndAlert.Instance.getSubMenuInfor(Constant.BuffType.BUFF_TYPE_MARCHSKIN, 0)!);
        Frames();
        var asked = Requests.Count();
        Assert.Contains("5s", Shown);
        // The answer without the second look has to stand ready before the clock moves, since the
        // page asks by itself when the time is up, and just once.
        Looks("""
            "a":{"skinid":"1","begintime":"2026-01-01 00:00:00","endtime":"0000-00-00 00:00:00"}
            """);
        GameMain.unixtime += 6;
        Frames();
        Assert.Equal((asked + 1, 1), (Requests.Count(), BuffAndAlert.Instance.getSubMenuInfor(Constant.BuffType.BUFF_TYPE_MARCHSKIN, 0)!.items.Count));

        void Looks(string skins) => Server.Answer = _ => """{"ok":true,"result":{"inuse":"1","items":{},"skins":{""" + skins + "}}}";
    }

    /// <summary>Else the next click would buy another one.</summary>
    [Fact]
    public void WhatWasBoughtIsOwnedEvenWhenItCannotBeUsed()
    {
        SpeedUp.SetSpeedUpIsOpenHint(true);
        OpenFood("""{"player": {"gems": 5000} }""");
        // Buying succeeds and all else is refused, so the item is paid for and its use fails.
        Server.Answer = endpoint => endpoint == "buyItemBatch.php" ? """{"ok":true}""" : """{"ok":false,"error_code":"1","msg":"No."}""";
        Press(Text("Common.BuyAndUse_button"));
        Assert.Contains(Text("Common.Owned") + ": 1", Shown);
    }

    /// <summary>An answer to another page comes a moment before he clicks.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(70)]
    public void WhoClicksOnUseBuysNothingWhenTheLastOneHasJustGone(int frames)
    {
        SpeedUp.SetSpeedUpIsOpenHint(true);
        OpenFood("""{"player": {"gems": 5000}, "items": {"i111": 1} }""");
        var use = Stage.Gui!.Drawn.First(it => it.Text == Text("Common.Use_button")).Area.Center;
        // The hand lies on the button before it changes. The invariant format keeps a decimal
        // point in the coordinates, since a comma parts them.
        Play(FormattableString.Invariant($"move {use.X},{use.Y}"));
        MyItems.Instance.subtractItem(111);
        // With 0 frames the page hasn't been drawn again since the item went; with 70 the button
        // has already changed. Either way the first click buys nothing.
        if (frames > 0)
        {
            GameMain.unixtime++;
            Frames(3);
            Assert.DoesNotContain(Text("Common.Use_button"), Shown);
        }
        Click(use);
        Settle();
        Assert.DoesNotContain("buyItemBatch.php", Server.Asked.Select(asked => asked.Endpoint));
        // After 70 quiet frames the second click is meant for what lies there now, and buys;
        // without them it is refused as well.
        Frames(frames);
        Click(use);
        Settle();
        Assert.Equal(frames > 0, Server.Asked.Any(asked => asked.Endpoint == "buyItemBatch.php"));
    }

    /// <summary>Clicks that go on from before are refused and told so. Who begins after he has seen what came there is heard as soon as it has lain there for a second.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(25, true)]
    public void WhoClicksOnWithoutAPauseBuysOnlyWhatHeHasSeenCome(int framesBefore, bool buys)
    {
        SpeedUp.SetSpeedUpIsOpenHint(true);
        OpenFood("""{"player": {"gems": 5000}, "items": {"i111": 1} }""");
        var use = Stage.Gui!.Drawn.First(it => it.Text == Text("Common.Use_button")).Area.Center;
        Play(FormattableString.Invariant($"move {use.X},{use.Y}"));
        MyItems.Instance.subtractItem(111);
        GameMain.unixtime++;
        Frames(3 + framesBefore);
        Assert.DoesNotContain(Text("Common.Use_button"), Shown);
        // Begun 3 frames after the change, clicks with 25 frames between them are refused to the
        // last. Begun 25 frames later, the same rhythm buys.
        for (var i = 0; i < 4; i++)
        {
            Click(use);
            Frames(25);
        }
        Assert.Equal(buys, Server.Asked.Any(asked => asked.Endpoint == "buyItemBatch.php"));
        if (!buys) Assert.Contains(Text("Common.ElseLiesHere"), Shown);
    }

    /// <summary>His page learns of it within a second.</summary>
    [Fact]
    public void UseBuysNothingWhileThePageStillShowsTheLastOne()
    {
        SpeedUp.SetSpeedUpIsOpenHint(true);
        MyItems.Instance.init(SampleCity.Settle($$$"""{"player": {"gems": 5000}, "items": {"i{{{BoostItems.Defence}}}": 1} }"""));
        SampleShop.Open();
        BuffAndAlert.Instance.resetBuffAndAlert();
        Open("BuffMenu", null);
        ((BuffMenu)MenuMgr.Instance.getMenu("BuffMenu")!).pushSubMenu(BuffAndAlert.Instance.getSubMenuInfor(Constant.BuffType.BUFF_TYPE_COMBAT, BuffSlot.Defence)!);
        Frames();
        var use = Stage.Gui!.Drawn.First(it => it.Text == Text("Common.Use_button")).Area.Center;
        // No frame and no second pass between this and the click, so the button drawn last still
        // says Use though the count is 0.
        MyItems.Instance.subtractItem(BoostItems.Defence);
        Click(use);
        Settle();
        Assert.DoesNotContain("buyItemBatch.php", Requests);
    }

    /// <summary>The last one of a kind has gone, and another kind lies under the hand: a double click uses only what it was meant for.</summary>
    [Fact]
    public void ADoubleClickUsesNoOtherBoostThatComesUnderTheHand()
    {
        MyItems.Instance.init(SampleCity.Settle($$$"""
            {"items": {"i{{{BoostItems.SteelShield}}}": 1, "i{{{BoostItems.StarSteelShield}}}": 1}, "bonus": {"bC2700": {"bT2704": {{{GameMain.unixtime + 900}}}} } }
            """));
        BuffAndAlert.Instance.resetBuffAndAlert();
        Open("BuffMenu", null);
        ((BuffMenu)MenuMgr.Instance.getMenu("BuffMenu")!).pushSubMenu(BuffAndAlert.Instance.getSubMenuInfor(Constant.BuffType.BUFF_TYPE_COMBAT, BuffSlot.Defence)!);
        Frames();
        // Each use is granted with a later end, so a refusal by the server can't be what saves the
        // second shield.
        Server.Answer = _ => $$"""{"ok":true,"expire":{{GameMain.unixtime + 90_000}}}""";
        var use = Stage.Gui!.Drawn.First(it => it.Text == Text("Common.Use_button")).Area.Center;
        // The first click uses the Steel Shield, and the other row comes under the hand. The
        // second, ten frames later, must leave it alone; the third, after 60 more, uses it.
        Use(left: 1);
        Use(left: 1);
        Frames(60);
        Use(left: 0);

        void Use(int left)
        {
            Click(use);
            Settle();
            Frames(10);
            Assert.Equal((0, left), (MyItems.Instance.countForItem(BoostItems.SteelShield), MyItems.Instance.countForItem(BoostItems.StarSteelShield)));
        }
    }
}
