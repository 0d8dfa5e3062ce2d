/*
 * Plays marches through a test client against a realm whose clock the tests move by hand. Each
 * test starts from one ruler with city 101, an army and a knight, sends march.php, and takes the
 * length of the way from eta minus initTS in the reply. It then passes that many seconds, asks for
 * news, and compares what the client was told with the seed that the realm keeps. All marches use
 * the same slot, so a test can send another only once the last has ended with status 0.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Marches from the order to the way home, as a client sees them.</summary>
public sealed class MarchTests : IAsyncLifetime
{
    /// <summary>
    /// The knight and the march slot share a number but are separate things, sent as kid and mid.
    /// Orders spell the troop kinds out as "u5" and "u2", so a change here must be made there too.
    /// </summary>
    private const int Militia = 5, Cart = 2, Knight = 10101, Slot = 10101;

    private readonly TestRealm test = new();
    private TestClient client = null!;

    /// <summary>
    /// Looked up at each use rather than kept, because a test may restart the realm halfway.
    /// </summary>
    private HashObject Seed => test.Player.Seed;
    private long Troops(int kind) => Seed.Long("units", "city101", $"unt{kind}");
    /// <summary>
    /// Only to be read once a march has been sent from the slot; the entry is taken as present
    /// without a check.
    /// </summary>
    private HashObject March => Seed.At("outgoing_marches", "c101", $"m{Slot}")!;

    public async Task InitializeAsync()
    {
        client = await test.Ruler();
        test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(1)!, 101);
            var army = new Army(test.Realm.Tables, city);
            // The tests count from exactly 1000 militia and 100 carts, as in 800 left at home
            // after 200 march.
            army.Add(Militia, 1000);
            army.Add(Cart, 100);
            city.Player.Seed.Set(new[] { "12", "5", "9", "x" }, "buildings", "city101", "pos9");
            city.Player.Seed.Set(new[] { "22", "5", "10", "x" }, "buildings", "city101", "pos10");
            city.Player.Seed.Set(Tree.Of(("knightId", Knight), ("knightName", "3"), ("knightStatus", 1)), "knights", "city101", $"knt{Knight}");
        });
        await client.Ask("getSeed.php");
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Returns the reply unchecked, so a refusal shows only in error_code or in the times that the
    /// caller reads.
    /// </summary>
    private Task<HashObject> Attack(Spot target, params (string, object)[] troops) => client.Ask("march.php",
        [("type", 4), ("xcoord", target.X), ("ycoord", target.Y), ("cid", 101), ("mid", Slot), ("kid", Knight), ("gold", 0), ("r1", 0), ("alRequestId", 0), .. troops]);

    /// <summary>The nearest tile that nobody holds.</summary>
    private Spot Nearest(bool camp, int level = 1)
    {
        Spot? found = null;
        // The search must end inside the turn, which First ensures by running it at once. It
        // throws if no free tile of that level and kind lies in the area searched.
        test.Realm.Do(turn => found = Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y))
            .First(spot => spot.Ruler == 0 && spot.Left == 0 && spot.Level == level && (camp ? spot.Kind == 51 : spot.Kind is 10 or 20 or 30 or 50)));
        return found!.Value;
    }

    /// <summary>
    /// The tests call this after moving the clock and before reading the seed. It also uses up the
    /// report: a finished march is told in one reply and is missing from the next.
    /// </summary>
    private async Task<HashObject> News() => await client.Ask("updateSeed.php");

    [Fact]
    public async Task Land_is_taken_held_and_left_again()
    {
        var target = Nearest(camp: false);
        var might = Seed.Long("player", "might");
        var reply = await Attack(target, ("u5", 200));
        var seconds = reply.Long("eta") - reply.Long("initTS");
        Assert.True(seconds >= MarchRules.Shortest, ReplyText.Of(reply));
        Assert.Equal((800, 10), (Troops(Militia), Seed.Int("knights", "city101", $"knt{Knight}", "knightStatus")));
        // Troops on the march still count towards might; only the dead lower it, further down.
        Assert.Equal(might, Seed.Long("player", "might"));
        Assert.Null((await News())["updateMarch"]);

        // The clock moves as part of the restart, so the arrival falls due without the old realm
        // having dealt with it. The march must therefore outlive the restart.
        test.Restart(() => test.Clock.Pass(seconds));
        client = new(client, test.Realm.SubDomain);
        var told = (await News()).At("updateMarch", "c101", $"m{Slot}")!;
        var left = told.Long("unit5Return");
        Assert.Equal((1, 2, 200, left), (told.Int("conquered"), told.Int("marchStatus"), told.Long("fght", "s1", "u5", "a0"), told.Long("fght", "s1", "u5", "a1")));
        Assert.InRange(left, 100, 199);
        Assert.Equal(might - (200 - left), Seed.Long("player", "might"));
        // Half of the fallen go to the hospital, rounded down: if 151 of 200 are left, 49 fell and
        // 24 are in hospital.
        Assert.Equal((200 - left) / 2, Seed.Long("hospital_data", "c101", "unit5"));
        Assert.Equal(1, Seed.Int("wilderness", "city101", $"t{Terrain.Number(target.X, target.Y)}", "tileUserId"));
        Assert.Null((await News())["updateMarch"]);     // each thing is told once

        var back = await client.Ask("undefend.php", ("cid", 101), ("mid", Slot));
        Assert.Equal(seconds, back.Long("returnUnixTime") - back.Long("destinationUnixTime"));
        test.Clock.Pass(seconds);
        Assert.Equal(0, (await News()).Int("updateMarch", "c101", $"m{Slot}", "marchStatus"));
        Assert.Equal((800 + left, 1, 0), (Troops(Militia), Seed.Int("knights", "city101", $"knt{Knight}", "knightStatus"), March.Int("marchStatus")));
    }

    [Fact]
    public async Task A_camp_is_plundered_as_far_as_the_carts_carry()
    {
        var reply = await Attack(Nearest(camp: true, level: 2), ("u5", 800), ("u2", 1));
        var seconds = reply.Long("eta") - reply.Long("initTS");
        test.Clock.Pass(seconds);
        var told = (await News()).At("updateMarch", "c101", $"m{Slot}")!;
        // Unlike land, a camp is not held: the march turns round at the moment it arrives, so
        // returningTime equals eta.
        Assert.Equal((8, 1, reply.Long("eta")), (told.Int("marchStatus"), told.Int("winner"), told.Long("returningTime")));
        var loot = March.Long("resource2");
        Assert.Equal(675, loot);
        Assert.Equal(loot, March.Long("gold"));
        var stock = new City(test.Player, 101).Stock(City.Wood);
        test.Clock.Pass(seconds);
        await News();
        // The city's own wood may grow on the way home, so the check allows up to one a second
        // above the loot, and one below it for rounding.
        Assert.InRange(new City(test.Player, 101).Stock(City.Wood) - stock, loot - 1, loot + seconds);
        Assert.Equal(200 + told.Long("unit5Return"), Troops(Militia));
    }

    [Fact]
    public async Task Who_is_too_weak_does_not_come_back()
    {
        var reply = await Attack(Nearest(camp: false, level: 4), ("u5", 20));
        test.Clock.Pass(reply.Long("eta") - reply.Long("initTS"));
        var told = (await News()).At("updateMarch", "c101", $"m{Slot}")!;
        Assert.Equal((0, 0), (told.Int("marchStatus"), March.Int("marchStatus")));
        // All 20 are lost, 10 of them to the hospital, yet the knight is free again at once with
        // status 1.
        Assert.Equal((980, 10, 1), (Troops(Militia), Seed.Long("hospital_data", "c101", "unit5"), Seed.Int("knights", "city101", $"knt{Knight}", "knightStatus")));
        Assert.Equal(0, (await Attack(Nearest(camp: false), ("u5", 200))).Int("error_code"));     // the place is free again
        Assert.Null((await News())["updateMarch"]);
    }

    /// <summary>A transport comes back, a move is for good, and guards stay until the land is given up.</summary>
    [Fact]
    public async Task Goods_and_troops_change_their_city()
    {
        var land = Nearest(camp: false);
        test.Realm.Do(turn =>
        {
            // The second city gives transports and moves a target, and the land is handed over
            // directly so that guards can be sent without a fight first.
            var site = Land.Free(turn, 404, 404, 20)!.Value;
            NewPlayer.Found(turn, turn.Player(1)!, 2, "West", site.X, site.Y);
            Land.Take(turn, land, 1, 101);
        });
        var (x, y) = (new City(test.Player, 102).Entry.Int("a2"), new City(test.Player, 102).Entry.Int("a3"));
        var (might, gold) = (Seed.Long("player", "might"), new City(test.Player, 102).Stock(City.Gold));
        Task<HashObject> Send(int type, int toX, int toY, params (string, object)[] what) =>
            client.Ask("march.php", [("type", type), ("xcoord", toX), ("ycoord", toY), ("cid", 101), ("mid", Slot), .. what]);
        Assert.NotEqual(0, (await Send(1, x, y, ("u2", 5), ("gold", 1001))).Int("error_code"));       // five carts carry a thousand
        // Ten gold is far below what five carts carry, so here it is the target that is refused.
        Assert.NotEqual(0, (await Send(1, 400, 400, ("u2", 5), ("gold", 10))).Int("error_code"));

        var seconds = await Arrive(await Send(1, x, y, ("u2", 5), ("gold", 900)));
        Assert.InRange(new City(test.Player, 102).Stock(City.Gold) - gold, 900, 900 + seconds);
        Assert.Equal((8, 95), (March.Int("marchStatus"), Troops(Cart)));
        test.Clock.Pass(seconds);
        await News();
        Assert.Equal((0, 100), (March.Int("marchStatus"), Troops(Cart)));

        await Arrive(await Send(5, x, y, ("u5", 300)));
        Assert.Equal((700, 300, might), (Troops(Militia), Seed.Long("units", "city102", "unt5"), Seed.Long("player", "might")));
        // A move has no way home: the slot is free on arrival, and the 300 also show in the
        // resource entry of the new city.
        Assert.Equal((0, 300), (March.Int("marchStatus"), Seed.Long("resources", "city102", "rec1", "a3")));

        await Arrive(await Send(2, land.X, land.Y, ("u5", 50), ("kid", Knight)));
        Assert.Equal(2, March.Int("marchStatus"));
        var tile = Terrain.Number(land.X, land.Y);
        Assert.Equal(Slot, Assert.Single((await client.Ask("viewTile.php", ("tid", tile))).Children("defenders", "own")).Value.Int("marchId"));
        var left = await client.Ask("abandonWilderness.php", ("tid", tile), ("x", land.X), ("y", land.Y), ("cid", 101));
        // Giving up the land sends its guards home by itself; no undefend.php is needed.
        Assert.Equal((Slot, 8), (left.Int("returningMarches", "c101", "a0"), March.Int("marchStatus")));
        Assert.Null(Seed.At("wilderness", "city101", $"t{tile}"));

        // Checks for a refusal first, then moves the clock to the arrival and returns the seconds
        // of the way, which a transport needs again to come home.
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
    public async Task Marches_can_be_hurried()
    {
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(2, 5));
        var reply = await Attack(Nearest(camp: false, level: 3), ("u5", 800));
        var (eta, way) = (reply.Long("eta"), reply.Long("eta") - reply.Long("initTS"));
        Assert.Equal(eta - 60, (await client.Ask("speedupMarch.php", ("cid", 101), ("iid", 1), ("mid", Slot))).Long("neweta"));
        // The way home keeps its full length and merely starts earlier. With a way of 600 seconds,
        // the return moves from 1200 to 1140 seconds after the start.
        Assert.Equal(eta - 60 + way, March.Long("returnUnixTime"));
        await client.Ask("speedupMarch.php", ("cid", 101), ("iid", 2), ("mid", Slot));
        await News();
        // The clock has not moved in this test, so the hourglasses alone brought the march to its
        // target.
        Assert.Equal(2, March.Int("marchStatus"));
        await client.Ask("undefend.php", ("cid", 101), ("mid", Slot));
        // One item 1 for each minute left, rounded up: 600 seconds need 10 and 601 need 11.
        var items = string.Join(',', Enumerable.Repeat(1, (int)(March.Long("returnUnixTime") - test.Realm.Now + 59) / 60));
        var ended = await client.Ask("speedupUseGems.php", ("cid", 101), ("act", 10), ("mid", Slot), ("gems", 500), ("ilist", items));
        Assert.Equal(0, ended.Int("error_code"));
        await News();
        Assert.Equal(0, March.Int("marchStatus"));
    }
}
