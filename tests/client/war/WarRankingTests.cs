namespace Highmarch.Client.Tests;

/// <summary>The rankings of war and season: what is asked for, and what is shown of the answers.</summary>
public sealed class WarRankingTests : NetTest
{
    private const string War = "ava.php", Season = "leagueSeason.php";

    public WarRankingTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        SampleWar.Begin(1200);
        SampleCity.Read<GDS_SeasonLeague>();
        GameMain.Instance.getSeed()["leagueLevel"] = new(4);
        GameMain.Instance.getSeed()["players"] = new();
        Alliance.Instance.Know(
            JSONParse.ParseStatic(
                """{"ok": true, "inAlliance": true, "userOfficerType": 1, "allianceInfo": {"allianceId": 7, "allianceName": "Ours", "members": 31, "languageId": 1}}""")!);
    }

    private AvAEventMenu Open(string from)
    {
        MenuMgr.Instance.PushMenu("AvAEventMenu", from, "trans_immediate");
        return (AvAEventMenu)MenuMgr.Instance.getMenu("AvAEventMenu")!;
    }

    private string Asked => Server.Message<PBMsgReqAVA>(War).leaderboard is { } asked
        ? $"{Server.Message<PBMsgReqAVA>(War).subcmd}: page {asked.page}, area {asked.area}, last {asked.previous}"
        : "";

    [Fact]
    public void ARegionIsAlwaysChosenAndEachChoiceAsksForItsFirstPage()
    {
        Server.Messages[War] = new PBMsgAVALeaderBoard { total = 21, page = 1, position = -1, score = -1 };
        var board = Open(AvAEventMenu.FromRank).avaLeaderBoard;
        Settle();
        Assert.Equal(("3: page 1, area 1, last 0", 3, "---"), (Asked, board.page_navigator.totalPage, board.selfRankItem.l_Rank.txt));
        board.page_navigator.buttonHandler(Button4Page.R2);
        Settle();
        Assert.Equal("3: page 3, area 1, last 0", Asked);

        board.tb_eu.selected = false;
        Assert.True(board.tb_eu.selected);
        board.tb_na.selected = true;
        Settle();
        Assert.Equal(("3: page 1, area 2, last 0", false), (Asked, board.tb_eu.selected));
    }

    [Theory]
    [InlineData(2, 0, "", false, "0")]
    [InlineData(4, -7, "4", true, "-7")]
    [InlineData(17, 12, "17", true, "+12")]
    public void ARowTellsItsRankAndHowItHasChanged(int rank, int change, string shown, bool told, string text)
    {
        var row = Open(AvAEventMenu.FromRank).avaLeaderBoard.allianceItemTemplate;
        row.SetRowData(new PBMsgAVALeaderBoard.LeaderBoardItemData { rank = rank, scoreDiff = change, allianceName = "Iron Oaks" });
        Assert.Equal((shown, shown == "", told, text), (row.l_Rank.txt, row.l_Rank.Background != null, row.l_ScoreDiff.visible, row.l_ScoreDiff.txt));
    }

    [Fact]
    public void WhoHasNoAllianceReadsThatItTakesOne()
    {
        Alliance.Instance.Know(JSONParse.ParseStatic("""{"ok": true, "inAlliance": false}""")!);
        GameMain.Instance.getSeed()["leagueLevel"] = new(0);
        Server.Messages[Season] = new PBMsgAVALeagueLeaderboard { curLeagueNo = 1, curPage = 1, totalPage = 1 };
        var leagues = Open(AvAEventMenu.FromLeagueRank).leagueLeaderBoard;
        Assert.False(leagues.lblCurLeagueIcon.visible);
        Settle();
        var own = leagues.selfItem;
        Assert.Equal(("act 1, league 0", true, false, false, true),
            (AskedOfSeason, own.l_Tip.visible, own.l_Rank.visible, own.l_LeagueIcon.visible, leagues.lblCurLeagueIcon.visible));
    }

    private string AskedOfSeason => $"act {Server.Message<PBMsgReqAVALeagueLeaderboard>(Season).act}, league {Server.Message<PBMsgReqAVALeagueLeaderboard>(Season).leagueNo}";

    private PBMsgAVALeagueLeaderboard Told(int start, int end) => new()
    {
        curLeagueNo = 4, curPage = 1, totalPage = 2, userLeagueInfo = new() { leagueLevel = 4, leagueRank = 9, score = 1500 },
        season = new() { seasonName = "Season 3", startTime = (int)GameMain.unixtime + start, endTime = (int)GameMain.unixtime + end },
    };

    [Fact]
    public void TheLastSeasonIsAskedForWithoutALeagueAndTheOwnOneIsFoundAgain()
    {
        Server.Messages[Season] = Told(-100, 100);
        var leagues = Open(AvAEventMenu.FromLeagueRank).leagueLeaderBoard;
        Settle();
        Assert.Equal(("act 1, league 4", "1.50k", true), (AskedOfSeason, leagues.selfItem.l_Score.txt, leagues.lblTrackAllianceTips.visible));
        leagues.btnSwitchSeason.OnClick!();
        Settle();
        Assert.Equal("act 2, league 0", AskedOfSeason);

        SeasonLeagueMgr.Instance.CurShowLeague = 1;
        MenuMgr.Instance.SendNotification(Constant.Notice.OnSelectLeagueOK, null);
        Settle();
        Assert.Equal("act 2, league 1", AskedOfSeason);
        leagues.btnSwitchLeagueGhost.OnClick!();
        Settle();
        Assert.Equal(("act 2, league 4", false), (AskedOfSeason, leagues.lblTrackAllianceTips.visible));
    }

    [Theory]
    [InlineData(50, 100, false)]
    [InlineData(-50, 100, true)]
    [InlineData(-50, -10, false)]
    public void RulersAreRankedWhileTheSeasonRuns(int start, int end, bool opens)
    {
        Server.Messages[Season] = Told(start, end);
        var leagues = Open(AvAEventMenu.FromLeagueRank).leagueLeaderBoard;
        Settle();
        Server.Messages[Season] = new PBMsgAVALeagueUserInfoLeaderboard { curPage = 1, totalPage = 1 };
        leagues.btnIndividualPerformance.OnClick!();
        Settle();
        Assert.Equal((opens, !opens), (MenuMgr.Instance.hasMenuByName("AvaSeasonLeagueIndividualRankMenu"), Dialog != ""));
    }

    [Fact]
    public void ASeasonsPrizeIsTakenOnce()
    {
        GameMain.Instance.HasSeasonLeagueReward = true;
        Server.Messages[Season] = Told(-100, 100);
        var own = Open(AvAEventMenu.FromLeagueRank).leagueLeaderBoard.selfItem;
        Settle();
        Assert.True(own.btnReward.visible);
        var prize = new PBMsgAVALeagueLeaderboardReward();
        prize.leagueRewardItems.Add(new() { itemId = 97, itemNum = 3 });
        Server.Messages["leagueSeasonReward.php"] = prize;
        var before = MyItems.Instance.countForItem(97);
        own.btnReward.OnClick!();
        own.btnReward.OnClick!();
        Settle();
        Assert.Equal((3, false), (MyItems.Instance.countForItem(97) - before, own.btnReward.visible));
    }

    /// <summary>Exactly one league is marked, and nothing changes before the player agrees.</summary>
    [Fact]
    public void ALeagueIsChosenFromAList()
    {
        SeasonLeagueMgr.Instance.CurShowLeague = 4;
        MenuMgr.Instance.PushMenu("SwitchLeagueMenu", null, "trans_immediate");
        for (var i = 0; i < 5; i++) Stage.Step(0.05f);
        var menu = (SwitchLeagueMenu)MenuMgr.Instance.getMenu("SwitchLeagueMenu")!;
        var rows = menu.scrollList.GetItemLists().OfType<LeagueListItem>().ToList();
        rows[1].btnGhost.OnClick!();
        rows[0].btnGhost.OnClick!();
        for (var i = 0; i < 3; i++) Stage.Step(0.05f);
        Assert.Equal((rows[0], 4), (Assert.Single(rows, row => row.tb.selected), SeasonLeagueMgr.Instance.CurShowLeague));
        menu.btnOk.OnClick!();
        Assert.Equal(1, SeasonLeagueMgr.Instance.CurShowLeague);
    }
}
