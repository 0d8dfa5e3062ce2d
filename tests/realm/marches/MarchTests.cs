/*
 * Plays marches through a test client against a realm whose clock the tests move by hand, and
 * compares the replies with the state the realm keeps. A case orders a march, passes the seconds
 * between initTS and eta, asks for news and only then reads Seed or March. All cases start from
 * the same city 101 with 1000 militia, 100 carts and one knight, and send from the same slot, so a
 * slot must be empty again before it is used twice. Where a case needs something no request gives,
 * it changes the realm directly inside test.Realm.Do. Arena, at the end of the class, plays the
 * part of an event that owns a tile.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Marches from the order to the way home, as a client sees them.</summary>
public sealed class MarchTests : IAsyncLifetime
{
    /// <summary>
    /// Militia and Cart are the numbers inside keys such as unt5, u5 and unit5Return. Knight and
    /// Slot have the same value but go into different fields: kid names the knight, mid the march.
    /// </summary>
    private const int Militia = 5, Cart = 2, Knight = 10101, Slot = 10101;

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so each has a realm of its own and
    /// nothing carries over.
    /// </summary>
    private readonly TestRealm test = new();
    private TestClient client = null!;

    /// <summary>
    /// Read through test on each access, so a value taken before a request or a restart must be
    /// kept in a local to be compared later.
    /// </summary>
    private HashObject Seed => test.Player.Seed;
    private long Troops(int kind) => Seed.Long("units", "city101", $"unt{kind}");
    /// <summary>
    /// The record stays after the army is home, with marchStatus 0, which is why tests can still
    /// read it then. Before the first march of the slot there is none to read.
    /// </summary>
    private HashObject March => Seed.At("outgoing_marches", "c101", $"m{Slot}")!;

    /// <summary>
    /// Runs before each case. The counts set here are the base of the sums below: 1000 militia less
    /// 200 sent gives the 800 that several tests expect.
    /// </summary>
    public async Task InitializeAsync()
    {
        client = await test.Ruler();
        test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(1)!, 101);
            var army = new Army(test.Realm.Tables, city);
            army.Add(Militia, 1000);
            army.Add(Cart, 100);
            city.Player.Seed.Set(new[] { "12", "5", "9", "x" }, "buildings", "city101", "pos9");
            city.Player.Seed.Set(new[] { "22", "5", "10", "x" }, "buildings", "city101", "pos10");
            // Status 1 is a knight who is free. The tests see it turn to 10 while he marches and
            // back to 1 when he is home or his army is lost.
            city.Player.Seed.Set(Tree.Of(("knightId", Knight), ("knightName", "3"), ("knightStatus", 1)), "knights", "city101", $"knt{Knight}");
        });
        await client.Ask("getSeed.php");
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    private Task<HashObject> Attack(Spot target, params (string, object)[] troops) => Send(Constant.MarchType.ATTACK, target, troops);

    /// <summary>
    /// The troops follow the fixed fields, and the knight goes along each time. The reply is handed
    /// back unchecked, so a caller who needs the march to have left must look at error_code.
    /// </summary>
    private Task<HashObject> Send(int type, Spot target, params (string, object)[] troops) => client.Ask("march.php",
        [("type", type), ("xcoord", target.X), ("ycoord", target.Y), ("cid", 101), ("mid", Slot), ("kid", Knight), ("gold", 0), ("r1", 0), ("alRequestId", 0), .. troops]);

    /// <summary>The nearest tile that nobody holds.</summary>
    private Spot Nearest(bool camp, int level = 1)
    {
        // The turn can't return the tile from inside the query, so it is carried out in a captured
        // variable. First takes the earliest match in the order of Land.Around and throws if no
        // free tile of that level lies within the search.
        Spot? found = null;
        test.Realm.Do(turn => found = Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y))
            .First(spot => spot.Ruler == 0 && spot.Left == 0 && spot.Level == level && (camp ? spot.Kind == 51 : spot.Kind is 10 or 20 or 30 or 50)));
        return found!.Value;
    }

    /// <summary>
    /// Asked after the clock has moved and before the state is read. What it tells about a march it
    /// tells once, so a second call in a row finds no updateMarch.
    /// </summary>
    private async Task<HashObject> News() => await client.Ask("updateSeed.php");

    /// <summary>The march's sheet offers that room, for the player may still choose them; also where no hero goes along, and while she rests.</summary>
    [Theory]
    [InlineData(Constant.MarchType.ATTACK, false)]
    [InlineData(Constant.MarchType.ATTACK, true)]
    [InlineData(Constant.MarchType.REASSIGN, false)]
    public async Task TheFlamesOfAllInTheCityMakeRoom(int type, bool rests)
    {
        // Hands out a second city as the goal for REASSIGN, and the largest army that may leave.
        // The 3000 of the flame are added by hand because the sheet's MarchRoom doesn't contain
        // them.
        var (other, room) = test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(1)!, 101);
            var queen = Heroes.Add(test.Realm.Tables, city.Player, 301);
            queen.Move(city.Id, 1);
            queen.IsAwake = true;
            // The flame has to count for a sleeping hero too, so one case puts her to rest for 900
            // seconds.
            if (rests) queen.Sleep(turn.Now, 900);
            city.Player.Own.Set("303_0", "heroes", Text(queen.Id), "flame", "flame1");       // 3,000 more troops
            // Far more militia than the room allows, so that a refusal can only come from the
            // limit and not from a lack of troops.
            new Army(test.Realm.Tables, city).Add(Militia, 100_000);
            var (x, y) = Land.Free(turn, 400, 400, 60)!.Value;
            NewPlayer.Found(turn, city.Player, 2, "Away", x, y);
            return (Land.At(turn, x, y), new Bonuses(test.Realm.Tables, city, turn.Now).MarchRoom + 3000);
        });
        var target = type == Constant.MarchType.ATTACK ? Nearest(camp: true) : other;
        // One above the limit is tried first. A refused order must leave troops and slot
        // untouched, or the second order with exactly the limit would fail.
        Assert.Equal(Constant.ErrorCode.TooManyTroops, (await Send(type, target, ("u5", room + 1))).Int("error_code"));
        Assert.Equal(0, (await Send(type, target, ("u5", room))).Int("error_code"));
    }

    [Fact]
    public async Task AHeroLeadsAndRests()
    {
        // The hero of kind 101 gets the id 1101 for player 1, and that id is what orders and
        // reports name.
        test.Realm.Do(turn => Heroes.Add(turn.Realm.Tables, turn.Player(1)!, 101).Move(101, 1));
        var reply = await Attack(Nearest(camp: true), ("u5", 500), ("userHeroIds", "1101,"));
        Assert.Equal(1101, reply.Long("userHeroIds", "a0"));
        Assert.False((await Attack(Nearest(camp: true), ("u5", 100), ("userHeroIds", "1101,"))).Long("ok") == 1);     // he is away
        HeroStatus Edda() => Heroes.Find(test.Realm.Tables, test.Player, 1101)!.Status(test.Realm.Now);
        Assert.Equal(HeroStatus.Marching, Edda());
        // Out and back again plus a minute. An army that has fought at a camp turns round by
        // itself, so nobody has to call it home.
        test.Clock.Pass(2 * (reply.Long("eta") - reply.Long("initTS")) + 60);
        var resting = (await News()).At("updateSeed", "city", "101", "production", "returnHero", "a0")!;
        Assert.Equal((1101, 1800, HeroStatus.Sleeping), (resting.Int("userHeroId"), resting.Int("totalSleepTime"), Edda()));
        // Despite its name the value is the seconds still left and not a moment. His rest began
        // when he came home, up to a minute before the clock stopped, so somewhat less than 1800
        // remains.
        Assert.InRange(resting.Long("sleepExpireTime"), 1500, 1800);
        // The last entry is the one of this battle; the hero stands in it under his id, on the
        // attacker's side.
        var report = (await client.Ask("getReport.php", ("maxMailId", 0), ("minMailId", 0))).Children("arReports")[^1].Value;
        Assert.Equal("HeroName.h101", report.Text("boxContent", "s1Hero", "1101", "NAME"));
        test.Clock.Pass(1800);
        await News();
        Assert.Equal(HeroStatus.Assigned, Edda());
    }

    /// <summary>
    /// Follows one army through its whole life: sent, on the way, victorious, standing guard,
    /// called home and back in the city. Might, hospital and knight are checked at the stations
    /// where they change.
    /// </summary>
    [Fact]
    public async Task LandIsTakenHeldAndLeftAgain()
    {
        var target = Nearest(camp: false);
        var might = Seed.Long("player", "might");
        var reply = await Attack(target, ("u5", 200));
        var seconds = reply.Long("eta") - reply.Long("initTS");
        Assert.True(seconds >= MarchRules.Shortest, ReplyText.Of(reply));
        // 1000 less 200 leaves 800 at home, and the knight is away. Might stays the same, for
        // troops on the march still count as the ruler's.
        Assert.Equal((800, 10), (Troops(Militia), Seed.Int("knights", "city101", $"knt{Knight}", "knightStatus")));
        Assert.Equal(might, Seed.Long("player", "might"));
        Assert.Null((await News())["updateMarch"]);

        // The march has to outlive a restart of the realm. The client is built anew afterwards,
        // since the old one belongs to the realm that was shut down.
        test.Restart(() => test.Clock.Pass(seconds));
        client = new(client, test.Realm.SubDomain);
        var told = (await News()).At("updateMarch", "c101", $"m{Slot}")!;
        var left = told.Long("unit5Return");
        // In the report of the fight a0 is how many went in and a1 how many are left. Status 2
        // means that they stay on the conquered tile.
        Assert.Equal((1, 2, 200, left), (told.Int("conquered"), told.Int("marchStatus"), told.Long("fght", "s1", "u5", "a0"), told.Long("fght", "s1", "u5", "a1")));
        Assert.InRange(left, 100, 199);
        // Each militiaman lost costs one might. Half of the lost, rounded down, lie in the
        // hospital: with 151 left of 200, 49 are lost and 24 are wounded.
        Assert.Equal(might - (200 - left), Seed.Long("player", "might"));
        Assert.Equal((200 - left) / 2, Seed.Long("hospital_data", "c101", "unit5"));
        Assert.Equal(1, Seed.Int("wilderness", "city101", $"t{Terrain.Number(target.X, target.Y)}", "tileUserId"));
        Assert.Null((await News())["updateMarch"]);     // each thing is told once

        var back = await client.Ask("undefend.php", ("cid", 101), ("mid", Slot));
        // The way home takes as long as the way out, counted from the moment of the recall.
        Assert.Equal(seconds, back.Long("returnUnixTime") - back.Long("destinationUnixTime"));
        test.Clock.Pass(seconds);
        Assert.Equal(0, (await News()).Int("updateMarch", "c101", $"m{Slot}", "marchStatus"));
        // Only the survivors are added to the 800; the wounded stay in the hospital until they are
        // healed.
        Assert.Equal((800 + left, 1, 0), (Troops(Militia), Seed.Int("knights", "city101", $"knt{Knight}", "knightStatus"), March.Int("marchStatus")));
    }

    /// <summary>Its ruler looks at it and calls it home in each second around its arrival, and around its return.</summary>
    [Fact]
    public async Task AnArmyArrivesAndReturnsOnceHoweverOftenSomebodyAsks()
    {
        await Attack(Nearest(camp: false), ("u5", 200));
        var arrival = March.Long("destinationUnixTime");
        var calls = await Around(arrival);
        // The five calls fall on two seconds before the arrival, the arrival itself and two
        // seconds after. An army on its way out can't be recalled, hence the two refusals at the
        // start.
        Assert.Equal([false, false, true, true, true], calls);       // who goes home already does what is wanted
        var (left, home) = (March.Long("unit5Return"), March.Long("returnUnixTime"));
        // Three recalls were accepted, yet the troops must not be at home yet, let alone be
        // counted three times.
        Assert.Equal(800, Troops(Militia));
        Assert.DoesNotContain(true, await Around(home));
        // The survivors are added a single time although three requests in each of the five
        // seconds could have settled the return.
        Assert.Equal((800 + left, 0), (Troops(Militia), March.Int("marchStatus")));

        async Task<List<bool>> Around(long end)
        {
            var called = new List<bool>();
            for (var second = end - 2; second <= end + 2; second++)
            {
                // Pass takes a span and not a moment, so the distance from now is computed anew
                // each time: a long leap to the first second, then steps of one.
                test.Clock.Pass(second - test.Realm.Now);
                await client.Ask("fetchMarch.php", ("rid", Slot));
                called.Add((await client.Ask("undefend.php", ("cid", 101), ("mid", Slot))).Int("error_code") == 0);
                await News();
            }
            return called;
        }
    }

    /// <summary>
    /// Losses of an army that already stands on a tile must reach both its march record and its
    /// ruler's next news.
    /// </summary>
    [Fact]
    public async Task WhoHoldsLandIsToldWhomHeHasLostThere()
    {
        var target = Nearest(camp: false);
        await Attack(target, ("u5", 1000));
        test.Clock.Pass(March.Long("destinationUnixTime") - test.Realm.Now);
        await News();
        var before = March.Long("unit5Return");
        // No second player is needed: a made-up party of 500 militia fights whoever guards the
        // tile, and Bury writes the losses into the marches that stand there.
        test.Realm.Do(turn => Marches.Bury(turn, BattleRules.Fight(test.Realm.Tables.Get<GDS_Troop>(),
            [new(new(112721, 11272101, 1, 1, new Dictionary<int, long> { [Militia] = 500 }, 0, []))],
            Garrison.Of(turn, Land.At(turn, target.X, target.Y)))));
        // The lower bound shows that the guard has survived, the upper that it has lost somebody.
        // Without a loss the comparison below would prove nothing.
        Assert.InRange(March.Long("unit5Return"), 1, before - 1);
        Assert.Equal(March.Long("unit5Return"), (await News()).Long("updateMarch", "c101", $"m{Slot}", "fght", "s1", "u5", "a1"));
    }

    [Fact]
    public async Task ACampIsPlunderedAsFarAsTheCartsCarry()
    {
        // 800 militia make the victory sure, while the single cart keeps the loot small enough to
        // be bounded by what can be carried.
        var reply = await Attack(Nearest(camp: true, level: 2), ("u5", 800), ("u2", 1));
        var seconds = reply.Long("eta") - reply.Long("initTS");
        test.Clock.Pass(seconds);
        var told = (await News()).At("updateMarch", "c101", $"m{Slot}")!;
        // Status 8 is the way home. It begins in the second of the arrival, so returningTime
        // equals the eta of the order.
        Assert.Equal((8, 1, reply.Long("eta")), (told.Int("marchStatus"), told.Int("winner"), told.Long("returningTime")));
        var loot = March.Long("resource2");
        Assert.Equal(675, loot);
        Assert.Equal(loot, March.Long("gold"));
        // Read after the battle but before the return: loot belongs to the city only when the army
        // is back.
        var stock = new City(test.Player, 101).Stock(City.Wood);
        test.Clock.Pass(seconds);
        await News();
        // The city goes on producing wood while the army walks, so up to one more per second is
        // allowed; the one below the loot leaves room for rounding.
        Assert.InRange(new City(test.Player, 101).Stock(City.Wood) - stock, loot - 1, loot + seconds);
        Assert.Equal(200 + told.Long("unit5Return"), Troops(Militia));
    }

    [Fact]
    public async Task WhoIsTooWeakDoesNotComeBack()
    {
        var reply = await Attack(Nearest(camp: false, level: 4), ("u5", 20));
        test.Clock.Pass(reply.Long("eta") - reply.Long("initTS"));
        var told = (await News()).At("updateMarch", "c101", $"m{Slot}")!;
        Assert.Equal((0, 0), (told.Int("marchStatus"), March.Int("marchStatus")));
        // All 20 are lost: 1000 less 20 leaves 980, half of 20 lie in the hospital, and the knight
        // is free again without a way home.
        Assert.Equal((980, 10, 1), (Troops(Militia), Seed.Long("hospital_data", "c101", "unit5"), Seed.Int("knights", "city101", $"knt{Knight}", "knightStatus")));
        Assert.Equal(0, (await Attack(Nearest(camp: false), ("u5", 200))).Int("error_code"));     // the place is free again
        // The defeat has been told and the new army hasn't arrived yet, so there is no march to
        // report.
        Assert.Null((await News())["updateMarch"]);
    }

    /// <summary>A transport comes back, a move is for good, and guards stay until the land is given up.</summary>
    [Fact]
    public async Task GoodsAndTroopsChangeTheirCity()
    {
        var land = Nearest(camp: false);
        test.Realm.Do(turn =>
        {
            var site = Land.Free(turn, 404, 404, 20)!.Value;
            NewPlayer.Found(turn, turn.Player(1)!, 2, "West", site.X, site.Y);
            // The tile is handed to city 101 without a fight, so that guards can be sent to land
            // that is already its own.
            Land.Take(turn, land, 1, 101);
        });
        var (x, y) = (new City(test.Player, 102).Entry.Int("a2"), new City(test.Player, 102).Entry.Int("a3"));
        var (might, gold) = (Seed.Long("player", "might"), new City(test.Player, 102).Stock(City.Gold));
        // Hides the Send of the class: this one adds no knight, and only the order for the guards
        // names one.
        Task<HashObject> Send(int type, int toX, int toY, params (string, object)[] what) =>
            client.Ask("march.php", [("type", type), ("xcoord", toX), ("ycoord", toY), ("cid", 101), ("mid", Slot), .. what]);
        // A cart carries 200, so five carry 1000 and the 1001st piece of gold is refused.
        Assert.NotEqual(0, (await Send(1, x, y, ("u2", 5), ("gold", 1001))).Int("error_code"));       // five carts carry a thousand
        Assert.NotEqual(0, (await Send(1, 400, 400, ("u2", 5), ("gold", 10))).Int("error_code"));
        test.Change(player => player.City(101).Give(City.Carmot, 50));                                // a young castle could neither use it nor send it back
        Assert.Equal(Constant.ErrorCode.CastleTooLow, (await Send(1, x, y, ("u2", 5), ("r7", 50))).Int("error_code"));

        var seconds = await Arrive(await Send(1, x, y, ("u2", 5), ("gold", 900)));
        // The second city's own production during the way comes on top of the 900, at most one per
        // second.
        Assert.InRange(new City(test.Player, 102).Stock(City.Gold) - gold, 900, 900 + seconds);
        // The goods are unloaded on arrival, but the five carts are still on their way home, so 95
        // of 100 are there.
        Assert.Equal((8, 95), (March.Int("marchStatus"), Troops(Cart)));
        test.Clock.Pass(seconds);
        await News();
        Assert.Equal((0, 100), (March.Int("marchStatus"), Troops(Cart)));

        await Arrive(await Send(5, x, y, ("u5", 300)));
        // Troops that move belong to the new city from their arrival on. Might is unchanged, since
        // they have only changed their place.
        Assert.Equal((700, 300, might), (Troops(Militia), Seed.Long("units", "city102", "unt5"), Seed.Long("player", "might")));
        Assert.Equal((0, 300), (March.Int("marchStatus"), Seed.Long("resources", "city102", "rec1", "a3")));

        // Type 2 leaves its army on the tile, so the slot stays taken until the land is given up.
        await Arrive(await Send(2, land.X, land.Y, ("u5", 50), ("kid", Knight)));
        Assert.Equal(2, March.Int("marchStatus"));
        var tile = Terrain.Number(land.X, land.Y);
        Assert.Equal(Slot, Assert.Single((await client.Ask("viewTile.php", ("tid", tile))).Children("defenders", "all")).Value.Int("marchId"));
        var left = await client.Ask("abandonWilderness.php", ("tid", tile), ("x", land.X), ("y", land.Y), ("cid", 101));
        // Giving up the tile sends its guards home in the same request: the reply lists their
        // march, and its status is 8 at once.
        Assert.Equal((Slot, 8), (left.Int("returningMarches", "c101", "a0"), March.Int("marchStatus")));
        Assert.Null(Seed.At("wilderness", "city101", $"t{tile}"));

        // Makes sure the order was accepted, lets the army arrive and returns the seconds of one
        // way, which the caller needs for the way back or for bounding production.
        async Task<long> Arrive(HashObject sent)
        {
            Assert.Equal(0, sent.Int("error_code"));
            test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
            await News();
            return sent.Long("eta") - sent.Long("initTS");
        }
    }

    /// <summary>An hourglass on the way out brings the way home forward as well; gems end the way.</summary>
    [Fact]
    public async Task MarchesCanBeHurried()
    {
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(2, 5));
        var reply = await Attack(Nearest(camp: false, level: 3), ("u5", 800));
        var (eta, way) = (reply.Long("eta"), reply.Long("eta") - reply.Long("initTS"));
        Assert.Equal(eta - 60, (await client.Ask("speedupMarch.php", ("cid", 101), ("iid", 1), ("mid", Slot))).Long("neweta"));
        // Only the way out is shortened. With a way of 500 seconds the army arrives after 440 and
        // is back after 940 instead of 1000.
        Assert.Equal(eta - 60 + way, March.Long("returnUnixTime"));
        await client.Ask("speedupMarch.php", ("cid", 101), ("iid", 2), ("mid", Slot));
        var stays = (await News()).At("updateMarch", "c101", $"m{Slot}")!;
        // The start of the march is moved along with the arrival, so their distance is still the
        // full way. The way home is measured by it and would otherwise become too short.
        Assert.Equal((2, way), (March.Int("marchStatus"), March.Long("destinationUnixTime") - stays.Long("marchUnixTime")));
        await client.Ask("undefend.php", ("cid", 101), ("mid", Slot));
        // As many hourglasses of a minute as cover the rest, rounded up: 130 seconds give (130 +
        // 59) / 60 = 3, so the list is 1,1,1.
        var items = string.Join(',', Enumerable.Repeat(1, (int)(March.Long("returnUnixTime") - test.Realm.Now + 59) / 60));
        var ended = await client.Ask("speedupUseGems.php", ("cid", 101), ("act", 10), ("mid", Slot), ("gems", 500), ("ilist", items));
        Assert.Equal(0, ended.Int("error_code"));
        await News();
        Assert.Equal(0, March.Int("marchStatus"));
    }

    /// <summary>Mules and sickles take a share of what is left of the way, and promise no more.</summary>
    [Theory]
    [InlineData(4311, 4)]
    [InlineData(6852, 2)]
    public async Task SomeItemsShortenOnlyMarches(int item, int share)
    {
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(item, 1));
        var reply = await Attack(Nearest(camp: false, level: 3), ("u5", 800));
        var (eta, way) = (reply.Long("eta"), reply.Long("eta") - reply.Long("initTS"));
        // The share is rounded up to whole seconds: for a way of 101 and a share of 4 it is (101 +
        // 3) / 4 = 26.
        Assert.Equal(eta - (way + share - 1) / share, (await client.Ask("speedupCollectMarch.php", ("cid", 101), ("iid", item), ("mid", Slot))).Long("neweta"));
        Assert.NotEqual(0, (await client.Ask("speedupCollectMarch.php", ("cid", 101), ("iid", item), ("mid", Slot))).Int("error_code"));      // it was the only one
        // The text that players read must speak of the way that is left, or it would promise more
        // than the item does.
        var texts = File.ReadLines(Path.Combine(TestRealm.Content, "texts", "en", "item-names.txt"));
        Assert.Contains(" way", texts.First(line => line.StartsWith("itemDesc.i" + Text(item), StringComparison.Ordinal)), StringComparison.Ordinal);
    }

    /// <summary>Horns and spurs are used up by the march that takes them. Two of a kind don't go together.</summary>
    [Fact]
    public async Task ItemsHelpOneMarch()
    {
        test.Realm.Do(turn =>
        {
            foreach (var item in new[] { 3290, 3291, 3292, 3295 }) turn.Player(1)!.GiveItem(item, 1);
            Seed.Set(new[] { "12", "1", "9", "x" }, "buildings", "city101", "pos9");
        });
        var target = Nearest(camp: false, level: 3);
        // 3290 and 3295 are two of a kind. The order is refused as a whole and uses up neither, as
        // the single 3295 at the end shows.
        Assert.Equal(400, (await Attack(target, ("u5", 200), ("buffItems", "3290,3295"))).Int("error_code"));
        // The same army goes first without help, to have a measure for both the time and the
        // survivors.
        var (plain, helped) = (await Attack(target, ("u5", 200)), 0L);
        test.Clock.Pass(plain.Long("eta") - plain.Long("initTS"));
        await News();
        var left = March.Long("unit5Return");
        await client.Ask("undefend.php", ("cid", 101), ("mid", Slot));
        test.Clock.Pass(10_000);
        await News();
        // The tile is given back to nobody, so that the second army meets the same goal and not
        // land its ruler already holds.
        test.Realm.Do(turn => Land.Take(turn, Land.At(turn, target.X, target.Y), 0, 0));
        var sent = await Attack(target, ("u5", 200), ("buffItems", "3290,3291,3292"));
        Assert.Equal("3290,3291,3292", sent.Text("buffItems"));
        Assert.Equal((0, 0, 1), (Seed.Int("items", "i3290"), Seed.Int("items", "i3292"), Seed.Int("items", "i3295")));
        // At most two thirds of the plain time, with one second for rounding: 300 seconds may
        // become 201 at most.
        Assert.InRange(sent.Long("eta") - sent.Long("initTS"), 30, (plain.Long("eta") - plain.Long("initTS")) * 2 / 3 + 1);
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        await News();
        helped = March.Long("unit5Return");
        Assert.True(helped > left, $"{helped} are left, {left} without help");
    }

    /// <summary>A hero who is awake at home goes with one army at a time, and makes it stronger.</summary>
    [Fact]
    public async Task HeroesGoAlong()
    {
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.Own.Set(Tree.Of(("type", 101), ("level", 50), ("city", 101)), "heroes", "1101");
            // This hero wakes only in a minute, so the order that names both is refused, and the
            // first remains free for the next one.
            turn.Player(1)!.Own.Set(Tree.Of(("type", 102), ("level", 50), ("city", 101), ("wakes", turn.Now + 60)), "heroes", "1102");
        });
        var target = Nearest(camp: false, level: 3);
        Assert.NotEqual(0, (await Attack(target, ("u5", 600), ("userHeroIds", "1101,1102,"))).Int("error_code"));
        var sent = await Attack(target, ("u5", 600), ("userHeroIds", "1101,"));
        Assert.Equal(1101, sent.Int("userHeroIds", "a0"));
        Assert.Equal(1101, (await client.Ask("fetchMarch.php", ("rid", Slot))).Int("march", "hero0"));
        Assert.Equal(Slot, test.Player.Own.Int("heroes", "1101", "march"));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        await News();
        // The same 600 militia fight the same guards in a battle computed without a hero. More
        // must survive in the real march than here.
        var alone = BattleRules.Fight(test.Realm.Tables.Get<GDS_Troop>(),
            [new(new(1, 101, 0, 0, new Dictionary<int, long> { [Militia] = 600 }, 0, []))],
            [new(Guards.Of(test.Realm.Tables.Get<GDS_Troop>(), target))]);
        Assert.True(March.Long("unit5Return") > alone.Attackers[0].Troops[Militia].Survived);
        await client.Ask("undefend.php", ("cid", 101), ("mid", Slot));
        test.Clock.Pass(10_000);
        await News();
        // The hero is free for another army only when his march is back, and his entry shows that
        // with 0.
        Assert.Equal(0, test.Player.Own.Int("heroes", "1101", "march"));
    }

    [Fact]
    public async Task TheStrongestCampsAreAttackedFiveTimesADay()
    {
        var camp = Nearest(camp: true, level: 11);
        // With unlimited room to carry, Plunder gives all that the camp holds, and that is what
        // the client shows before an attack.
        Assert.Equal(test.Realm.Do(turn => Fights.Plunder(turn, camp, long.MaxValue).Goods[City.Ore]),
            (await client.Ask("getPictCampResource.php", ("tid", Terrain.Number(camp.X, camp.Y)))).Long("data"));
        for (var i = 0; i < 5; i++)
        {
            var told = (await client.Ask("getSeed.php"))["seed"];
            // The number left falls with each order, from 5 to 1 in these rounds, while the second
            // number stays 0 until all five are used.
            Assert.Equal((5 - i, 0), (told.Int("restAttackNpcNum"), told.Int("totalAttackPictNum")));
            var sent = await Attack(camp, ("u5", 1));
            Assert.Equal(0, sent.Int("error_code"));
            test.Clock.Pass(20);
            // The army turns round after 20 seconds without having fought. The attack is counted
            // all the same, since sending it is what uses it up.
            test.Realm.Do(turn => Marches.Home(turn, Slot));
            var back = March.Long("returnUnixTime") - test.Realm.Now;
            Assert.InRange(back, 19, 22);       // as long as they have marched
            // Its return is set to this very second, so the next news brings it home and frees the
            // slot without more time passing.
            test.Realm.Do(turn => Outgoing.Of(turn.Player(1)!, Slot)!.Record.Set(turn.Now, "returnUnixTime"));
            await News();
        }
        Assert.Equal(258, (await Attack(camp, ("u5", 1))).Int("error_code"));
        // Only the strongest camps have this limit; a weaker one can be attacked in the same
        // moment.
        Assert.Equal(0, (await Attack(Nearest(camp: true), ("u5", 1))).Int("error_code"));
        Assert.Equal(1, (await client.Ask("getSeed.php")).Int("seed", "totalAttackPictNum"));
    }

    /// <summary>An event decides over the armies that come to its tile, and calls them home. Those that it leads away are back at once.</summary>
    [Fact]
    public async Task EventsHaveTilesAndMarchesOfTheirOwn()
    {
        var arena = new Arena(Nearest(camp: false));
        test.Realm.Endpoints.Hosts.Add(arena);
        var sent = await client.Ask("march.php", ("type", 11), ("xcoord", arena.Place.X), ("ycoord", arena.Place.Y), ("cid", 101), ("mid", Slot), ("kid", Knight), ("u5", 200));
        // The way comes from the event and not from the distance.
        Assert.Equal(77, sent.Long("eta") - sent.Long("initTS"));
        test.Clock.Pass(77);
        await News();
        Assert.Equal((2, 200), (March.Int("marchStatus"), arena.Came));
        // Of the 200 sent 150 survive and 30 are wounded, as the event says. 800 + 150 gives the
        // 950 below, and the remaining 20 are gone.
        test.Realm.Do(turn => Marches.Home(turn, Slot,
            new(new(1, 101, 0, 0, new Dictionary<int, long>(), 0, []), new Dictionary<int, Fate> { [Militia] = new(200, 150, 30) }, [])));
        test.Clock.Pass(77);
        await News();
        Assert.Equal((950, 30, 0), (Troops(Militia), Seed.Long("hospital_data", "c101", "unit5"), March.Int("marchStatus")));

        // An army that the event leads away itself needs no order from the client. It leaves the
        // city at once, 950 less 100, and takes the slot that has become free.
        var id = test.Realm.Do(turn => Marches.Leave(turn, 10, new(1, 101, 400, 400, new Dictionary<int, long> { [Militia] = 100 }, Knight, []), turn.Now + 60));
        Assert.Equal((Slot, 850, 10, 1), (id, Troops(Militia), March.Int("marchType"), March.Int("marchStatus")));
        test.Clock.Pass(600);
        await News();
        // Its 60 seconds are long over, but only the event may end this march, so it still counts
        // as on the way.
        Assert.Equal(1, March.Int("marchStatus"));
        test.Realm.Do(turn => Marches.Home(turn, id));
        await News();
        // No time passes between the call and the news: those who were led away have no way home
        // to walk.
        Assert.Equal((950, 0), (Troops(Militia), March.Int("marchStatus")));
    }

    /// <summary>
    /// An event with a single tile. The realm asks it what lies there, whether it takes the march,
    /// how long the way is and what happens on arrival.
    /// </summary>
    private sealed class Arena(Spot tile) : IHost
    {
        public Spot Place { get; } = tile with { Kind = 61 };
        public long Came { get; private set; }

        /// <summary>
        /// Answers for its own place only; with null the other tiles stay what they are.
        /// </summary>
        public Spot? At(Turn turn, int x, int y) => (x, y) == (Place.X, Place.Y) ? Place : null;
        public bool Takes(Turn turn, int marchType, Party army, Spot target) => marchType == 11 && target.Kind == 61;
        public long Send(Turn turn, int marchType, Party army, Spot target, long seconds) => 77;

        /// <summary>
        /// Keeps the number of militia for the test to read, and lets the army stand on the tile
        /// until Marches.Home is called.
        /// </summary>
        public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target)
        {
            Came = army[0].Troops[Militia];
            return new(Stays: true);
        }
    }

    [Fact]
    public async Task FriendsMakeAMarchFaster()
    {
        const int FreshHorses = 21101;
        await test.Ruler("device-two");
        test.Clock.Pass(8 * Day);
        // Logging in again after eight days makes him a ruler who has returned, which the task
        // checked further down depends on.
        var friend = await test.Ruler("device-two");         // he has come back, and does his tasks
        Spot? camp = null;
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, 7);
            Bands.Join(turn, 2, 7);
            turn.Player(2)!.GiveItem(FreshHorses, 1);
            turn.Player(2)!.GiveItem(Constant.ItemId.LastRoadBread, 1);
            camp = Land.Around(450, 400, 30).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Kind: 51, Ruler: 0 });
        });
        await Attack(camp!.Value, ("u5", 100));
        var arrival = March.Long("destinationUnixTime");
        Task<HashObject> Look() => friend.Ask("fetchMarch.php", ("rid", Slot));
        // Gives the new arrival, or 0 if the reply is empty because the help was refused. told is
        // the arrival that the friend's page shows; the realm compares it with the real one.
        async Task<long> Help(int item, long told = 0) =>
            (await friend.Send("worldmap.php",
                new PBMsgReqWorldMap { cmd = 2, subcmd = 10, itemId = item, toCityId = 101, toMarchId = Slot, endTime = (int)told }.ToBytes())).Bytes(4) is { Length: > 0 } reply
            ? PBMessage.FromBytes<PBMsgWorldMapSpeedUp>(reply).etaTimestamp : 0;
        Assert.Equal((Constant.ErrorCode.MarchIsOver, 0L), ((await Look()).Int("error_code"), await Help(FreshHorses)));         // nobody has asked him
        // From here on the march is open to the friend: before it, both looking and helping are
        // refused.
        await client.Ask("allianceHelp.php", ("htype", "help"), ("cid", 101), ("dtype", "AllianceSpeedUp"),
            ("dstype", $"101_3_{Slot}_1"), ("did", $"{Slot}_1_2_3_4"), ("dlv", "Faster, please"));
        Assert.Equal(arrival, (await Look()).Long("march", "destinationUnixTime"));
        Assert.Null((await Look()).At("march", "unit5Return"));                                       // how strong it is stays with its ruler
        // Item 1 hurries a ruler's own marches but is no gift for a friend's.
        Assert.Equal(0, await Help(1));
        Assert.Equal(arrival - 300, await Help(FreshHorses));
        // He names the arrival from before the 300 seconds were taken off. The help is refused and
        // the bread stays with him.
        Assert.Equal((0L, 1L), (await Help(Constant.ItemId.LastRoadBread, arrival), test.Realm.Players.Find(2)!.Items(Constant.ItemId.LastRoadBread)));      // from a page that is older
        Assert.Contains((await friend.Ask("getRecallQuest.php", ("type", 0)))["result"]!, task => (task.Value.Int("questId"), task.Value.Int("value")) == (6, 1));
        Assert.Equal(arrival - 300, (await client.Ask("updateSeed.php")).Long("updateMarch", "c101", "m" + Text(Slot), "destinationUnixTime"));      // he hears of it
        test.Clock.Pass(61);
        await News();
        // 300 seconds came from the friend and at least 60 more from a member who is no player,
        // once a minute had passed.
        Assert.InRange(March.Long("destinationUnixTime"), 1, arrival - 360);                          // somebody who doesn't play has helped, too
        test.Clock.Pass(Hour);
        await News();
        Assert.Equal(0, March.Int("marchStatus"));
        await Attack(camp!.Value, ("u5", 100));
        // The new march has the same slot number, so the request for help must be tied to the
        // march itself and not only to its number.
        Assert.Equal(Constant.ErrorCode.MarchIsOver, (await Look()).Int("error_code"));                                          // for the next march he has not asked
    }
}
