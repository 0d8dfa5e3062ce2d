/*
 * Plays quests, the login calendar and the welcome event through their real menus while the state
 * beneath them changes. Each test prepares the seed or the server's answers, opens a menu, changes
 * something, and then reads the shown texts, the models or the requests. Managers and seed are
 * shared, so data must be in place before a menu opens, and Frames or Settle must run before the
 * outcome is read.
 */
namespace Highmarch.Client.Tests;

/// <summary>What changes while the player looks at quests and gifts.</summary>
public sealed class OpenScreenTests : PlayedScreensTest
{
    /// <summary>A reward that can no longer be had is not offered any longer.</summary>
    [Fact]
    public void AClaimThatComesTooLateTakesTheOfferAway()
    {
        // initQuestData works from both the seed and the quest list, so it comes after the two are
        // set. Both quests have the same goal and no prerequisite, which gives more than one offer
        // to count.
        SampleCity.Settle("""{"questdisplayorder": [1000, 1001], "questrecommendationorder": [], "quests": {}}""");
        const string Castles = """{"objective":[15,0,1],"reward":[],"prerequisite":""}""";
        Datas.Instance.setData(null,
            DESHelper.DESEnCode_AES("{\"ok\":true,\"version\":\"2\",\"data\":{\"questlist\":{\"q1000\":" + Castles + ",\"q1001\":" + Castles + "}}}"),
            true, false);
        Quests.Instance.initQuestData();
        Open("Mission", "");
        var claim = Text("fortuna_gamble.win_claimButton");
        var offers = Shown.Count(text => text == claim);
        Assert.True(offers > 0);
        // The seed changes behind the open menu's back, so the offer on the screen is out of date
        // when it is pressed. The claim checks the goal again, sends nothing, and removes just the
        // pressed offer.
        GameMain.Instance.getSeed()["buildings"] = new();
        Press(claim);
        Assert.Equal((offers - 1, false), (Shown.Count(text => text == claim), Requests.Contains("quest.php")));
    }

    /// <summary>
    /// A calendar of one row with a single item and no day claimed yet.
    /// </summary>
    private static string Month(int month) =>
        $$"""{"ok": true, "timeStamp": {{month}}, "rowCnt": 1, "colCnt": 2, "month": {{month}}, "itemlist": {"1": {"itemId": "2", "itemCnt": "1"} }, "playerinfo": {"claimflag": {} } }""";

    /// <summary>
    /// The login is told before the calendar is loaded, and together they leave one day of month 11
    /// to claim.
    /// </summary>
    private static DailyLoginRewardMgr November()
    {
        var (model, seed) = (DailyLoginRewardMgr.Instance, new HashObject());
        seed["dailyLoginRewardDetail"] = JSONParse.ParseStatic(Month(11));
        model.UpdateLogin(1, true, false);
        model.InitDataFromGetSeed(seed);
        return model;
    }

    /// <summary>A double click opens a day, and does not close it again. A later one beside it does.</summary>
    [Fact]
    public void ADayThatIsClickedTwiceStaysOpen()
    {
        November();
        Open("DailyLoginRewardMenu", null);
        var menu = (Client.DailyLoginRewardMenu)MenuMgr.Instance.getMenu("DailyLoginRewardMenu")!;
        // The cell's centre is measured within the sheet, so the sheet's position is added to
        // click on the screen.
        var (sheet, day) = (menu.GetRenderRect(), menu.GetCellDisplayDataAtIndex(0).TheRect.Center);
        for (var i = 0; i < 2; i++) Click(sheet.Position + day);
        Frames();
        Assert.Contains(Text("fortuna_gamble.win_claimButton"), Shown);
        // Frames has run since the double click, so this one counts as a click of its own and
        // closes the day.
        Click(sheet.Position + day);
        Frames();
        Assert.DoesNotContain(Text("fortuna_gamble.win_claimButton"), Shown);
    }

