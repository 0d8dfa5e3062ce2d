/*
 * Lists how alliances or rulers stood after the last war, as a menu of its own. It drives
 * WarRanking as AvALeaderboard does, but asks for the previous war and keeps a separate list for
 * each kind of row. OnPush asks for page 1; turning the tab, the region or the page asks again,
 * and OnGetLastRankOK fills the list that is open, the pager and the own row.
 */
namespace Highmarch.Client;

/// <summary>How the alliances stand after the last war.</summary>
public sealed class AvaLastRankMenu : PopMenu
{
    public ToolBar toolBar = null!;
    public ToggleButton tb_all = null!, tb_eu = null!, tb_na = null!;
    public Label l_all = null!, l_eu = null!, l_na = null!;
    public ScrollList allianceList = null!, individualList = null!;
    public AvALeaderBoardAllianceItem allianceItemTemplate = null!;
    public AvALeaderBoardIndividualItem individualItemTemplate = null!;
    public Button4Page pageNavigator = null!;
    public Label tipRank = null!, tipName = null!, tipScore = null!, tipColumnsBg = null!, divideLine = null!, desc = null!;
    public AvaLeaderBoardSelfItem selfLastRankItem = null!;

    private WarRanking ranking = null!;

    /// <summary>
    /// Update, DrawItem and the answer go through this, so a change of tab swaps the list without
    /// initialising it again.
    /// </summary>
    private ScrollList CurrentList => ranking.Tab == WarRanking.Alliances ? allianceList : individualList;

    public override void Init()
    {
        base.Init();
        // Created before the rest, since ShowCaptions at the end of Init reads its tab; true asks
        // for the last war.
        ranking = new(true, OnGetLastRankOK);
        title?.txt = Datas.getArString("AVA.lastAVArank_title");
        btnClose?.OnClick = close;
        toolBar.Init();
        toolBar.toolbarStrings = [Datas.getArString("AVA.leaderboard_aliancebtn"), Datas.getArString("AVA.leaderboard_individualbtn")];
        toolBar.indexChangedFunc = handleToolBarIndexChanged;
        toolBar.SetVisible(false);
        ranking.Init(tb_all, tb_eu, tb_na);
        (l_eu.txt, l_na.txt, l_all.txt) = (Datas.getArString("AVA.leaderboard_EUbtn"), Datas.getArString("AVA.leaderboard_NAbtn"), Datas.getArString("AVA.leaderboard_ALLbtn"));
        allianceList.Init(allianceItemTemplate);
        individualList.Init(individualItemTemplate);
        // Only a label without a picture gets one, so a picture that was already set stays.
        foreach (var (label, picture) in ((Label, string)[])[(divideLine, "between line"), (tipColumnsBg, "square_black2")])
            if (label.Background == null) label.setBackground(picture, TextureType.DECORATION);
        (desc.txt, tipRank.txt) = (Datas.getArString("AVA.lastAVArank_desc"), Datas.getArString("AVA.lastAVArank_rank"));
        pageNavigator.Init();
        pageNavigator.l_label?.SetNormalTxtColor(FontColor.Dark_Red);
        pageNavigator.pageChangedHandler = RequestLastRank;
        selfLastRankItem.Init();
        ShowCaptions();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        RequestLastRank(1);
    }

    internal void handleToolBarIndexChanged(int index)
    {
        // Captions and request read the tab, so it has to change before both.
        ranking.Tab = index;
        ShowCaptions();
        RequestLastRank(1);
    }

    private void ShowCaptions() => (tipName.txt, tipScore.txt) = AvALeaderboard.Captions(ranking.Tab);

    public void RequestLastRank(int page) => ranking.Ask(page);

    internal void OnGetLastRankOK(PBMsgAVALeaderBoard reply)
    {
        WarRanking.Show(reply, CurrentList, pageNavigator);
        selfLastRankItem.SetItemUIData(ranking.Tab, reply);
    }

    public override void Update()
    {
        base.Update();
        CurrentList.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[
            divideLine, desc, toolBar, tb_all, tb_eu, tb_na, l_all, l_eu, l_na, tipColumnsBg,
            tipRank, tipName, tipScore, CurrentList, selfLastRankItem, pageNavigator])
            part.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // Both lists are cleared, as each may hold rows if the player turned the tab.
        allianceList.Clear();
        individualList.Clear();
    }
}
