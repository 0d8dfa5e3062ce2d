/*
 * Checks the land that the rulers share: who holds a tile, how kinds, cities and alliances are
 * spread, and where newcomers are put. Some tests ask through clients, as a player would, others
 * call the rules directly inside a turn of the realm. Several restart the realm to see what is
 * kept. Many expected values are fixed numbers of the generated land, so a change to how it is
 * generated shows up here.
 */
namespace Highmarch.Realm.Tests;

/// <summary>One land for all rulers, the same for everybody and after every start.</summary>
public sealed class LandTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>Until a march does it, an event takes the tile.</summary>
    [Fact]
    public async Task ThreeRulersSeeTheSameTileChangeHands()
    {
        var (one, two, three) = (await test.Ruler(), await test.Ruler("device-two"), await test.Ruler("device-three"));
        // Ruler 2 gets the tile for city 201: a ruler's first city is his number times 100 plus 1,
        // as the event below reckons too.
        test.Realm.Do(turn => Land.Take(turn, Land.At(turn, 404, 402), ruler: 2, city: 201));
        Assert.Equal("2", await Holder(one));
        // The key is the tile's number, counted row by row with 800 to a row: (402 - 1) * 800 +
        // 404 = 321204.
        Assert.True((await two.Ask("getSeed.php")).At("seed", "wilderness", "city201", "t321204") != null);

        test.Realm.Endpoints.AddEvent("arrival", (turn, ruler) => Land.Take(turn, Land.At(turn, 404, 402), (int)ruler, (int)ruler * 100 + 1));
        test.Realm.Do(turn => turn.Plan("arrival", 1, turn.Now + 600));
        // The event is due after 600. At 500 the tile must still be with ruler 2, and the next 100
        // bring it exactly to its time.
        test.Clock.Pass(500);
        Assert.Equal("2", await Holder(three));
        test.Clock.Pass(100);
        // The third ruler has no part in the event, yet his request is enough for it to have
        // happened by the next line.
        await three.Ask("updateSeed.php");
        test.Realm.Do(turn => Assert.Equal(1, Land.At(turn, 404, 402).Ruler));
        Assert.Null((await two.Ask("getSeed.php")).At("seed", "wilderness", "city201", "t321204"));
        Assert.Contains("cityWilderness", (await one.Ask("updateSeed.php")).Keys);
        test.Restart();
        Assert.Equal("1", await Holder(await test.Ruler("device-two")));

        // Asks for the map block and returns the tile's holder as the client reads it, as text,
        // hence "2" and not 2.
        static async Task<string> Holder(TestClient client) =>
            (await client.Ask("fetchMapTiles.php", ("blocks", "bl_400_bt_400"), ("changed", ""))).Text("data", "l_404_t_402", "tileUserId");
    }

    [Fact]
    public void TheLandHasRoomForAllAndSomethingOfEverything()
    {
        var (kinds, levels) = (new Dictionary<int, int>(), new Dictionary<int, int>());
        // Steps of three both ways look at about one tile in nine, so the limits below are shares
        // of the sample and not counts of the land.
        for (var x = 1; x <= Terrain.Size; x += 3)
            for (var y = 1; y <= Terrain.Size; y += 3)
            {
                kinds[Terrain.Kind(x, y)] = kinds.GetValueOrDefault(Terrain.Kind(x, y)) + 1;
                levels[Terrain.Level(x, y)] = levels.GetValueOrDefault(Terrain.Level(x, y)) + 1;
            }
        var all = kinds.Values.Sum();
        Assert.Equal([0, 10, 11, 20, 30, 40, 50], kinds.Keys.Order());
        Assert.InRange(kinds[50], all * 0.28, all * 0.38);
        Assert.InRange(kinds[0], all * 0.06, all * 0.13);
        Assert.All(kinds.Values, count => Assert.True(count > all / 30));
        Assert.Equal(Enumerable.Range(1, 10), levels.Keys.Order());

        var blocks = Enumerable.Range(1, Block.Count).Select(Block.Of).ToList();
        Assert.InRange(blocks.Count(block => block.City >= 0), 18_500, 21_500);
        Assert.Equal(729, Clearings.Places.Distinct().Count());
        // A negative City or Camp means that the block has none, so those are left out before the
        // tile is turned into a place.
        var taken = blocks.SelectMany(block => new[] { block.City, block.Camp }.Where(tile => tile >= 0).Select(block.Place)).ToHashSet();
        // Range(-2, 5) runs from -2 to 2, so the square of 25 tiles around a clearing must be
        // free: for (400, 400) that is 398 to 402 both ways.
        Assert.All(Clearings.Places,
            place => Assert.DoesNotContain(from x in Enumerable.Range(-2, 5) from y in Enumerable.Range(-2, 5) select (place.X + x, place.Y + y), taken.Contains));
        Assert.Equal((318003, 12721, 7), (Terrain.Number(403, 398), Block.IdOf(403, 398), Terrain.Province(403, 398)));
    }

    [Fact]
    public async Task RulersAndAlliancesKnowOneAnother()
    {
        await test.Ruler();
        test.Realm.Do(turn =>
        {
            // Case is ignored, so two names that differ only in it count as the same and fail the
            // test.
            var names = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
            var inBands = new Dictionary<int, int>();
            foreach (var block in Enumerable.Range(1, Block.Count).Select(Block.Of).Where(block => block.City >= 0))
            {
                var (name, elsewhere) = (Names.OfRuler(block.Id), Names.OfRuler(block.Id, 2));
                Assert.True(names.Add(name) && name.Length is >= 3 and <= 15 && name != elsewhere, name);
                // Blocks whose city is in no alliance give 0 and are not counted.
                if (Bands.OfBlock(block) is > 0 and var band) inBands[band] = inBands.GetValueOrDefault(band) + 1;
            }
            Assert.Equal(400, inBands.Count);
            Assert.All(inBands, band => Assert.InRange(band.Value, 15, 48));
            // One count proves two things: a name given twice or longer than 15 would both bring
            // it below 400.
            foreach (var world in Worlds.All)
                Assert.Equal(400, Enumerable.Range(1, 400).Select(band => Names.OfBand(band, world.Number)).Distinct().Count(name => name.Length <= 15));
            Assert.Equal(191, Bands.At(403, 398));

            // The first and last alliance, and two neighbours from between.
            foreach (var id in new[] { 1, 190, 191, 400 })
            {
                var band = Bands.Find(turn, id)!;
                Assert.Equal((id, Bands.Leader), Bands.Of(turn, band.Leader));
                Assert.InRange(Bands.With(turn, id, Bands.Friendly).Count(), 2, 3);
                // Enmity must be mutual: whoever is hostile to this alliance is asked for his own
                // stance towards it.
                Assert.All(Bands.With(turn, id, Bands.Hostile), other => Assert.Equal(Bands.Hostile, Bands.Stance(turn, other, id)));
                var leader = Rulers.Find(turn, band.Leader)!;
                // A ruler is found whatever the case of his name, and a newcomer cannot take that
                // name by changing the case.
                Assert.Equal(leader.Id, Rulers.Named(turn, leader.Name.ToUpperInvariant())!.Id);
                Assert.Throws<Refusal>(() => Rulers.Check(turn, leader.Name.ToLowerInvariant()));
                var home = Assert.Single(leader.Places);
                Assert.Equal((leader.Id, home.City, home.Castle), (Land.At(turn, home.X, home.Y).Ruler, Land.At(turn, home.X, home.Y).City, Land.At(turn, home.X, home.Y).Level));
            }
            // The last name has 16 characters, one more than the longest allowed above.
            Assert.All(["Ruler", "ab", "a name", "a:b", "sixteen-letters-"], name => Assert.Throws<Refusal>(() => Rulers.Check(turn, name)));
            // Spaces around a name are cut off, while the one inside "a name" was refused.
            Assert.Equal("Newcomer", Rulers.Check(turn, " Newcomer "));
        });
    }

    /// <summary>A young ruler finds somebody whom he can beat.</summary>
    [Fact]
    public async Task NeighboursAreAsStrongAsTheirLand()
    {
        await test.Ruler();
        test.Realm.Do(turn =>
        {
            var near = Land.Around(400, 400, 12).Select(tile => Land.At(turn, tile.X, tile.Y)).Where(spot => spot.Ruler > Rulers.FirstOther && spot.Kind == 51).ToList();
            // Without this the two checks below would pass on an empty list.
            Assert.True(near.Count > 8);
            Assert.All(near, city => Assert.InRange(city.Level, 1, 5));
            Assert.All(near, city => Assert.InRange(Rulers.Find(turn, city.Ruler)!.Might, 150, 3000));
        });
    }

    [Fact]
    public async Task NewRulersBeginInTheNextClearingAndSavedOnesStay()
    {
        for (var i = 1; i <= 10; i++) await test.Ruler("device-" + i);
        var places = test.Realm.Players.All.Select(player => (X: player.Seed.Int("cities", "a0", "a2"), Y: player.Seed.Int("cities", "a0", "a3"))).ToList();
        Assert.Equal((400, 400), places[0]);
        Assert.All(places.Take(9), place => Assert.True(Math.Abs(place.X - 400) <= 12 && Math.Abs(place.Y - 400) <= 12));
        Assert.Equal(10, places.Distinct().Count());
        // Nine rulers fit within 12 tiles of the middle, the first of them included, so the tenth
        // must lie further out on at least one axis.
        Assert.True(Math.Abs(places[9].X - 400) > 12 || Math.Abs(places[9].Y - 400) > 12);
    }

    /// <summary>A ruler of earlier days: his land had made-up numbers, kinds and levels.</summary>
    [Fact]
    public async Task LandThatWasHeldBeforeTheMapStaysAsItWas()
    {
        var client = await test.Ruler();
        // The old number 10105 does not belong to the place (401, 404). After the restart the tile
        // must go by (404 - 1) * 800 + 401 = 322801, with its kind 20 and level 5 kept.
        test.Player.Seed.Set(Tree.Of(("t10105", Tree.Of(
            ("tileId", 10105), ("xCoord", 401), ("yCoord", 404), ("tileLevel", 5), ("orgTileLevel", 5), ("tileType", 20), ("tileCityId", 101), ("tileUserId", 1)))),
            "wilderness", "city101");
        // With the land's files gone, the tile can only come back from what was saved with the
        // player.
        test.Restart(() => { foreach (var file in Directory.GetFiles(test.Folder, "land.json*")) File.Delete(file); });
        client = await test.Ruler();
        var wild = (await client.Ask("getSeed.php")).At("seed", "wilderness", "city101", "t322801")!;
        Assert.Equal((322801, 20, 5), (wild.Int("tileId"), wild.Int("tileType"), wild.Int("tileLevel")));
        test.Realm.Do(turn =>
        {
            Assert.Equal(new Spot(401, 404, 20, 5, 1, 101, 0), Land.At(turn, 401, 404));
            Assert.Equal((51, 101), (Land.At(turn, 400, 400).Kind, Land.At(turn, 400, 400).City));
        });
    }

    [Fact]
    public void GuardsAreWhatTheDataFileTells()
    {
        // The rule in Land.Guards must give the table's numbers: levels 1 to 10 for kind 10, and 1
        // to 15 for kind 51.
        foreach (var (node, kind, last) in new[] { ("wildpowerlevels", 10, 10), ("npcpowerlevels", 51, 15) })
            Assert.Equal(Enumerable.Range(1, last).Select(level => Land.Guards(kind, level)),
                Enumerable.Range(1, last).Select(level => test.Realm.Tables.Data.Long(node, "l" + level)));
    }

    /// <summary>The realm remembers how far the land is full, but not longer than it is true.</summary>
    [Fact]
    public void ANewcomerGetsThePlaceOfACityThatHasGone()
    {
        test.Realm.Do(turn =>
        {
            var places = new List<(int X, int Y)>();
            // Twenty more than there are clearings, so the search must go on finding places after
            // the clearings are used up.
            for (var city = 0; city < Clearings.Places.Count() + 20; city++)
            {
                var (x, y) = Clearings.Free(turn);
                Assert.DoesNotContain((x, y), places);
                // Settling is what makes a place taken, so it must come before the next search.
                // The made-up rulers start at 5000: the first city is 500001, the next 500101.
                Land.Settle(turn, x, y, (5000 + city) * 100 + 1);
                places.Add((x, y));
            }
            // The order matters. The late place is freed first and stays free, so in the second
            // round both are open and the earlier one must be chosen.
            foreach (var gone in new[] { places[^10], places[400] })
            {
                // City 0 empties the place.
                Land.Settle(turn, gone.X, gone.Y, 0);
                Assert.Equal(gone, Clearings.Free(turn));
            }
        });
    }
}
