/*
 * Plays the world map through a running game and a test realm, with the mouse, with direct calls
 * and with messages handed to the client's own handler. The constructor brings the game to the
 * city and then onto the map, so each test starts with the land around the home city known and no
 * fetch under way. Tests act, let game time pass with Play or Until, and then read the map, its
 * caches or the menus. Time moves only when a test plays it, so a check straight after a call
 * shows what that call did by itself.
 */
using System.Numerics;
using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Tests;
using SkiaSharp;

namespace Highmarch.Realm.Tests;

/// <summary>The world map under the player's mouse, on the realm's own land.</summary>
public sealed class WorldMapTests : IDisposable
{
    private const float Frame = 1 / 30f;

    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public WorldMapTests()
    {
        game = new(realm);
        game.UntilCity();
        game.Stage.Services.Settings.Set("worldboss_init", 1);       // the view stays where the tests put it
        Enter();
    }

    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    private static GameMain Main => GameMain.Instance;
    private static MapController Map => Main.getMapController()!;
    private static MapMemCache.DataSet Tiles => MapMemCache.instance.World;
    /// <summary>
    /// Read anew at each use, so it follows the city that is chosen at the time; a test that
    /// changes the city has to keep the old value itself.
    /// </summary>
    private static (int X, int Y) Home => Main.getCurCityCoor(Main.getCurCityId()) is var at ? ((int)at.X, (int)at.Y) : default;

    private void Enter()
    {
        Main.loadLevel(GameMain.WORLD_SCENCE_LEVEL);
        // The scene alone is not enough: taps and lookups need the record of the home tile, and a
        // fetch still under way could change the tiles in the middle of a test.
        game.Until("the map with its tiles", () => Main.curSceneLev() == GameMain.WORLD_SCENCE_LEVEL && Tiles.getTileInfoData(Home.X, Home.Y) != null && !Map.isFetchingTile());
        game.Play(0.5);
    }

    /// <summary>
    /// Sets the mouse, lets the game see it for half a frame and then moves the mouse on. A press
    /// therefore needs two calls, one with the button down and held and one with it up.
    /// </summary>
    private void Next(Vector2 pointer, int down = 0, int held = 0, int up = 0)
    {
        var mouse = game.Stage.Input;
        (mouse.Pointer, mouse.DownBits, mouse.HeldBits, mouse.UpBits) = (pointer, down, held, up);
        game.Play(Frame / 2);
        mouse.Next();
    }

    private void Tap(int x, int y)
    {
        Next(PointOf(x, y), down: 1, held: 1);
        // The point is worked out again for the release, so it stays on the tile even if the view
        // has moved since the press.
        Next(PointOf(x, y), up: 1);
        game.Play(0.2);
    }

    /// <summary>The middle of a tile on the screen.</summary>
    private Vector2 PointOf(int x, int y) => Map.getScreenPoint(x - 0.5f, y + 0.5f) + game.Stage.Screen / 2;

    /// <summary>What is told of a tile has been put away long ago: that takes no letter from another screen.</summary>
    [Theory]
    [InlineData("NormalTipsMenu", "ada@example.org")]
    [InlineData("", "ada@ex")]           // a question does
    public void WhoHasSeenTheMapWritesOnUnderANotice(string notice, string written)
    {
        game.Stage.Services.Settings.Set(Datas.Instance.tvuid() + "migrateGuid", 1);
        MenuMgr.Instance.PushMenu("MigrateMenu", null, "trans_immediate");
        game.Play(1);
        var page = MenuMgr.Instance.getMenu<MigrateMenu>()!;
        page.PushSubMenu(page.account, null);
        game.Play(1);
        page.account.emaileInut.openKeyboard(false);
        var hand = new Pointer(game.Stage, game.Step);
        // The address is typed in two halves with the notice between them. If the field keeps the
        // keyboard, the second half completes it; if the notice takes the keyboard, the text stays
        // at "ada@ex".
        hand.Type("ada@ex");
        if (notice != "") MenuMgr.Instance.PushMenu(notice, "The gate is shut", "trans_immediate");
        else MenuMgr.Instance.PushConfirmDialog("Really?", "", null, null);
        hand.Type("ample.org");
        game.Play(0.1);
        Assert.Equal(written, page.account.emaileInut.txt);
    }

