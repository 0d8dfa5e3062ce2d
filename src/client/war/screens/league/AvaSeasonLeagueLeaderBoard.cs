/*
 * Shows a page of a league's alliances, the season's remaining time and the own alliance's row.
 * Requests go through RequestAVALeaderboard, and OnGetAVALeaderBoardOK spreads the answer over the
 * labels, list, page control and own row. The chosen season and league and the last answer live in
 * SeasonLeagueMgr, where other screens read or change them too. Init must run first, as it resets
 * that choice and binds the buttons; OnShow then asks for data. Draw keeps the countdown going,
 * while Update serves the list and the page control.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The alliances of a league, in this season or the last one, and where the own one stands.</summary>
public sealed partial class AvaSeasonLeagueLeaderBoard : UIObject
{
    private const string Track = "ALLIANCE_SEASON_LEADER_BOARD_TRACK";
    private const int PrizeEnd = 610, Small = 5, BubbleEdge = 15;

    public Label lblBgPic = null!, lblBackground = null!, lblSeasonName = null!, lblEndTime = null!, lblCurLeague = null!, lblCurLeagueIcon = null!, lbl_noresult = null!;
    public Button btnSwitchRankList = null!, btnSwitchSeason = null!, btnSeasonInfo = null!, btnViewPrize = null!, btnIndividualPerformance = null!, btnSwitchLeagueGhost = null!;
    public Input2Page page_navigator = null!;
    public Label lblTipRank = null!, lblTipName = null!, lblTipScore = null!, lblTipColumns = null!, lblCutLine1 = null!, lblCutLine2 = null!;
    public ScrollList scrollList = null!;
    public AvaSeasonLeagueLeaderBoardItem itemTemplate = null!;
    public AvaSeasonLeagueLeaderBoardSelfItem selfItem = null!;
    public Label lblTrackAllianceTips = null!, lblTrackAllianceTipsBg = null!;

    /// <summary>
    /// The first follows the season's times and is set in ShowTimeLeft; the second says whether the
    /// last answer gave the own alliance a rank above 0.
    /// </summary>
    private bool m_isSeasonActive, m_hasUserRank;
    /// <summary>
    /// The clock value for which the time text was last made. -1 matches no real time and so forces
    /// a new text.
    /// </summary>
    private long toldAt;

    private static SeasonLeagueMgr League => SeasonLeagueMgr.Instance;
    private static int OwnLeague => GameMain.Instance.GetAllianceLeague();
    private static bool IsThisSeason => League.CurSeasonNo == SeasonLeagueMgr.ThisSeason;
    /// <summary>
    /// The key holds the player's and the world's number, so the hint is remembered separately for
    /// each player in each world.
    /// </summary>
    private static string TrackKey => Track + _Global.ToString(Datas.Instance.tvuid()) + _Global.GetString(Datas.Instance.worldid());

    public override void Init()
    {
        base.Init();
        (m_isSeasonActive, m_hasUserRank, toldAt) = (false, false, -1);
        (League.CurShowLeague, League.CurSeasonNo) = (OwnLeague, SeasonLeagueMgr.ThisSeason);
        page_navigator.Init();
        page_navigator.pageChangedHandler = PageIndexChanged;
        scrollList.Init(itemTemplate);
        selfItem.Init();
        lblBgPic.setBackground("red_ditu", TextureType.DECORATION);
        (string Key, SimpleUIObj Widget)[] texts =
        [
            ("AVA.LeagueLeaderboard_Rank", lblTipRank), ("AVA.LeagueLeaderboard_AllianceWorld", lblTipName),
            ("AVA.LeagueLeaderboard_BattleScore", lblTipScore), ("AVA.LeagueLeaderboard_LastSeason", btnSwitchSeason),
            ("AVA.LeagueInfo_ViewPrize", btnViewPrize), ("Alliance.NO_Alliances", lbl_noresult),
            ("AVA.LeagueLeaderboard_Performance", btnIndividualPerformance),
            ("AVA.LeagueLeaderboard_TrackMyAlliance", lblTrackAllianceTips),
        ];
        foreach (var (key, widget) in texts) widget.txt = T(key);
        // Until the server answers, the league known to the game itself is shown.
        ShowLeague(OwnLeague, T("AVA.LeagueLeaderboard_CurrentLeague"));
        lbl_noresult.SetVisible(false);
        btnSeasonInfo.setNorAndActBG("add_Golden", "add_Golden");
        // The button is as wide as its translated words and keeps its right edge at PrizeEnd:
        // words 95 wide give a width of 100 and an X of 510. The width must therefore be set
        // before X.
        btnViewPrize.rect.Width = _Global.GUICalcWidth(btnViewPrize.mystyle, btnViewPrize.txt) + Small;
        btnViewPrize.rect.X = PrizeEnd - btnViewPrize.rect.Width;
        // The text starts at ContentOffset.X inside its label, so that offset is added to the
        // width; otherwise the end of the words would run out of the bubble.
        lblTrackAllianceTips.rect.Width = _Global.GUICalcWidth(lblTrackAllianceTips.mystyle, lblTrackAllianceTips.txt) + lblTrackAllianceTips.mystyle.ContentOffset.X + BubbleEdge;
        lblTrackAllianceTipsBg.setBackground("chat_help_DialogBox", TextureType.DECORATION);
        // The bubble takes the rect of its words, once their width is known.
        lblTrackAllianceTipsBg.rect = lblTrackAllianceTips.rect;
        RefreshTrackAllianceTipsStatus();
        BindButtons();
    }

    /// <summary>Shows a league. Below the first there is neither a name nor a picture.</summary>
    private void ShowLeague(int level, string caption)
    {
        lblCurLeague.txt = caption;
        btnSwitchRankList.txt = SeasonLeagueMgr.NameOf(level);
        btnSwitchRankList.SetVisible(level > 0);
        lblCurLeagueIcon.SetVisible(level > 0);
        if (level > 0) lblCurLeagueIcon.setBackground(League.GetLeagueIconName(level), TextureType.DECORATION);
        // The league's name stands right behind the caption, whose length varies with its wording.
        // A caption at 30 that is 120 wide puts the button at 30 + 120 + 3 = 153.
        btnSwitchRankList.rect.X = lblCurLeague.rect.X + _Global.GUICalcWidth(lblCurLeague.mystyle, caption) + 3;
        btnSwitchRankList.rect.Width = _Global.GUICalcWidth(btnSwitchRankList.mystyle, btnSwitchRankList.txt) + Small;
    }

    /// <summary>Asks for the alliance's own league in the chosen season.</summary>
    public void OnShow()
    {
        // The season stays as last chosen, but the league goes back to the own one, whatever was
        // being looked at before.
        RequestAVALeaderboard(League.CurSeasonNo, 1, OwnLeague);
        RefreshTrackAllianceTipsStatus();
    }

    /// <summary>Asks for the league that has been chosen.</summary>
    public void OnSwitchLeagueOK() => RequestAVALeaderboard(League.CurSeasonNo, 1, League.CurShowLeague);

    /// <summary>
    /// Turning a page stays in the league on show, which the last answer has written to
    /// CurShowLeague.
    /// </summary>
    public void PageIndexChanged(int page) => RequestAVALeaderboard(League.CurSeasonNo, page, League.CurShowLeague);

    /// <param name="league">0: the server knows which is the own one.</param>
    public void RequestAVALeaderboard(int act, int page, int league) =>
        WarRequests.Post<PBMsgAVALeagueLeaderboard>("leagueSeason.php",
            new PBMsgReqAVALeagueLeaderboard { act = act, pageNo = page, leagueNo = league },
            OnGetAVALeaderBoardOK, latest: "league");

    internal void OnGetAVALeaderBoardOK(PBMsgAVALeagueLeaderboard? told)
    {
        // No answer leaves the former page, and its data in SeasonLeagueMgr, untouched.
        if (told == null) return;
        // The answer is stored first, because ShowTimeLeft takes the season from there and not
        // from an argument.
        League.Respose = told;
        // Without this, an answer that comes within the same clock value as the last text would
        // keep the old season's time until the clock moves on.
        toldAt = -1;
        ShowTimeLeft();
        // The server's league wins over the one asked for. After a request with league 0 this is
        // where the real number becomes known, and paging relies on it.
        League.CurShowLeague = told.curLeagueNo;
        lblSeasonName.txt = told.season?.seasonName ?? "";
        // The caption says whether this is the player's league by comparing the answer's own row
        // with the league shown; without an own row it falls back to the general wording.
        ShowLeague(told.curLeagueNo, T(told.userLeagueInfo?.leagueLevel == told.curLeagueNo ? "AVA.LeagueLeaderboard_PLayerLeague" : "AVA.LeagueLeaderboard_CurrentLeague"));
        lbl_noresult.SetVisible(told.leagueList.Count == 0);
        page_navigator.setPages(told.curPage, told.totalPage);
        scrollList.SetData(told.leagueList);
        scrollList.ResetPos();
        selfItem.SetItemUIData(told.userLeagueInfo);
        // This must be set before the hint is refreshed below, which depends on it.
        m_hasUserRank = told.userLeagueInfo is { leagueRank: > 0 };
        RefreshTrackAllianceTipsStatus();
    }

    /// <summary>Until he has found his way back once, the player is told that there is one.</summary>
    private void RefreshTrackAllianceTipsStatus()
    {
        // The hint needs both a rank to lead to and a stored value of 0, which is also the
        // default. OnSwitchToSelfRankList stores 1 and so ends it.
        var shows = m_hasUserRank && Stage.Current.Services.Settings.Get(TrackKey, 0) == 0;
        lblTrackAllianceTips.SetVisible(shows);
        lblTrackAllianceTipsBg.SetVisible(shows);
        // The words can be clicked like the row to which they point.
        btnSwitchLeagueGhost.rect.Y = (shows ? lblTrackAllianceTips : (UIObject)selfItem).rect.Y;
        // The clickable area ends at the bottom of the own row and starts at its top or, with the
        // hint on show, at the hint's top. With the hint at 700 and the row from 760 to 860 it is
        // 160 high, without the hint 100.
        btnSwitchLeagueGhost.rect.Height = selfItem.rect.Bottom - btnSwitchLeagueGhost.rect.Y;
    }

    /// <summary>
    /// Sets the time text and m_isSeasonActive together, so that they can't disagree. For a season
    /// from 100 to 200, time 50 gives "starts in" 50 and not active, 150 gives 50 left and active,
    /// and 200 already counts as ended. No season, or an end of 0, gives the text for no season.
    /// </summary>
    private void ShowTimeLeft()
    {
        var now = GameMain.unixtime;
        // Draw calls this each time, but the text is built anew only when the clock has moved.
        if (now == toldAt) return;
        toldAt = now;
        (m_isSeasonActive, lblEndTime.txt) = League.Respose?.season is not { endTime: > 0 } season ? (false, T("AVA.LeagueLeaderboard_NoSeason"))
            : now < season.startTime ? (false, Datas.GetFormattedString("AVA.LeagueLeaderboard_StartIn", _Global.timeFormatStr(season.startTime - now)))
            : now < season.endTime ? (true, Datas.GetFormattedString("AVA.LeagueLeaderboard_SeasonCountdown", _Global.timeFormatStr(season.endTime - now)))
            : (false, T("AVA.LeagueLeaderboard_SeasonEnd"));
    }

    public override void Update()
    {
        scrollList.Update();
        page_navigator.Update();
    }

    public override void Draw()
    {
        ShowTimeLeft();     // it goes on below a pop-up, too
        Gui.Current.BeginGroup(rect);
        // Later parts are painted over earlier ones, so the background comes first and the hint's
        // bubble comes just before its words.
        foreach (var part in (ReadOnlySpan<UIObject>)
        [
            lblBgPic, lblBackground, scrollList, btnSwitchRankList, btnSwitchSeason, btnSeasonInfo, btnViewPrize,
            btnIndividualPerformance, lblCurLeagueIcon, lblTipColumns, lblTipRank, lblTipName, lblTipScore, lblCutLine1,
            lblCutLine2, lblSeasonName, lblEndTime, lblCurLeague, page_navigator, selfItem, lblTrackAllianceTipsBg, lblTrackAllianceTips, lbl_noresult, btnSwitchLeagueGhost,
        ]) part.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        scrollList.Clear();
        // The list is left with no rows at all; the next answer after OnShow fills it again.
        scrollList.SetData(Array.Empty<object>());
    }
}