    /// <summary>With the day the whole state comes anew. Who looks at his welcome gifts then finds the next one.</summary>
    [Fact]
    public void TheNextWelcomeGiftCanBeHadFromMidnightOn()
    {
        // With each day loginNum rises, and so does the last number of the 1002 entry, from 0 to
        // 1. The dates lie so far apart that the event is running whenever the test is.
        static string Days(int come) => $$$"""
            {"ok": true, "result": {"data": {"startTime": "1970-01-01 00:00:00", "endTime": "2970-01-02 00:00:00", "loginNum": {{{come}}}, "recallEventId": 1, "userEventId": 1,
             "loginClaim": "[\"2_5_1\",\"1002_3_{{{come - 1}}}\",\"3_3_0\"]"} } }
            """;
        Server.Answer = _ => Days(1);
        Open("NewRecallEventMenu", null);
        int Offers() => Shown.Count(text => text == Text("PassMission.Claim"));
        Assert.Equal(1, Offers());
        Server.Answer = _ => Days(2);
        // The new answer must be in place before this notice, since the notice is what makes the
        // open menu ask again.
        MenuMgr.Instance.sendNotification(Constant.Notice.STATE_COMES, null);
        Frames();
        Assert.Equal(2, Offers());
    }

    /// <summary>He goes down the list and takes what is done.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    public void TheWelcomeWeeksTasksStayWhereTheyAreWhileOneIsClaimed(int doneMeanwhile, int asked)
    {
        SampleCity.Read<GDS_RecallQuest>();
        GameMain.Instance.getSeed()["recall_unclaimed"] = new(2);
        // Six tasks, of which the first two have status 1 and can be claimed, as recall_unclaimed
        // says.
        var tasks = string.Join(',', Enumerable.Range(1, 6).Select(id => $$"""{"id": {{id}}, "questId": {{id}}, "questStatus": {{(id < 3 ? 1 : 0)}}, "questReward": 0}"""));
        Server.Answer = endpoint => endpoint == "newRecallEvent.php"
            ? """{"ok": true, "result": {"data": {"startTime": "1970-01-01 00:00:00", "endTime": "2970-01-02 00:00:00", "loginNum": 1, "loginClaim": "[]", "recallEventId": 1, "userEventId": 7}}}"""
            : $$"""{"ok": true, "result": [{{tasks}}]}""";
        Open("NewRecallEventMenu", null);
        Press(Text("RecallEvent.TabQuests"));
        var list = MenuMgr.Instance.getMenu<NewRecallEventMenu>()!.questMenuView.questScrollList;
        list.SetOffSet(-60);
        var before = Server.Answer;
        // The claim gets an answer of its own. The former answers return afterwards, so that a
        // list asked for again finds its tasks.
        Server.Answer = _ => """{"ok": true, "result": {"status": true}}""";
        list.GetItemLists().OfType<NewRecallEventQuestMenuItem>().First().itemRewardsClaimBtn.OnClick!();
        Settle();
        Server.Answer = before;
        // With 1 the number stays as the claim leaves it, and the list is not fetched again. With
        // 2 another task has been finished meanwhile, so a second request is due. The clock then
        // moves on a second to let the menu notice.
        if (doneMeanwhile > 1) GameMain.Instance.getSeed()["recall_unclaimed"] = new(doneMeanwhile);
        GameMain.unixtime++;
        Frames();
        Settle();
        Frames();
        // The offset of -60 must survive in both cases, or the player would lose his place in the
        // list.
        Assert.Equal((-60, asked), (list.GetOffset(), Server.Asked.Count(request => request.Endpoint == "getRecallQuest.php" && request.Fields["type"] == "0")));
    }

    /// <summary>At midnight the calendar of another month begins without days.</summary>
    [Fact]
    public void DaysOfTheLastMonthOpenNothingInTheNext()
    {
        var model = November();
        Assert.True(model.CanClaimAny);
        // The new month has no claimed days either, so CanClaimAny turns false only if the login
        // counted for month 11 is not carried over.
        Server.Answer = _ => Month(12);
        model.UpdateDataAndOpenMenu();
        Frames();
        Assert.Equal((12, false), (model.Data!.CurrentMonth, model.CanClaimAny));
    }
}
