/*
 * Fills a scrolling list with a framed region for each band of rewards, and puts the page's title
 * into the menu's header while the page is open. Init must come first, since it binds the
 * navigator and the tabs; then ResetAndShowRanking or ResetAndShowAll parses the trees, and both
 * lead to SetScrollView. A change of tab rebuilds the list from the two parsed sets that the page
 * keeps. OnPushed and OnPopped, hung on the navigator by each fill, take over the header's title
 * and give it back.
 */
using Highmarch.Engine;
using static Highmarch.Client.EventCenterUtils;

namespace Highmarch.Client;

/// <summary>All that an event pays: by rank and by score, with a tab for each where there are both.</summary>
public sealed class EventAllRewardPage : ComposedUIObj
{
    private const int ScoreTab = 0, RankingTab = 1;

    public ScrollView scrollView = null!;
    public EventAllRewardRegion regionTemplate = null!;
    public int intervalSize = 12;
    public ToolBar toolBarTypes = null!;
    /// <summary>Stands where there is no band.</summary>
    public Label nothing = null!;

    /// <summary>
    /// Copies made by this page, which destroys them in Clear; their count serves as the index of
    /// the next region.
    /// </summary>
    private readonly List<EventAllRewardRegion> regions = [];
    private NavigatorController? nc;
    private EventCenterGroupRewards groupRewards = new(), scoreRewards = new();
    private string cachedMenuHeadTitle = "";

    /// <summary>The header of the menu that the page belongs to; it bears the page's title while that is open.</summary>
    [Live] public MenuHead? MenuHead { get; set; }

    private static EventCenterMenu? Menu => MenuMgr.Instance.getMenu("EventCenterMenu") as EventCenterMenu;

    public void Init(NavigatorController nc)
    {
        this.nc = nc;
        Clear();
        toolBarTypes.Init();
        toolBarTypes.toolbarStrings = [Datas.getArString("Tournament.ScoreReward"), Datas.getArString("Tournament.RankingReward")];
        toolBarTypes.SelectTab(ScoreTab);
        toolBarTypes.indexChangedFunc = toolBarTypes_SelectedIndex_Changed;
        nothing.txt = Datas.getArString("Tournament.NoRewards");
    }

    /// <summary>
    /// With ranks alone the tabs are hidden and the list starts higher up; scoreRewards stays as it
    /// was.
    /// </summary>
    public void ResetAndShowRanking(HashObject? groupRewardsHo)
    {
        toolBarTypes.SetVisible(false);
        Place(_Global.IsLargeResolution() ? 130 : 116);
        Menu?.SetBody(68, EventCenterMenuRankFrameTopY);
        groupRewards = EventCenterGroupRewards.CreateFromHashObject(groupRewardsHo);
        SetScrollView(groupRewards, RankType.RankingType);
    }

    /// <param name="prizeType">The tab that opens first.</param>
    public void ResetAndShowAll(HashObject? groupRewardsHo, HashObject? scoreRewardsHo, string prizeType)
    {
        toolBarTypes.SetVisible(true);
        Place(_Global.IsLargeResolution() ? 200 : 184);
        Menu?.SetBody(68, 128);
        groupRewards = EventCenterGroupRewards.CreateFromHashObject(groupRewardsHo);
        scoreRewards = EventCenterGroupRewards.CreateFromHashObject(scoreRewardsHo);
        var tab = prizeType == RankType.ScoreType ? ScoreTab : RankingTab;
        toolBarTypes.SelectTab(tab);
        // This call fills the list even when the wanted tab was already the selected one.
        toolBarTypes_SelectedIndex_Changed(tab);
    }

    /// <summary>
    /// The bottom edge stays at 960 wherever the top lies: 116 gives a height of 844, and 200 gives
    /// 760.
    /// </summary>
    private void Place(float y) => scrollView.rect = new(0, y, 640, 960 - y);

    public void toolBarTypes_SelectedIndex_Changed(int index)
    {
        if (index == RankingTab) SetScrollView(groupRewards, RankType.RankingType);
        else if (index == ScoreTab) SetScrollView(scoreRewards, RankType.ScoreType);
    }

    /// <summary>The best first: the last band of scores, the first of ranks.</summary>
    private void SetScrollView(EventCenterGroupRewards rewards, string prizeType)
    {
        Clear();
        scrollView.Init();
        scrollView.IntervalSize = intervalSize;
        // Reverse yields a new sequence and leaves Bands untouched, so going back and forth
        // between the tabs keeps the order. Nothing is sorted here: bands have to come with rising
        // scores or ranks for the best to stand on top.
        foreach (var band in prizeType == RankType.ScoreType ? rewards.Bands.Reverse() : rewards.Bands)
        {
            var region = Copies.Of(regionTemplate);
            // The count before the region is added is its place on the screen, so 0 goes to the
            // top one, which for scores is the last band of the source.
            region.Init(band, regions.Count, prizeType);
            regions.Add(region);
            scrollView.addUIObject(region);
            scrollView.SetItemAutoScale(region);
        }
        scrollView.AutoLayout();
        scrollView.MoveToTop();
        nothing.SetVisible(regions.Count == 0);
        // Set again with each fill, because OnPopped takes both handlers off.
        if (nc != null) (nc.pushedFunc, nc.popedFunc) = ((_, _) => OnPushed(), (_, _) => OnPopped());
    }

    public void OnPushed()
    {
        cachedMenuHeadTitle = MenuHead?.getTitle() ?? "";
        MenuHead?.setTitle(Datas.getArString("Tournament.Rewardpagetitle"));
    }

    public void OnPopped()
    {
        Clear();
        // An empty text means that there was no header or no title to remember, and the header is
        // then left alone.
        if (cachedMenuHeadTitle.Length > 0) MenuHead?.setTitle(cachedMenuHeadTitle);
        if (nc != null) (nc.pushedFunc, nc.popedFunc) = (null, null);
        Menu?.SetBody(68, EventCenterMenuRankFrameTopY);
    }

    public void Clear()
    {
        // The scroll view is emptied before its regions are destroyed, so that it holds none that
        // are gone.
        scrollView.clearUIObject();
        foreach (var region in regions) TryDestroy(region);
        regions.Clear();
    }

    public override void Update()
    {
        toolBarTypes.Update();
        scrollView.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        toolBarTypes.Draw();
        scrollView.Draw();
        nothing.Draw();
        Gui.Current.EndGroup();
    }
}
