/*
 * Plays the exploration scene with a simulated pointer and checks the rules beside it. Enter loads
 * the scene with given thresholds and brings the controller through Reset to Play, the state in
 * which rubbing lights fires; Rub then moves the pointer to and fro. The remaining tests call
 * static rules for luck and for the size of a speech bubble, and need no scene.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The seer's orb: how far the pointer must travel for each fire, and what luck lights.</summary>
public sealed class HeroExploreGameTests : MenuTest
{
    private HeroExploreController Enter(string thresholds)
    {
        // Present but disabled, so that its own updates don't run during the test.
        new SceneObject("Game").Add<GameMain>().Enabled = false;
        TableText.Load<GDS_HeroCommon, DataTable.HeroCommon>(GameMain.GdsManager.GetGds<GDS_HeroCommon>()!, $"ID=1 EXPLORE_OFFSET=0 EXPLORE_FIRE={thresholds}");
        var cave = Stage.Load("scenes/HeroExplore").Get<HeroExploreController>()!;
        cave.ChangeStatus(HeroExploreController.Reset);
        cave.ChangeStatus(HeroExploreController.Play);
        return cave;
    }

    private void Rub(int strokes, int wide)
    {
        Player.Play("move 10,300 down 10,300");
        // Odd strokes go right and even ones come back, so each adds its full width to the way
        // although the pointer ends up near its start.
        for (var i = 1; i <= strokes; i++) Player.Play($"drag {(i % 2 == 1 ? 10 + wide : 10)},300");
        Player.Play("up 10,300");
    }

    /// <summary>
    /// The cases fit a screen 640 wide and thresholds counted from the start: six strokes of 320
    /// make 3 screens and light the third fire, five make 2.5 and light two.
    /// </summary>
    [Theory]
    [InlineData("1_2_3", 5, 320, 2)]
    [InlineData("1_2_3", 6, 320, 3)]
    [InlineData("1.6_2.4", 2, 320, 1)]                  // cut to whole screens
    [InlineData("1_1_1_1_1_1_1_1", 2, 320, 6)]          // there are no more bowls
    [InlineData("1", 0, 320, 0)]                        // the first touch is no way yet
    public void EachWayLightsItsFires(string thresholds, int strokes, int wide, int fires)
    {
        var cave = Enter(thresholds);
        Rub(strokes, wide);
        Assert.Equal((fires, fires), (cave.GetSpeed(), cave.fire.Count(fire => fire.Active)));
        // Once the result is shown, even a long way of rubbing changes neither the count nor the
        // fires.
        cave.ChangeStatus(HeroExploreController.Result);
        Rub(20, 600);
        Assert.Equal((fires, fires), (cave.GetSpeed(), cave.fire.Count(fire => fire.Active)));
    }

    /// <summary>
    /// Only 9 and 10 mark a step from both sides; the other numbers fix one point within each step.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(9, 1)]
    [InlineData(10, 2)]
    [InlineData(39, 3)]
    [InlineData(64, 4)]
    [InlineData(84, 5)]
    [InlineData(99, 6)]
    public void LuckLightsOneFireToSix(int drawn, int fires) => Assert.Equal(fires, HeroExploreStatusAuto.Fires(drawn));

    /// <summary>
    /// The cases fit the text's width split over the lines plus 50: 600 / 2 + 50 = 350 and 800 / 3
    /// + 50 = 317 when rounded. A third line adds 25 to the height.
    /// </summary>
    [Theory]
    [InlineData(600, 350, 60)]
    [InlineData(700, 400, 60)]
    [InlineData(800, 317, 85)]
    public void LongSpeechesStandOnMoreLines(int wide, int bubble, int high)
    {
        var size = HeroExploreStatusNormal.Bubble(wide);
        Assert.Equal((bubble, high), ((int)MathF.Round(size.X), (int)size.Y));
    }
}
