namespace Highmarch.Client.Tests;

/// <summary>What lies over the land in the mist.</summary>
public sealed class MistOverlayTests : PlayedScreensTest
{
    /// <summary>Points have y upwards. A wide window shows land left and right of head and bars.</summary>
    [Theory]
    [InlineData(320, 930, true)]        // the head
    [InlineData(320, 500, false)]
    [InlineData(320, 30, true)]         // the bars
    [InlineData(-200, 930, false)]
    [InlineData(800, 500, false)]
    [InlineData(800, 30, false)]
    public void TheLandHearsAllThatLiesBesideIt(int x, int y, bool isSign)
    {
        ScreenStates.Show(nameof(MistExpeditionSceneMenu), "empty");
        Frames();
        Assert.Equal(isSign, ((MistExpeditionSceneMenu)MenuMgr.Instance.getMenu(nameof(MistExpeditionSceneMenu))!).isHitUI(new(x, y)));
    }
}
