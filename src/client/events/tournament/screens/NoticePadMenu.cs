using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The tournament's board: what it is about and what it pays, the tiles that the alliance shares, who
/// leads. <see cref="PvPToumamentInfoData"/> opens it when the first answer is there.</summary>
public sealed partial class NoticePadMenu : HeadedMenu
{
    private const int Info = 0, Shared = 1, Ranks = 2;

    /// <summary>What stays while the board is closed.</summary>
    private sealed class Choices
    {
        public bool IsHome = true, IsAlliances = true;
    }

    private static Choices Kept => Stage.Current.One<Choices>();

    /// <summary>The way back shows a house; otherwise an arrow, to the list of activities.</summary>
    public static bool backButtonMotifIsHome { get => Kept.IsHome; set => Kept.IsHome = value; }
    /// <summary>Whether the ranks shown are those of alliances.</summary>
    public static bool isAllianRank { get => Kept.IsAlliances; set => Kept.IsAlliances = value; }
    public static bool isIndiviRank => !isAllianRank;
    /// <summary>The page that is shown.</summary>
    public static int indexOfSelectTab { get => Board.noticeIndexOfSelectTab; private set => Board.noticeIndexOfSelectTab = value; }

    public ToolBar toolBar = null!;

    private static PvPToumamentInfoData Board => PvPToumamentInfoData.Instance;

    /// <summary>From the popups that tell of losses and of the end.</summary>
    public static void OpenRanks()
    {
        if (MenuMgr.Instance.hasMenuByName(nameof(NoticePadMenu)) && MenuMgr.Instance.getMenu<NoticePadMenu>() is { } open)
        {
            if (MenuMgr.Instance.Top() != open) MenuMgr.Instance.pop2Menu(nameof(NoticePadMenu));      // something else lies on it
            open.toolBar.SelectTab(Ranks);
            open.SelectTab(Ranks);
            return;
        }
        backButtonMotifIsHome = true;
        Board.PopUpNoticePad(Ranks);
    }

    public override void Init()
    {
        base.Init();
        if (!Alliance.Instance.hasGetAllianceInfo) Alliance.Instance.reqAllianceInfo(null);
        toolBar.Init();
        toolBar.toolbarStrings = [Datas.getArString("PVP.Event_Detail_Title"), Datas.getArString("PVP.Event_Share_Title"), Datas.getArString("PVP.Event_Leaderboard_Title")];
        InitInfo();
        InitShared();
        InitRanks();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString("PVP.Event_Title"));
        menuHead?.setBackButtonMotif(backButtonMotifIsHome ? MenuHead.BACK_BUTTON_MOTIF_HOME : MenuHead.BACK_BUTTON_MOTIF_ARROW);
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        frameTop?.rect = new(0, 130, 640, 52);
        MarkRewards();
        toolBar.indexChangedFunc = null;
        toolBar.SelectTab(indexOfSelectTab);
        toolBar.indexChangedFunc = SelectTab;
        if (indexOfSelectTab == Info) ShowInfo();
        else if (indexOfSelectTab == Shared)
        {
            ShowEdit();
            ShowTiles();
        }
        else if (indexOfSelectTab == Ranks) RequestAndInitRankData();
    }

    public void SelectTab(int index)
    {
        indexOfSelectTab = index;
        EndEdit();
        if (index == Info) Board.RequestToumamentInfo();
        else if (index == Shared) RequestAndInitSharedData();
        else if (index == Ranks) RequestAndInitRankData();
    }

    /// <summary>What lay on the board may have told of a battle: who holds the tiles may have changed.</summary>
    public override void OnBack(string preMenuName)
    {
        if (indexOfSelectTab == Shared && !isEdit) RefreshSharedPageData();
    }

    public override void Update()
    {
        base.Update();
        toolBar.Update();
        if (indexOfSelectTab == Info) toumamentInfoList.Update();
        else if (indexOfSelectTab == Shared) UpdateShared();
        else toumamentRankList.Update();
    }

    public override void DrawItem()
    {
        toolBar.Draw();
        if (indexOfSelectTab == Info) DrawInfo();
        else if (indexOfSelectTab == Shared) DrawShared();
        else DrawRanks();
    }

    public override void OnPopOver()
    {
        toumamentInfoList.Clear();
        SharedInfoList.Clear();
        toumamentRankList.Clear();
        EndEdit();
        base.OnPopOver();
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.PvPResponseOk.ToumamentInfoOK: ShowInfo(); break;
            case Constant.PvPResponseOk.SharedPageAllOK: if (tb_All.selected) ShowTiles(); break;       // an answer counts for what is shown now
            case Constant.PvPResponseOk.SharedPageMyLotOK: if (tb_MyLot.selected) ShowTiles(); break;
            case Constant.PvPResponseOk.DeleteSharedOK: DropDeleted(); break;
            case Constant.PvPResponseOk.SetOrderOK: RequestAndInitSharedData(); break;
            case Constant.PvPResponseOk.AbandonTileOK: RefreshSharedPageData(); break;
            case Constant.PvPResponseOk.RankPageAllianOK: if (isAllianRank) ShowRanks(); break;
            case Constant.PvPResponseOk.RankPageIndiOK: if (isIndiviRank) ShowRanks(); break;
            case Constant.PvPResponseOk.ReceiveTournamentBonusForPlayer: ChooseRanks(false); break;
            case Constant.PvPResponseOk.ReceiveTournamentBonusForAlliance: ChooseRanks(true); break;
        }
    }
}
