/*
 * Drives event pages against a scripted server and reads what they show after late, repeated or
 * final answers. The constructor lays out the main menu and a city with a running wheel game, on
 * which the tests build. A test puts its answer into Server.Answer or Server.Messages before the
 * step that asks for it, opens a menu through the shared MenuMgr, and lets time pass with Settle
 * or Stage.Step. Tests about an event's end move GameMain.unixtime by hand.
 */
namespace Highmarch.Client.Tests;

/// <summary>Screens of events whose answers come late, or whose player leaves early.</summary>
public sealed class EventScreenTests : NetTest
{
    public EventScreenTests()
    {
        MenuMgr.Instance.InitMainMenu();
        // Sixty of item 2402, the one that OpenWheel names as tokensItem, and a wheel that ends
        // 9000 seconds from now. The next line reads the wheel back from the seed, so the city has
        // to be settled first.
        SampleCity.Settle($$"""{"items": {"i2402": 60}, "wheelgame": {"wheelid": 1, "endtime": {{GameMain.unixtime + 9000}} } }""");
        MenuMgr.Instance.mainChrom?.SetWheelGameInfo(GameMain.Instance.getSeed()["wheelgame"]);
    }

    /// <summary>
    /// Needs a T whose class name is also its menu name. Settles before the lookup, so that what
    /// the menu asks for on opening is in; a menu that did not open comes back as null and fails at
    /// its first use.
    /// </summary>
    private T Open<T>(object param) where T : WYXMenu
    {
        MenuMgr.Instance.PushMenu(typeof(T).Name, param, "trans_immediate");
        Settle();
        return (T)MenuMgr.Instance.getMenu(typeof(T).Name)!;
    }

    /// <summary>The one who is told later takes nobody's place, whoever that is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoComesHomeFromTournamentAndDungeonAtOnceStandsInOneList(bool isLate)
    {
        // Holds back the server's answers in the late case until SetResult below; otherwise nobody
        // waits for it and SetResult changes nothing.
        var line = new TaskCompletionSource();
        if (isLate) Server.Line = line.Task;
        Server.Messages["worldmap.php"] = new PBMsgWorldMapReturnTroop { cityInfo = { new() { cityId = 1, troop = { new() { unitId = 3, num = 9 } } } } };
        MenuMgr.Instance.PushMenu(nameof(TournamentTroopRestoreMenu), new TroopsRestored(), "trans_immediate");
        if (!isLate) Settle();
        // Three frames, 0.06 s: in the late case the tournament's troops are still on the way when
        // the dungeon's are told.
        for (var i = 0; i < 3; i++) Stage.Step(0.02f);
        MenuMgr.Instance.sendNotification(Constant.Notice.ALLIANCE_BOSS_TROOP_DATA_OK, new TroopsRestored(OfDungeon: "5_40"));
        line.SetResult();
        Settle();
        var page = MenuMgr.Instance.getMenu<TournamentTroopRestoreMenu>()!;
        // Two rows, one from either source: 9 of unit 3 from worldmap.php, and those of dungeon
        // 5_40. Title and button must come out the same in both orders of arrival.
        Assert.Equal((2, Datas.getArString("PVP.RestoreTroops_Title"), Datas.getArString("Event.End_ClaimTroop")), (page.troopList.GetDataLength(), page.title!.txt, page.btnOK.txt));
    }

    /// <summary>The page of the dungeon's troops lies open when the tournament's end is told.</summary>
    [Fact]
    public void WhoComesHomeFromTheTournamentStandsBesideThoseOfTheDungeon()
    {
        Server.Messages["worldmap.php"] = new PBMsgWorldMapReturnTroop { cityInfo = { new() { cityId = 1, troop = { new() { unitId = 3, num = 9 } } } } };
        // The order matters: the dungeon's page goes first and the tournament's end covers it, so
        // the click on btnReward leads to a menu that is open already.
        foreach (var (menu, told) in new (string, object?)[] { (nameof(TournamentTroopRestoreMenu), new TroopsRestored(OfDungeon: "5_40")), (nameof(TournamentCompleteMenu), null) })
        {
            MenuMgr.Instance.PushMenu(menu, told, "trans_zoomComp");
            Steps();
        }
        MenuMgr.Instance.getMenu<TournamentCompleteMenu>()!.btnReward.OnClick!();
        Steps();
        Settle();
        var page = MenuMgr.Instance.getMenu<TournamentTroopRestoreMenu>()!;
        Assert.Equal((2, Datas.getArString("Event.End_ClaimTroop")), (page.troopList.GetDataLength(), page.btnOK.txt));
        // The page has to come to the top again, not just be filled beneath
        // TournamentCompleteMenu.
        Assert.Equal(nameof(TournamentTroopRestoreMenu), MenuMgr.Instance.GetCurMenuName());

        // Sixty frames of 0.02 s make 1.2 s, in which the zoom transition can run out.
        void Steps()
        {
            for (var i = 0; i < 60; i++) Stage.Step(0.02f);
        }
    }

