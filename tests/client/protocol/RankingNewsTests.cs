/*
 * Loads ranking pages from prepared server messages and checks the numbering of places, the page
 * counts, the siege rankings and the payment of rewards. A ranking request fills the current board
 * of LeaderBoardController, and the reward request then works on that board, so the order of the
 * two matters. The last test follows a world merge from an early choice that is not sent, through
 * loading and saving, to one that comes too late.
 */
namespace Highmarch.Client.Tests;

/// <summary>Pages of rankings and what ranks earn; worlds that become one.</summary>
public sealed class RankingNewsTests : NewsTest
{
    private static LeaderBoardController Rankings => LeaderBoardController.instance();

    private static string Page => string.Join(' ', Rankings.GetDataList()!.Select(place => $"{place.rank}.{place.displayName}"));

    /// <summary>
    /// The first rank follows from the page with ten places each: page 3 starts at (3 - 1) * 10 + 1
    /// = 21. Where the answer names a page itself, that one counts, so asking for page 3 and
    /// getting page 2 starts at 11.
    /// </summary>
    public static TheoryData<Action, string, string, string> Requests => new()
    {
        { () => Rankings.ReqPveLeaderBoard(2, 101, 3), "pve.php", "21.Bo 22.Al", "pve_leader_board_ok" },
        { () => Rankings.ReqPveTroopKillLeaderBoard(1, 1), "pve.php", "1.Bo 2.Al", "pve_troopkill_leader_board_ok" },
        { () => Rankings.ReqHeroLeaderBoard(1, 2), "heroLeaderboard.php", "11.Bo 12.Al", "hero_leader_board_ok" },
        { () => Rankings.ReqAllianceBossDamageLeaderBoard(4, 3), "pveLeaderboard.php", "11.Bo 12.Al", "leaderboard_data_ok" },      // the server turned the page
        { () => Rankings.ReqAllianceBossBuffLeaderBoard(3), "pveLeaderboard.php", "11.Bo 12.Al", "leaderboard_data_ok" },
        { () => Rankings.ReqAllianceLeaderBoard(9, 3), "allianceLeaderboardDonate.php", "11.Bo 12.Al", "leaderboard_data_ok" },
        { () => Rankings.ReqAllianceLeaderBoard(10, 3), "allianceLeaderboardAvaScore.php", "11.Bo 12.Al", "leaderboard_data_ok" },
    };

    [Theory, MemberData(nameof(Requests))]
    public void EachRankingComesPageByPage(Action ask, string endpoint, string page, string told)
    {
        // This message sets no page, so the ranks must come from the page that was asked for.
        Server.Messages["pve.php"] = Server.Messages["heroLeaderboard.php"] = new PBMsgPveLeaderboard {
            total = 250, position = 4, data = { new() { displayName = "Bo" }, new() { displayName = "Al" } } };
        foreach (var name in (string[])["pveLeaderboard.php", "allianceLeaderboardDonate.php", "allianceLeaderboardAvaScore.php"])
            Server.Messages[name] = new PBMsgLeaderboard { total = 250, page = 2, position = 4, data = { new() { displayName = "Bo" }, new() { displayName = "Al" } } };
        ask();
        Settle();
        Assert.Equal((endpoint, page, told, 250), (Server.Asked[^1].Endpoint, Page, Told, Rankings.GetLeaderBoard()!.total));
    }

    /// <summary>
    /// Pages are rounded up, so 11 places need 2. The pages of the best never fall below 1 in these
    /// cases, even with no places, and 250 places give 10 of them out of 25.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(11, 2, 2)]
    [InlineData(250, 25, 10)]
    public void HowManyPagesThereAre(int places, int pages, int best) =>
        Assert.Equal((pages, best), new LeaderBoardInfoBase { total = places } is var board ? (board.Pages, board.PagesOfBest) : default);

    /// <summary>
    /// Position 0 means that the player has no rank, and the text then gets an empty string instead
    /// of a zero.
    /// </summary>
    [Theory]
    [InlineData(true, 7, "CitySiegeRank.AtkPoint", "7")]
    [InlineData(false, 0, "CitySiegeRank.DefPoint", "")]
    public void SiegesAreRankedByAttackAndByDefence(bool attack, int position, string points, string rank)
    {
        Server.Messages["leaderboardlist.php"] = new PBMsgPveLeaderboard
        {
            total = 61, position = position, score = 900,
            data = { new() { userId = 5, displayName = "Bo", score = 70, allianceId = 9, allianceName = "Oak" }, new() { displayName = "Al", allianceName = "Elm" } },
        };
        CitySiegeRanking? shown = null;
        CitySiegeRanking.Request(attack, 2, page => shown = page);
        Settle();
        var asked = Server.Message<PBMsgReqHeroLeaderboard>("leaderboardlist.php");
        Assert.Equal((attack ? 1 : 0, 2, 30), (asked.leaderboardType, asked.page, asked.pageSize));
        // With 30 places to a page, page 2 starts at 31. Al has an alliance name but no
        // allianceId, so the name is not shown.
        Assert.Equal("31.Bo/Oak 32.Al/", string.Join(' ', shown!.Places.Select(place => $"{place.Rank}.{place.Name}/{place.AllianceName}")));
        Assert.Equal((Datas.GetFormattedString(points, 900), Datas.GetFormattedString("Rank.CampaignRank_MyRank", rank)), (shown.MyPoints, shown.MyRank));
        // The comparison above would also pass if the text had no slot for the number, as both
        // sides would lack it alike.
        Assert.Contains("900", shown.MyPoints, StringComparison.Ordinal);
    }

