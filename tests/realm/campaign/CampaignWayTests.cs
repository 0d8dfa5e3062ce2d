/*
 * Drives a running game against a test realm and checks that the road between city, campaign map
 * and chapters can be walked again after something on it fails. Every test starts a RunningGame on
 * the shared realm field, waits for the city and then sets out by GotoCampaignScene or by the PVE
 * link. Trouble comes from refused or hung-up requests, from scenes that are dropped while
 * loading, or from input at an awkward moment. Arrive is the common gate: it waits for the map and
 * for the menus to be drawn again.
 */
using System.Numerics;
using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>On the way to the campaign a picture covers all menus. Whatever is lost there, the player must not stay behind it.</summary>
public sealed class CampaignWayTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so every case gets a realm of
    /// its own and Dispose ends it.
    /// </summary>
    private readonly TestRealm realm = new(options => options with { Demo = true });

    public void Dispose() => realm.Dispose();

    /// <summary>
    /// Read afresh at each use, so it yields the instance that belongs to the game the test has
    /// started, not one kept from before.
    /// </summary>
    private static GameMain Main => GameMain.Instance;

    [Theory]
    [InlineData(Trouble.Refuse, GameMain.CITY_SCENCE_LEVEL)]
    [InlineData(Trouble.HangUp, GameMain.FIELD_SCENCE_LEVEL)]
    [InlineData(Trouble.HangUp, GameMain.WORLD_SCENCE_LEVEL)]
    public void WithoutAnAnswerHeIsWhereHeWas(Trouble trouble, int from)
    {
        // Declared with using, so the game ends before Dispose takes the realm away from under it.
        using var game = new RunningGame(realm);
        game.UntilCity();
        Main.loadLevel(from);
        game.Until("where it begins", () => Main.getScenceLevel() == from);
        // The trouble is made after the start scene has come, so that it strikes the way to the
        // campaign and not the loading before it.
        realm.Realm.Troubles.Make("pve.php", trouble, 99);
        Linker.DefaultActionHandler(Constant.LinkerType.PVE);
        // Plays at least five seconds and at most twenty. Without the minimum the loop could end
        // before NotDrawMenu was ever set, and the test would prove nothing. If the menus are back
        // at second 3 it still runs to 5; if they stay away it gives up at 20 and the next assert
        // fails.
        for (var seconds = 0; seconds < 20 && (seconds < 5 || Main.NotDrawMenu); seconds++)
        {
            game.Play(1);
            if (ErrorMgr.Instance.IsShowError()) ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
        }
        Assert.False(Main.NotDrawMenu);
        Assert.True(MenuMgr.Instance.mainChrom!.isVisible());
        Assert.Equal((from, true, "MainChrom"), (Main.getScenceLevel(), Main.CurrentCamera!.Object.Active, MenuMgr.Instance.GetCurMenuName()));
        // Being free is not enough: with the trouble gone, the same road must lead to the map.
        // PopError clears a dialog that may have come up since the loop ended.
        realm.Realm.Troubles.Clear();
        game.Play(2);
        ErrorMgr.Instance.PopError();
        Main.GotoCampaignScene();
        Arrive(game);
    }

    [Fact]
    public void TablesThatWereLostAreAskedForAgain()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Realm.Troubles.Make("gds.php", Trouble.HangUp, 99);
        Main.GotoCampaignScene();
        game.Until("the question", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        // Has to come before the click, because confirming is what sends the requests out again,
        // and they would be hung up once more.
        realm.Realm.Troubles.Clear();
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        Arrive(game);
    }

    /// <summary>A scene may fail to come, there as on the way back, where he can click on nothing meanwhile.</summary>
    [Fact]
    public void WhoWaitsInVainIsFreeAgain()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        Main.GotoCampaignScene();
        Lose(GameMain.CAMPAIGNMAP_SCENE_LEVEL, "MainChrom");
        Main.GotoCampaignScene();
        Arrive(game);
        MenuMgr.Instance.getMenu<PveMainChromMenu>()!.handleClick();
        Lose(GameMain.CITY_SCENCE_LEVEL, "PveMainChromMenu");
        MenuMgr.Instance.getMenu<PveMainChromMenu>()!.handleClick();
        game.Until("the city", () => Main.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL);

        // Drops the awaited scene and checks both ends of the wait: after one second he must still
        // be held, after sixteen more he must be free in the scene he started from, with the given
        // menu on top. The starting scene is read first, as the basis of that comparison.
        void Lose(int scene, string overlay)
        {
            var from = Main.getScenceLevel();
            while (!Main.IsOnItsWay(scene)) game.Step();
            game.Step();
            Stage.Current.ForgetComing();
            game.Play(1);
            // Shows that the wait was really running; otherwise the freedom asserted below could
            // just mean that nothing had been started.
            Assert.True(Main.ForceTouchForbidden || Main.NotDrawMenu);
            game.Play(16);
            Assert.Equal((from, false, false, overlay), (Main.getScenceLevel(), Main.ForceTouchForbidden, Main.NotDrawMenu, MenuMgr.Instance.GetCurMenuName()));
        }
    }

    /// <summary>The chapter that he has tapped is lost, or the machine stands still until nobody waits for it any more.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoseChapterDoesNotComeIsFreeOnTheMap(bool isLate)
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        Main.GotoCampaignScene();
        Arrive(game);
        game.Play(3);
        Main.getCampaignMapController()!.OnHitSlot(CampaignMapController.MIN_CHAPTER_SLOT);
        // Touch is locked within the call itself: no step has been played since the slot was hit.
        Assert.True(Main.ForceTouchForbidden);
        game.WaitInVain(GameMain.CHAPTERMAP_SCENE_LEVEL, isLate);
        Assert.Equal((GameMain.CAMPAIGNMAP_SCENE_LEVEL, false, false), (Main.getScenceLevel(), Main.TouchForbidden, MenuMgr.Instance.netBlock));
        // The failed attempt must leave no such object behind on the stage.
        Assert.Null(Stage.Current.Find("FogDisappear_2 guanbi"));

        // The same slot is hit again, since a lock or half-finished state left by the first
        // attempt would show up here.
        Main.getCampaignMapController()!.OnHitSlot(CampaignMapController.MIN_CHAPTER_SLOT);
        game.Until("the chapter", () => Main.getScenceLevel() == GameMain.CHAPTERMAP_SCENE_LEVEL);
        game.Play(3);
        // The back key goes up one level at a time: from the chapter to the map, and with the
        // second call from the map to the city.
        MenuMgr.Instance.UpdateAndroidBackKey();
        game.Until("the map", () => Main.getScenceLevel() == GameMain.CAMPAIGNMAP_SCENE_LEVEL);
        game.Play(1);
        MenuMgr.Instance.UpdateAndroidBackKey();
        game.Until("the city", () => Main.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL);
        Assert.Empty(game.Faults);
    }

    /// <summary>He changes his mind while the map is still loading.</summary>
    [Fact]
    public void WhoPressesEscapeTooEarlyHasHisWayBack()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        Main.GotoCampaignScene();
        // The campaign's head menu exists before the scene changes, which the next assert
        // confirms. That gap is where the early click falls.
        game.Until("the map's head", () => MenuMgr.Instance.getMenu("PveMainChromMenu") != null);
        Assert.Equal(GameMain.CITY_SCENCE_LEVEL, Main.getScenceLevel());
        MenuMgr.Instance.getMenu<PveMainChromMenu>()!.handleClick();
        game.Until("the map", () => Main.getScenceLevel() == GameMain.CAMPAIGNMAP_SCENE_LEVEL);
        game.Play(1);
        // The first click did not stop the loading, so the map has come all the same. A second
        // click must still work and not be swallowed by the first.
        MenuMgr.Instance.getMenu<PveMainChromMenu>()!.handleClick();
        game.Until("the city", () => Main.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL);
    }

    /// <summary>In any other size the land, and all that stands on it, is painted once more when the scene first shows.</summary>
    [Fact]
    public void TheLandIsPaintedAheadInTheSizeInWhichItShows()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        Main.GotoCampaignScene();
        Arrive(game);
        var scene = Main.getCampaignMapController()!;
        var land = new Noted();
        scene.Object.Child("land")!.Get<Sprite>()!.Picture = land;
        // Read for its side effect: the getter asks the pictures whether they are ready, and so
        // hands the land its density.
        _ = scene.IsPainted;
        var (stage, camera) = (Stage.Current, scene.Object.Child("CampaignMapCamera")!.Get<Camera>()!);
        // Screen height over twice the camera's size gives screen units per world unit: a height
        // of 960 and a size of 4.8 give 960 / 9.6 = 100. Dividing by PictureUnits and multiplying
        // by the density gives the scale that Detail turns into the expected request.
        Assert.Equal(SceneCanvas.Detail(stage.Screen.Y / (2 * camera.Size) / PictureRenderer.PictureUnits * stage.Density, stage.Density), land.Asked);
    }

    /// <summary>Whoever taps a chapter that is still closed reads what opens it, and can go on.</summary>
    [Fact]
    public void ALockedChapterTellsWhatOpensIt()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        Main.GotoCampaignScene();
        Arrive(game);
        game.Play(3);
        var (scene, canvas) = (Main.getCampaignMapController()!, game.Stage.Screen);
        var camera = scene.Object.Child("CampaignMapCamera")!.Get<Camera>()!;
        // Takes the first closed chapter that lies well inside the screen, 40 from the sides, 250
        // from the bottom and 200 from the top. Slots without a LockedChapter child yield null and
        // drop out at OfType; if none remains, First throws.
        var place = Enumerable.Range(1, 12)
            .Select(slot => scene.Object.Child(slot.ToString(System.Globalization.CultureInfo.InvariantCulture))?.Child("LockedChapter"))
            .OfType<SceneObject>()
            .Select(locked => camera.ToScreen(locked.Position))
            .First(at => at.X > 40 && at.X < canvas.X - 40 && at.Y > 250 && at.Y < canvas.Y - 200);
        // ToScreen counts upwards from the bottom and the pointer downwards from the top, so the
        // height is turned round: on a screen 960 high, 300 becomes 660.
        new Pointer(game.Stage, 1 / 30f).Click(new(place.X, canvas.Y - place.Y));
        game.Until("the board", () => scene.Object.Child("Tips") != null);
        // Waiting for the board to appear comes first, because its absence alone would also hold
        // before the tap had any effect.
        game.Until("its end", () => scene.Object.Child("Tips") == null && !Main.ForceTouchForbidden);
        Assert.Empty(game.Faults);
    }

    /// <summary>Whoever lacks a building for a level is led to his city, also out of a chapter, and can come back.</summary>
    [Fact]
    public void WhoIsLedToABuildingLeavesTheCampaign()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        // One game goes through all three rounds, so each begins with whatever the last one left.
        // The chapter comes twice to show that leaving from it does not spoil the next visit.
        foreach (var scene in (int[])[GameMain.CAMPAIGNMAP_SCENE_LEVEL, GameMain.CHAPTERMAP_SCENE_LEVEL, GameMain.CHAPTERMAP_SCENE_LEVEL])
        {
            Main.GotoCampaignScene();
            Arrive(game);
            game.Play(3);
            if (scene == GameMain.CHAPTERMAP_SCENE_LEVEL)
            {
                // loadLevel is told just the scene, so the chapter has to be chosen beforehand.
                Main.SetCurChapterId(102);
                Main.loadLevel(scene);
                game.Until("the chapter", () => Main.getScenceLevel() == scene);
                game.Play(3);
            }
            General.AskForHall();
            game.Play(1);
            ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
            game.Until("the hall", () => MenuMgr.Instance.GetCurMenuName() == "GeneralMenu");
            game.Play(3);
            Assert.Equal((GameMain.CITY_SCENCE_LEVEL, true), (Main.getScenceLevel(), Main.CurrentCamera!.Object.Active));
            // If the campaign's head menu stayed in the stack, he would be in the city with the
            // campaign's controls still there.
            Assert.Null(MenuMgr.Instance.getMenu("PveMainChromMenu"));
            MenuMgr.Instance.PopMenu("");
            game.Play(2);
        }
        Assert.Empty(game.Faults);
    }

    /// <summary>A letter with that link can be read there, too.</summary>
    [Fact]
    public void ALinkToTheCampaignLeavesWhoIsThereWhereHeIs()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        Linker.DefaultActionHandler(Constant.LinkerType.PVE);
        Arrive(game);
        game.Play(3);
        Linker.DefaultActionHandler(Constant.LinkerType.PVE);
        game.Play(3);
        // The second link must neither load the map anew nor leave the covering picture up. The
        // click that follows shows that his way back has survived it, too.
        Assert.Equal((GameMain.CAMPAIGNMAP_SCENE_LEVEL, false, "PveMainChromMenu"), (Main.getScenceLevel(), Main.NotDrawMenu, MenuMgr.Instance.GetCurMenuName()));
        MenuMgr.Instance.getMenu<PveMainChromMenu>()!.handleClick();
        game.Until("the city", () => Main.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL);
    }

    /// <summary>
    /// Records the density it was last asked for. Image throws, so a test that really tried to draw
    /// it would fail loudly.
    /// </summary>
    private sealed class Noted : ITexture
    {
        public float Asked { get; private set; }
        public Vector2 Size => new(1800, 900);
        public SkiaSharp.SKImage Image(float density) => throw new NotSupportedException();
        /// <summary>
        /// Stores and compares in one expression: 2 is noted and answered with true, 0 is noted and
        /// answered with false.
        /// </summary>
        public bool Ask(float density) => (Asked = density) > 0;
    }

    /// <summary>
    /// The scene's number alone would not do, since the covering picture may still be up when it
    /// changes.
    /// </summary>
    private static void Arrive(RunningGame game) => game.Until("the campaign", () => Main.getScenceLevel() == GameMain.CAMPAIGNMAP_SCENE_LEVEL && !Main.NotDrawMenu);
}
