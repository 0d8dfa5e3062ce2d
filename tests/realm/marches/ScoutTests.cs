/*
 * Plays scouting between two clients of one test realm, where one sends the scouts and two owns
 * the city they look at. xUnit makes a new instance for each test, so InitializeAsync builds the
 * realm's cities afresh and nothing carries over. Most tests send an order with Scout, move the
 * test clock by the duration from the reply, and read the report with Found. Watchtower warnings
 * are read from two's updateSeed reply instead, and direct changes to a player go through
 * test.Realm.Do.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Scouts on their way, and what they and the other side learn.</summary>
public sealed class ScoutTests : IAsyncLifetime
{
    private readonly TestRealm test = new();
    private TestClient one = null!, two = null!;

    /// <summary>
    /// The first client becomes ruler 1 and the second ruler 2, and the tests use these numbers
    /// directly, so the two calls must keep their order.
    /// </summary>
    public async Task InitializeAsync()
    {
        (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(2)!, 201);
            // The tests expect these numbers in the report: 70 as u5, and 8 as frt52.
            new Army(test.Realm.Tables, city).Add(5, 70);
            new Army(test.Realm.Tables, city).Add(52, 8);
            // The level 7 set here shows up twice: as b14 in the report and as the score in the
            // warning. LowTowersDontSeeStealthyScouts sets its stealth against it.
            city.Player.Seed.Set(new[] { "14", "7", "9", "x" }, "buildings", "city201", "pos9");
            // With "1" the report lists the city's troops under unts; one test sets "0" to get
            // defending_unts instead.
            city.Stats.Set("1", "gate");
        });
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// City ids are ruler * 100 + 1, so ruler 2 has city 201; a2 and a3 of its entry are the
    /// coordinates.
    /// </summary>
    private Spot City(int ruler) =>
        test.Realm.Do(turn => Land.At(turn, new City(turn.Player(ruler)!, ruler * 100 + 1).Entry.Int("a2"), new City(turn.Player(ruler)!, ruler * 100 + 1).Entry.Int("a3")));

    /// <summary>
    /// Extra fields replace the three defaults as a whole. Whoever passes any must therefore give
    /// instant, gems and ilist together.
    /// </summary>
    private Task<HashObject> Scout(Spot target, params (string, object)[] more) =>
        one.Ask("scouting.php",
            [("cid", 101), ("txcoord", target.X), ("tycoord", target.Y), ("useitem", "false"), .. more.Length > 0 ? more : [("instant", "false"), ("gems", 0), ("ilist", "")]]);

    /// <summary>
    /// Takes the last report of the list, so a test that reads several counts on the newest
    /// standing at the end.
    /// </summary>
    private static async Task<HashObject> Found(TestClient client) =>
        (await client.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1))).Children("arReports").Last().Value["boxContent"]!;

    /// <summary>The other ruler's watchtower tells of him until he is there, also after a restart.</summary>
    [Fact]
    public async Task AScoutTellsWhatACityHolds()
    {
        var target = City(2);
        var sent = await Scout(target);
        Assert.Equal(MarchRules.ScoutTime(400, 400, target.X, target.Y), sent.Long("scoutingDuration"));
        // A second order to the same city is refused while the first scouts are still out.
        Assert.NotEqual(0, (await Scout(target)).Int("error_code"));
        var seen = (await two.Ask("updateSeed.php")).Children("queue_atkinc").Single().Value;
        Assert.Equal((3, 7, 1, 201, sent.Long("scoutingUnixtime")), (seen.Int("marchType"), seen.Int("score"), seen.Int("pid"), seen.Int("toCityId"), seen.Long("arrivalTime")));

        // The whole way passes within the restart, so the report below can only come if the march
        // outlives it.
        test.Restart(() => test.Clock.Pass(sent.Long("scoutingDuration")));
        (one, two) = (new(one, test.Realm.SubDomain), new(two, test.Realm.SubDomain));
        var found = await Found(one);
        // Dividing and multiplying by 1000 rounds the gold down, so 5432 would count as 5000 and a
        // little income does not break the test.
        Assert.Equal((70, 8, 7, 5000), (found.Int("unts", "u5"), found.Int("frt", "frt52"), found.Int("blds", "b14", "a0"), found.Int("gld") / 1000 * 1000));
        Assert.Equal(1, (await Found(two)).Int("success"));
        var news = await two.Ask("updateSeed.php");
        Assert.Empty(news.Children("queue_atkinc"));
        Assert.Null((await one.Ask("getSeed.php")).At("seed", "scouting", "city101"));
    }

    /// <summary>Behind a closed gate he sees only who defends the city, and what could be stolen; on wild land whether something can be found.</summary>
    [Fact]
    public async Task AScoutTellsWhoDefendsAndWhatCanBeFound()
    {
        test.Realm.Do(turn =>
        {
            var player = turn.Player(2)!;
            new City(player, 201).Stats.Set("0", "gate");
            // Only 20 of the 70 men are set to defend, so a report of 70 would give away the
            // hidden rest.
            player.Seed.Set(20, "selective_defense", "c201", "u5");
            player.GiveItem(20413, 2);
        });
        test.Clock.Pass((await Scout(City(2))).Long("scoutingDuration"));
        var city = await Found(one);
        Assert.Equal((20, null, 2), (city.Int("defending_unts", "u5"), city["unts"], city.Int("lootitemcount", "i20413")));

        // Ruler 0 means that nobody holds the land.
        var land = test.Realm.Do(turn => Land.Around(400, 400, 9).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Kind: 30, Ruler: 0 }));
        test.Clock.Pass((await Scout(land)).Long("scoutingDuration"));
        Assert.Equal(1, (await Found(one)).Int("tileSurveyInfo", "canSurveyType"));
    }

    [Fact]
    public async Task WhoHidesIsNotSeen()
    {
        Assert.Equal(0, (await two.Ask("antiscouting.php", ("cid", 201))).Int("error_code"));
        Assert.Equal(495, test.Realm.Players.Find(2)!.Gems());
        var gems = test.Player.Gems();
        // The refusal must come before anything is paid: the gems are compared right after it. The
        // ordinary order below is accepted, but its report has no success.
        Assert.Equal(Constant.ErrorCode.NoScoutReturns, (await Scout(City(2), ("instant", "true"), ("gems", 500), ("ilist", "1"))).Int("error_code"));
        Assert.Equal(gems, test.Player.Gems());
        var sent = await Scout(City(2));
        test.Clock.Pass(sent.Long("scoutingDuration"));
        Assert.Equal(0, (await Found(one)).Int("success"));
    }

    /// <summary>An instant scout costs the items that fill his way, and five gems. An hourglass shortens the way of another.</summary>
    [Fact]
    public async Task ScoutsCanBeHurried()
    {
        var (target, gems) = (City(2), test.Player.Gems());
        // With an item price of 10, for example, 14 gems would be refused and 15 taken.
        var price = test.Realm.Tables.Data.Long("itemlist", "i1", "price") + 5;
        Assert.NotEqual(0, (await Scout(target, ("instant", "true"), ("gems", price - 1), ("ilist", "1"))).Int("error_code"));
        Assert.Equal(0, (await Scout(target, ("instant", "true"), ("gems", price), ("ilist", "1"))).Int("error_code"));
        // Measured from before both orders, so this also proves that the refused one cost nothing.
        Assert.Equal(gems - price, test.Player.Gems());
        // No time is passed before the report is read. The var pattern always matches and only
        // gives the awaited report a name, so two of its values fit into one comparison.
        Assert.Equal((70, 1), await Found(one) is var instant ? (instant.Int("unts", "u5"), instant.Int("instant")) : default);

        var far = test.Realm.Do(turn => Land.Around(500, 500, 9).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Kind: 51, Ruler: > Rulers.FirstOther }));
        var sent = await Scout(far);
        Assert.Equal(4442, (await Scout(far)).Int("error_code"));       // the client tells that the scouts are still out
        // Give is awaited while the arguments are built, so the item is in the bag before the
        // order goes out. The hourglass takes 900 seconds off the arrival.
        Assert.Equal(sent.Long("scoutingUnixtime") - 900, (await one.Ask("speedupScout.php", ("cid", 101), ("iid", await Give(2)))).Long("neweta"));
        var found = await Found(one);
        Assert.True(found.Int("blds", "b0", "a0") == far.Level && found.Int("gld") > 0 && found["unts"]!.HasChildren, ReplyText.Of(found));

        async Task<int> Give(int item)
        {
            test.Realm.Do(turn => turn.Player(1)!.GiveItem(item, 1));
            await one.Ask("updateSeed.php");
            return item;
        }
    }

    /// <summary>The other ruler's watchtower has level 7.</summary>
    [Theory]
    [InlineData(7, 1)]
    [InlineData(8, 0)]
    public async Task LowTowersDontSeeStealthyScouts(int stealth, int seen)
    {
        // A tower of level 7 still sees stealth 7, and stealth 8 is the first to escape it.
        test.Realm.Do(turn => turn.Player(1)!.Seed.Set(stealth, "tech", "tch6"));
        await Scout(City(2));
        // The clock has not moved since the order, so an empty queue means unseen, not already
        // arrived.
        Assert.Equal(seen, (await two.Ask("updateSeed.php")).Children("queue_atkinc").Count);
    }

    [Fact]
    public async Task AnArmyIsKeptToBeSentAgain()
    {
        // Only place, heroes and the number of u4 vary. The lists of ids end with a comma, which
        // must not add an empty entry.
        Task<HashObject> Save(int place, string heroes, int troops) =>
            one.Ask("saveDefaultMarch.php", ("cid", 101), ("mNum", place), ("kid", 10101), ("userHeroIds", heroes), ("buffItems", "3290,"), ("u4", troops), ("u5", 7));
        // Without the VIP level set below, the second place is still closed.
        Assert.NotEqual(0, (await Save(2, "", 50)).Int("error_code"));
        test.Realm.Do(turn => turn.Player(1)!.Seed.Set(4, "vip", "vipLevel"));      // three places
        Assert.Equal(0, (await Save(2, "", 50)).Int("error_code"));
        // Saving to a place in use replaces what was there, which is why just one march is found
        // below, with 60 men instead of 50.
        Assert.Equal(0, (await Save(2, "1101,1102,", 60)).Int("error_code"));
        Assert.NotEqual(0, (await Save(4, "", 50)).Int("error_code"));
        var kept = Assert.Single((await one.Ask("getDefaultMarches.php", ("cid", 101))).Children("defaultMarches")).Value;
        // Lists count from a0, so the second hero, 1102, is a1.
        Assert.Equal((2, 10101, 60, 1102, 3290), (kept.Int("marchNumber"), kept.Int("knightId"), kept.Int("unit", "4"), kept.Int("heroList", "a1"), kept.Int("buffList", "a0")));
    }
}
