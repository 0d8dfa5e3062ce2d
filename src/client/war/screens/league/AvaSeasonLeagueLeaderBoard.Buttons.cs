/*
 * Ties the leaderboard's buttons to what they do: some open a menu, others change the season or
 * league and ask the server again. BindButtons is called at the end of Init. The handlers share
 * CurSeasonNo and CurShowLeague in SeasonLeagueMgr with the rest of the class, and the requests
 * read them, so a handler must set them before it asks or sends a notice.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Where its buttons lead.
public sealed partial class AvaSeasonLeagueLeaderBoard
{
    private const string Zoom = "trans_zoomComp";
    /// <summary>The rulers' lists come behind the alliances'.</summary>
    internal const int Rulers = 2;

    private void BindButtons()
    {
        btnSwitchSeason.OnClick = OnSwitchSeason;
        btnSeasonInfo.OnClick = () => MenuMgr.Instance.PushMenu("AvaSeasonLeagueHelp", null);
        btnSwitchRankList.OnClick = () => MenuMgr.Instance.PushMenu("SwitchLeagueMenu", null, Zoom);
        btnSwitchLeagueGhost.OnClick = OnSwitchToSelfRankList;
        btnViewPrize.OnClick = () => MenuMgr.Instance.PushMenu("AvaSeasonLeagueRewardPreview", null, Zoom);
        btnIndividualPerformance.OnClick = OnOpenIndividualRankMenu;
        selfItem.btnReward.OnClick = selfItem.OnRewardClick;
    }

    private void OnSwitchSeason()
    {
        // IsThisSeason reads CurSeasonNo, so after this line it speaks of the new season.
        League.CurSeasonNo = IsThisSeason ? SeasonLeagueMgr.LastSeason : SeasonLeagueMgr.ThisSeason;
        // The button names the season to which the next click leads, not the one on show. Going
        // from this season to the last one, it then offers the current season, and the request
        // carries league 0.
        btnSwitchSeason.txt = T(IsThisSeason ? "AVA.LeagueLeaderboard_LastSeason" : "AVA.LeagueLeaderboard_CurrentSeason");
        RequestAVALeaderboard(League.CurSeasonNo, 1, IsThisSeason ? OwnLeague : 0);
    }

    private void OnSwitchToSelfRankList()
    {
        // This is set before the notice goes out, since OnSwitchLeagueOK asks for whatever league
        // stands here.
        League.CurShowLeague = OwnLeague;
        MenuMgr.Instance.SendNotification(Constant.Notice.OnSelectLeagueOK, null);
        // The hint counts as used once an alliance with a rank has clicked; a click without a rank
        // doesn't spend it.
        if (m_hasUserRank) Stage.Current.Services.Settings.Set(TrackKey, 1);
        RefreshTrackAllianceTipsStatus();
    }

    /// <summary>Between two seasons nobody has earned anything yet.</summary>
    private void OnOpenIndividualRankMenu()
    {
        // Only this season is held back; the last season's rulers can be opened at all times. The
        // flag follows the clock in ShowTimeLeft.
        if (IsThisSeason && !m_isSeasonActive)
        {
            ErrorMgr.Instance.PushError("", T("Alliance.NO_Alliances"), true, T("Common.OK"), null);
            return;
        }
        WarRequests.Post<PBMsgAVALeagueUserInfoLeaderboard>("leagueSeason.php", new PBMsgReqAVALeagueLeaderboard {
            act = League.CurSeasonNo + Rulers, pageNo = 1, leagueNo = 1 }, board =>
        {
            // The menu opens with the answer as its first page; without an answer nothing opens.
            if (board != null) MenuMgr.Instance.PushMenu("AvaSeasonLeagueIndividualRankMenu", board, Zoom);
        }, once: "league rulers");
    }
}
