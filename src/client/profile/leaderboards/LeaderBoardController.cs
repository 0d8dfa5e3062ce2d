using Highmarch.Engine;
using static Highmarch.Client.LeaderBoardInfoBase;

namespace Highmarch.Client;

/// <summary>Rankings, a page at a time. The last request decides which one is shown; the menus hear when its page is there.</summary>
public sealed partial class LeaderBoardController
{
    private LeaderBoardInfoBase? leaderBoarddata;

    public static LeaderBoardController instance() => Stage.Current.One<LeaderBoardController>();

    /// <summary>The ranking that is shown; null before the first request.</summary>
    public LeaderBoardInfoBase? GetLeaderBoard() => leaderBoarddata;
    public List<LeaderBoardItemInfo>? GetDataList() => leaderBoarddata?.leaderBoardList;

    public void ReqPveLeaderBoard(int leaderboardType, int chapterId, int page)
    {
        Begin<LeaderBoardInfoBase>(page, leaderboardType);
        AskPage("pve.php", new PBMsgReqPve
        {
            type = (int)Constant.PVE_REQ_Type.REQ_Type_LEADERBOARD_PVE, leaderboardType = leaderboardType, chapterId = chapterId, page = page, pageSize = PAGESIZE,
        }, OkMsgPveLeaderBoard);
    }

    /// <summary>Asks for the ranking by felled troops: type 0 is all time, 1 this week, 2 the last one.</summary>
    public void ReqPveTroopKillLeaderBoard(int leaderboardType, int page)
    {
        Begin<LeaderBoardInfoBase>(page);
        AskPage("pve.php", new PBMsgReqPve
        {
            type = (int)Constant.PVE_REQ_Type.REQ_Type_LEADERBOARD_PVE_TROOPKILL, leaderboardType = leaderboardType, page = page, pageSize = PAGESIZE,
        }, OkMsgPveTroopKillLeaderBoard);
    }

    /// <summary>Asks for a ranking of heroes; its type is the number of the screen's tab.</summary>
    public void ReqHeroLeaderBoard(int leaderboardType, int page)
    {
        Begin<LeaderBoardInfoBase>(page);
        AskPage("heroLeaderboard.php", new PBMsgReqHeroLeaderboard { leaderboardType = leaderboardType, page = page, pageSize = PAGESIZE }, OkMsgHeroLeaderBoard);
    }

    /// <param name="isByItself">The player has not asked for it: nothing covers his screen meanwhile, and he need not hear that it failed.</param>
    public void ReqAllianceBossDamageLeaderBoard(int leaderboardType, int page, bool isByItself = false)
    {
        Begin<AllianceBossDamageLeaderBoard>(page, leaderboardType);
        AskPage("pveLeaderboard.php", CreateDefaltMsg(leaderboardType, page), OkMsgAllianceBossDamageLeaderBoard, isByItself);
    }

    public void ReqAllianceBossBuffLeaderBoard(int page)
    {
        const int type = (int)LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_BUFF;
        Begin<LeaderBoardInfoBase>(page, type);
        AskPage("pveLeaderboard.php", CreateDefaltMsg(type, page), OkMsgAllianceBossBuffLeaderBoard);
    }

    /// <summary>Asks for a ranking of alliances, by donations or by the score of the war.</summary>
    public void ReqAllianceLeaderBoard(int leaderboardType, int page)
    {
        Begin<LeaderBoardInfoBase>(page, leaderboardType);
        var byScore = leaderboardType == (int)LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCE_AVA_SCORE;
        AskPage(byScore ? "allianceLeaderboardAvaScore.php" : "allianceLeaderboardDonate.php", CreateDefaltMsg(leaderboardType, page), OkMsgAllianceLeaderBoard);
    }

    public PBMsgReqLeaderboard CreateDefaltMsg(int leaderboardType, int page)
    {
        leaderBoarddata?.curPage = page;
        return new() { leaderboardType = leaderboardType, page = page, pageSize = PAGESIZE };
    }

    public void OkMsgPveLeaderBoard(byte[]? data) => Show(data, Constant.Notice.PVE_LEADER_BOARD_OK);
    public void OkMsgHeroLeaderBoard(byte[]? data) => Show(data, Constant.Notice.HERO_LEADER_BOARD_OK);
    public void OkMsgPveTroopKillLeaderBoard(byte[]? data) => Show(data, Constant.Notice.PVE_TROOPKILL_LEADER_BOARD_OK);
    public void OkMsgAllianceBossBuffLeaderBoard(byte[]? data) => ShowFull(data, "AllianceBossBuffLeaderBoard");
    public void OkMsgAllianceLeaderBoard(byte[]? data) => ShowFull(data, "AllianceLeaderBoard");

    public void OkMsgAllianceBossDamageLeaderBoard(byte[]? data)
    {
        if (data == null) return;
        var page = FillDefaltData(data);
        if (leaderBoarddata is AllianceBossDamageLeaderBoard board)
        {
            if (board.Take(page.addIntData)) RefreshAllianceBossReward(board);
            board.HasReward();
        }
        Tell(Constant.Notice.LEADERBOARD_DATA_OK, "AllianceBossDamageLeaderBoard");
    }

    /// <summary>Puts a page into the ranking that is shown.</summary>
    public PBMsgLeaderboard FillDefaltData(byte[] data)
    {
        var page = _Global.DeserializePBMsgFromBytes<PBMsgLeaderboard>(data);
        leaderBoarddata?.Fill(page);
        return page;
    }

    private static void Tell(string name, object? about = null) => MenuMgr.Instance?.sendNotification(name, about);

    private static void Ask(string endpoint, PBMessage request, GpbOk ok) => VeskNet.RequestForGPB(endpoint, request, ok);

    /// <summary>A page that comes when another one has been asked for is dropped.</summary>
    private void AskPage(string endpoint, PBMessage request, GpbOk ok, bool isByItself = false)
    {
        var asked = leaderBoarddata;
        VeskNet.RequestForGPB(endpoint, request, data =>
        {
            if (ReferenceEquals(asked, leaderBoarddata)) ok(data);
        }, isByItself ? _ => { } : null, isByItself);
    }

    private void Begin<T>(int page, int type = 0) where T : LeaderBoardInfoBase, new() =>
        leaderBoarddata = new T { curPage = page, leaderBoardType = (LEADERBOARD_TYPE)type };

    private void Show(byte[]? data, string news)
    {
        if (data == null) return;
        leaderBoarddata?.Fill(_Global.DeserializePBMsgFromBytes<PBMsgPveLeaderboard>(data));
        Tell(news);
    }

    private void ShowFull(byte[]? data, string board)
    {
        if (data == null) return;
        FillDefaltData(data);
        Tell(Constant.Notice.LEADERBOARD_DATA_OK, board);
    }
}
