/*
 * Shows the current war's leaderboard a page at a time, for alliances or rulers and for a chosen
 * region. WarRanking holds the tab and the region and sends the requests; answers come back to
 * OnGetAVALeaderBoardOK, which fills the list, the pager and the player's own row. Init has to run
 * first, since it creates the WarRanking that the other methods use, and OnShow then asks for the
 * first page.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How the alliances stand, page by page.</summary>
public sealed class AvALeaderboard : UIObject
{
    public ToolBar dataType = null!;
    public ToggleButton tb_all = null!, tb_eu = null!, tb_na = null!;
    public Label l_all = null!, l_eu = null!, l_na = null!;
    public Input2Page page_navigator = null!;
    public Label lblBackground = null!, lblTipColumns = null!, lblTipRank = null!, lblTipName = null!, lblTipScore = null!, lblCutLine1 = null!, lblCutLine2 = null!;
    public ScrollList scrollList = null!;
    public AvALeaderBoardAllianceItem allianceItemTemplate = null!;
    public AvALeaderBoardIndividualItem individualItemTemplate = null!;
    public AvaLeaderBoardSelfItem selfRankItem = null!;

    private WarRanking ranking = null!;

    public override void Init()
    {
        base.Init();
        ranking = new(false, OnGetAVALeaderBoardOK);
        dataType.Init();
        // The order follows WarRanking.Alliances (0) and Rulers (1), as IndexChanged stores the
        // index as the tab.
        dataType.toolbarStrings = [Datas.getArString("AVA.leaderboard_aliancebtn"), Datas.getArString("AVA.leaderboard_individualbtn")];
        dataType.indexChangedFunc = IndexChanged;
        dataType.SetVisible(false);
        ranking.Init(tb_all, tb_eu, tb_na);
        (l_eu.txt, l_na.txt, l_all.txt) = (Datas.getArString("AVA.leaderboard_EUbtn"), Datas.getArString("AVA.leaderboard_NAbtn"), Datas.getArString("AVA.leaderboard_ALLbtn"));
        foreach (var toggle in (ToggleButton[])[tb_all, tb_eu, tb_na]) toggle.rect.Width = _Global.IsLargeResolution() ? 50 : 55;
        page_navigator.Init();
        page_navigator.pageChangedHandler = RequestAVALeaderboard;
        selfRankItem.Init();
        SwitchIndex();
    }

    /// <summary>Turns to another of its two lists.</summary>
    public void IndexChanged(int index)
    {
        // The tab is set first because SwitchIndex and the request both read it: index 1 picks the
        // rulers' template and asks for list 3 + 1 = 4.
        ranking.Tab = index;
        SwitchIndex();
        RequestAVALeaderboard(1);
    }

    private void SwitchIndex()
    {
        // One list serves both kinds of row, so the old rows are cleared before it is initialised
        // with the other template.
        scrollList.Clear();
        lblTipRank.txt = Datas.getArString("Alliance.members_performance_rank");
        (lblTipName.txt, lblTipScore.txt) = Captions(ranking.Tab);
        scrollList.Init(ranking.Tab == WarRanking.Alliances ? allianceItemTemplate : individualItemTemplate);
    }

    internal static (string Name, string Score) Captions(int tab) => tab == WarRanking.Alliances
        ? (Datas.getArString("AVA.leaderboard_aliancebtn"), Datas.getArString("AVA.lastAVArank_score"))
        : (Datas.getArString("AVA.lastAVArank_alianceandplayer"), Datas.getArString("AVA.lastAVArank_combatscore"));

    public void OnShow() => RequestAVALeaderboard(1);

    public void RequestAVALeaderboard(int page) => ranking.Ask(page);

    internal void OnGetAVALeaderBoardOK(PBMsgAVALeaderBoard reply)
    {
        // Ten entries make a page, so a total of 23 gives 3 pages, and a total of 0 sets the pager
        // to page 0 of 0.
        WarRanking.Show(reply, scrollList, page_navigator);
        selfRankItem.SetItemUIData(ranking.Tab, reply);
    }

    public override void Update()
    {
        dataType.Update();
        scrollList.Update();
        page_navigator.Update();
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)
            [
                dataType, tb_all, tb_eu, tb_na, l_all, l_eu, l_na, lblBackground, scrollList, lblTipColumns,
                lblTipRank, lblTipName, lblTipScore, lblCutLine1, lblCutLine2, selfRankItem, page_navigator])
                part.Draw();
        Gui.Current.EndGroup();
    }

    /// <summary>
    /// Nothing needs to be kept, since OnShow asks for page 1 again.
    /// </summary>
    public override void OnPopOver()
    {
        scrollList.Clear();
        scrollList.SetData(Array.Empty<object>());
    }
}