    [Fact]
    public void ATapHitsTheTileThatIsSeenThereAtEachZoom()
    {
        foreach (var zoom in (float[])[7, 9, 11])
        {
            Map.CamSize = zoom;
            // PointOf leads from tile to screen and TileAt back again, so the two must agree on
            // the middle of a tile at whatever size the camera has.
            foreach (var (x, y) in ((int, int)[])[(0, 0), (1, 0), (0, -1), (-2, 1), (2, 2)])
                Assert.Equal((Home.X + x, Home.Y + y), Map.TileAt(PointOf(Home.X + x, Home.Y + y)));
        }
    }

    [Fact]
    public void WhatIsKnownAnewShowsInSharesButShows()
    {
        var (field, count, counts, all) = (Map.Field!, 0, new List<int>(), new HashSet<(int, int)>());
        var look = field.Look!;
        // Puts a counter round the field's own Look, which is still called, so the map is drawn as
        // usual while the test learns how many cells are looked at in a frame and which.
        field.Look = (cell, x, y) =>
        {
            count++;
            all.Add((x, y));
            look(cell, x, y);
        };
        game.Stage.PictureWait.Most = PictureWait.Short;
        using var screen = SKSurface.Create(new SKImageInfo(640, 960));
        // This first frame is counts[0] and is not judged. After ForgetAll the next twenty are
        // counts[1] to counts[20].
        Draw();
        field.ForgetAll();
        all.Clear();
        for (var i = 0; i < 20; i++) Draw();
        // The first two frames may take on at most 150 cells each, so the work is spread out, and
        // the last must have none left, so it does come to an end.
        Assert.InRange(counts[1], 1, 150);
        Assert.InRange(counts[2], 1, 150);
        Assert.Equal(0, counts[^1]);

        // Each has its turn even when something is new in every frame.
        var seen = all.ToHashSet();
        all.Clear();
        for (var i = 0; i < 20; i++)
        {
            field.ForgetAll();
            Draw();
        }
        // The first argument is the larger set: whatever was looked at in the quiet run must also
        // turn up here, though all is forgotten before each frame. A field that began at the same
        // cell every time would fail.
        Assert.Subset(all, seen);

        void Draw()
        {
            // Starts from zero, so that counts holds the number for one frame and not a running
            // sum.
            count = 0;
            game.Stage.Step(Frame, screen.Canvas);
            counts.Add(count);
        }
    }

    [Fact]
    public void WhoChangesHisMindWhileTheMapAppearsGetsThere()
    {
        // Goes 60 tiles towards the side with more room, so that the target stays on the map: from
        // 440 to 380, from 300 to 360.
        var (x, y) = (Home.X > 400 ? Home.X - 60 : Home.X + 60, Home.Y);
        foreach (var away in (int[])[GameMain.CITY_SCENCE_LEVEL, GameMain.CAMPAIGNMAP_SCENE_LEVEL])
        {
            Main.loadLevel(GameMain.CAMPAIGNMAP_SCENE_LEVEL);       // the map is unloaded
            game.Until("the campaign", () => Main.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL && Main.getMapController() == null);
            Main.loadLevel(GameMain.CITY_SCENCE_LEVEL);
            game.Until("the city", () => Main.curSceneLev() == GameMain.CITY_SCENCE_LEVEL);
            Main.loadLevel(GameMain.WORLD_SCENCE_LEVEL);
            // The controller is there while the current scene is still the city. This moment, with
            // the map half arrived, is what the test needs, and the next line makes sure of it.
            game.Until("the map behind the city", () => Main.getMapController() != null);
            Assert.Equal(GameMain.CITY_SCENCE_LEVEL, Main.curSceneLev());
            // In the first round this asks for the city he is still in, in the second for another
            // scene. Either way the wish for a place on the map comes straight after it and again
            // three seconds later.
            Main.loadLevel(away);
            Main.gotoMap(x, y);
            game.Play(3);
            Main.gotoMap(x, y);
            game.Until("the map", () => Main.curSceneLev() == GameMain.WORLD_SCENCE_LEVEL);
            game.Play(1);
            Assert.Equal((x, y), Map.TileAt(game.Stage.Screen / 2));
        }
        Assert.Empty(game.Faults);
    }

