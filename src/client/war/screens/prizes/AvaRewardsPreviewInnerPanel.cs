/*
 * Builds the whole prize page: the alliance part, the heading for members, and below them a block
 * copied from a template for each band. SetUIData and SetModeUIData differ only in the table they
 * read; both end in Show, which removes the old blocks, makes new ones and sets the page's height.
 * A missing table gives a page without blocks.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the alliance gets, what its members get, and a block for each band of scores or ranks.</summary>
public sealed class AvaRewardsPreviewInnerPanel : UIObject
{
    private const int Gap = 10;

    public AvaRewardsPreviewAlliance alliancePanel = null!;
    public AvaRewardsPreviewIndividual individualPanel = null!;
    public AvaRewardsPreviewIndividualReward rewardTemplate = null!;

    private readonly List<AvaRewardsPreviewIndividualReward> rewards = [];

    public override void Init()
    {
        base.Init();
        alliancePanel.Init();
        individualPanel.Init();
        rewardTemplate.Init();
    }

    public override void SetUIData(object? data)
    {
        if (data is not AvaRewardsPreview.League)
        {
            Show(null, GameMain.GdsManager.GetGds<GDS_AvaReward>()?.GetItems());
            return;
        }
        var leagues = GameMain.GdsManager.GetGds<GDS_SeasonLeague>()?.GetItems() ?? [];
        // The special prize is taken from the first league of the table; with no leagues it is
        // null.
        Show(new(leagues.FirstOrDefault()?.Special), leagues);
    }

    /// <summary>The prizes of a war for the great wonder.</summary>
    public void SetModeUIData(object? data) => Show(null, GameMain.GdsManager.GetGds<GDS_AvaModeReward>()?.GetItems());

    private void Show(AvaRewardsPreview.League? about, IEnumerable<object>? bands)
    {
        Clear();
        alliancePanel.SetUIData(about);
        individualPanel.SetUIData(about);
        var y = individualPanel.rect.Bottom;
        foreach (var band in bands ?? [])
        {
            var reward = Copies.Of(rewardTemplate);
            reward.Init();
            reward.SetUIData(band);
            reward.rect.Y = y;
            rewards.Add(reward);
            // The block's height is known only after SetUIData. A block at 300 that is 200 high
            // puts the next at 510, and the last leaves a gap at the page's end.
            y = reward.rect.Bottom + Gap;
        }
        rect.Height = y;
    }

    private void Clear()
    {
        foreach (var reward in rewards)
        {
            // The block empties its own item list before it is destroyed.
            reward.OnPopOver();
            TryDestroy(reward);
        }
        rewards.Clear();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        alliancePanel.Draw();
        individualPanel.Draw();
        foreach (var reward in rewards) reward.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver() => Clear();
}
