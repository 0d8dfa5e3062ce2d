/*
 * Checks the campaign map by its numbers: the distances in the plan of boss places, the page on
 * which a drag ends, and the tint of the land. Most of it is plain arithmetic; the tint needs a
 * sprite on the stage. xUnit makes a new instance for each test, so each has its own stage, which
 * Dispose takes down.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class RoadTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>A monster's picture with its bar and its time is 1.05 wide and 1.4 high.</summary>
    [Fact]
    public void MonstersStandBesideEachOther()
    {
        var places = RoadPlan.Monsters;
        Assert.Equal(CampaignMapController.MAX_BOSS_SLOT - CampaignMapController.MIN_BOSS_SLOT + 1, places.Count);
        // The inner loop starts behind the outer place, so a pair is compared once; distance on
        // one axis is enough, whatever the other says.
        foreach (var (i, one) in places.Index())
            foreach (var other in places.Skip(i + 1))
                Assert.True(Math.Abs(one.X - other.X) >= 1.04f || Math.Abs(one.Y - other.Y) >= 1.4f, $"{one} and {other}");
    }

    /// <summary>Trophy, bosses, letters, luck and potion, from the lower left corner of the screen.</summary>
    [Fact]
    public void MonstersStandBesideTheSigns()
    {
        // Signs are given in hundredths of a map unit: 68, 630 lies 0.68 right of the first page's
        // left edge and 6.3 above its lower one.
        foreach (var (x, y) in new[] { (68, 630), (68, 530), (68, 430), (68, 730), (550, 630) })
            foreach (var place in RoadPlan.Monsters)
                Assert.True(Math.Abs(place.X - (RoadPlan.FirstPage - RoadPlan.Page / 2 + x / 100f)) >= 0.9f
                    || Math.Abs(place.Y - (y / 100f - RoadPlan.PageHigh / 2)) >= 1.2f, $"{place} below the sign at {x}, {y}");
    }

    /// <summary>Pages are 6 wide, and their middles lie 3 on either side of 10.</summary>
    [Theory]
    [InlineData(13, 7, true)]
    [InlineData(7, 13, false)]
    [InlineData(12, 7, true)]
    [InlineData(10.5f, 7, true)]
    [InlineData(10.5f, 13, false)]
    public void ADragLeadsToThePageThatIsSeen(float at, float begin, bool second) => Assert.Equal(second, CampaignMapController.PageAfter(at, begin, 10, 6));

    [Fact]
    public void TheLandDarkensForEliteChaptersAndBrightensAgain()
    {
        var land = new SceneObject("land").Add<Sprite>();
        var colors = CampaignMeterialColorMgr.getInstance();
        colors.TakeLand(land);
        colors.OnCampaignModeChanged(null, new CampaignModeEventArgs(Constant.PveType.ELITE));
        Assert.True(land.Material!.Color.R < 0.8f);
        colors.OnCampaignModeChanged(null, new CampaignModeEventArgs(Constant.PveType.NORMAL));
        Assert.Equal(Color.White, land.Material.Color);
    }
}
