/*
 * Feeds the event center JSON as the server would send it and checks the lists, prizes, rankings
 * and phases that it makes of it. Most tests hand a tree straight to a setter or a parser; the one
 * about ranking pages goes through Server.Answer and needs Settle before the result can be read.
 * Times are set relative to Now, so that cases can lie exactly on a boundary.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the event center keeps of the server's answers.</summary>
public sealed class EventCenterTests : NewsTest
{
    private static EventCenter Center => EventCenter.getInstance();

    /// <summary>
    /// For JSON that is known to be an object or a list; the result is taken as not null.
    /// </summary>
    private static HashObject Tree(string json) => JSONParse.ParseStatic(json)!;

    /// <summary>id:priority:start:end:prize, seconds from now.</summary>
    private static void List(string events) => Center.setEventListData(Tree($$"""{"events": [{{string.Join(',', events.Split(' ').Select(one => one.Split(':')).Select(it =>
        $$"""{"eventId": "{{it[0]}}", "priority": {{it[1]}}, "startTime": {{Now + long.Parse(it[2])}}, "endTime": {{Now + long.Parse(it[3])}}, "prize": "{{it[4]}}"}"""))}}]}"""));

    [Theory]
    [InlineData("1:1:-5:5:0 2:2:-5:5:0 3:3:-5:5:0 4:4:-5:5:0", "4 3 2 1")]                        // what runs is turned over
    [InlineData("1:1:-5:-1:0 2:2:-5:-1:0 3:3:-5:-1:0", "1 2 3")]                                   // what is over is not
    [InlineData("1:9:-5:-1:0 2:3:5:9:0 3:5:-5:5:0 4:7:-5:-1:1 5:1:0:9:0", "4 3 2 5 1")]            // prizes, running, to come, and one that starts this second
    public void PrizesStandInFront(string events, string order)
    {
        List(events);
        // Setting the list is not enough here: the order is checked after this call.
        Center.SortEventList();
        Assert.Equal(order, string.Join(' ', Center.getEventListData().Select(entry => _Global.GetString(entry["eventId"]))));
    }

    /// <summary>
    /// Results are awaited when an event is over and its prize is still 0. While it runs, or once a
    /// prize is known, there is nothing to wait for.
    /// </summary>
    [Theory]
    [InlineData("-5:5:0", false)]
    [InlineData("-5:-1:0", true)]
    [InlineData("-5:-1:1", false)]
    [InlineData("-5:-1:0", false, Constant.EventCenter.GameEventType.WorldBoss)]        // a letter brings them, long after the beast has fallen
    public void ResultsAreAwaitedFromAnEventsEndOn(string one, bool awaits, Constant.EventCenter.GameEventType type = Constant.EventCenter.GameEventType.TrainTroop)
    {
        // The time for rewards ends 99 seconds from now, so no case here fails merely because that
        // time is over.
        Center.setEventListData(
            Tree(
                $$"""{"events": [{"eventId": "1", "startTime": {{Now + long.Parse(one.Split(':')[0])}}, "endTime": {{Now + long.Parse(one.Split(':')[1])}}, "rewardEndTime": {{Now + 99}}, "prize": "{{one.Split(':')[2]}}", "status": "1", "eventType": {{(int)type}}}]}"""));
        Assert.Equal(awaits, Center.AwaitsResults);
    }

    [Fact]
    public void ASeasonLeavesTheListWhenItsResultsWereSeen()
    {
        Center.setEventListData(Tree($$"""{"seasons": [{"seasonId": "7", "rewardEndTime": {{Now}}}, {"seasonId": "8", "rewardEndTime": {{Now + 1}}}]}"""));
        // Season 7 ends at this very second and is already gone; season 8 has one second left.
        Assert.Equal("8", _Global.GetString(Assert.Single(Center.getAllEventListData())["seasonId"]));
        // It has left the list, but can still be asked for by its id.
        Assert.NotNull(Center.getOneSeaonEventData("7"));
    }

    [Theory]
    [InlineData("""{"rankReward": [{"itemId": 5, "quantity": 2}, {"itemId": 6, "quantity": 1}], "scoreReward": []}""", 2, 0)]
    [InlineData("""[{"itemId": 5, "quantity": 2}, {"itemId": 6, "quantity": 1}]""", 0, 2)]
    [InlineData("""{"rankReward": [], "scoreReward": []}""", 0, 0)]                                // nothing was won, and nothing of item 0
    public void AClaimGoesIntoTheBagOnce(string reward, int byRank, int byScore)
    {
        Center.setPrizeListData(Tree($$"""{"reward": {{reward}}}"""));
        // An object names its two lists, while a bare list counts wholly as score rewards.
        Assert.Equal((byRank, byScore), (Center.awardInfo!.rankRewardList.Count, Center.awardInfo.scoreRewardList.Count));
        // The quantity is 2, so a reward put into the bag twice would show as 4.
        Assert.Equal(byRank + byScore > 0 ? 2 : 0, Has(5));
        Assert.Equal(0, Has(0));
    }

    [Fact]
    public void APageOfAnotherEventComesTooLate()
    {
        // The ranks arrive as 2, 1 and are expected in order below. This answer also makes event 1
        // the current one, which the page requests are measured against.
        Server.Answer = _ => """{"ok": true, "event": {"eventId": "1", "ranking": {"page": 1, "total": 2, "ranks": [{"rank": 2}, {"rank": 1}]}}}""";
        Center.reqGetEventDetailInfo("1", null);
        Settle();
        Assert.Equal([1, 2], Center.getCurEventCurPageList()!.Select(row => _Global.INT32(row["rank"])));
        Server.Answer = _ => """{"ok": true, "ranking": {"page": 2, "total": 2, "ranks": [{"rank": 3}]}}""";
        var told = 0;
        // Event 9 is not the current one, so its callback must not run; if it did, the sum would
        // end in 1.
        Center.reqGetPageOfRanking(2, "9", (_, _, _) => told++);
        Center.reqGetPageOfRanking(2, "1", (page, total, rows) => told += page * 10 + total * 100 + rows!.Length * 1000);
        Settle();
        // Page 2 gives 20, the total of 2 pages 200 and the single row 1000, so one number checks
        // all three.
        Assert.Equal(1220, told);
    }

    [Theory]
    [InlineData(1, 0, "event_chompion2")]
    [InlineData(10, 0, "event_chompion2")]
    [InlineData(11, 1, "event_gem2")]
    [InlineData(51, -1, "")]
    public void RanksHaveTheBadgeOfTheirClass(int rank, int cls, string badge)
    {
        // minRank is the larger number, the worst rank of the class. Rank 10 lies in both classes
        // and the first one wins; 51 lies in none and gives -1.
        var classes = new EventCenter.Classification(Tree("""[{"classname": "Champion", "minRank": 10, "maxRank": 1}, {"classname": "Gem", "minRank": 50, "maxRank": 10}]"""));
        var ranking = Tree($$"""{"rank": [{"rank": {{rank}}}]}""");
        Assert.Equal(cls, classes.GetClassification(rank));
        Assert.Equal(badge, _Global.GetString(classes.CreatePageList(ranking)![0]["image"]));
        classes.ClassifyMyScore(ranking["rank"]!["a0"]);
        // ClassifyMyScore writes the class into the entry it is given, so it is read back from the
        // same tree.
        Assert.Equal(cls.ToString(), _Global.GetString(ranking["rank"]!["a0"]!["class"]));
    }

    /// <summary>
    /// Pairs may stand in brackets of their own, share one pair of brackets or have none. A piece
    /// without a quantity, or with an id that is no number, is skipped and the rest still counts.
    /// </summary>
    [Theory]
    [InlineData("[1001:5][1002:10]", "1001x5 1002x10")]
    [InlineData("[1001:5,1002:10]", "1001x5 1002x10")]
    [InlineData("1001:5", "1001x5")]
    [InlineData("[1001][x:1][7:2]", "7x2")]
    [InlineData("", "")]
    public void BandsHoldWhatTheirTextSays(string reward, string items)
    {
        // Takes two steps: the config's reward text is first turned into a tree, and the bands are
        // built from that.
        var bands = EventCenterGroupRewards.CreateFromHashObject(
            EventCenterUtils.GetGroupRewardsFromRewardConfig(Tree($$"""[{"fromRank": 1, "toRank": 3, "reward": "{{reward}}"}]""")));
        Assert.Equal((1, 3), (bands[0].FromRank, bands[0].ToRank));
        Assert.Equal(items, string.Join(' ', bands[0].Items.Select(item => $"{item.Id}x{item.Qty}")));
    }

    /// <summary>
    /// The event lasts 10 seconds and its rewards 10 more. At 0, -10 and -20 the start, the end and
    /// the end of the rewards fall on Now, and each time the later phase already holds. While
    /// paying, prize, status and reward type choose the text.
    /// </summary>
    [Theory]
    [InlineData(5, "Before", "EventCenter.StartsIn", 5)]
    [InlineData(0, "Running", "EventCenter.EndsIn", 10)]
    [InlineData(-10, "Paying", "EventCenter.ProcessingResults", 0)]
    [InlineData(-10, "Paying", "EventCenter.NoPrize", 0, "0", "2")]
    [InlineData(-10, "Paying", "EventCenter.WonPrize", 10, "1", "2")]
    [InlineData(-10, "Paying", "EventCenter.WonSlot", 10, "1", "2", "4")]
    [InlineData(-10, "Paying", "EventCenter.AlreadyClaimed", 0, "2", "2")]
    [InlineData(-20, "Over", "", 0)]
    public void EachPhaseHasItsLine(int start, string at, string text, int left, string prize = "0", string status = "1", string reward = "1")
    {
        var phase = EventPhase.Of(
            Tree(
                $$"""{"startTime": {{Now + start}}, "endTime": {{Now + start + 10}}, "rewardEndTime": {{Now + start + 20}}, "prize": "{{prize}}", "status": "{{status}}", "rewardType": "{{reward}}"}"""),
            Now);
        // Until is a moment, not a duration: 5 seconds left mean Now + 5, and 0 stands for no
        // countdown.
        Assert.Equal((at, text, left > 0 ? Now + left : 0), (phase.At.ToString(), phase.Text, phase.Until));
    }
}