    /// <summary>The whole state comes, after an order whose answer was lost, while the map is being loaded.</summary>
    [Fact]
    public void TheMapOpensWhereItWasAskedFor()
    {
        var (x, y) = (Home.X > 400 ? Home.X - 60 : Home.X + 60, Home.Y);
        Main.loadLevel(GameMain.CAMPAIGNMAP_SCENE_LEVEL);
        game.Until("the campaign", () => Main.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL && Main.getMapController() == null);
        // Starts the fetch of the whole state just before the place is asked for, so that its
        // answer falls into the loading of the map.
        GameMain.isUpdateSeed = true;
        Main.updateSeed();
        Main.gotoMap(x, y);
        game.Until("the map", () => Main.curSceneLev() == GameMain.WORLD_SCENCE_LEVEL);
        // Proves that the state has come by now; otherwise the check of the place would say
        // nothing about what its arrival does.
        Assert.False(Main.IsFetchingState);
        game.Play(1);
        Assert.Equal((x, y), Map.TileAt(game.Stage.Screen / 2));
    }

    /// <summary>
    /// Gives the texts that the interface draws. Reading it is not free of effect: it turns
    /// recording on and plays half a frame.
    /// </summary>
    private IEnumerable<string> Shown
    {
        get
        {
            game.Stage.Gui!.Recording = true;
            game.Play(Frame / 2);
            return game.Stage.Gui.Drawn.Select(it => it.Text);
        }
    }

    [Fact]
    public void WhoAsksForAPlaceOnTheMapSeesItAtOnce()
    {
        // Nothing is played between a call and its check, so the map has to be in place when
        // gotoMap returns, both from the map itself and from the city with the map still loaded.
        Main.gotoMap(300, 500);
        Assert.Equal((300, 500), Map.Middle);
        Main.loadLevel(GameMain.CITY_SCENCE_LEVEL);
        Main.gotoMap(310, 500);
        Assert.Equal((GameMain.WORLD_SCENCE_LEVEL, (310, 500)), (Main.curSceneLev(), Map.Middle));
    }

    [Fact]
    public void TheCoverOfACityGoesWithItsProtection()
    {
        string Status() => _Global.GetString(MapMemCache.instance.World.getUserInfoData("u1")?["w"]);
        var end = _Global.INT64(Main.getSeed().At("player", "beginnerProtectionExpireUnixTime"));
        // Leads to 20 seconds before the protection ends. The stage's clock and the realm's are
        // moved by the same amount, or the two would disagree about when that is.
        var left = end - realm.Realm.Now - 20;
        game.Stage.Clock.Real += left;
        realm.Clock.Pass(left);
        game.Play(10);                                      // the map looks anew by itself, and then not for minutes
        Assert.Equal("2", Status());
        // About ten of the twenty seconds are used up by now, so 30 leave room for the end itself
        // and for the map to learn of it.
        game.Until("the open city", () => Status() == "1", 30);
    }

    /// <summary>The land around it is known already, so nothing else asks.</summary>
    [Fact]
    public void GoodsShowWhereTheMapIsLed()
    {
        var goods = CollectionResourcesMgr.instance();
        game.Until("goods", () => goods.collectResources.Count > 0);
        // Takes the goods nearest to home, by the steps along x and y added together.
        var near = goods.collectResources.Values.MinBy(it => Math.Abs(it.tileX - Home.X) + Math.Abs(it.tileY - Home.Y))!;
        Main.gotoMap(near.tileX, near.tileY);
        game.Until("the land there", () => !Map.isFetchingTile());
        game.Play(4);                                       // news of the tournament fetch the land once more
        // Forgets the goods on the client's side alone. If they are back within a second of the
        // search, leading the map there has asked for them.
        goods.RemoveResourcesData(near.tileX, near.tileY);
        Main.searchWorldMap(near.tileX, near.tileY);
        game.Until("its goods", () => goods.Find(near.tileX, near.tileY) != null, 1);
    }

