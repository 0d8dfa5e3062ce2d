/*
 * Runs the game against a test realm in windows wider than its picture of 640 by 960, and checks
 * that the land, the fetched tiles and the popup of a tile reach into the strips at the sides.
 * Each test enters a scene, sets the stage's window and acts through Tap and Drag, which feed the
 * mouse through Next. Positions are in the picture's own measure, so a negative x, or one above
 * 640, lies beside it.
 */
using System.Numerics;
using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>The scenes in wide windows: what is seen beside the game picture is as good as the picture.</summary>
public sealed class WideLandTests : IDisposable
{
    private const float Frame = 1 / 30f;
    /// <summary>
    /// The wider windows reach equally far past both sides of the picture: Wide runs from -533 to
    /// 1173, which is 533 beyond 640, and Widest from -818 to 1458.
    /// </summary>
    private static readonly RectF Picture = new(0, 0, 640, 960), Wide = new(-533, 0, 1706, 960), Widest = new(-818, 0, 2276, 960);

    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public WideLandTests()
    {
        game = new(realm);
        game.Stage.Services.Settings.Set("worldboss_init", 1);       // the view stays where the tests put it
        game.UntilCity();
    }

    public void Dispose()
    {
        // The game goes first, because it still talks to the realm while it runs.
        game.Dispose();
        realm.Dispose();
    }

    private static GameMain Main => GameMain.Instance;
    private static MapController Map => Main.getMapController()!;
    private static RectF Popup => Map.tileInfoPopUp!.rect;

    private void Enter(int level)
    {
        if (level == GameMain.MISTEXPEDITION_LEVEL) Main.GotoMistExpeditionScene();
        else Main.loadLevel(level);
        game.Until("the scene", () => Main.curSceneLev() == level && Main.CurrentCamera != null);
        game.Play(2);
        // The choice of a leader is taken away at once, so that the drags which follow meet the
        // land and not a menu.
        if (level == GameMain.MISTEXPEDITION_LEVEL) MenuMgr.Instance.PopMenu(Constant.MistExpeditionConst.SceneMenu_LeaderSelect, "trans_immediate");
        game.Play(1);
    }

    private void Next(Vector2 pointer, int down = 0, int held = 0, int up = 0)
    {
        var mouse = game.Stage.Input;
        (mouse.Pointer, mouse.DownBits, mouse.HeldBits, mouse.UpBits) = (pointer, down, held, up);
        game.Play(Frame / 2);
        mouse.Next();
    }

    private void Tap(Vector2 at)
    {
        Next(at, down: 1, held: 1);
        Next(at, up: 1);
        game.Play(0.2);
    }

    private void Drag(Vector2 from, Vector2 way)
    {
        Next(from, down: 1, held: 1);
        // The fifth step already reaches the end, so the release happens without a further move. A
        // way of 250 is covered in steps of 50.
        for (var i = 1; i <= 5; i++) Next(from + way * i / 5, held: 1);
        Next(from + way, up: 1);
        game.Play(0.4);
    }

