/*
 * Shows a paged ranking of troop kills for the chosen span of time, with a second title tab that
 * explains the score. Load sends the tab's index and the page to LeaderBoardController. The answer
 * comes as a notification, upon which handleNotification fetches the board from the controller and
 * UpdateMenu fills the list, the pager and the player's own place. ShowTab only changes what is
 * visible, so the rows outlast a visit to the score tab.
 */
namespace Highmarch.Client;

/// <summary>Who has felled the most troops: all time, this week, the last one. What counts stands behind the second tab.</summary>
public sealed class LeaderBoardPveMenu : ComposedMenu
{
    private const int HeadHeight = 150;

    public ToolBar dateTab = null!;
    public Button btn_help = null!;
    public Label? sheetBack, tipBack, tip1, column, rankTitle, nameTitle, scoreTitle, noResult, myRank, myPoint, lockIcon, scoreDesc, scoreDescText;
    public ScrollList list = null!;
    public MightBoardItem itemTemplate = null!;
    public Input2Page pager = null!;

    private LeaderBoardInfoBase? Data;
    /// <summary>
    /// The page last asked for, written by Load and set to 0 by UpdateMenu when the board has no
    /// pages.
    /// </summary>
    private int curPageIndex = 1;
    /// <summary>
    /// The draw order, built at the first DrawItem and kept. A part assigned to its field after
    /// that would not be drawn.
    /// </summary>
    private UIObject?[]? parts;

    private static string T(string key) => Datas.getArString("Rank.CampaignRank_" + key);
    private static string T(string key, string value) => Datas.GetFormattedString("Rank.CampaignRank_" + key, " " + value);

    public override void Init()
    {
        base.Init();
        dateTab.Init();
        dateTab.ToSubTabTexture();
        dateTab.toolbarStrings = [T("AllTime"), T("ThisWeek"), T("LastWeek")];
        // Another span of time starts at page 1, as the page shown now may not exist there.
        dateTab.indexChangedFunc = _ => Load(1);
        titleTab?.toolbarStrings = [T("SubTitle1"), T("SubTitle2")];
        titleTab?.indexChangedFunc = ShowTab;
        foreach (var (label, key) in ((Label?, string)[])[(tip1, "Tip"), (rankTitle, "Tex1"), (nameTitle, "Tex2"), (scoreTitle, "Tex3"), (scoreDescText, "ScoreTip")])
            label?.txt = T(key);
        noResult?.txt = Datas.getArString("Alliance.NO_Alliances");
        noResult?.SetVisible(false);
        btn_help.OnClick =
            () => MenuMgr.Instance.PushMenu("InGameHelp", new InGameHelpSetting { type = "other", key = "rank", name = Datas.getArString("Leaderboard.Title") }, "trans_horiz");
        myRank?.txt = T("MyRank", "");
        myPoint?.txt = T("MyMight", "");
        lockIcon?.useTile = true;
        lockIcon?.tile = TextureMgr.Instance.ElseIconSpt.GetTile("Multi_city_Lock");
        scoreDesc?.setBackground("square_blackorg", TextureType.DECORATION);
        list.Init(itemTemplate);
        pager.Init();
        pager.pageChangedHandler = Load;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(T("Title"));
        menuHead?.rect.Height = HeadHeight;
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        titleTab?.SelectTab(0);
        dateTab.SelectTab(0);
        // Called outright, as is Load, so that the first view doesn't depend on whether SelectTab
        // calls the handlers.
        ShowTab(0);
        Load(1);
    }

    private void ShowTab(int index)
    {
        foreach (var part in (UIObject?[])[dateTab, btn_help, tip1, column, rankTitle, nameTitle, scoreTitle, list, pager, sheetBack, tipBack, myRank, myPoint])
            part?.SetVisible(index == 0);
        foreach (var part in (UIObject?[])[scoreDesc, scoreDescText, lockIcon]) part?.SetVisible(index != 0);
        // Needs the first tab and a board without places. While Data is null nothing has been
        // answered yet, and the text stays hidden.
        noResult?.SetVisible(index == 0 && Data is { leaderBoardList.Count: 0 });
    }

    /// <summary>
    /// Stores the page while sending it, so that UpdateMenu can give the pager the page that was
    /// asked for. The index follows the order of dateTab.toolbarStrings: 0 for all time, 1 for this
    /// week, 2 for the last.
    /// </summary>
    private void Load(int page) => LeaderBoardController.instance().ReqPveTroopKillLeaderBoard(dateTab.selectedIndex, curPageIndex = page);

    public override void handleNotification(string? type, object? body)
    {
        // The body of the notice is not used. The board is read from the controller, and without
        // one the screen stays as it is.
        if (type != Constant.Notice.PVE_TROOPKILL_LEADER_BOARD_OK || LeaderBoardController.instance().GetLeaderBoard() is not { } board) return;
        Data = board;
        UpdateMenu(board);
    }

    private void UpdateMenu(LeaderBoardInfoBase board)
    {
        // Score and position both 0 count as having no place, and the rank is left blank. A
        // position of 0 with a score is still written.
        myRank?.txt = T("MyRank", board is { score: 0, position: 0 } ? "" : Text(board.position));
        myPoint?.txt = T("MyMight", _Global.NumFormat(board.score));
        if (board.Pages == 0) curPageIndex = 0;
        pager.setPages(curPageIndex, board.Pages);
        var places = board.leaderBoardList.Select(place => new MightItem
        {
            Rank = place.rank, Name = place.displayName, AllianceName = place.allianceName, Might = place.score, UserId = place.userID, AllianceId = place.allianceId,
        }).ToArray();
        // On the score tab the list is hidden, so an answer that comes then must not bring up this
        // text. ShowTab settles it from Data on the way back.
        noResult?.SetVisible(places.Length == 0 && list.visible);
        list.Clear();
        list.SetData(places);
        list.UpdateData();
        list.MoveToTop();
    }

    public override void Update()
    {
        base.Update();
        list.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in parts ??= [
            tipBack, dateTab, btn_help, tip1, column, rankTitle, nameTitle, scoreTitle, sheetBack,
            list, pager, scoreDesc, scoreDescText, lockIcon, myRank, myPoint, noResult])
            part?.Draw();
    }

    public override void OnPopOver()
    {
        list.Clear();
        base.OnPopOver();
    }
}
