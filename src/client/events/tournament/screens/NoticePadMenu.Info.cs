/*
 * Shows the time notice of the tournament and the rewards for alliances or for single players.
 * InitInfo wires the controls, and ShowInfo copies what the board's data holds after an answer.
 * The chosen reward tab lives in that data and not in the menu, so a click stores it, marks it and
 * sends a request; the list itself changes when ToumamentInfoOK leads to ShowInfo. OnSecond serves
 * the second page as well.
 */
namespace Highmarch.Client;

// The first page: how long it lasts, and what each rank earns.
public sealed partial class NoticePadMenu
{
    public Label labelIntroduction = null!, labelIntroductionPic = null!, deadLineTime = null!,
        toumamentInfoDesc = null!, labelActivityReward = null!, pic_ViewLoss = null!, pic_ViewLossUp = null!,
        viewLossText = null!;
    public ScrollList toumamentInfoList = null!;
    public ToumamentInfoItem toumamentInfoTemplate = null!;
    public Button btn_DetialIntroduction = null!, btn_ViewLoss = null!;
    public AllianceBossSelectItem alliance = null!, personal = null!;

    private void InitInfo()
    {
        toumamentInfoList.Init(toumamentInfoTemplate);
        labelIntroduction.setBackground("Quest_kuang", TextureType.DECORATION);
        labelActivityReward.setBackground("Quest_kuang1", TextureType.DECORATION);
        btn_DetialIntroduction.OnClick = () => MenuMgr.Instance.PushMenu("DetialPopUpMenu", null, "trans_zoomComp");
        viewLossText.txt = Datas.getArString("PVP.Event_Detail_ViewTroop");
        btn_ViewLoss.OnClick = () => MenuMgr.Instance.PushMenu("TournamentTroopRestoreMenu", new TroopsRestored(IsViewTroop: true), "trans_zoomComp");
        // Each pass has its own tab variable, so each handler keeps its number: 0 for the
        // alliance, 1 for the player.
        foreach (var (choice, text, tab) in ((AllianceBossSelectItem, string, int)[])[(alliance, "PVP.Details_AllianceReward", 0), (personal, "Event.IndividualRewards", 1)])
        {
            choice.Init();
            choice.txt = Datas.getArString(text);
            choice.OnClick = () => ChooseRewards(tab);
        }
    }

    private void ChooseRewards(int tab)
    {
        // The request takes no tab, so the choice is stored before it is sent; MarkRewards reads
        // it from there too.
        Board.indexOfSelectTabForToumament = tab;
        MarkRewards();
        Board.RequestToumamentInfo();
    }

    private void MarkRewards()
    {
        // Any value but 1 marks the alliance, so exactly one of the two is selected.
        var isPersonal = Board.indexOfSelectTabForToumament == 1;
        alliance.SetState(isPersonal ? AllianceBossSelectItem.State.UN_SELECTED : AllianceBossSelectItem.State.SELECTED);
        personal.SetState(isPersonal ? AllianceBossSelectItem.State.SELECTED : AllianceBossSelectItem.State.UN_SELECTED);
    }

    private void ShowInfo()
    {
        toumamentInfoList.SetData(Board.itemDataList.ToArray());
        toumamentInfoList.MoveToTop();
        toumamentInfoDesc.txt = Board.labelIntroduction;
    }

    protected override void OnSecond()
    {
        deadLineTime.txt = TournamentManager.getInstance().getTournamentTimeNotice();
        // FollowTiles checks for its own page, so it can be called here whichever page is open.
        FollowTiles();
    }

    private void DrawInfo()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[
            labelIntroduction, labelIntroductionPic, deadLineTime, toumamentInfoDesc,
            labelActivityReward, alliance, personal, toumamentInfoList,
            btn_DetialIntroduction, btn_ViewLoss, pic_ViewLoss, pic_ViewLossUp, viewLossText]) part.Draw();
    }
}
