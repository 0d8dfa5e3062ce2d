/*
 * Takes the great beast through its round: it is attacked, felled, left to fall by itself, missed
 * and paid for. InitializeAsync gives ruler 1 an army of 20,000 militia and three knights. Attack
 * sends a march to the place where the beast stands at that moment, Arrive moves the clock to the
 * end of the march, and Look reads the realm's state in a turn. Other rulers strike the beast too
 * as time passes, so several checks use ranges, and the spans given to the clock decide in which
 * part of the round a test plays.
 */
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm.Tests;

/// <summary>The great beast of the map: it comes, is hunted by everybody, falls, pays and is replaced.</summary>
public sealed class WorldBossTests : IAsyncLifetime
{
    private const int Militia = 5, Knight = 10101, Slot = 10101;

    private readonly TestRealm test = new();
    private TestClient client = null!;

    /// <summary>The beast has been there for ten minutes.</summary>
    public async Task InitializeAsync()
    {
        client = await test.Ruler();
        test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(1)!, 101);
            new Army(test.Realm.Tables, city).Add(Militia, 20_000);
            city.Player.Seed.Set(new[] { "12", "10", "9", "x" }, "buildings", "city101", "pos9");
            city.Player.Seed.Set(new[] { "22", "5", "10", "x" }, "buildings", "city101", "pos10");
            // One knight for each of the three armies that a test sends; Attack counts slot and
            // knight up together.
            for (var knight = Knight; knight < Knight + 3; knight++)
                city.Player.Seed.Set(Tree.Of(("knightId", knight), ("knightName", "3"), ("knightStatus", 1)), "knights", "city101", $"knt{knight}");
        });
        await client.Ask("getSeed.php");
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    private T Look<T>(Func<Turn, T> at)
    {
        T? seen = default;
        test.Realm.Do(turn => seen = at(turn));
        return seen!;
    }

    /// <summary>
    /// Null when no beast is on the map. The state is read anew with each call, so a test can
    /// compare before and after.
    /// </summary>
    private PBMsgWorldBossSocket? Beast() => Look(turn => WorldBoss.Now(turn)?.Message());

    private Task<HashObject> Attack(int count = 500, int number = 0) => client.Ask("march.php",
        ("type", 4), ("xcoord", Beast()!.xCoord), ("ycoord", Beast()!.yCoord), ("cid", 101), ("mid", Slot + number), ("kid", Knight + number), ("u5", count));

    /// <summary>
    /// The difference between eta and initTS is the length of the march, so the clock stops just as
    /// the army arrives. An order that was refused has no such times, hence the check before.
    /// </summary>
    private async Task<HashObject> Arrive(HashObject sent)
    {
        Assert.Equal(0, sent.Int("error_code"));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        return await client.Ask("updateSeed.php");
    }

    private Task<HashObject> Board(string action = "detail", int page = 1) =>
        client.Ask("getWorldBossInfo.php", ("action", action), ("eventId", Look(WorldBoss.Round).Id), ("page", page));

    /// <summary>It has left, and his client hasn't heard of it yet.</summary>
    [Fact]
    public async Task WhoComesForTheBeastDoesNotFightForTheLandBelow()
    {
        // One field beside it no beast stands, which is to the order the same as a beast that has
        // left; the 1 sent as beast says that he still sees one.
        var (x, y) = (Beast()!.xCoord + 1, Beast()!.yCoord);
        var sent = await client.Ask("march.php", ("type", 4), ("xcoord", x), ("ycoord", y), ("cid", 101), ("mid", Slot), ("kid", Knight), ("u5", 500), ("owner", 0), ("beast", 1));
        Assert.Equal(Constant.ErrorCode.WrongTarget, sent.Int("error_code"));
    }

    [Fact]
    public async Task AnAttackTakesBloodAndWinsThings()
    {
        var (x, y) = (Beast()!.xCoord, Beast()!.yCoord);
        Assert.Equal((Constant.TileType.PLAIN, 0), Look(turn => Land.At(turn, x, y) is var spot ? (spot.Kind, spot.Ruler) : default));
        var sent = await Attack();
        Assert.Equal(Beast()!.bossId, test.Player.Seed.Int("outgoing_marches", "c101", $"m{Slot}", "worldBossId"));
        // Stops three seconds before the arrival, so that few blows of others can fall between the
        // two readings of what the beast has left.
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS") - 3);
        var before = Look(turn => WorldBoss.Now(turn)!.Left);
        test.Clock.Pass(3);
        var told = (await client.Ask("updateSeed.php"))["owned"];
        var report = (await client.Ask("getReport.php", ("maxMailId", 0), ("minMailId", 0))).Children("arReports")[^1].Value;
        var score = report.Long("boxContent", "worldBossScore");
        Assert.Equal((101, 1), (report.Int("marchType"), report["boxContent"]!.Children("dropItems").Count() > 0 ? 1 : 0));
        Assert.InRange(score, 50, 499);
        Assert.Equal((1, 1), (report.Int("boxContent", "winner"), test.Season(Deed.Victory)));
        Assert.InRange(before - Look(turn => WorldBoss.Now(turn)!.Left), score, score + 10_000);      // a neighbour may have struck at the same time
        var (health, claw) = (Assert.Single(report["boxContent"]!.Children("fght", "s0")).Value, Look(turn => WorldBoss.Might(turn.Realm.Tables, WorldBoss.Now(turn)!.Kind)));
        // The report counts the beast's health in units worth claw each. The start may lie a unit
        // too high through rounding, or lower by a neighbour's blow. With a claw of 100, a score
        // of 250 may show as a loss of two or three units, 200 or 300, both within one claw of it.
        Assert.InRange(health.Long("a0") * claw, before - 10_000, before + claw);
        Assert.InRange((health.Long("a0") - health.Long("a1")) * claw, score - claw, score + claw);
        Assert.True(test.Player.Items(10006) > 0);
        Assert.Equal((1, 1), (told.Int("counts", "i10005"), told.Int("counts", "i10006")));
        var left = test.Player.Seed.Long("outgoing_marches", "c101", $"m{Slot}", "unit5Return");
        Assert.InRange(left, 200, 490);
        Assert.Equal(MarchStatus.RETURNING, test.Player.Seed.Int("outgoing_marches", "c101", $"m{Slot}", "marchStatus"));
        var board = (await Board())["event"]!;
        Assert.Equal(score, board.Long("ranking", "myScore", "score"));
        // The blows must outlast a restart of the realm, so their sum is taken again afterwards.
        test.Restart();
        Assert.Equal(score, Look(turn => WorldBoss.Now(turn)!.Blows.Where(blow => blow.Ruler == 1).Sum(blow => blow.Damage)));
    }

    [Fact]
    public async Task TwoArmiesOfACityGoAtATime()
    {
        Assert.Equal(0, (await Attack()).Int("error_code"));
        Assert.Equal(0, (await Attack(number: 1)).Int("error_code"));
        // Enough militia and a third knight are at hand, so neither is the reason for the refusal:
        // two armies are already on their way.
        Assert.Equal(1553, (await Attack(number: 2)).Int("error_code"));
    }

    /// <summary>Whoever comes from behind, or while it is exhausted, hurts it more.</summary>
    [Fact]
    public void SideAndMoodDecide()
    {
        long Hurt(int status, bool front) => Look(turn =>
        {
            // Forgets the blows so far. Otherwise the sum at the end would also hold the damage of
            // an earlier call.
            turn.File(WorldBoss.File).Remove(WorldBoss.Hits);
            var host = new WorldBossHost();
            // Moves the time on in steps of 30 until the beast has the wanted status and is turned
            // towards or away from 400, 400, from where the army strikes. The limit of four hours
            // ends the search instead of letting it run for ever.
            for (var wait = 0; ; wait += 30)
            {
                turn.Now += 30;
                if (wait > 4 * Hour) throw new InvalidOperationException("The beast never feels like that.");
                if (WorldBoss.Now(turn) is not { } boss || boss.Status != status || boss.Message().IsHitInFront(400, 400) != front) continue;
                host.Arrive(turn, 4, [new(1, 101, 400, 400, new Dictionary<int, long> { [Militia] = 10_000 }, 0, [])], Land.At(turn, boss.Place.X, boss.Place.Y));
                return WorldBoss.Now(turn)!.Blows.Where(blow => blow.Ruler == 1).Sum(blow => blow.Damage);
            }
        });

        var (front, back) = (Hurt(1, true), Hurt(1, false));
        Assert.True(back > front * 1.1, $"{back} from behind, {front} from the front");
        // Both moods are compared with the first blow from the front. Were that 1000, status 3
        // would have to give more than 1100 and status 2 less than 950.
        Assert.True(Hurt(3, true) > front * 1.1);
        Assert.True(Hurt(2, true) < front * 0.95);
    }

    /// <summary>Nothing of it is left over: who fells it wins what lies there for him.</summary>
    [Fact]
    public async Task TheLastBlowFellsIt()
    {
        test.Clock.Pass(3 * Hour + 33 * 60);        // all but a few of the neighbours have struck
        Assert.InRange(Beast()!.blood, 1, 200);
        test.Realm.Do(turn =>
        {
            var boss = WorldBoss.Now(turn)!;
            // Ruler 2 strikes first and leaves 4001: with 50,000 left, his blow would be 45,999.
            // Both blows fall in one turn, so no neighbour comes between, and the last one is
            // ruler 1's.
            boss.Strike(turn, new(turn.Now, 2, 400, 400, boss.Left - 4001));
            new WorldBossHost().Arrive(turn, 4, [new(1, 101, 400, 400, new Dictionary<int, long> { [Militia] = 20_000 }, 0, [])], Land.At(turn, boss.Place.X, boss.Place.Y));
        });
        Assert.Equal(0, Beast()!.status);
        Assert.True(test.Player.Items(10007) >= 8);
        await client.Ask("updateSeed.php");
    }

    /// <summary>Without any help it falls before its time is over; dead it lies there for ten minutes, and another one comes.</summary>
    [Fact]
    public async Task ItFallsLeavesAndIsReplaced()
    {
        var first = Beast()!;
        Assert.InRange(first.blood, 9000, 10000);
        test.Clock.Pass(3 * Hour + 37 * 60);        // 12:47
        Assert.Equal((0, 0), (Beast()!.status, Beast()!.blood));
        Assert.NotEqual(0, (await Attack()).Int("error_code"));
        Assert.InRange((await client.Ask("updateSeed.php")).Long("worldBossEvent", "endTime"), test.Realm.Now - 5 * 60, test.Realm.Now);     // no board counts down any more
        test.Clock.Pass(10 * 60);
        Assert.Null(Beast());
        Assert.Empty((await client.Send("getWorldBossList.php", [])).Bytes(4));
        // 3:37, 0:10 and 2:05 hours make 5:52; with the ten minutes before the test that is 6:02,
        // just after the next round has begun at six hours.
        test.Clock.Pass(2 * Hour + 5 * 60);
        Assert.Equal((first.bossId + 1, 1), (Beast()!.bossId, Beast()!.status));
    }

    /// <summary>The beast settles on the land for which his army is on its way: nobody fights it unasked.</summary>
    [Fact]
    public async Task WhoWantsOnlyTheLandTurnsBack()
    {
        var (x, y) = (Beast()!.xCoord, Beast()!.yCoord);
        // Ten seconds before the next round the old beast has gone and the land is free. The march
        // takes longer than that, so the new one is there first, and it must settle on the same
        // place for this test to mean anything.
        test.Clock.Pass(Look(WorldBoss.Round).Start + 6 * Hour - test.Realm.Now - 10);
        Assert.Null(Beast());
        var sent = await client.Ask("march.php", ("type", 4), ("xcoord", x), ("ycoord", y), ("cid", 101), ("mid", Slot), ("kid", Knight), ("u5", 500));
        await Arrive(sent);
        Assert.Equal((x, y), (Beast()!.xCoord, Beast()!.yCoord));
        Assert.Equal((500, MarchStatus.RETURNING),
            (test.Player.Seed.Int("outgoing_marches", "c101", $"m{Slot}", "unit5Return"), test.Player.Seed.Int("outgoing_marches", "c101", $"m{Slot}", "marchStatus")));
    }

    /// <summary>They find an empty meadow and come back, without taking it.</summary>
    [Fact]
    public async Task WhoComesTooLateTurnsBack()
    {
        test.Clock.Pass(3 * Hour + 34 * 60);
        var (sent, place) = (await Attack(), Beast()!);
        // Puts off the arrival to twenty minutes from now. The beast falls within a few minutes
        // and lies there for ten, so by then the meadow is empty.
        test.Realm.Do(turn => turn.Plan(Marches.Event, Slot, turn.Now + 20 * 60));
        test.Clock.Pass(21 * 60);
        await client.Ask("updateSeed.php");
        Assert.Null(Beast());
        Assert.Equal(0, sent.Int("error_code"));
        Assert.Equal((MarchStatus.RETURNING, 500, 0), (test.Player.Seed.Int("outgoing_marches", "c101", $"m{Slot}", "marchStatus"),
            test.Player.Seed.Int("outgoing_marches", "c101", $"m{Slot}", "unit5Return"), Look(turn => Land.At(turn, place.xCoord, place.yCoord).Ruler)));
    }

    [Fact]
    public async Task RanksAndScoresArePaidByLetter()
    {
        for (var i = 0; i < 4; i++)
        {
            await Arrive(await Attack(3000));
            // The next attack uses the same slot and knight, so this army has to be home first.
            test.Clock.Pass(600);
            await client.Ask("updateSeed.php");
        }
        var board = (await Board())["event"]!;
        var (rank, score) = (board.Int("ranking", "myScore", "rank"), board.Long("ranking", "myScore", "score"));
        Assert.True(rank > 0 && score > 0, ReplyText.Of(board["ranking"]!));
        // Ten ranks make a page, rounded up: rank 10 is on page 1, rank 11 on page 2.
        var page = (await Board("ranking", (rank + 9) / 10))["ranking"]!;
        Assert.Contains(page.Children("ranks"), row => row.Value.Int("rank") == rank && row.Value.Long("score") == score && row.Value.Text("name") == test.Player.Name);
        // Long enough for the round to end, after which the prizes come by letter.
        test.Clock.Pass(4 * Hour);
        await client.Ask("updateSeed.php");
        var letter = Look(turn => Mail.Box(turn, 1, Mail.Inbox).Children().Last().Value);
        Assert.Equal("The great beast", letter.Text("subject"));
        Assert.True(letter.Children("itemRewards").Any());
        // The list of events doesn't say that he has won nothing.
        var entry = (await client.Ask("eventcenter.php", ("type", "list"))).Children("events").Single(one => one.Value.Text("name") == "The great hunt").Value;
        Assert.Equal(Constant.EventCenter.PrizeStatus.HAVEGOTPRIZE, entry.Text("prize"));
    }
}