    [Fact]
    public void OffersOfTheMuseumWaitForTheirTabs()
    {
        var museum = Open<MuseumBuilding>(new BuildingPage(Building.Instance.buildingInfo(5, Constant.Building.MUSEUM), 2)).eventDetail;
        // The offers come before the tabs, so nothing may be listed yet. The tab told next has
        // tabMapIndex 1 and takes offer 1; offer 2 belongs to a tab that is not there and stays
        // hidden.
        museum.setDisplay([new() { id = 1, tab = 1 }, new() { id = 2, tab = 2 }]);
        Assert.Equal(0, museum.offers.GetDataLength());
        museum.ShowTabs([JSONParse.ParseStatic("""{"tabName": "Wanted now", "tabMapIndex": 1}""")!]);
        Assert.Equal(1, museum.offers.GetDataLength());
    }

    /// <param name="paid">1: a roll that was not played yet; 2: nine.</param>
    private WheelGameTurnplate OpenWheel(int paid)
    {
        var wheel = Open<WheelGameTurnplate>(1);
        // Goes straight to the receiver, without a request. Four of five keys are held, so one
        // more opens the box, and paid goes in as startflag.
        wheel.priv_onRecvWheelGameInfo(JSONParse.ParseStatic($$"""
            {"ok": true, "startflag": {{paid}}, "usegems": 1, "usetokens": 1, "tokensItem": 2402, "cumulative": 1, "ranking": 1, "gems": 60, "tokens": 6,
             "segment": [60002, 3, 2401, 1003, 10005, 4, 20412, 1033],
             "keyslot": [1, 1, 1, 1, 0]}
            """)!);
        return wheel;
    }

    /// <summary>A paid roll is there when he comes back; only while its prize is on the way he has to stay.</summary>
    [Fact]
    public void WhoHasPaidMayLeaveUntilHeTurnsTheWheel()
    {
        var wheel = OpenWheel(1);
        // False lets him go, true keeps him on the page.
        Assert.False(wheel.OnBackButton());
        wheel.priv_turnRound(1);        // too weak
        Assert.False(wheel.OnBackButton());
        // Strong enough to start the roll. There is no Settle before the check, so the prize is
        // still on its way.
        wheel.priv_turnRound(4);
        Assert.True(wheel.OnBackButton());
    }

    /// <summary>Who doesn't wait for the wheel sees what nine rolls from before have won, and the wheel stands still.</summary>
    [Fact]
    public void PrizesThatAreKnownAtOnceAreShownOnce()
    {
        const string prizes = nameof(WheelGameTurnplateRewardChest);
        WheelSettings.Instance.SkipsAnimation = true;
        // Set before the wheel opens, since with startflag 2 the prizes are fetched without a turn
        // of his.
        Server.Answer = _ => $$"""{"ok": true, "type": 3, "rewards": [{{string.Join(',', Enumerable.Repeat("""{"itemid": 3, "slot": 1}""", 9))}}]}""";
        OpenWheel(2);
        Settle();
        ((WheelGameTurnplateRewardChest)MenuMgr.Instance.getMenu(prizes)!).OnConfirmBtnClick();
        // Ten seconds of frames (500 times 0.02) after he has confirmed, so that a second showing
        // would bring the window back and be caught.
        for (var i = 0; i < 500; i++) Stage.Step(0.02f);
        Assert.False(MenuMgr.Instance.hasMenuByName(prizes));
    }

    /// <summary>The last key is among nine prizes: he counts what the box holds when he has seen it. Should he leave before, the realm has told of it.</summary>
    [Fact]
    public void TheGrandPrizeIsCountedOnce()
    {
        const int trunk = Constant.ItemId.RoyalTrunk;
        WheelSettings.Instance.SkipsAnimation = true;
        // The keys go from four in OpenWheel to five, so the box opens. The trunk is its prize and
        // comes beside item 3, an ordinary one.
        Server.Answer = _ => $$"""{"ok": true, "type": 3, "rewards": [{"itemid": 2401, "slot": 2, "keyslot": [1, 1, 1, 1, 1], "prize": {{trunk}}}, {"itemid": 3, "slot": 1}]}""";
        OpenWheel(2);
        Settle();
        // The answer is in, but the trunk is held back until he has seen the box.
        Assert.Equal(0, MyItems.Instance.countForItem(trunk));
        ((WheelGameTurnplateRewardChest)MenuMgr.Instance.getMenu(nameof(WheelGameTurnplateRewardChest))!).OnConfirmBtnClick();
        // Time for the box to come up once the list of prizes is confirmed; the OK in it is what
        // counts the trunk.
        for (var i = 0; i < 500; i++) Stage.Step(0.02f);
        ((WheelGameChestPopMenu)MenuMgr.Instance.getMenu(nameof(WheelGameChestPopMenu))!).OnOKClick();
        Assert.Equal(1, MyItems.Instance.countForItem(trunk));
        // Leaving is the other moment at which the trunk could be counted: it must stay at 1 and
        // not become 2.
        MenuMgr.Instance.PopMenu(WheelGameTurnplate.Name);
        Settle();
        Assert.Equal((1, 1), (MyItems.Instance.countForItem(trunk), MyItems.Instance.countForItem(3)));
    }