    [Theory]
    [InlineData(300, 500, 640)]
    [InlineData(500, 300, 640)]
    [InlineData(500, 500, 1700)]        // at the edge of a wide window
    public void TheArrowLeadsHome(int x, int y, int width)
    {
        game.Stage.Window = Fit.Into(width, 960).Window;
        Main.searchWorldMap(x, y);
        game.Play(1);
        var arrow = Map.Object.All<HomeArrow>(true).Single().arrow.rect.Center;
        // In a wide window the arrow has to sit left of the picture, where x is negative; in the
        // narrow one it stays inside.
        Assert.Equal(width > 640, arrow.X < 0);
        // The arrow's place is counted from the top and the pointer's from the bottom, so y is
        // turned over: on a screen 960 high, 100 becomes 860.
        Vector2 point = new(arrow.X, game.Stage.Screen.Y - arrow.Y);
        // If the interface claimed this point, the click would not reach the map and the test
        // would fail for another reason.
        Assert.False(MenuMgr.Instance!.isHitUI(point));
        Next(point, down: 1, held: 1);
        Next(point, up: 1);
        Assert.Equal(Home, Map.Middle);
    }

    /// <summary>Only in a narrow window would they lie over what is told of it.</summary>
    [Theory, InlineData(640), InlineData(1700)]
    public void SearchAndJobsMakeRoomForATile(int width)
    {
        var overlay = MenuMgr.Instance.mainChrom!;
        game.Stage.Window = Fit.Into(width, 960).Window;
        game.Play(0.5);
        // Both must be showing before the tap, or their absence after it would prove nothing. Note
        // that one property tells of being visible and the other of being hidden.
        Assert.Equal((true, false), (overlay.MarchSearchBtn!.visible, overlay.myCurProgressList!.IsHide()));
        Tap(Home.X, Home.Y);
        Assert.Equal((width > 640, width == 640), (overlay.MarchSearchBtn.visible, overlay.myCurProgressList.IsHide()));
    }

    [Fact]
    public void TheMapTellsWhetherATileIsFoughtFor()
    {
        Tap(Home.X, Home.Y);
        Map.showTournamentInfo();
        game.Play(0.5);
        Assert.Contains(Shown, text => text.Contains("tournament", StringComparison.Ordinal));
        game.Play(4);
        Assert.DoesNotContain(Shown, text => text.Contains("tournament", StringComparison.Ordinal));
    }

    [Fact]
    public void WhatIsKnownStaysUntilItIsFetchedAnew()
    {
        var block = Tiles.getBlockForTile(Home.X, Home.Y)!;
        // Marks what is known as out of date without throwing it away: the tile can still be read
        // while its block no longer counts as valid, until the new answer comes.
        Map.repaint(true);
        Assert.NotNull(Tiles.getTileInfoData(Home.X, Home.Y));
        Assert.False(MapMemCache.valideBlock(block));
        game.Until("the tiles of today", () => MapMemCache.valideBlock(block), 20);
    }

    [Fact]
    public void ACityKeepsItsDressWhenItsTileIsToldAnew()
    {
        var city = Tiles.getTileInfoData(Home.X, Home.Y)!;
        // The news built below carries no dress, so this value survives only if the handler merges
        // the news into the known record instead of replacing it.
        city.Add("skinRes", "2");
        var change = new PBMsgMapChange { xCoord = Home.X, yCoord = Home.Y,
            tileData = new() { xCoord = Home.X, yCoord = Home.Y, tileType = 51, tileLevel = 7, tileCityId = _Global.INT32(city["tileCityId"]) } };
        // The news goes in as bytes inside a battleInfo, so that the handler unpacks it as it
        // would one from the line.
        new BattleInfoHandler().Handle(new battleInfo { type = BattleInfoHandler.BATTLE_TYPE_MAP, msg = change.ToBytes() }.ToBytes());
        Assert.Equal((7, "2"), (_Global.INT32(Tiles.getTileInfoData(Home.X, Home.Y)?["tileLevel"]), _Global.GetString(Tiles.getTileInfoData(Home.X, Home.Y)?["skinRes"])));
    }

