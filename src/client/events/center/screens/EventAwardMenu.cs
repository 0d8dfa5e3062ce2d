/*
 * Shows what a claimed event prize has paid, in up to two titled regions of one scroll view.
 * OnPush gets the EventCenterAwardInfo that EventInfo hands over after a claim and builds the
 * regions from copies of a template, ranking rewards above score rewards. Both buttons lead to
 * CloseMenu, and OnPopOver removes the regions again.
 */
namespace Highmarch.Client;

/// <summary>What the claim of an event's prize has just brought.</summary>
public sealed class EventAwardMenu : PopMenu
{
    public Label? bg_Flower, bg_Line, lCongrats;
    public Button btn_OK = null!;
    public ScrollView scrollView = null!;
    public EventAllRewardRegion regionTemplate = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("EventCenter.PrizesPage");
        lCongrats?.txt = Datas.getArString("EventCenter.PrizesPageDesc");
        btn_OK.BeOnlyAnswer();
        btn_OK.OnClick = CloseMenu;
        btnClose?.OnClick = CloseMenu;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Clear();
        scrollView.Init();
        // Any other parameter leaves the menu open with an empty view, as the old regions are
        // already gone.
        if (param is not EventCenterAwardInfo won) return;
        Add(won.rankRewardList, "Tournament.RankingReward");
        Add(won.scoreRewardList, "Tournament.ScoreReward");
        scrollView.AutoLayout();
        scrollView.MoveToTop();

        void Add(List<EventCenterGroupRewardItem> items, string title)
        {
            // Without this a title would stand over nothing.
            if (items.Count == 0) return;
            var region = Copies.Of(regionTemplate);
            region.InitAward(items, Datas.getArString(title));
            scrollView.addUIObject(region);
            scrollView.SetItemAutoScale(region);
        }
    }

    public override void Update() => scrollView.Update();

    public override void DrawItem()
    {
        bg_Flower?.Draw();
        bg_Line?.Draw();
        lCongrats?.Draw();
        scrollView.Draw();
        btn_OK.Draw();
    }

    public void CloseMenu()
    {
        close();
        // Asks for a rating when the current event's details hold 1 under ranking, rater, popUp.
        if (_Global.INT32(EventCenter.Instance.getCurEventDetailInfo()?.At("ranking", "rater", "popUp")) == 1) GameMain.Instance.CheckAndOpenRaterAlert("eventcenter");
    }

    public override void OnPopOver()
    {
        Clear();
        base.OnPopOver();
    }

    private void Clear() => scrollView.clearUIObject();
}
