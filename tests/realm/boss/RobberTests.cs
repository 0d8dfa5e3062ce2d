/*
 * Follows the robber baron through a round of his event in a single test. The city gets 5000
 * militia and a knight; the keep must be absent at first and is read from getSeed once the clock
 * has moved on, and its place then serves for scouting, an attack and a rally. The last march
 * leaves shortly before the round ends and arrives after he has gone. The steps share one clock
 * and one realm, so their order matters.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The robber baron of the event center: his keep comes and goes, and who burns it down has points.</summary>
public sealed class RobberTests
{
    private const int Militia = 5, Slot = 10101, Knight = 10101;

    [Fact]
    public async Task HisKeepIsAttackedForPoints()
    {
        using var test = new TestRealm();
        var client = await test.Ruler();
        test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(1)!, 101);
            new Army(test.Realm.Tables, city).Add(Militia, 5000);
            city.Player.Seed.Set(new[] { "12", "5", "9", "x" }, "buildings", "city101", "pos9");
            city.Player.Seed.Set(Tree.Of(("knightId", Knight), ("knightName", "3"), ("knightStatus", 1)), "knights", "city101", $"knt{Knight}");
        });
        // Reads the keep as a client is told of it: the first event whose bossInfo has a start
        // time above zero, or null when there is none.
        async Task<HashObject?> Keep() => (await client.Ask("getSeed.php"))
            .Children("seed", "geEvent", "events")
            .Select(entry => entry.Value["bossInfo"])
            .FirstOrDefault(boss => boss.Long("startTime") > 0);
        Assert.Null(await Keep());
        test.Clock.Pass(1500);
        var (x, y) = ((await Keep()).Int("tiles", "a0", "x"), (await Keep()).Int("tiles", "a0", "y"));
        // The value of beast says what he has seen there: 0 is refused further down as the wrong
        // target, while the default of -1 is let through.
        Task<HashObject> Attack(int seen = -1) => client.Ask("march.php", ("beast", seen), ("type", 4), ("xcoord", x), ("ycoord", y), ("cid", 101), ("mid", Slot), ("kid", Knight), ("u5", 500));

        // Noted first, to show that a refused order for instant scouting takes none of them.
        var gems = test.Player.Gems();
        Assert.Equal(Constant.ErrorCode.NoScoutReturns, (await client.Ask("scouting.php", ("txcoord", x), ("tycoord", y), ("cid", 101), ("instant", "true"), ("gems", 500))).Int("error_code"));
        Assert.Equal(gems, test.Player.Gems());
        Assert.Equal(0, (await client.Ask("scouting.php", ("txcoord", x), ("tycoord", y), ("cid", 101))).Int("error_code"));
        test.Clock.Pass(600);
        await client.Ask("updateSeed.php");
        Assert.Equal((Constant.MarchType.SCOUT, 0),
            (await client.Ask("getReport.php", ("maxMailId", 0), ("minMailId", 0)))
                .Children("arReports")
                .Select(it => (it.Value.Int("marchType"), it.Value.Int("boxContent", "success")))
                .Single());

        Assert.Equal(Constant.ErrorCode.WrongTarget, (await Attack(0)).Int("error_code"));      // he wants the land that he has seen there, and hasn't heard of them yet
        var sent = await Attack();
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        Assert.Equal(1, (await client.Ask("updateSeed.php")).Long("owned", "counts", "i10005"));
        Assert.Equal(1, (await Keep()).Int("attackcount"));
        Assert.Equal((1, 1), (test.Season(Deed.FightCamp), test.Season(Deed.Victory)));
        var round = EventCalendar.Of((int)Constant.EventCenter.GameEventType.BossFight, test.Realm.Now);
        test.Realm.Do(turn =>
        {
            Assert.InRange(Standing.In(turn, turn.Player(1)!, round).Points, 100, 300);
            // The victory brings points but no land.
            Assert.Equal(0, Land.At(turn, x, y).Ruler);
        });

        test.Realm.Do(turn => Assert.Equal("The robber baron", Rally.Call(turn, 1, 190, (400, 400), Land.At(turn, x, y), turn.Now, 3, 500).Describe(turn).Text("toName")));

        // Who comes when he has left turns back, and takes no land.
        test.Clock.Pass(round.End - test.Realm.Now - 20);
        await client.Ask("updateSeed.php");
        // Only 20 seconds of the round are left. The order is still accepted, but the army arrives
        // when the keep has gone.
        Assert.Equal(0, (await Attack()).Int("error_code"));
        test.Clock.Pass(400);
        await client.Ask("updateSeed.php");
        Assert.Null(await Keep());
        test.Realm.Do(turn => Assert.Equal((0, 0), (Land.At(turn, x, y).Ruler, Land.At(turn, x, y).Mark)));
    }
}