    /// <summary>
    /// The player starts with one of both items. Type 6 adds the 3 from his own row: 1 + 3 = 4 and
    /// 1. Type 4 adds the row of user 7, who shares alliance 9: 1 + 2 = 3 for both.
    /// </summary>
    [Theory]
    [InlineData(6, 4, 1)]     // his own place
    [InlineData(4, 3, 3)]     // all of his alliance
    public void ARankIsPaidOnce(int type, int first, int second)
    {
        Datas.Instance.setTvuid(345);
        Grow("""{"player":{"allianceId":9},"items":{"i1":1,"i2":1}}""");
        Server.Messages["pveLeaderboard.php"] = new PBMsgLeaderboard
        {
            addIntData = { 1, 0, 1, 0 },
            data =
            {
                new() { userId = 345, allianceId = 8, reward = """{"1":3}""" }, new() { userId = 7, allianceId = 9, reward = """{"1":2,"2":2}""" },
                new() { userId = 345, allianceId = 8, reward = "{}" }, new() { userId = 345, allianceId = 9 }, new() { userId = 345, reward = "rubbish" },
            },
        };
        Rankings.ReqAllianceBossDamageLeaderBoard(type, 1);
        Settle();
        Assert.Equal((true, true), (AllianceBossController.Instance.isHaveReward, Rankings.GetLeaderBoard()!.hasReward));
        // Takes no arguments: type, player and alliance of the request come from the board loaded
        // above and from the player's state.
        Rankings.ReqGetLeaderBoardReward();
        Settle();
        Assert.Equal((first, second), ((int)Has(1), (int)Has(2)));
        Assert.Equal((1, type, 345, 9), Server.Message<PBMsgReqLeaderboardReward>("pveReward.php") is var asked
            ? (asked.isGet, asked.leaderboardType, asked.userId, asked.allianceId)
            : default);
        Assert.Equal((true, false), (AllianceBossController.Instance.isHaveReward, Rankings.GetLeaderBoard()!.hasReward));      // one of the other rankings still has one
    }

    [Fact]
    public void ThePlayerKeepsOneOfHisAccounts()
    {
        var merges = MergeServerManager.Instance;
        merges.RequestChoice(1);
        Settle();
        Assert.Empty(Server.Asked);     // nothing to choose
        Server.Messages["mergeServerList.php"] = new PBMsgMergeServer
        {
            mergerServerList = new() { serverList = { new() { toServerName = "New", startTime = 5, fromServerMsgList = { new() { serverId = 3, serverName = "Old" } } } } },
            myMergeServerDetail = new()
            {
                toServerId = 8, toServerName = "New", startTime = Now + 10,
                fromServerDetailList = { new() { serverId = 3, serverName = "Old", returnGems = 100 }, new() { serverId = 4, serverName = "Older", returnGems = 200 } },
            },
        };
        merges.RequestAllServerMergeMsg();
        Settle();
        Assert.Equal(("Get_AllServerMergeMsg_OK", "Old", 0), (Told, merges.AllMergerServerList[0].FromServerList[0].ServerName, merges.MyServerMergeDetail!.LastChoiceServerId));
        // With no account chosen, the gems of both are counted, 100 + 200. Choosing server 4 takes
        // out its 200, since the account that is kept returns none.
        Assert.Equal((300, 0), (merges.MyServerMergeDetail.GetTotalReturnGems(), merges.MyServerMergeDetail.GetSelectServerId()));
        merges.MyServerMergeDetail.MyDetailServerList[1].bSelected = true;
        Assert.Equal((100, 4), (merges.MyServerMergeDetail.GetTotalReturnGems(), merges.MyServerMergeDetail.GetSelectServerId()));

        Server.Messages["mergeServerSave.php"] = new PBMsgMergeServerChoice { saveServerId = 4 };
        merges.RequestChoice(4);
        Settle();
        // The target 8 is taken from the loaded detail, so the choice can't be sent before that
        // has come.
        Assert.Equal(("SaveServerOK", 4, 8, ""),
            (Told, merges.MyServerMergeDetail.LastChoiceServerId, Server.Message<PBMsgReqServerMergeChoice>("mergeServerSave.php").targetServerId, Dialog));
        // Without a selection the saved choice of server 4 still counts, so the sum stays at 100
        // and does not go back to 300.
        merges.MyServerMergeDetail.MyDetailServerList[1].bSelected = false;      // as after a start
        Assert.Equal(100, merges.MyServerMergeDetail.GetTotalReturnGems());
        // Exactly the start time of the merge: from this second on a choice brings the waiting
        // dialog.
        GameMain.unixtime = Now + 10;
        merges.RequestChoice(4);
        Settle();
        Assert.Equal(Datas.getArString("MergeServer.Confirm_Wait"), Dialog);

        merges.OnGetAllMsgOK(In(new PBMsgMergeServer()));       // both halves are missing
        // A missing server list becomes an empty list, but a missing detail becomes null, so
        // callers have to check the detail.
        Assert.Equal((0, null), (merges.AllMergerServerList.Count, merges.MyServerMergeDetail));
    }
}
