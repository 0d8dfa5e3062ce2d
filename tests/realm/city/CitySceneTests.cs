/*
 * Plays the city and field scenes with made-up mouse and finger input, and checks what the camera,
 * the buildings and the menus do. The constructor brings one running game to the city. Next then
 * feeds the input of one step and plays it, and Click and Drag are built from such steps. A tap
 * counts as answered when the current menu is no longer "MainChrom", and a drag is recognised by
 * the level marks that it shows. Other tests call the scene controllers directly, or hold back a
 * picture to see what happens while a scene waits for it.
 */
using System.Numerics;
using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>The city and its fields under the player's mouse.</summary>
public sealed class CitySceneTests : IDisposable
{
    /// <summary>
    /// One frame at thirty a second; each step of input plays half of this time.
    /// </summary>
    private const float Frame = 1 / 30f;

    private readonly TestRealm realm = new();
    private readonly RunningGame game;

    public CitySceneTests()
    {
        game = new(realm);
        game.UntilCity();
        game.Play(0.2);
    }

    public void Dispose()
    {
        // The game goes first, because it runs on the realm.
        game.Dispose();
        realm.Dispose();
    }

    private static GameMain Main => GameMain.Instance;
    /// <summary>
    /// Asked for anew at each use, as is the camera, so a controller replaced by a restart is not
    /// held on to. It must not be read before a city has been loaded.
    /// </summary>
    private static CityController City => Main.getCityController()!;
    private static Camera Camera => City.getCurCamera()!;
    private Input Mouse => game.Stage.Input;

    /// <summary>
    /// Sets the whole state of the mouse, plays it, and then moves the input on. What a call leaves
    /// out is zero, so a button that stays down must be named in held at each step. The numbers are
    /// bits, and 1 is the first button.
    /// </summary>
    private void Next(Vector2 pointer, int down = 0, int held = 0, int up = 0, float wheel = 0)
    {
        (Mouse.Pointer, Mouse.DownBits, Mouse.HeldBits, Mouse.UpBits, Mouse.Wheel) = (pointer, down, held, up, wheel);
        game.Play(Frame / 2);
        Mouse.Next();
    }

    private void Click(Vector2 at)
    {
        // In the step of the press the button counts both as just pressed and as held.
        Next(at, down: 1, held: 1);
        Next(at, up: 1);
    }

    /// <summary>Presses, moves by a way in each frame, and releases.</summary>
    private void Drag(Vector2 from, params Vector2[] ways)
    {
        Next(from, down: 1, held: 1);
        // The ways add up: (20, 0) and then (-20, 0) lead back to the start. The release happens
        // at the last place reached.
        foreach (var way in ways) Next(from += way, held: 1);
        Next(from, up: 1);
    }

    /// <summary>
    /// The level marks show while the ground is being dragged, so the tests use them to tell
    /// whether a drag is under way.
    /// </summary>
    private static bool Marks(int slot) => City.Object.Child(slot + "/level")!.Active;

