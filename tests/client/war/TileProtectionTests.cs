/*
 * Checks the countdown marks over protected tiles: the manager keeps one mark for a tile, moves
 * its end when a later one is told and reports once that it has run out, and a mark draws its time
 * only where the whole text fits.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class TileProtectionTests : NewsTest
{
    private const int Tile = 12;

    [Fact]
    public void AProtectionThatGrowsLongerLastsAsLongAsItTells()
    {
        var camera = new SceneObject("camera") { LocalPosition = new(0, 30, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        var marks = new AvaTileProtectionTimeHUDMgr();
        foreach (var end in new[] { Now + 10, Now + 60 }) marks.activateTileProtectionHUD(Tile, default, end, false, true);
        Assert.Equal((1, false), (marks.Count, At(11)));
        Settle();
        // The clock stands at Now + 11 and the later end, Now + 60, holds, so 60 - 11 = 49 seconds
        // are left.
        Assert.Equal(_Global.timeFormatStrPlus(49), marks.findHUD(Tile)!.m_labelTime.txt);
        Assert.Equal((false, true, false), (At(60), At(61), At(62)));      // told once that the tile looks different now
        Assert.Null(marks.findHUD(Tile));

        bool At(int second)
        {
            GameMain.unixtime = Now + second;
            return marks.Advance(camera);
        }
    }

    /// <summary>The canvas cuts off what hangs over its side, and "11m30s" would end as "0s".</summary>
    [Theory]
    [InlineData(300, true)]
    [InlineData(20, false)]
    [InlineData(630, false)]
    public void ATimeIsShownWholeOrNotAtAll(float x, bool isShown)
    {
        Stage.Gui!.Recording = true;
        var hud = Stage.Objects.Make("WorldMap17d3a/Prefab/AVATileProtectionHUD")!.Get<AvaTileProtectionTimeHUD>()!;
        hud.Time = Now + 690;
        hud.Above(new(x, 400), 0);
        Settle();
        // 690 seconds are 11m30s, and the text is looked for as a whole, so a part of it would not
        // count.
        Assert.Equal(isShown, Stage.Gui.Drawn.Any(it => it.Text == "11m30s"));
    }
}