    /// <summary>The same numbers mean another place there.</summary>
    [Fact]
    public void NewsOfTheLandNeverChangeTheWarsField()
    {
        var war = MapMemCache.instance.War;
        // Puts a tile with the same coordinates into the war's own data set. Its type, 76, differs
        // from the 20 in the news, so the last check can tell which set was written to.
        war.updateBlock(
            MapMemCache.BlockName(MapMemCache.BlockOf(Home.X, Home.Y).X, MapMemCache.BlockOf(Home.X, Home.Y).Y),
            new() { { MapMemCache.TileName(Home.X, Home.Y), new HashObject { { "tileType", "76" } } } });
        MapMemCache.instance.switchDataSet(false);
        var change = new PBMsgMapChange { xCoord = Home.X, yCoord = Home.Y, tileData = new() { xCoord = Home.X, yCoord = Home.Y, tileType = 20 } };
        new BattleInfoHandler().Handle(new battleInfo { type = BattleInfoHandler.BATTLE_TYPE_MAP, msg = change.ToBytes() }.ToBytes());
        Assert.Equal((76, 20), (_Global.INT32(war.getTileInfoData(Home.X, Home.Y)?["tileType"]), _Global.INT32(Tiles.getTileInfoData(Home.X, Home.Y)?["tileType"])));
    }