    [Theory]
    [InlineData(GameMain.CITY_SCENCE_LEVEL)]
    [InlineData(GameMain.FIELD_SCENCE_LEVEL)]
    [InlineData(GameMain.MISTEXPEDITION_LEVEL)]
    public void TheLandFillsEachWindowAtAllItsEnds(int level)
    {
        Enter(level);
        foreach (var window in new[] { Picture, Wide, Widest })
        {
            game.Stage.Window = window;
            foreach (var way in new Vector2[] { new(250, -250), new(-250, -250), new(-250, 250), new(250, 250) })
            {
                // Nine drags of 250 make 2250 each way, meant to bring the view up against the end
                // of the land. Starting half a way before the middle keeps the hand inside the
                // picture: for (250, -250) it goes from (195, 605) to (445, 355).
                for (var i = 0; i < 9; i++) Drag(new Vector2(320, 480) - way / 2, way);
                var seen = Main.CurrentCamera!.Seen;
                // Counts as land what is enabled, visible and more than 400 high on the screen, so
                // that a small figure in a corner cannot hide a gap behind it.
                RectF[] land = [.. game.Stage.Top.SelectMany(it => it.All<Renderer>()).Where(it => it is { Enabled: true, Object.Visible: true }).Select(it => it.Cover(seen)).OfType<RectF>().Where(it => it.Height > 400)];
                foreach (var corner in new Vector2[] { new(seen.Shown.X, seen.View.Y), new(seen.Shown.Right, seen.View.Y), new(seen.Shown.X, seen.View.Bottom), new(seen.Shown.Right, seen.View.Bottom) })
                    Assert.True(Array.Exists(land, it => corner.X >= it.X - 0.5f && corner.X <= it.Right + 0.5f && corner.Y >= it.Y - 0.5f && corner.Y <= it.Bottom + 0.5f),
                        $"nothing lies at {corner} of {window}, dragged by {way}");
            }
        }
    }

    /// <summary>The map gives way only where what is told of the tile has no room.</summary>
    [Fact]
    public void ATileBesideThePictureIsToldOfWhereItLies()
    {
        Enter(GameMain.WORLD_SCENCE_LEVEL);
        game.Stage.Window = Wide;
        game.Play(2);
        // The point lies left of the picture but inside Wide. The middle is kept from before the
        // tap, to show that the map did not move to make room.
        var (middle, at) = (Map.Middle, new Vector2(-150, 400));
        var tile = Map.TileAt(at)!.Value;
        game.Until("its record", () => MapMemCache.instance.World.getTileInfoData(tile.X, tile.Y) != null, 10);
        Tap(at);
        Assert.Equal((true, tile, middle), (Map.tileInfoPopUp!.IsDisplaying, Map.Selected!.Value, Map.Middle));
        Assert.InRange(Popup.Center.X, -250, -50);

        game.Stage.Window = Picture;                // it comes along into a smaller window
        game.Play(0.2);
        Assert.True(Popup.X >= 0 && Popup.Right <= 640, Popup.ToString());
        Assert.Equal(tile, Map.Selected);
    }

    [Fact]
    public void TheFlightToABeastThatAWiderWindowShowsClosesWhatIsToldOfATile()
    {
        Enter(GameMain.WORLD_SCENCE_LEVEL);
        var beast = WorldBossController.instance.GetCurBoss()!;
        // The view rests five tiles off the beast in both directions while the setting still holds
        // the flight back. Setting it to 0 afterwards lets the flight happen, and a value other
        // than 0 tells that it has begun.
        Map.search(beast.xCoord + 5, beast.yCoord + 5);
        game.Play(3);
        game.Stage.Services.Settings.Set("worldboss_init", 0);
        Tap(new(320, 400));
        Assert.True(Map.tileInfoPopUp!.IsDisplaying);
        game.Stage.Window = Wide;
        game.Until("the flight", () => game.Stage.Services.Settings.Get("worldboss_init", 0) != 0, 5);
        Assert.False(Map.tileInfoPopUp.IsDisplaying);
    }

    [Fact]
    public void WhateverTheWindowShowsIsFetched()
    {
        Enter(GameMain.WORLD_SCENCE_LEVEL);
        game.Stage.Window = Widest;
        Known("in a window that has grown");
        for (var i = 0; i < 6; i++)
        {
            Drag(new(400, 480), new(-90, 0));       // each time the picture itself lacks next to nothing
            Known("after a short drag");
        }

        // Looks at points 18 inside the left and right edges of Widest. A point where TileAt finds
        // no tile passes, since beyond the end of the map there is nothing to fetch.
        void Known(string when) => game.Until("all tiles " + when, () => new Vector2[] { new(-800, 100), new(-800, 900), new(1440, 100), new(1440, 900), new(1440, 480) }
            .All(at => Map.TileAt(at) is not var (x, y) || MapMemCache.instance.World.getTileInfoData(x, y) != null), 10);
    }
}