    /// <summary>An event that he has looked at before ends and makes room, while he reads about another one: that page stays.</summary>
    [Fact]
    public void OnlyThePageOfTheEventThatHasGoneIsLeft()
    {
        // Rewards end ten seconds after the event, so event 7 is gone at +12 and event 9 at +9010.
        var (builders, merchants) = (Event(7, GameMain.unixtime + 2), Event(9, GameMain.unixtime + 9000));
        EventCenter.Instance.setEventListData(List(builders, merchants));
        var menu = Open<EventCenterMenu>("");
        foreach (var id in (string[])["7", "9"])
        {
            // Goes back from the first detail before the second is opened, so the two pages
            // counted below are the list and the page of event 9.
            if (Pages() > 1) menu.menuLeft();
            Settle(0.2f);
            menu.ViewEventDetail(EventCenter.Instance.getOneEventData(id), [], null);
            Settle(0.2f);
        }
        Assert.Equal(2, Pages());
        Server.Answer = _ => $$"""{"ok": true, "events": [{{merchants}}]}""";
        // +100 is past 12 and far from 9010: event 7 leaves the list, and the open page of event 9
        // may not be touched.
        GameMain.unixtime += 100;
        Settle(0.2f);
        Assert.Equal((1, 2), (EventCenter.Instance.getAllEventListData().Length, Pages()));
        Server.Answer = _ => """{"ok": true, "events": []}""";
        // +9100 in all, past 9010: now the page that he reads goes too, and the list is what
        // remains.
        GameMain.unixtime += 9000;
        Settle(0.2f);
        Assert.Equal(1, Pages());

        int Pages() => menu.getmyNacigator()!.uiNumbers;
        static HashObject List(params string[] events) => JSONParse.ParseStatic($$"""{"events": [{{string.Join(',', events)}}]}""")!;
        static string Event(int kind, long end) =>
            $$"""{"eventId": "{{kind}}", "eventType": {{kind}}, "rewardType": "2", "name": "It", "startTime": 1, "endTime": {{end}}, "rewardEndTime": {{end + 10}} }""";
    }

    /// <summary>For a minute after an event's end the list is fetched again and again.</summary>
    [Fact]
    public void TheListStaysWhereItIsWhileResultsAreReckoned()
    {
        // The ends lie 9000 seconds apart: event 1 ends this very second, which sets off the
        // fetching, and event 20 at +171000. Rewards until +900000 keep the twenty listed, enough
        // rows to scroll.
        var events = string.Join(',', Enumerable.Range(1, 20).Select(id =>
            $$"""{"eventId": "{{id}}", "eventType": 7, "rewardType": "2", "name": "It", "startTime": 1, "endTime": {{GameMain.unixtime + 9000 * (id - 1)}}, "rewardEndTime": {{GameMain.unixtime + 900_000}}, "prize": "0", "status": "1"}"""));
        Server.Answer = _ => $$"""{"ok": true, "events": [{{events}}]}""";
        EventCenter.Instance.setEventListData(JSONParse.ParseStatic($$"""{"events": [{{events}}]}""")!);
        var list = Open<EventCenterMenu>("").eventList;
        list.SetOffSet(-300);
        var asked = Server.Asked.Count;
        GameMain.unixtime += 10;
        Settle(0.2f);
        // The count of requests proves that a fetch took place; without it an unmoved offset would
        // prove nothing.
        Assert.Equal((true, -300), (Server.Asked.Count > asked, list.GetOffset()));
    }

    /// <summary>An event that pays by score alone says so where the prizes of ranks would stand.</summary>
    [Fact]
    public void PrizesThatAreNotThereAreNoEmptyPage()
    {
        var page = Open<EventCenterMenu>(null!).eventAllReward;
        var scores = EventCenterUtils.GetGroupRewardsFromScoreRewards(JSONParse.ParseStatic("""[{"score": 40, "scoreReward": "3:1"}]"""));
        // Opens on the scores, which have a group, so the notice is hidden. Null goes in where the
        // groups of ranks would, and tab 1 then has nothing but the notice to show.
        page.ResetAndShowAll(null, scores, EventCenterUtils.RankType.ScoreType);
        Assert.False(page.nothing.isVisible());
        page.toolBarTypes_SelectedIndex_Changed(1);
        Assert.True(page.nothing.isVisible());
    }
}