    [Fact]
    public void TheMapBeginsAtTheCityThatIsShown()
    {
        Main.loadLevel(GameMain.CITY_SCENCE_LEVEL);
        game.Play(0.5);
        // The second city is founded on the realm's side, and the client learns of it through the
        // restart.
        realm.Realm.Do(turn => NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", 440, 440));
        game.Restart();
        Enter();
        // Kept because Home gives the new city once changeCity has been called.
        var home = Home;
        Main.changeCity(Main.getCityIdByCityOrder(2));
        game.Play(0.2);
        Assert.NotEqual(home, Home);
        Assert.Equal(Home, Map.Middle);

        // A place that was asked for once is not where the map begins for ever.
        Main.GotoCampaignScene();
        game.Until("the campaign, which leaves no room for the map", () => Main.getMapController() == null);
        Main.gotoMap(300, 500);
        game.Until("the place", () => Main.getMapController() is { } map && map.Middle == (300, 500));
        game.Play(3);
        // The campaign unloads the map, so Enter has to build it anew, and it must then begin at
        // the city and not at 300, 500.
        Main.GotoCampaignScene();
        game.Until("the campaign once more", () => Main.getMapController() == null);
        Enter();
        Assert.Equal(Home, Map.Middle);
    }

    /// <summary>A line of the chat may name a place, and there is chat in all of these.</summary>
    [Theory]
    [InlineData(GameMain.CAMPAIGNMAP_SCENE_LEVEL, "PveMainChromMenu")]
    [InlineData(GameMain.ALLIANCE_BOSS_LEVEL, "AllianceBossListMenu")]
    [InlineData(GameMain.MISTEXPEDITION_LEVEL, "MistExpeditionSceneMenu")]
    public void APlaceIsShownUnderTheUsualOverlay(int from, string overlay)
    {
        if (from == GameMain.MISTEXPEDITION_LEVEL) Main.GotoMistExpeditionScene();
        else Main.GotoCampaignScene();
        // The alliance's beast is reached by way of the campaign, so that scene has to stand
        // before the next is loaded.
        if (from == GameMain.ALLIANCE_BOSS_LEVEL)
        {
            game.Until("the campaign", () => Main.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL);
            Main.loadLevel(from);
        }
        game.Until("the scene and its overlay", () => Main.curSceneLev() == from && MenuMgr.Instance.hasMenuByName(overlay));
        game.Play(3);
        Main.gotoMap(300, 500);
        game.Until("the place", () => Main.getMapController() is { } map && map.Middle == (300, 500));
        game.Play(3);
        // The scene that was left has its own overlay; the map's must now be the current menu and
        // must be visible as well.
        Assert.Equal(("MainChrom", true), (MenuMgr.Instance.GetCurMenuName(), MenuMgr.Instance.mainChrom!.visible));
        Assert.Empty(game.Faults);
    }

    /// <summary>The second half of a double click is no second tap.</summary>
    [Fact]
    public void ASecondTapOnATileOnlyClosesWhatTheFirstHasOpened()
    {
        Tap(Home.X, Home.Y);
        // Comes about 0.2 seconds after the first tap and is swallowed, so the popup stays. The
        // tap after a pause of one second closes it, and the one after that opens it again, though
        // it follows just as quickly, because nothing is open then.
        Tap(Home.X, Home.Y);
        Assert.True(Map.tileInfoPopUp!.IsDisplaying);
        Assert.Equal(Home, Map.Selected);
        game.Play(1);
        Tap(Home.X, Home.Y);
        Assert.False(Map.tileInfoPopUp.IsDisplaying);
        Tap(Home.X, Home.Y);
        Assert.True(Map.tileInfoPopUp.IsDisplaying);
        MenuMgr.Instance.UpdateAndroidBackKey();
        Assert.False(Map.tileInfoPopUp.IsDisplaying);
        Assert.Empty(game.Faults);
    }

    /// <summary>An army of his takes its land while he looks at his next target.</summary>
    [Fact]
    public void NewsCloseNothingThatHeLooksAt()
    {
        Tap(Home.X, Home.Y);
        // Calls what the client runs when a conquest is reported. The popup must outlive that,
        // while a click of his own on the queue does close it.
        MenuMgr.Instance.OnAddConqueredWild(new WildernessVO());
        game.Play(1);
        Assert.True(Map.tileInfoPopUp!.IsDisplaying);
        MenuMgr.Instance.mainChrom!.ClickTrainQueue();
        Assert.False(Map.tileInfoPopUp.IsDisplaying);
    }

    /// <summary>Whoever has closed a page taps on the city at once.</summary>
    [Fact]
    public void TheHeroesHouseOpensJustAfterAClickElsewhere()
    {
        Main.loadLevel(GameMain.CITY_SCENCE_LEVEL);
        game.Until("the heroes' house", () => Main.curSceneLev() == GameMain.CITY_SCENCE_LEVEL && game.Stage.Find("99") != null);
        // The camera is led over the ground, so it takes x and z of the house; y is its height.
        var house = game.Stage.Find("99")!.Child("99")!.Position;
        Main.SetCityCameraPos(house.X, house.Z);
        game.Play(1);
        // Asked for after the camera has moved, since the place on the screen depends on the view.
        var at = Main.getBuildingPos(99);
        Main.IsOnClick = true;          // as each button does
        Next(at, down: 1, held: 1);
        Next(at, up: 1);
        game.Until("its page", () => MenuMgr.Instance.GetCurMenuName() == "HeroMenu", 5);
    }

    [Fact]
    public void TheLandFollowsADragAndIsFetchedWhereItEnds()
    {
        Vector2 at = new(320, 520);
        var under = Map.TileAt(at);
        Next(at, down: 1, held: 1);
        Next(at += new Vector2(6, 6), held: 1);
        // The ground under the hand is taken after the first small move, which turns the press
        // into a drag; measured before it, that move could count as an error.
        under = Map.TileAt(at);
        // Twelve steps of (-14, -9) lead the hand 168 to the left and 108 down, from (326, 526) to
        // (158, 418), with the button still held when the coordinates are read.
        for (var i = 0; i < 12; i++) Next(at += new Vector2(-14, -9), held: 1);
        Assert.Contains($"({Map.Middle.X},{Map.Middle.Y})", Shown);
        var now = Map.TileAt(at)!.Value;
        Assert.InRange(Math.Abs(now.X - under!.Value.X) + Math.Abs(now.Y - under.Value.Y), 0, 1);       // the ground stays under the hand
        Next(at, up: 1);
        for (var turn = 0; turn < 4; turn++)
        {
            Next(at = new(560, 300), down: 1, held: 1);
            // Each turn leads from (560, 300) to (80, 540). Four of them carry the view far enough
            // from home that tiles have to be fetched.
            for (var i = 0; i < 20; i++) Next(at += new Vector2(-24, 12), held: 1);
            Next(at, up: 1);
        }
        Assert.NotEqual(Home, Map.Middle);
        game.Until("the tiles there", () => Tiles.getTileInfoData(Map.Middle.X, Map.Middle.Y) != null, 20);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheBeastIsTappedAndAttacked()
    {
        game.Until("the beast", () => WorldBossController.instance.GetCurBoss() != null, 20);
        var boss = WorldBossController.instance.GetCurBoss()!;
        Main.searchWorldMap(boss.xCoord, boss.yCoord);
        game.Play(1);
        Map.Field!.At(boss.xCoord, boss.yCoord);            // as it is drawn
        Assert.Single(WorldBossController.instance.GetBossObjDic());
        Tap(boss.xCoord, boss.yCoord);
        game.Until("its page", () => MenuMgr.Instance.GetCurMenuName() == "WorldBossInfoMenu", 10);
        game.Play(1);
        new Pointer(game.Stage, Frame).ClickOn("Attack");
        // The choice of an army counts as open for the right target once tx and ty hold the
        // beast's place.
        game.Until("the choice of an army", () => MarchDataManager.Instance is { tx: var x, ty: var y } && (x, y) == (boss.xCoord, boss.yCoord), 10);
    }

    /// <summary>Armies that he saw leave have struck the beast meanwhile, and nobody has told him.</summary>
    [Fact]
    public void WhoLooksAtTheBeastAgainSeesWhoHuntsItNow()
    {
        game.Until("the beast", () => WorldBossController.instance.GetCurBoss() != null, 20);
        var boss = WorldBossController.instance.GetCurBoss()!;
        Main.searchWorldMap(boss.xCoord, boss.yCoord);
        game.Play(5);
        // Looks elsewhere for two minutes, long enough for the armies seen at first to become out
        // of date, before the beast comes into view again.
        Main.searchWorldMap(300, 500);
        game.Play(120);
        Main.searchWorldMap(boss.xCoord, boss.yCoord);
        game.Play(5);
        var hunters = Map.Armies.Where(army => army.Target == (boss.xCoord, boss.yCoord) && army.End > GameMain.unixtime).ToList();
        // Without this the next check would pass on an empty list and prove nothing.
        Assert.NotEmpty(hunters);
        Assert.All(hunters, army => Assert.True(army.HasLine));
    }

    [Fact]
    public void AnAnswerThatIsLostIsAskedForAgainAndTheMapGoesOn()
    {
        // Makes the realm cut off an answer with tiles, so that the fetch for the place below
        // meets the trouble.
        realm.Realm.Troubles.Make("fetchMapTiles.php", Trouble.CutShort);
        Main.searchWorldMap(300, 500);
        game.Play(3);
        Assert.Equal((300, 500), Map.Middle);
        // A fetch that still counted as running would hold up the later ones, so the failed one
        // must have been brought to an end.
        Assert.False(Map.isFetchingTile());
        ErrorMgr.Instance.PopError();
        Main.searchWorldMap(302, 500);
        game.Until("the tiles there", () => Tiles.getTileInfoData(302, 500) != null, 20);
    }

    [Fact]
    public void MarkedTilesAreThereAfterARestart()
    {
        var done = false;
        Bookmark.Instance.setLocation("316410", "Old oaks", "410", "396", [1, 0, 0], () => done = true);
        game.Until("the bookmark", () => done);
        Main.loadLevel(GameMain.CITY_SCENCE_LEVEL);         // the next run begins where the last one ended
        game.Play(0.5);
        game.Restart();
        // Set back, because the same flag has already been raised by the first request and the
        // wait would end at once.
        done = false;
        Bookmark.Instance.reqServerBookmarks(() => done = true);
        game.Until("the bookmarks", () => done);
        // The realm may send other bookmarks too; the one that can be deleted is the one made
        // here, and it must be there exactly once.
        var kept = Assert.Single(Bookmark.Instance.getBookmarks()!, one => one.permitDel);
        Assert.Equal(("Old oaks", "410", "396", true), (kept.name, kept.x, kept.y, kept.isFavorite));
    }

    [Fact]
    public void ArmiesSetOutArriveAndLeaveNothingBehind()
    {
        Main.searchWorldMap(390, 375);
        game.Until("armies on the roads", () => Map.Armies.Any(army => army.HasFigure), 60);
        game.Play(200);                                    // longer than any of these ways
        var now = GameMain.DeltaTime;
        // Allows one second past the end, as an army need not vanish in the very moment it
        // arrives.
        Assert.All(Map.Armies, army => Assert.True(army.End >= now - 1));
        Assert.Empty(game.Faults);
    }
}
