/*
 * Checks what the map shows around its tiles: fires, castle effects, health bars, the wrapping
 * ground and the rain. Much of it is pooled or recycled, so the tests look at which object serves
 * a tile as well as at what is seen. Two clocks matter: GameMain.unixtime is set by hand for fires
 * and health bars, while Stage.Step moves the scene forward.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What burns on the map, and who fires there.</summary>
public sealed class BattleTests : MenuTest
{
    [Fact]
    public void AFireGrowsAndBurnsOutAndServesTheNextTileOfItsKind()
    {
        GameMain.unixtime = 1000;
        var fires = MarchEffectManager.instance;
        var castle = fires.activateEffectOnDiffStages(MarchEffectManager.Type.FIGHTING_CITY_1x1_STAGES, null, new(3, 0, 4), 1, 7)!;
        // Stages count from 0 and the particles from 1, so stage 1 lights Particle2 and puts out
        // Particle1.
        Assert.Equal((false, true), (castle.Shape.Child("Particle1")!.Active, castle.Shape.Child("Particle2")!.Active));
        var great = fires.activateEffectOnDiffStages(MarchEffectManager.Type.FIGHTING_TILE_2x2_STAGES, null, default, 0, 8)!;
        Assert.NotSame(castle, great);

        GameMain.unixtime += MarchEffectManager.FREE_TIME_THRESHOLD;
        fires.freeAllEffectOnStagesHint();
        Assert.True(castle.IsFree && great.IsFree);
        // Both fires are free by now, but only the one of the same kind may be handed out again.
        // It now belongs to tile 9, so hiding tile 8 must not free it.
        Assert.Same(great, fires.activateEffectOnDiffStages(MarchEffectManager.Type.FIGHTING_TILE_2x2_STAGES, null, default, 0, 9));
        fires.hideEffectOnCertainTile(8);                   // the fire that was there burns elsewhere now
        Assert.False(great.IsFree);
    }

    /// <summary>What moves around a dressed castle comes with it into sight, and serves the next one in the same dress.</summary>
    [Fact]
    public void ADressedCastleHasItsEffectWhileItIsSeen()
    {
        var map = new SceneObject("map");
        var (effects, frame) = (new CitySkinEffects(map, new(0, 0, 2, 2)), new TileFrame(0, 0, 2, 2));
        Assert.Equal([frame.Tile(3, 4), frame.Tile(5, 4)], Seen((3, 4, "1"), (5, 4, "2"), (6, 4, "none")));
        Assert.Equal([frame.Tile(5, 4)], Seen((5, 4, "2")));
        // The effect that left (3,4) is moved to the new castle with the same dress, and the other
        // stays where it is. That is why the map still has two children after three castles have
        // been served.
        Assert.Equal([frame.Tile(9, 9), frame.Tile(5, 4)], Seen((9, 9, "1"), (5, 4, "2")));
        Assert.Equal(2, map.Children.Count);
        Assert.Empty(Seen());

        Vector3[] Seen(params (int, int, string)[] castles)
        {
            Stage.Step(0.02f);
            effects.Show([.. castles]);
            return [.. map.Children.Where(child => child.Active).Select(child => child.LocalPosition)];
        }
    }

    [Fact]
    public void ATilesHealthIsKeptUntilNothingIsToldOfItForAWhile()
    {
        GameMain.unixtime = 1000;
        var bars = TileStateUnderAttackManager.getInstance();
        bars.activateTileStateHUD("5", default, 750, 1000, false);
        var bar = bars.findHUD("5")!;
        var full = bar.MaxFillingWidth;
        Assert.Equal(full * 0.75f, bar.m_hpFilling.rect.Width, 0.6f);
        // A maximum of 0 must give an empty bar, not a division by zero.
        bars.activateTileStateHUD("5", default, 750, 0, false);
        Assert.Equal(0, bar.m_hpFilling.rect.Width);
        bars.cleanup();
        Assert.Null(bars.findHUD("5"));
    }

    /// <summary>
    /// The land starts at 8 and is three columns of 3 wide. Dragged to 4, it jumps one column and
    /// stands at 7; dragged to 1, it jumps two and stands at 7 again; at 6 nothing has to come
    /// round.
    /// </summary>
    [Theory]
    [InlineData(4, 7)]                                      // one column comes round
    [InlineData(1, 7)]                                      // two do
    [InlineData(6, 6)]
    public void AnEndlessLandNeverShowsItsEdge(float goal, float stands)
    {
        SceneObject New(string name, Vector3 at, SceneObject? parent = null)
        {
            var made = new SceneObject(name);
            if (parent != null) made.Attach(parent, Keep.Local);
            made.LocalPosition = at;
            return made;
        }
        var land = New("Layer_Background", new(8, 0, 0));
        // Lays the squares out row by row: n = 5 stands at x 3, z 0, and n = 1, which is followed
        // below, at x 0, z 3.
        for (var n = 0; n < 9; n++) New("texture_ground_00" + n, new(n % 3 * 3 - 3, 0, 3 - n / 3 * 3), land);
        New("BoundaryLeftTop", new(0, 0, 100));
        New("BoundaryRightBottom", new(100, 0, -100));
        var before = land.Child("texture_ground_001")!.Position;
        var camera = New("camera", default).Add<GlobalWarCameraController>();
        Stage.Step(0.02f);
        // Scroll takes a screen distance, so the wanted shift in world units is divided by the
        // factor. Goal 4 asks for a shift of -4.
        camera.Scroll(new((goal - 8) / GlobalWarCameraController.SCREEN2WORLD_FACTOR, 0));
        // A square may differ from the plain drag only by whole widths of the land, hence the
        // remainder by 9 below.
        Assert.Equal(stands, land.Position.X, 0.001f);
        // Each square is where the drag has brought it, or has come out on the other side.
        Assert.Equal(0, (land.Child("texture_ground_001")!.Position.X - before.X - (goal - 8)) % 9, 0.001f);
    }

    [Fact]
    public void RainFallsWithoutEnd()
    {
        var rain = Stage.Objects.Make("Effect/Rain/Rain")!.Get<RainMgr>()!;
        Stage.Step(0.02f);
        rain.setEnable(true);
        // Ten seconds of rain in steps of 0.05. Boxes that only fell would leave the range checked
        // below, so staying inside it means they are brought back up.
        for (var i = 0; i < 200; i++) Stage.Step(0.05f);
        var boxes = rain.Object.Children.Where(child => child.Name is not ("shade" or "Lighting")).ToList();
        Assert.Equal(18, boxes.Count);
        Assert.All(boxes, box => Assert.InRange(box.Position.Z, -15, 32));
        rain.setEnable(false);
        Assert.False(rain.IsRaining);
    }
}
