/*
 * Pages through the ranking of players, ten to a page. Choosing a page in the navigator asks the
 * server, and the reply fills the list, the player's own rank and score, and the page count.
 * During battle OnSecond asks again for the page in view. Both ways end in Show, but only a chosen
 * page scrolls the list to its start.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The rulers of both sides by what they have earned.</summary>
public sealed class AvaScoreRank : UIObject
{
    /// <summary>
    /// Sent with each request and used again to count the pages, so both must go by the same
    /// number.
    /// </summary>
    private const int PAGESIZE = 10;

    public Label userRank = null!, userScore = null!, l_Bg = null!, l_ColumnTipsBg = null!, l_RankTip = null!, l_NameTip = null!, l_ScoreTip = null!;
    public ScrollList scrollList = null!;
    public AvaScoreItem itemTemplate = null!;
    public Input2Page page_navigator = null!;
    public Button btnRewards = null!;

    public override void Init()
    {
        base.Init();
        userRank.txt = Datas.getArString("AVA.chrome_stats_yourownrank");
        userScore.txt = "";
        (l_RankTip.txt, l_NameTip.txt, l_ScoreTip.txt) = (Datas.getArString("AVA.chrome_stats_scoreranktab"),
            Datas.getArString("Common.Name"), Datas.getArString("AVA.chrome_stats_scoretab"));
        page_navigator.Init();
        // Set before the first request below, so the navigator's page changes and the opening page
        // share one path.
        page_navigator.pageChangedHandler = requestScoreRank;
        scrollList.Init(itemTemplate);
        btnRewards.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("avareward_icon_item", TextureType.BUTTON);
        btnRewards.OnClick = () => MenuMgr.Instance.PushMenu("AvaRewardsPreview", null, "trans_zoomComp");
        requestScoreRank(1);
    }

    private void requestScoreRank(int page) => Ask(page, OnGetScoreRankOK);

    private static void Ask(int page, Action<PBMsgAVAScoreRank?> done, ErrorFunc? failed = null) =>
        WarRequests.Ask(1, 6, request => request.scoreRank = new() { page = page, pageSize = PAGESIZE }, done, failed, latest: "score rank");

    /// <summary>The page that he looks at follows the battle, but not while he writes the number of another one.</summary>
    protected override void OnSecond()
    {
        // An empty ranking sets the current page to 0, and the request must name at least page 1.
        // While the page field has the input focus the refresh is skipped, since Show would set
        // the page number under the player's typing.
        if (AvaInfo.IsTimeToAsk && InputText.GetActiveTarget() != page_navigator.it_page) Ask(Math.Max(1, page_navigator.curPage), Show, WarRequests.Quiet);
    }

    internal void OnGetScoreRankOK(PBMsgAVAScoreRank? ranks)
    {
        // Show ignores a null reply, and then the list's position is left alone as well.
        Show(ranks);
        if (ranks != null) scrollList.ResetPos();
    }

    /// <summary>
    /// Used by timed refreshes directly, so it must not move the list; a reader halfway down the
    /// page keeps his place.
    /// </summary>
    private void Show(PBMsgAVAScoreRank? ranks)
    {
        if (ranks == null) return;
        userRank.txt = Datas.getArString("AVA.chrome_stats_yourownrank") + _Global.GetString(ranks.userRank);
        userScore.txt = Datas.GetFormattedString("Campaign.ReportScore", _Global.NumFormat(ranks.userScore));
        scrollList.SetData(ranks.players);
        // Rounds up: 20 players give 29 / 10 = 2 pages, 21 give 30 / 10 = 3, and none give 9 / 10
        // = 0. Max keeps a negative total from giving negative pages.
        var pages = Math.Max(0, (ranks.totals + PAGESIZE - 1) / PAGESIZE);
        // Without pages the navigator shows 0 of 0, whatever page the reply names.
        page_navigator.setPages(pages > 0 ? ranks.page : 0, pages);
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[l_Bg, l_ColumnTipsBg, userRank, userScore, btnRewards, l_RankTip, l_NameTip, l_ScoreTip, scrollList, page_navigator])
            part.Draw();
        Gui.Current.EndGroup();
    }

    public void Clear()
    {
        scrollList.Clear();
        scrollList.ClearData2();
    }
}
