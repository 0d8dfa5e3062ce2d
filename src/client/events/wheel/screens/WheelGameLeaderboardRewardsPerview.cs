/*
 * Lists what each band of ranks earns, one row per band, from the EventCenterGroupRewards passed
 * to OnPush. The rows are copies of one template, made on opening and cleared on closing.
 */
namespace Highmarch.Client;

/// <summary>What the ranks of the wheel earn when it ends.</summary>
public sealed class WheelGameLeaderboardRewardsPerview : HeadedMenu
{
    public ScrollView scrollView = null!;
    public EventAllRewardRegion item = null!;

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString("Tournament.Rewardpagetitle"));
        scrollView.Init();
        // A parameter of another type, or none, gives an empty list instead of an error.
        foreach (var band in (param as EventCenterGroupRewards)?.Bands ?? [])
        {
            var region = Copies.Of(item);
            // The number is read before the row is added, so each row gets the count of those
            // ahead of it.
            region.Init(band, scrollView.numUIObject, EventCenterUtils.RankType.RankingType);
            scrollView.addUIObject(region);
        }
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void DrawItem() => scrollView.Draw();

    public override void OnPopOver()
    {
        scrollView.clearUIObject();
        base.OnPopOver();
    }
}
