/*
 * Holds two tabs: the details of the war and a board, which is either that of the leagues or the
 * plain ranking. OnPush decides by its parameter which board is used, which tab opens and which
 * back button is shown, and isLeague keeps the choice of board for later. Notifications refresh
 * single parts of the pages. The menu is also the handler of the last-result row, for which it
 * requests the result and opens it.
 */
namespace Highmarch.Client;

/// <summary>The war at a glance: which phase runs, whom the alliance meets, how the last war ended. Behind the
/// second tab stand the leagues, or the ranking that the player comes from.</summary>
public sealed class AvAEventMenu : ComposedMenu, IEventHandler
{
    /// <summary>Opened with one of these it begins with that ranking.</summary>
    public const string FromRank = "FromRank", FromLeagueRank = "FromLeagueRank";
    private const int HeadHeight = 150, Details = 0, Ranking = 1;

    public AvADetails detail = null!;
    public AvaSeasonLeagueLeaderBoard leagueLeaderBoard = null!;
    public AvALeaderboard avaLeaderBoard = null!;
    /// <summary>A season's prize waits behind the second tab.</summary>
    public NotifyBug notifyPrize = null!;

    /// <summary>
    /// Set in OnPush together with tabArray and read by IndexChanged and OnSecond; it has to agree
    /// with the board that tabArray holds.
    /// </summary>
    private bool isLeague;

    public override void Init()
    {
        base.Init();
        leagueLeaderBoard.Init();
        avaLeaderBoard.Init();
        notifyPrize.Init();
        titleTab?.indexChangedFunc = IndexChanged;
        detail.Init();
        detail.avaResult.handlerDelegate = this;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString("Event.AVA_AVAeventtitle"));
        menuHead?.rect.Height = HeadHeight;
        detail.UpdateData(param);
        // Only FromRank brings the plain ranking. FromLeagueRank, null and other parameters bring
        // the league board.
        isLeague = param is not FromRank;
        tabArray = [detail, isLeague ? leagueLeaderBoard : avaLeaderBoard];
        titleTab?.toolbarStrings = [Datas.getArString("AVA.info_title"), Datas.getArString(isLeague ? "AVA.LeagueLeaderboard_Title" : "AVA.leaderboard_title")];
        titleTab?.SelectTab(Details);
        // Set back at each push, so that a menu that is opened again doesn't start from the tab of
        // its last visit.
        selectedTab = lastTab = Details;
        // With null, isLeague is true and ranks false: home button, details in front. With
        // FromRank, isLeague is false and ranks true: arrow, ranking in front. FromLeagueRank has
        // both true.
        var ranks = !isLeague || param is FromLeagueRank;
        menuHead?.setBackButtonMotif(ranks ? MenuHead.BACK_BUTTON_MOTIF_ARROW : MenuHead.BACK_BUTTON_MOTIF_HOME);
        if (ranks) titleTab?.selectedIndex = Ranking;
    }

    /// <summary>
    /// The prize belongs to the league board, so the count is 0 whenever the plain ranking takes
    /// the second tab.
    /// </summary>
    protected override void OnSecond() => notifyPrize.SetCnt(isLeague && GameMain.Instance.HasSeasonLeagueReward ? 1 : 0);

    public override void DrawTitle()
    {
        base.DrawTitle();
        notifyPrize.Draw();
    }

    private void IndexChanged(int index)
    {
        // The details need nothing here, as OnPush has filled them and notifications keep them
        // current.
        if (index != Ranking) return;
        if (isLeague) leagueLeaderBoard.OnShow();
        else avaLeaderBoard.OnShow();
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type == Constant.AvaNotification.StatusChanged) detail.RefreshStatus();
        else if (type == Constant.AvaNotification.MatchResultOK) detail.SetMatchData(GameMain.Ava.Event.MatchResult);
        else if (type == Constant.Notice.OnSelectLeagueOK) leagueLeaderBoard.OnSwitchLeagueOK();
    }

    public void handleItemAction(string action, object? param)
    {
        // The result arrives in the callback. Null leads to a message instead of a menu, and an
        // alliance id below 1 selects the one for players without an alliance.
        if (action == AvAEventItem.LastResult) AvaResultMenu.requestAvaResult(AvaResultMenu.AvaResultType.LastResult, result =>
        {
            if (result == null) MenuMgr.Instance.PushMessage(Datas.getArString(
                Alliance.Instance.MyAllianceId() < 1 ? "AVA.leaderboard_noalliancenote" : "AVA.details_lastAVAresultnone"));
            else MenuMgr.Instance.PushMenu("AvaResultMenu", new WarResult(result, IsNew: false), "trans_zoomComp");
        });
    }

    public override void Update()
    {
        base.Update();
        // All three pages are updated, whichever is in front and whichever board was chosen.
        detail.Update();
        leagueLeaderBoard.Update();
        avaLeaderBoard.Update();
    }

    public override void OnPopOver()
    {
        leagueLeaderBoard.OnPopOver();
        avaLeaderBoard.OnPopOver();
        base.OnPopOver();
    }
}