    [Fact]
    public void ATappedSlotFlaresUpAndOpens()
    {
        Click(Main.getSlotScreenPos(6));
        // Right after the tap the slot glows, or touches are already locked; the screen itself
        // must not be there yet.
        Assert.True(Main.TouchForbidden || City.Object.Child("6/6")!.All<Sprite>().Any(sprite => sprite.Material?.Look == MaterialLook.Glow));
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());
        game.Until("the slot's screen", () => MenuMgr.Instance.GetCurMenuName() != "MainChrom", 3);
        // The glow has to be taken away again once the screen is open.
        Assert.DoesNotContain(City.Object.All<Sprite>(), sprite => sprite.Material?.Look == MaterialLook.Glow);
        Assert.Empty(game.Faults);
    }

    /// <summary>Also while builders are at work on it, and when it stands there with its new level.</summary>
    [Fact]
    public void ACastleInAChosenLookKeepsItAsItGrows()
    {
        var look = """{"inuse":"2","skins":{"s2":{"skinid":"2","begintime":"2020-01-01 00:00:00","endtime":"2120-01-01 00:00:00"}}}""";
        CitySkinDataManager.Instance.RefreshCitySkinData(Main.getCurCityId(), JSONParse.ParseStatic(look)!);
        // The castle is drawn in two ways, with builders at work and as a finished building of
        // level 2, and each must pick up the chosen look.
        foreach (var grow in (Action[])[() => City.addBuildingAnimation(0, 0), () => City.addBuilding(0, 0, 2)])
        {
            grow();
            Assert.Contains(City.Object.Child("0")!.All<Sprite>(), sprite => sprite.Object.Name == "skinres_2_c");
        }
    }

    [Fact]
    public void AWideWindowIsTouchedBesideThePictureToo()
    {
        // Moves the view to the right until slot 12 lies beyond the left edge, where x is below
        // zero.
        Camera.Object.Position += new Vector3(10, 0, 0);
        var slot = Main.getSlotScreenPos(12);
        Assert.True(slot.X < 0);
        Click(slot);
        game.Play(2);
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());       // nobody sees it there
        // The window now reaches 533 beyond the picture on both sides: 533 + 640 + 533 = 1706. The
        // same point has become visible and can be tapped.
        game.Stage.Window = new(-533, 0, 1706, 960);
        Click(slot);
        game.Until("the slot's screen", () => MenuMgr.Instance.GetCurMenuName() != "MainChrom", 3);
        game.Play(2);
        // Name and depth are both kept, since a second screen of the same name would change the
        // depth alone.
        var open = (MenuMgr.Instance.GetCurMenuName(), MenuMgr.Instance.GetStackLength());
        Click(slot);                                                        // beside a page the land is only looked at
        game.Play(2);
        Assert.Equal(open, (MenuMgr.Instance.GetCurMenuName(), MenuMgr.Instance.GetStackLength()));
    }

    [Fact]
    public void ATrembledClickIsATapButAPressFromTheOverlayDragsNothing()
    {
        var place = Camera.Object.Position;
        // A point on the overlay near the upper edge; the drag leads from there down over the
        // land, and the camera must stay where it is.
        var overlay = new Vector2(560, 930);
        Drag(overlay, new(-100, -300), new(-50, -50));
        Assert.Equal(place, Camera.Object.Position);

        // One pixel each way is still a tap and no drag.
        Drag(Main.getSlotScreenPos(0), new Vector2(1, 1));
        game.Until("the castle's screen", () => MenuMgr.Instance.GetCurMenuName() != "MainChrom", 3);
    }

    [Fact]
    public void ALongPressThatStaysOpensAndOneThatStraysOpensNothing()
    {
        var castle = Main.getSlotScreenPos(0);
        // Goes 20 aside and comes back, so press and release lie on the same spot and only the way
        // between them shows that it was no tap.
        Drag(castle, new(20, 0), new(-20, 0));
        game.Play(2);
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());
        // Asked again, because the drag may have moved the land under the mouse.
        castle = Main.getSlotScreenPos(0);
        Next(castle, down: 1, held: 1);
        // Holding still for twenty steps must not turn the press into something other than a tap.
        for (var i = 0; i < 20; i++) Next(castle, held: 1);
        Next(castle, up: 1);
        game.Until("the castle's screen", () => MenuMgr.Instance.GetCurMenuName() != "MainChrom", 3);
    }

    /// <summary>In a slow frame a quick hand presses, goes its way and releases at once.</summary>
    [Fact]
    public void WhatHappenedWithinOneFrameIsTheSameAsInMany()
    {
        var castle = Main.getSlotScreenPos(0);
        var beside = castle + new Vector2(-120, 0);
        var under = Ground(castle);
        // The events say where press and release happened, while the pointer knows only the last
        // place. Both bits are then set in the same step.
        Mouse.Events.AddRange([new(GuiEventKind.Down, Downwards(castle)), new(GuiEventKind.Up, Downwards(beside))]);
        Next(beside, down: 1, up: 1);
        // The ground that lay under the press now lies under the release, as after a drag over
        // many frames.
        Assert.True(Vector2.Distance(under, Ground(beside)) < 0.05f);
        game.Play(2);
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());

        castle = Main.getSlotScreenPos(0);
        // Here both events lie on the castle and only the pointer has already gone 120 further.
        // The events decide, so this is a tap.
        Mouse.Events.AddRange([new(GuiEventKind.Down, Downwards(castle)), new(GuiEventKind.Up, Downwards(castle))]);
        Next(castle + new Vector2(120, 0), down: 1, up: 1);
        game.Until("the castle's screen", () => MenuMgr.Instance.GetCurMenuName() != "MainChrom", 3);
    }

    /// <summary>
    /// Events count y from the upper edge of the 960 high picture and the pointer from the lower
    /// one, so a pointer at 960 becomes an event at 0.
    /// </summary>
    private static Vector2 Downwards(Vector2 at) => new(at.X, 960 - at.Y);

    /// <summary>It comes by itself, and would leave what only a drag shows lying across it.</summary>
    [Fact]
    public void APopUpEndsTheDragBelowIt()
    {
        var at = new Vector2(320, 400);
        Next(at, down: 1, held: 1);
        Next(at + new Vector2(30, 0), held: 1);
        Next(at + new Vector2(60, 0), held: 1);
        // Makes sure that a drag is really under way, or its end below would prove nothing.
        Assert.True(Marks(0));
        MenuMgr.Instance.PushConfirmDialog("Look!", "", null, null);
        // The button stays down throughout, so it is the dialog and not a release that ends the
        // drag.
        for (var i = 0; i < 3; i++) Next(at + new Vector2(60, 0), held: 1);
        Assert.False(Marks(0));
    }

    [Fact]
    public void TheGroundFollowsTheMouseGlidesOnAndEndsAtItsEdges()
    {
        var at = new Vector2(320, 400);
        var under = Ground(at);
        Next(at, down: 1, held: 1);
        Next(at + new Vector2(30, 20), held: 1);
        Next(at + new Vector2(30, 20), held: 1);
        Next(at + new Vector2(60, 40), held: 1);
        // The spot first touched has stayed under the mouse, within 0.05 units of the land.
        Assert.True(Vector2.Distance(under, Ground(at + new Vector2(60, 40))) < 0.05f);
        Assert.True(Marks(0));
        Next(at + new Vector2(60, 40), up: 1);
        Assert.False(Marks(0));
        var released = Camera.Object.Position;
        game.Play(1);
        // The camera moves against the hand: a drag to the right and upwards sends it towards
        // lower X and Z, and it glides on that way after the release.
        Assert.True(Camera.Object.Position.X < released.X - 0.5f && Camera.Object.Position.Z < released.Z);
        var rested = Camera.Object.Position;
        // After a second the gliding must be over, so the place no longer changes.
        game.Play(0.3);
        Assert.Equal(rested, Camera.Object.Position);

        foreach (var way in (Vector2[])[new(300, -300), new(-300, 300)])
        {
            // Each drag is centred on the same point: the first way starts at (170, 550) and ends
            // at (470, 250). Eight of them are more than enough to reach the corner.
            for (var i = 0; i < 8; i++) Drag(at - way / 2, way / 2, way / 2);
            game.Play(1);
            var view = City.viewRect;
            Vector2 low = Ground(new(view.X, view.Y)), high = Ground(new(view.Right, view.Bottom));
            // The view may not leave the land, which reaches 22 units to each side in X and 20 in
            // Z; 0.01 is left for rounding.
            Assert.True(low.X >= -22.01f && low.Y >= -20.01f && high.X <= 22.01f && high.Y <= 20.01f, $"{low} {high}");
            // The two edges towards which was dragged must also be reached, or a camera that stops
            // too early would pass.
            Assert.True(way.X > 0 ? low.X < -21.9f && high.Y > 19.9f : high.X > 21.9f && low.Y < -19.9f, $"{low} {high}");
        }
    }

    /// <summary>
    /// Gives the spot of the land under a screen point as X and Z; the height is dropped.
    /// </summary>
    private static Vector2 Ground(Vector2 screen)
    {
        var world = Camera.ToWorld(new(screen, 1));
        return new(world.X, world.Z);
    }

    [Fact]
    public void TheWheelZoomsWithinItsBandAndAPinchTooFarSpringsBack()
    {
        var at = new Vector2(320, 400);
        var before = Camera.Size;
        Next(at, wheel: 1);
        game.Play(1);
        // A smaller size means a closer view: one turn of the wheel takes off between 5 and 12
        // percent.
        Assert.InRange(Camera.Size, before * 0.88f, before * 0.95f);
        for (var i = 0; i < 40; i++) Next(at, wheel: -1);
        // Turning on beyond the limit of 14 gives way a little, but not past 16; at rest the size
        // is exactly 14 again.
        Assert.InRange(Camera.Size, 14.1f, 16);
        game.Play(2);
        Assert.Equal(14, Camera.Size);
        for (var i = 0; i < 40; i++) Next(at, wheel: 1);
        game.Play(2);
        Assert.Equal(8, Camera.Size);
    }

    [Fact]
    public void FingersTapDragAndPinch()
    {
        // From here on the input goes in as touches instead of mouse buttons.
        GestureController.MouseSupport = false;
        var at = new Vector2(320, 400);
        Touch(new Touch(1, TouchPhase.Began, at, default));
        Touch(new Touch(1, TouchPhase.Moved, at + new Vector2(40, 0), new(40, 0)));
        Assert.True(Marks(0));
        // The second finger turns the drag into a pinch, so the marks of the drag must vanish.
        Touch(new(1, TouchPhase.Stationary, at + new Vector2(40, 0), default), new(2, TouchPhase.Began, at, default));
        Assert.False(Marks(0));
        var size = Camera.Size;
        // The first finger moves away while the second rests: their distance grows from 40 to 160
        // in steps of 20, and the view comes closer.
        for (var i = 1; i <= 6; i++) Touch(new(1, TouchPhase.Moved, at + new Vector2(40 + 20 * i, 0), new(20, 0)), new(2, TouchPhase.Stationary, at, default));
        Assert.True(Camera.Size < size - 0.5f);
        Touch();
        game.Play(0.5);
        var place = Main.getSlotScreenPos(4);
        Touch(new Touch(3, TouchPhase.Began, place, default));
        Touch(new Touch(3, TouchPhase.Ended, place, default));
        Touch();
        game.Until("the slot's screen", () => MenuMgr.Instance.GetCurMenuName() != "MainChrom", 3);

        // Replaces the whole list of touches, so a finger that is not named is gone; without
        // arguments all are lifted.
        void Touch(params Touch[] touches)
        {
            Mouse.Touches.Clear();
            Mouse.Touches.AddRange(touches);
            game.Play(Frame / 2);
        }
    }

    [Fact]
    public void ASceneThatLeavesDuringATapHoldsUpNobody()
    {
        Click(Main.getSlotScreenPos(3));
        // Leaves the city before the tapped slot has opened its screen, so the tap is still under
        // way when its scene goes.
        Main.nextLevel();
        game.Until("the fields", () => Main.getScenceLevel() == GameMain.FIELD_SCENCE_LEVEL);
        game.Play(0.5);
        // The screen of the first tap may or may not have come by now; either way the fields must
        // be free for the next tap.
        if (MenuMgr.Instance.GetCurMenuName() != "MainChrom") MenuMgr.Instance.PopMenu("");
        game.Play(1);
        Click(Main.getSlotScreenPos(100));
        game.Until("the field's screen", () => MenuMgr.Instance.GetCurMenuName() != "MainChrom", 3);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void ASceneThatIsStillBeingPaintedDoesNotShowInTheOneBefore()
    {
        Main.nextLevel();
        game.Until("the fields", () =>
        {
            var arrived = Main.getScenceLevel() == GameMain.FIELD_SCENCE_LEVEL;
            // Checked at each look while waiting: either the city is visible or the field is on
            // the stage, never both and never neither.
            Assert.NotEqual(City.Object.Visible, game.Stage.Find("Field") != null);
            return arrived;
        });
    }

    /// <summary>
    /// A ground whose readiness the test decides. It answers Ask with Ready at any density and
    /// leaves size and image to a named picture.
    /// </summary>
    private sealed class Late : ITexture
    {
        private readonly NamedPicture picture = new("late", 4400, 4000);
        public bool Ready { get; set; }
        public Vector2 Size => picture.Size;
        public SkiaSharp.SKImage Image(float density) => picture.Image(density);
        public bool Ask(float density) => Ready;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASceneWhosePicturesMadeRoomComesBackWithThem(bool goesElsewhere)
    {
        // The fields are visited first, so that their controller exists and can be given the late
        // ground below.
        Main.loadLevel(GameMain.FIELD_SCENCE_LEVEL);
        game.Until("the fields", () => Main.getScenceLevel() == GameMain.FIELD_SCENCE_LEVEL);
        if (goesElsewhere)
        {
            Main.loadLevel(GameMain.WORLD_SCENCE_LEVEL);
            game.Until("the map", () => Main.getScenceLevel() == GameMain.WORLD_SCENCE_LEVEL);
        }
        Main.loadLevel(GameMain.CITY_SCENCE_LEVEL);
        // No frame is played in between, so a scene that has its pictures must change within the
        // call itself.
        Assert.Equal(GameMain.CITY_SCENCE_LEVEL, Main.getScenceLevel());        // what is ready comes at once
        var ground = new Late();
        Main.getFieldController()!.Object.Get<Sprite>()!.Picture = ground;
        Main.loadLevel(GameMain.FIELD_SCENCE_LEVEL);
        game.Play(0.5);
        // While the ground is missing the old scene stays both current and visible.
        Assert.Equal((GameMain.CITY_SCENCE_LEVEL, true), (Main.getScenceLevel(), City.Object.Visible));
        // A new wish during the wait replaces the old one, so the fields must not appear when
        // their ground is ready at last.
        if (goesElsewhere) Main.loadLevel(GameMain.WORLD_SCENCE_LEVEL);
        ground.Ready = true;
        game.Play(0.5);
        Assert.Equal(goesElsewhere ? GameMain.WORLD_SCENCE_LEVEL : GameMain.FIELD_SCENCE_LEVEL, Main.getScenceLevel());
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void WhoWaitsForASceneMayChangeHisMindAndNeverWaitsForGood()
    {
        Main.loadLevel(GameMain.FIELD_SCENCE_LEVEL);
        game.Until("the fields", () => Main.getScenceLevel() == GameMain.FIELD_SCENCE_LEVEL);
        Main.loadLevel(GameMain.CITY_SCENCE_LEVEL);
        var ground = new Late();
        Main.getFieldController()!.Object.Get<Sprite>()!.Picture = ground;
        Main.loadLevel(GameMain.FIELD_SCENCE_LEVEL);
        game.Play(0.2);
        // Asking for the scene that is already shown calls off the wait, and the ground that
        // becomes ready afterwards changes nothing.
        Main.loadLevel(GameMain.CITY_SCENCE_LEVEL);
        ground.Ready = true;
        game.Play(0.5);
        Assert.Equal(GameMain.CITY_SCENCE_LEVEL, Main.getScenceLevel());
        ground.Ready = false;
        Main.loadLevel(GameMain.FIELD_SCENCE_LEVEL);
        // The ground never becomes ready this time; once the patience has run out, the fields come
        // without it.
        game.Play(GestureController.Patience + 0.5);
        Assert.Equal(GameMain.FIELD_SCENCE_LEVEL, Main.getScenceLevel());
        Assert.Empty(game.Faults);
    }

    /// <summary>The second city and the fourth lie in another season, whose land is not painted yet.</summary>
    [Theory]
    [InlineData("waits", 2)]
    [InlineData("closes the list", 1)]
    [InlineData("chooses the fourth", 4)]
    [InlineData("gets the day's gift", 2)]
    public void WhoHasChosenACityMayChangeHisMind(string what, int end)
    {
        realm.Realm.Do(turn =>
        {
            for (var order = 2; order <= 4; order++) NewPlayer.Found(turn, turn.Player(1)!, order, "Away", 400 + 20 * order, 440);
        });
        // The former painters are kept in find, which serves every name except the one land that
        // is held back.
        var (land, find) = (new Late(), TextureMgr.Instance.Painters);
        TextureMgr.Instance.Painters = name => name == "c2_c_1" ? land : find(name);
        // The client must load the newly founded cities before it can choose one.
        game.Restart();
        game.Play(1);
        MenuMgr.Instance.mainChrom!.OpenCities();
        game.Play(1);
        Choose(2);
        // The choice is made but its land is missing, so the list stays open and the first city
        // stays current.
        Assert.Equal(("Cities", 1), (MenuMgr.Instance.GetCurMenuName(), Main.getCurCityOrder()));
        if (what == "closes the list") MenuMgr.Instance.PopMenu("");
        if (what == "chooses the fourth") Choose(4);
        if (what == "gets the day's gift") MenuMgr.Instance.PushMenu("DailyLoginRewardMenu", null, "trans_zoomComp");
        game.Play(1);
        land.Ready = true;
        game.Play(1);
        if (MenuMgr.Instance.GetCurMenuName() == "DailyLoginRewardMenu")
        {
            // The land is ready, but the gift lies over the list: the change of city has to wait
            // until the gift is closed.
            Assert.Equal(1, Main.getCurCityOrder());
            MenuMgr.Instance.PopMenu("");
            game.Play(1);
        }
        Assert.Equal(("MainChrom", end), (MenuMgr.Instance.GetCurMenuName(), Main.getCurCityOrder()));
        Assert.Empty(game.Faults);

        void Choose(int order)
        {
            Main.EnterCity(Main.getCityIdByCityOrder(order));
            game.Play(0.3);
        }
    }

    [Fact]
    public void WhatStandsOnASlotIsReplacedAndNeverDoubled()
    {
        City.addBuilding(5, 13, 12);
        City.addBuilding(5, 13, 3);
        // The second call takes the place of the first, so the slot's name occurs once among the
        // children.
        Assert.Single(City.Object.Children, child => child.Name == "5");
        Assert.Equal("c1_13_1_1", City.Object.Child("5/5")!.Children[0].Name);
        City.addBuildingAnimation(5, 13);
        Assert.Equal("b_ani1_bg", City.Object.Child("5/5")!.Children[0].Name);
        City.removeBuilding(5);
        // A slot that is cleared is not left bare: it gets the picture of an empty place.
        Assert.Equal("c1_999_1_1", City.Object.Child("5/5")!.Children[0].Name);
        Assert.Null(City.addBuilding(37, 23, 1));                           // no such building in this city
        Assert.NotNull(City.addBuilding(6, 77, 1));                         // nobody has painted it, and still it can be tapped
        City.addBuildingAnimation(1, 19);
        // Builders at the wall add a second child named "1", and removing the wall must take that
        // one away again.
        Assert.Equal(2, City.Object.Child("1")!.Children.Count(child => child.Name == "1"));
        City.removeBuilding(1);
        Assert.Single(City.Object.Child("1")!.Children, child => child.Name == "1");

        // The log is switched on first, because the test looks for the line that the unknown level
        // writes.
        _GlobalLog.IsShowLog = true;
        City.addBuilding(1, 19, 99);                                        // the table knows no such wall: it can be opened all the same
        Assert.Contains(game.Client.Log.Lines,
            line => line.Text.Contains("GDS_Building is corrupted somehow: newLevel=99, curCityOrder=1, extraErrorMsg=data is null\"", StringComparison.Ordinal));
        Assert.True(City.Object.Child("1/collider1")!.Get<Collider>()!.Enabled);

        // Lower on the screen is nearer; the wall lies below all.
        var markers = City.Object.Children
            .Where(child => child.Name.StartsWith("PosSlot", StringComparison.Ordinal) && child.Name != "PosSlot1")
            .OrderBy(marker => marker.LocalPosition.Y)
            .ToList();
        // Sorted from the lowest marker upwards, the depths must already fall from first to last.
        Assert.Equal(markers.Select(marker => marker.LocalPosition.Z).OrderDescending(), markers.Select(marker => marker.LocalPosition.Z));
        Assert.Equal(1, City.Object.Child("PosSlot1")!.LocalPosition.Y);
    }

    [Fact]
    public void WhatHappensInTheGameIsSeenOnItsBuildings()
    {
        // An event lasting 1000 seconds: with -10 it has been running for ten seconds, with 500 it
        // is still to come and shows no sign.
        HashObject Event(long from) => new() { { "startTime", GameMain.unixtime + from }, { "endTime", GameMain.unixtime + from + 1000 } };
        SceneObject[] Signs() => [.. City.Object.Child("33/decration")!.Children];
        Main.getSeed()["worldBossEvent"] = Event(-10);
        game.Play(0.2);
        Assert.Equal("RoundTower_icon2", Assert.Single(Signs()).Name);
        Main.getSeed()["worldBossEvent"] = Event(500);
        game.Play(0.2);
        Assert.Empty(Signs());

        foreach (var (status, look, tip) in ((int, string, string)[])[
            (0, "1", ""), (1, "2", "AVA.Outpost_deploytroopstitle"), (2, "2", ""), (4, "2", "AVA.outpost_Battle"), (6, "1", "")])
        {
            City.ChangeOutPostStatus((AvaEvent.AvaStatus)status);
            var post = City.Object.Child("34/34")!;
            // The outpost shows one of its two looks at a time, and the tip only for a status that
            // has a text.
            Assert.Equal((look == "1", look == "2", tip != ""), (post.Child("1")!.Active, post.Child("2")!.Active, post.Child("tips")!.Active));
            if (tip != "") Assert.Equal(Datas.getArString(tip), post.Child("tips/text")!.Get<Caption>()!.Text);
        }
        Assert.False(City.Object.Child("38/38")!.Active);                   // no card, no cart

        City.addPrestigeAniWithBuilding(0, 0, 11);
        Click(Main.getSlotScreenPos(0));                                    // it shines: no tap
        game.Play(1);
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());
        // The shine has to end by itself, after which the same tap opens the castle.
        game.Play(5);
        Click(Main.getSlotScreenPos(0));
        game.Until("the castle's screen", () => MenuMgr.Instance.GetCurMenuName() != "MainChrom", 3);
    }

    [Fact]
    public void OnlyAFullScreenAtRestSparesTheSceneItsDrawing()
    {
        Assert.False(game.Stage.Covered());
        Click(Main.getSlotScreenPos(0));
        game.Until("the castle's screen", () => game.Stage.Covered(), 5);
        MenuMgr.Instance.PushConfirmDialog("Really?", "", null, null);
        game.Play(1);
        Assert.True(game.Stage.Covered());                                  // the castle's boards are still behind it
        MenuMgr.Instance.PopMenu("");
        game.Play(1);
        MenuMgr.Instance.PopMenu("");
        // One frame after the last page is closed it is still on its way out, so the scene behind
        // must be drawn again.
        game.Play(Frame);
        Assert.False(game.Stage.Covered());                                 // it slides down
        game.Play(2);
        MenuMgr.Instance.PushConfirmDialog("Really?", "", null, null);
        game.Play(1);
        // A dialog alone does not fill the screen, while above the castle's page it left the scene
        // covered.
        Assert.False(game.Stage.Covered());
    }

    [Theory]
    [InlineData(12, 5, 2, 1)]                                               // a building
    [InlineData(1, 19, 2, 3)]                                               // the wall, at three places
    [InlineData(12, 5, 0, 0)]                                               // one that was pulled down
    public void WhatIsReadyRisesOutOfTheBuildersDust(int slot, int type, int level, int clouds)
    {
        Main.onBuildingFinish(slot, type, level, 1);
        // The count is taken before any frame is played, so the dust must be there as soon as the
        // work is reported.
        Assert.Equal(clouds, City.Object.Children.Count(it => it.Name.StartsWith("finished", StringComparison.Ordinal)));
        game.Play(4);
        Assert.DoesNotContain(City.Object.Children, it => it.Name.StartsWith("finished", StringComparison.Ordinal));
        // Whatever stretched the building as it rose must leave it at its full size, and the
        // emptied slot as well.
        Assert.Equal(Vector3.One, City.Object.Child($"{slot}/{slot}")!.LocalScale);
        Assert.Empty(game.Faults);
    }

    /// <summary>A cancelled upgrade ends at the level that stood before.</summary>
    [Fact]
    public void CarmotIsIntroducedWhenTheCastleNeedsItNotWhenItsUpgradeIsCancelled()
    {
        // The last two numbers are the level now and the level before: 21 and 21 is no rise and
        // opens nothing, while 22 after 21 brings the introduction.
        Main.onBuildingFinish(0, 0, 21, 21);
        game.Play(0.5);
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());
        Main.onBuildingFinish(0, 0, 22, 21);
        game.Until("the introduction", () => MenuMgr.Instance.GetCurMenuName() == "RoziriIntroDialog", 3);
    }
}
