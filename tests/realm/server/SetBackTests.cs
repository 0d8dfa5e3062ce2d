/*
 * Checks what becomes of running times when a clock that was 90 days ahead is set back.
 * InitializeAsync puts the clock ahead before the ruler signs up, so that his times come from the
 * wrong clock. Begin then starts a study, a building and a march, and sets two other dates. The
 * tests move the clock while the realm is open or while it is stopped, and compare the ends with
 * Now, which follows the clock at once. What runs must keep the time it had left, while planned
 * rounds keep their date, and small corrections or steps forward move nothing.
 */
using System.Text.RegularExpressions;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The machine's clock was months ahead, and is set right.</summary>
public sealed class SetBackTests : IAsyncLifetime
{
    /// <summary>
    /// 7,776,000 seconds, in the unit of Clock.Pass.
    /// </summary>
    private const long Ahead = 90 * 24 * 3600;
    /// <summary>
    /// Serves as the number of the knight and of the march he leads, so both are found by it.
    /// </summary>
    private const int March = 10101;
    /// <summary>
    /// Stands for an event of the calendar, which keeps its date when the clock is set.
    /// </summary>
    private const string Places = "places";

    private readonly TestRealm test = new();
    private TestClient ruler = null!;

    public async Task InitializeAsync()
    {
        // Has to come before the ruler signs up, or his first times would be from the right clock.
        test.Clock.Pass(Ahead);
        ruler = await test.Ruler();
        test.Change(player =>
        {
            // Just the 1000 that Begin sends out as u5.
            new Army(test.Realm.Tables, new(player, 101)).Add(5, 1000);
            player.Seed.Set(new[] { "12", "5", "9", "x" }, "buildings", "city101", "pos9");
            player.Seed.Set(Tree.Of(("knightId", March), ("knightName", "3"), ("knightStatus", 1)), "knights", "city101", $"knt{March}");
        });
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Read from the clock at each use. After a step back, Now + 900 therefore means the new time,
    /// and a value that has to stay as it was must be kept in a variable first.
    /// </summary>
    private long Now => test.Clock.GetUtcNow().ToUnixTimeSeconds();
    /// <summary>
    /// Looked up at each use too, so after a restart it shows what has been loaded and not an old
    /// record.
    /// </summary>
    private StudyRecord Study => test.Player.Seed.At("queue_tch", "city101", "a0").AsStudy;
    private Outgoing Army => Outgoing.Of(test.Player, March)!;

    /// <summary>
    /// Starts things of different length: 900 seconds for the study and the building, 300 for the
    /// move, a week for the return, and a march whose time depends on the way. It needs the troops
    /// and the knight from InitializeAsync.
    /// </summary>
    private async Task Begin()
    {
        test.Change(player =>
        {
            player.Seed.Make("queue_tch", "city101").Push(StudyRecord.Begin(1, 1, Now, 900, 0, 10));
            new City(player, 101).Jobs.Push(ConstructionRecord.Begin(1, 2, "7", Now, 900, 900, 0, 10, 1));
            player.Seed.Set(Now + 300, Moves.Status, "migrateTime");
            player.Own.Set(Now + Duration.Week, "return", "end");
        });
        // A free camp of level 1 near the middle of the search. First throws if there is none.
        var camp = test.Realm.Do(turn => Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Kind: 51, Ruler: 0, Left: 0, Level: 1 }));
        Assert.Equal(0, (await ruler.Ask("march.php", ("type", Constant.MarchType.ATTACK), ("xcoord", camp.X), ("ycoord", camp.Y), ("cid", 101), ("mid", March),
            ("kid", March), ("gold", 0), ("r1", 0), ("alRequestId", 0), ("u5", 1000))).Int("error_code"));
    }

    /// <summary>
    /// The clock is set back while the realm is open, while it is stopped, or while it is stopped
    /// with an older world.json put back, as if the realm had ended without saving its last state.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public async Task WhatRunsEndsInItsTime(bool whileOpen, bool killed)
    {
        await Begin();
        // A length and not a date, so it can be added to the new Now later.
        var way = Army.Arrival - Now;
        test.Realm.Do(turn => turn.Plan(Places, 1_000_001, Now + 5000));
        // Kept as a date from the wrong clock, since this one must not move.
        var round = Now + 5000;
        foreach (var band in (int[])[191, 0]) test.Realm.Do(turn => Bands.Join(turn, 1, band));
        // Read before the realm stops, so that the killed case can undo whatever the stop writes
        // to this file.
        var (world, kept) = (Path.Combine(test.Folder, "world.json"), File.ReadAllText(Path.Combine(test.Folder, "world.json")));
        if (whileOpen) test.Clock.Pass(-Ahead);
        else test.Restart(() =>
        {
            test.Clock.Pass(-Ahead);
            if (killed) File.WriteAllText(world, kept);
        });
        ruler = await test.Ruler();
        Assert.Equal(0, (await ruler.Ask("updateSeed.php")).Int("error_code"));
        // Now is 90 days earlier here, and the ends have moved with it: the study still has its
        // 900 seconds. The march is checked twice, since its arrival stands both with the ruler
        // and among the planned events, and the two must agree.
        Assert.Equal((Now + 900, Now + 900, Now + way, Now + way),
            (Study.End, new City(test.Player, 101).Jobs["a0"]!.AsConstruction.End, Army.Arrival, test.Realm.Events.DueOf(Marches.Event, March)));
        Assert.Equal((Now + 300, Now + Duration.Week), (test.Player.Seed.Long(Moves.Status, "migrateTime"), test.Player.Own.Long("return", "end")));
        Assert.Equal(round, test.Realm.Events.DueOf(Places, 1_000_001));        // the calendar stays
        // A date left from the wrong clock would be greater than Now.
        Assert.InRange(test.Realm.Do(turn => Bands.Since(turn, 1)), 1, Now);

        test.Restart();        // and nothing moves twice
        ruler = await test.Ruler();
        // 890 of the 900 seconds: were the ends moved a second time by the restart, the study
        // would be done by now. The next 10 seconds complete it.
        test.Clock.Pass(890);
        await ruler.Ask("updateSeed.php");
        Assert.Equal(0, test.Player.Seed.Int("tech", "tch1"));
        test.Clock.Pass(10);
        await ruler.Ask("updateSeed.php");
        Assert.Equal(1, test.Player.Seed.Int("tech", "tch1"));
        test.Clock.Pass(way);
        await ruler.Ask("updateSeed.php");
        // A march that is gone altogether gives null, which passes as well.
        Assert.NotEqual(Constant.MarchStatus.OUTBOUND, Outgoing.Of(test.Player, March)?.Status);
    }

    /// <summary>Strength, friends' goods, points and letters for a new password come by the time that has passed since the last ones: none would for months.</summary>
    [Fact]
    public async Task WhatComesWithTimeGoesOnComing()
    {
        var strength = 0;
        test.Change(player =>
        {
            // All these marks are set to the present of the wrong clock, so after the step back
            // they would lie 90 days in the future.
            player.Own["sentGoods"] = Tree.Of(("since", Now), ("goods", 50_000));
            player.Own.Set(Now, "gifts", "since");
            player.Own["elsewhere"] = Tree.Of(("to", 2), ("until", Now));
            player.Own[Merges.Plan] = Tree.Of(("start", Now + Hour), ("at", Now));
            strength = new Pools(test.Realm.Tables, player, Now).Tell().energy;
            // Strength has to be below its former value, so that it can be seen neither to jump
            // nor to be lost when the clock is set.
            new Pools(test.Realm.Tables, player, Now).Spend(false, 10);
        });
        Assert.Equal(0, (await ruler.Ask("tavikId.php", ("act", "signup"), ("email", "ada@example.org"), ("password", "a long word"))).Int("error_code"));
        await ruler.Ask("tavikId.php", ("act", "resetpwd"), ("email", "ada@example.org"));
        var letters = Path.Combine(test.Folder, "letters");
        Assert.Single(Directory.GetFiles(letters));
        var level = test.Realm.Do(turn => Bands.Find(turn, 5)!.Level);

        test.Clock.Pass(-Ahead);
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            // The marks stand at the new present, and the strength is still just the 10 lower: the
            // step itself counts as no time passed.
            Assert.Equal((strength - 10, Now, Now), (new Pools(test.Realm.Tables, player, Now).Tell().energy, player.Own.Long("sentGoods", "since"), player.Own.Long("gifts", "since")));
            Assert.Equal(level, Bands.Find(turn, 5)!.Level);
            Assert.False(Household.LeftSince(turn, 1, Now));        // what he wins from now on is his
            Assert.Equal(Now + Hour, Merges.StartOf(player.Own[Merges.Plan]!, Now));
        });
        // A second letter needs some time after the first. These 61 seconds are enough only if the
        // time of the first has moved too, or else the wait would be 90 days.
        test.Clock.Pass(61);
        await ruler.Ask("tavikId.php", ("act", "resetpwd"), ("email", "ada@example.org"));
        Assert.Equal(2, Directory.GetFiles(letters).Length);
    }

    /// <summary>Who has to wait for a minute or an hour would wait for months.</summary>
    [Fact]
    public async Task NobodyIsKeptOutForLonger()
    {
        const string Address = "ada@example.org", Password = "a long word";
        Assert.Equal(0, (await ruler.Ask("tavikId.php", ("act", "signup"), ("email", Address), ("password", Password))).Int("error_code"));
        // Starts at 1 because the ruler from InitializeAsync has signed up within the same hour.
        // With him the limit is reached, and the next one is refused.
        for (var at = 1; at < Newcomers.MostAnHour; at++) await test.Client($"device-{at}").Ask("signup.php");
        Assert.Equal(Refusal.NotBefore, await SignUp());
        for (var guess = 0; guess < 5; guess++) await LogIn("a wrong word");
        // Even the right password is refused now, which shows that the lock holds before the clock
        // is set.
        Assert.Equal(Constant.ErrorCode.TriedTooOften, await LogIn(Password));

        test.Clock.Pass(-Ahead);
        // No time has passed since the step back, and yet both are let in at once.
        Assert.Equal((0, 0), (await SignUp(), await LogIn(Password)));

        async Task<int> SignUp() => (await test.Client("one more").Ask("signup.php")).Int("error_code");
        async Task<int> LogIn(string word) => (await test.Client("elsewhere").Ask("tavikId.php", ("act", "login"), ("email", Address), ("password", word))).Int("error_code");
    }

    /// <summary>The realm was stopped while a household was between two worlds, and the clock was set before it started again.</summary>
    [Fact]
    public async Task AHouseholdOnItsWayFollowsTheClock()
    {
        await Begin();
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.Own.Set(2, "moves");
            // Leaves world 1 and stops there, so that the realm has to finish the move when it
            // starts again.
            Household.Leave(turn, turn.Player(1)!, 2);
        });
        test.Restart(() => test.Clock.Pass(-Ahead));
        Assert.Equal(2, test.Realm.Worlds.Lead(1, 1));
        // Read from world 2: the study has come along and still has its 900 seconds by the new
        // clock.
        Assert.Equal(Now + 900, test.Realm.Worlds.At(2).Players.Find(1)!.Seed.At("queue_tch", "city101", "a0").AsStudy.End);
    }

    /// <summary>A damaged number in the file of one ruler would move what all others do.</summary>
    [Fact]
    public async Task NoRulersFileTellsTheTime()
    {
        await Begin();
        var (ends, file) = (Study.End, test.PlayerFile(1));
        // Changed while the realm is stopped, so that it is read at the start. The number lies 90
        // days after a clock that hasn't moved.
        test.Restart(() => File.WriteAllText(file, Regex.Replace(File.ReadAllText(file), "\"settled\":\\d+", $"\"settled\":{Now + Ahead}")));
        // Makes sure that the changed number was really loaded. If the pattern had matched
        // nothing, the last check would hold without proving anything.
        Assert.Equal(Now + Ahead, test.Player.Own.Long("settled"));
        ruler = await test.Ruler();
        Assert.Equal(0, (await ruler.Ask("updateSeed.php")).Int("error_code"));
        Assert.Equal(ends, Study.End);
    }

    /// <summary>A time server that is wrong by a minute now and then, or a machine that begins each day years ago: what runs is never longer on its way, and no round moves.</summary>
    [Theory]
    [InlineData(61)]
    [InlineData(6L * 365 * 24 * 3600)]
    public async Task AClockThatGoesBackAndForwardHoldsNothingUp(long seconds)
    {
        await Begin();
        // 900 seconds are left at the beginning, and no later step may make it more.
        var (left, round) = (Study.End - Now, Now + 5000);
        test.Realm.Do(turn => turn.Plan(Places, 1_000_001, round));
        for (var i = 0; i < 3; i++)
        {
            test.Clock.Pass(-seconds);
            Assert.Equal(0, (await ruler.Ask("updateSeed.php")).Int("error_code"));
            // Once the study is done there is no end to look at. Before that, 61 seconds back with
            // an end that stayed would leave 961, more than the 900 allowed.
            if (test.Player.Seed.Int("tech", "tch1") == 0) Assert.InRange(Study.End - Now, 1, left);
            test.Clock.Pass(seconds);
            Assert.Equal(0, (await ruler.Ask("updateSeed.php")).Int("error_code"));
        }
        Assert.Equal(round, test.Realm.Events.DueOf(Places, 1_000_001));
        // Catches faults that the realm only writes down while it goes on answering.
        Assert.DoesNotContain(test.Log, line => line.Contains("failed", StringComparison.Ordinal) || line.Contains("can't", StringComparison.Ordinal));
    }

    /// <summary>Clocks are always corrected by some seconds, and who sets his ahead has had that time.</summary>
    [Theory]
    [InlineData(-20)]
    [InlineData(600)]
    public async Task NothingMovesWithSmallCorrectionsNorForwards(int seconds)
    {
        await Begin();
        // Kept as a date: after -20 there are 920 seconds left, after 600 only 300, and the end is
        // the same both times.
        var ends = Now + 900;
        test.Clock.Pass(seconds);
        Assert.Equal(0, (await ruler.Ask("updateSeed.php")).Int("error_code"));
        Assert.Equal(ends, Study.End);
    }
}
