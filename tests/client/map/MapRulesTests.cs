/*
 * Checks the map's reckoning without a server: input boxes, bookmark names, goods being gathered,
 * great tiles, and above all the marches. MapMarches takes messages through Add and moves on
 * through Advance, which gets the second of the game, the running time of the frames and two tests
 * that choose marches. Some tests also set GameMain.unixtime, because marches are cleared away by
 * that clock as well. The tests of the great beast go through AtTheBeast, Tell and Watch, which
 * keep boss, marches and clock in step.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the map reckons: places, marches, gathering, names.</summary>
public sealed class MapRulesTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new object of this class for each case, so each gets its own stage and Dispose
    /// puts it away afterwards.
    /// </summary>
    private readonly TestStage test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Other signs are dropped, then leading zeros, and what is above the limit becomes the limit.
    /// A lone 0 leaves an empty box, and a number too long for any integer type must still end at
    /// 800.
    /// </summary>
    [Theory]
    [InlineData("0", "")]
    [InlineData("000", "")]
    [InlineData("0125", "125")]
    [InlineData("999", "800")]
    [InlineData("12a4", "124")]
    [InlineData("99999999999999999999999", "800")]
    public void ABoxTakesOnlyNumbersWithinItsRange(string typed, string shown) => Assert.Equal(shown, NumberBox.Filter(typed, 800));

    /// <summary>
    /// 20 signs are allowed and 21 are too many. Commas and apostrophes are refused at any length,
    /// and an empty name has no fault here.
    /// </summary>
    [Theory]
    [InlineData("Twenty letters, none", TileInfoPopUp.BadBookmarkName.BadSymbols)]
    [InlineData("Twenty letters here.", TileInfoPopUp.BadBookmarkName.None)]
    [InlineData("Twenty-one letters ..", TileInfoPopUp.BadBookmarkName.BigLength)]
    [InlineData("Ada's", TileInfoPopUp.BadBookmarkName.BadSymbols)]
    [InlineData("", TileInfoPopUp.BadBookmarkName.None)]
    public void NamesOfBookmarksTravelInOneLine(string name, TileInfoPopUp.BadBookmarkName fault) => Assert.Equal(fault, TileInfoPopUp.CheckBookmarkName(name));

    /// <summary>
    /// The name made from a tile must itself pass as a bookmark's: no apostrophe and at most 20
    /// signs. With (Lv.4) the camp has 21, so the space goes; with (Lv.10) that still leaves 21, so
    /// only the number stays. A name without a level is cut at 20.
    /// </summary>
    [Theory]
    [InlineData("Woods (Lv.4)", "Woods (Lv.4)")]
    [InlineData("Barbarian Camp (Lv.4)", "Barbarian Camp(Lv.4)")]
    [InlineData("Barbarian Camp (Lv.10)", "Barbarian Camp 10")]
    [InlineData("Raiders' Stronghold (Lv.3)", "Raiders Stronghold 3")]
    [InlineData("The long road to the sea", "The long road to the")]
    public void EachTileCanBeMarkedByItsOwnName(string tile, string mark) => Assert.Equal(mark, TileInfoPopUp.NameOf(tile));

    /// <summary>1000 lie there, 2 a second are gathered since second 100, the carts take 150.</summary>
    [Theory]
    [InlineData(false, 200, 800, 200, 150)]
    [InlineData(true, 200, 800, 150, 150)]
    [InlineData(true, 300, 500, 150, 150)]      // a boost of 1 a second ran from 200 to 350
    public void GoodsFallWhileSomebodyGathers(bool mine, long now, long left, long loaded, long capacity)
    {
        var march = JSONParse.ParseStatic(
            """{"marchUnixTime": "100", "destinationUnixTime": "900", "roziriCollectSpeed": "2", "heroRoziriSpeed": "0", "marchLoad": "150", "roziriBuffInfo": [{"buffType": 1, "startTime": 200, "endTime": 350, "bonus": "0.5"}]}""")!;
        // At 200, 100 seconds at 2 make 200 gathered and 800 left. At 300, 400 are gathered plus
        // 100 from the boost, whose bonus of 0.5 on a speed of 2 has run for 100 seconds, which
        // leaves 500. Only one's own load is capped at the 150 that the carts take.
        Assert.Equal((left, loaded, capacity), new GatheringCount(new() { resourcesCount = 1000, resourcesType = 1 }, march) { IsMine = mine }.At(now));
    }

    [Theory]
    [InlineData(64, 9, 20)]
    [InlineData(66, 10, 19)]
    [InlineData(69, 9, 19)]
    [InlineData(62, 10, 20)]
    [InlineData(83, 9, 19)]
    [InlineData(20, 10, 20)]
    public void PartsOfAGreatTileLeadToItsKey(int type, int x, int y)
    {
        // Starts each case at (10, 20) and lets the type say how far the key lies to the left,
        // above or both. The result tells whether the place was moved, so a key tile, or a type
        // that is no part of a great tile, gives false.
        var (keyX, keyY) = (10, 20);
        Assert.Equal((x, y) != (10, 20), TileTypes.ToKeyTile(type, ref keyX, ref keyY));
        Assert.Equal((x, y), (keyX, keyY));
    }

    [Fact]
    public void AFieldOfTilesFindsEachAgain()
    {
        var frame = new TileFrame(-20.2f, 20.2f, 2.02f, 2.02f);
        // At must undo Tile exactly. The last place lies outside the map, so neither direction may
        // clamp.
        foreach (var (x, y) in ((int, int)[])[(1, 1), (800, 1), (399, 402), (-3, 805)]) Assert.Equal((x, y), frame.At(frame.Tile(x, y)));
    }

    /// <summary>
    /// A march of player 9 from (1, 1) to (5, 1), along x only. oneWayTime follows from start and
    /// end, so the three can't disagree.
    /// </summary>
    private static PBMsgMarchInfo March(int id, int status, int start, int end) =>
        new() {
            marchId = id, marchStatus = status, startTimeStamp = start, endTimeStamp = end,
            oneWayTime = end - start, fromX = 1, fromY = 1, toX = 5, toY = 1, fromPlayerId = 9, marchType = 4 };

    [Fact]
    public void MarchesComePassAndGoAndNoneHoldsUpAnother()
    {
        var marches = new MapMarches(false) { MostFigures = 2 };
        marches.Add(March(1, Constant.MarchStatus.DEFENDING, 0, 500));          // stands still: nothing to draw
        for (var id = 2; id <= 5; id++) marches.Add(March(id, Constant.MarchStatus.OUTBOUND, 0, 100));
        marches.Add(March(2, Constant.MarchStatus.RETURNING, 50, 150));         // its first leg stays until it is over
        // Six messages leave five marches: the one that stands still isn't kept, and march 2 has
        // both an outward and a homeward leg.
        Assert.Equal(5, marches.Count);
        marches.Advance(50, 0.06, _ => true, _ => true);
        Assert.False(marches.IsWhole);
        // Lines and figures are made over several frames. After the first frame the work isn't
        // whole; by the fortieth it must be, though the game's second stands still at 50.
        for (var frame = 2; frame <= 40; frame++) marches.Advance(50, frame * 0.06, _ => true, _ => true);
        Assert.True(marches.IsWhole);
        // MostFigures doesn't limit how many are drawn, only how many are more than plain: 2 of 5.
        Assert.Equal((5, 5, 2), (marches.All.Count(one => one.HasLine), marches.All.Count(one => one.HasFigure), marches.All.Count(one => !one.IsPlain)));
        marches.Advance(50, 9, one => one.Id != 3, _ => true);
        Assert.Equal(4, marches.All.Count(one => one.HasLine));                 // out of view it loses its line
        // At 101 the legs that ended at 100 are gone and only the way home of march 2 is left,
        // until 150.
        marches.Advance(101, 10, _ => true, _ => true);
        Assert.Equal(2, Assert.Single(marches.All).Id);
        marches.Advance(151, 11, _ => true, _ => true);
        Assert.Equal(0, marches.Count);
    }

    [Fact]
    public void WhoTurnsHalfwayIsSeenOnce()
    {
        GameMain.unixtime = 50;
        var marches = new MapMarches(false);
        marches.Add(March(1, Constant.MarchStatus.OUTBOUND, 0, 100));
        marches.Add(March(2, Constant.MarchStatus.OUTBOUND, 0, 100));
        // The same leg told again with an earlier end replaces the first one. It is over at 50, so
        // only the way home of march 1 may be left, beside the untouched march 2.
        marches.Add(March(1, Constant.MarchStatus.OUTBOUND, 0, 50));
        marches.Add(March(1, Constant.MarchStatus.RETURNING, 0, 100));
        marches.Advance(50, 1, _ => true, _ => true);
        Assert.Equal([(1, Constant.MarchStatus.RETURNING), (2, Constant.MarchStatus.OUTBOUND)], marches.All.Select(march => (march.Id, march.Status)).Order());
    }

    [Fact]
    public void HoursInTheCityLeaveNoHeapOfOldMarches()
    {
        var marches = new MapMarches(false);
        for (var id = 1; id <= 5000; id++)
        {
            GameMain.unixtime = id;
            // Advance isn't called here, so Add itself has to clear out marches that are over.
            // About 100 are still under way at the end; the upper bound leaves room for clearing
            // in batches instead of at each call.
            marches.Add(March(id, Constant.MarchStatus.OUTBOUND, id, id + 100));
        }
        Assert.InRange(marches.Count, 100, 1100);
    }

    [Fact]
    public void WhoFiresAtAMonsterStaysWhenTheListOfMonstersIsFetched()
    {
        GameMain.unixtime = 50;
        var marches = new MapMarches(false);
        foreach (var (id, end) in ((int, int)[])[(1, 100), (2, 60)])
        {
            var march = March(id, Constant.MarchStatus.OUTBOUND, 0, end);
            march.worldBossId = 3;
            marches.Add(march);
        }
        // At 70 march 2 has arrived, at 60, and stays, while march 1 is still on its way until 100
        // and is hidden.
        GameMain.unixtime = 70;
        marches.HideBossMarches();
        Assert.Equal(2, Assert.Single(marches.All).Id);
    }

    /// <summary>One army has reached the great beast at 60 and fires at it; the other is on its way to a city.</summary>
    private static MapMarches AtTheBeast()
    {
        // The clock stands at 50, before the arrival at 60, and the boss is told before the
        // armies, so that it is known when they are added.
        GameMain.unixtime = 50;
        WorldBossController.instance.OnBossSocketMsgReceive(new PBMsgWorldBossSocket { bossId = 3, xCoord = 5, yCoord = 1, status = 1, blood = 5000 });
        var marches = new MapMarches(false);
        Tell(marches, March(1, Constant.MarchStatus.OUTBOUND, 0, 60));
        var other = March(2, Constant.MarchStatus.OUTBOUND, 0, 500);
        (other.toX, other.toY) = (9, 9);
        Tell(marches, other);
        return marches;
    }

    private static void Tell(MapMarches marches, PBMsgMarchInfo march)
    {
        // The controller of the boss gets the march before the map is asked. A march that then
        // counts as firing at its target isn't added to the map's marches.
        RallyBossMarchController.instance.AddMarch(march);
        if (!marches.Fires.IsFire(march.toX, march.toY, march.marchId, 0)) marches.Add(march);
    }

    private static void Watch(MapMarches marches, int from, int to)
    {
        // Sets the game's clock inside the call, so that code reading unixtime and the marches see
        // the same second. Both ends are included, and no second is skipped.
        for (var second = from; second <= to; second++) marches.Advance(GameMain.unixtime = second, second, _ => true, _ => true);
    }

    [Fact]
    public void WhoFiresAtAMonsterTakesNobodysLine()
    {
        var marches = AtTheBeast();
        Watch(marches, 60, 65);
        Assert.True(marches.Fires.IsFire(5, 1, 1, 0));
        Assert.Equal((true, true), marches.All.Where(army => army.Id == 2).Select(army => (army.HasLine, army.HasFigure)).Single());
    }

    /// <summary>It should have arrived at 60; its ruler's next news come at that second, and tell that it goes home, sets out anew, or goes elsewhere.</summary>
    [Theory]
    [InlineData(0, 0, 0, 85, true)]
    [InlineData(0, 0, 0, 95, false)]                                            // the map has looked elsewhere, and hears no more of it
    [InlineData(80, Constant.MarchStatus.RETURNING, 5, 88, false)]              // a busy realm
    [InlineData(120, Constant.MarchStatus.RETURNING, 5, 122, false)]
    [InlineData(80, Constant.MarchStatus.OUTBOUND, 5, 95, false)]
    [InlineData(80, Constant.MarchStatus.OUTBOUND, 7, 82, false)]              // it has come home while no map was looked at
    public void AnArmyFiresAtAMonsterUntilItLeaves(int heard, int status, int to, int now, bool fires)
    {
        var marches = AtTheBeast();
        // With news the map is watched up to the second in which they come, then told, then
        // watched on from that same second. Without news it just runs to the end, and the firing
        // is over somewhere after 85 and by 95.
        Watch(marches, 60, heard > 0 ? heard : now);
        if (heard > 0)
        {
            var news = March(1, status, heard, heard + 100);
            news.toX = to;
            Tell(marches, news);
            Watch(marches, heard, now);
        }
        Assert.Equal(fires, marches.Fires.IsFire(5, 1, 1, 0));
        // News leave one march in its new state, with a line. Without news the outward march stays
        // as long as it fires, but has no line; afterwards nothing is left of it.
        Assert.Equal(heard > 0 ? [(status, true)] : fires ? [(Constant.MarchStatus.OUTBOUND, false)] : [],
            marches.All.Where(army => army.Id == 1).Select(army => (army.Status, army.HasLine)));
    }

    /// <summary>1 has won, 2 has lost, 0 is neither.</summary>
    [Theory]
    [InlineData(true, Constant.AvaMarchStatus.RETURNING, "0:2 1:1 2:2 3:0")]
    [InlineData(false, Constant.MarchStatus.RETURNING, "0:0 1:1 2:2 3:0")]
    [InlineData(true, Constant.MarchStatus.OUTBOUND, "0:0 1:0")]
    public void WhoComesHomeLooksLikeHowHeFought(bool isWar, int status, string outcomes) => Assert.All(outcomes.Split(' '), pair =>
    {
        // Each pair reads isWin, then the outcome expected. On the way home in a war 0 counts as
        // lost, elsewhere it stays 0; on the way out even a 1 shows nothing yet.
        var marches = new MapMarches(isWar);
        var march = March(1, status, 0, 100);
        march.isWin = pair[0] - '0';
        marches.Add(march);
        Assert.Equal(pair[2] - '0', Assert.Single(marches.All).Outcome);
    });

    // From (1, 1) to a tile of 2 x 2 whose key is (5, 1): it ends, and begins its way home, between all four.
    [Theory]
    [InlineData(Constant.MarchStatus.OUTBOUND, 0, 1, 1)]
    [InlineData(Constant.MarchStatus.OUTBOUND, 100, 5.5f, 1.5f)]
    [InlineData(Constant.MarchStatus.RETURNING, 0, 5.5f, 1.5f)]
    [InlineData(Constant.MarchStatus.RETURNING, 100, 1, 1)]
    public void AnArmyGoesIntoTheMidstOfAGreatTile(int status, int second, float x, float y)
    {
        // Calls each tile in column 5 great, which moves that end of the way by half a tile both
        // ways, from (5, 1) to (5.5, 1.5). The end at (1, 1) stays as it is.
        var marches = new MapMarches(false) { IsGreat = (x, _) => x == 5 };
        marches.Add(March(1, status, 0, 100));
        var march = Assert.Single(marches.All);
        march.Advance(second);
        Assert.Equal((x, y), (march.X, march.Y));
    }

    /// <summary>
    /// The state decides first and the type second: a survey searches only on its way out and walks
    /// home like others. While defending, reinforcements camp but gatherers show nothing; while
    /// waiting for the report, a scout fights and a transport camps.
    /// </summary>
    [Theory]
    [InlineData(Constant.MarchStatus.OUTBOUND, Constant.MarchType.ATTACK, MarchLook.Walking)]
    [InlineData(Constant.MarchStatus.OUTBOUND, Constant.MarchType.TRANSPORT, MarchLook.Carts)]
    [InlineData(Constant.MarchStatus.OUTBOUND, Constant.MarchType.SURVEY, MarchLook.Searching)]
    [InlineData(Constant.MarchStatus.RETURNING, Constant.MarchType.SURVEY, MarchLook.Walking)]
    [InlineData(Constant.MarchStatus.DEFENDING, Constant.MarchType.REINFORCE, MarchLook.Camping)]
    [InlineData(Constant.MarchStatus.DEFENDING, Constant.MarchType.COLLECT, MarchLook.None)]
    [InlineData(Constant.MarchStatus.WAITING_FOR_REPORT, Constant.MarchType.SCOUT, MarchLook.Fighting)]
    [InlineData(Constant.MarchStatus.WAITING_FOR_REPORT, Constant.MarchType.TRANSPORT, MarchLook.Camping)]
    [InlineData(Constant.MarchStatus.RALLY_WAITING, Constant.MarchType.RALLY_ATTACK, MarchLook.None)]
    public void AnArmyLooksLikeWhatItDoes(int status, int type, MarchLook look) => Assert.Equal(look, MapMoveAnimMgr.LookOf(status, type));
}
