namespace Highmarch.Realm.Tests;

public sealed class RealmClockTests
{
    private readonly TestClock machine = new();
    private readonly RealmClock clock;
    private readonly DateTimeOffset start;

    public RealmClockTests() => (clock, start) = (new(machine), machine.GetUtcNow());

    private double Lived => (clock.GetUtcNow() - start).TotalSeconds;

    /// <summary>While nobody asks, too: for as long as the machine's clock is behind, time passes all the same.</summary>
    [Fact]
    public void ItNeverGoesBackNorStandsStill()
    {
        machine.Set(100);
        Assert.Equal(100, Lived);
        machine.Set(-3 * Hour);
        Assert.Equal(100, Lived);
        machine.Pass(4 * Hour);
        Assert.Equal(100 + 4 * Hour, Lived);
        machine.Set(2 * Hour);          // nearer, but not there
        Assert.Equal(100 + 4 * Hour, Lived);
        machine.Set(Hour + Minute);     // there, and on
        Assert.Equal(160 + 4 * Hour, Lived);
    }

    /// <summary>
    /// After a machine has run for so many minutes: seconds that pass, by how much somebody sets its clock then, and how far the realm is ahead of what has passed.
    /// </summary>
    public static TheoryData<string, int, (double Passes, double Set, double Ahead)[]> Leaps => new()
    {
        { "a correction", 60, [(0, 50, 50), (1, 50, 100)] },
        { "nine minutes", 60, [(0, Day, 0), (9 * Minute, 0, 0), (0, -Day, 0), (Day, 0, 0)] },
        { "ten minutes", 60, [(0, Day, 0), (10 * Minute, 0, Day), (0, -Day, Day)] },
        { "twice nine minutes", 60, [(0, Day, 0), (9 * Minute, -Day, 0), (Minute, Day, 0), (9 * Minute, 0, 0), (Minute, 0, Day)] },
        { "further after nine minutes", 60, [(0, Day, 0), (9 * Minute, Day, 0), (9 * Minute, 0, 0), (Minute, 0, 2 * Day)] },
        { "corrected meanwhile", 60, [(0, Day, 0), (9 * Minute, 2, 0), (Minute, 0, Day + 2)] },
        { "set right after it was behind", 60, [(0, -Day, 0), (Hour, Day, 0), (0, 5, 5)] },
        { "a night's sleep", 60, [(9 * Hour, 0, 0)] },
        { "an hour's sleep of the machine below, before each five minutes of play", 60, [.. Enumerable.Range(1, 12).Select(i => (5d * Minute, (double)Hour, (double)i * Hour))] },
        { "the same with long sleeps, the first of them too long", 60, [(0, Day, 0), (4 * Minute, 11 * Hour, 11 * Hour), (4 * Minute, 11 * Hour, 22 * Hour), (2 * Minute, 0, Day + 22 * Hour)] },
        { "the network tells the time", 9, [(0, Day, Day)] },
        { "the network has told it since somebody was last here", 9, [(Hour, Day, Day)] },
    };

    /// <summary>Whoever notices soon that he has set it wrong has lost nothing; what lasts is no mistake.</summary>
    [Theory]
    [MemberData(nameof(Leaps))]
    public void ALeapAheadIsBelievedWhenItLasts(string what, int minutes, (double Passes, double Set, double Ahead)[] steps)
    {
        machine.Pass(minutes * Minute);
        var passed = Lived;
        foreach (var (passes, set, ahead) in steps)
        {
            machine.Pass(passes);
            machine.Set(set);
            passed += passes;
            Assert.True(Lived == passed + ahead, $"{what}: {Lived - passed} instead of {ahead}");
        }
    }

    /// <summary>Nobody knows how long it has stood so. The realm was killed while it didn't believe it yet; the clock is as it was then, or set right.</summary>
    [Theory]
    [InlineData(0, Day)]
    [InlineData(-Day, Minute)]
    public void AtItsStartTheRealmBelievesTheClock(long set, long passed)
    {
        machine.Pass(Hour);
        var (world, end) = (new HashObject(), Lived);
        machine.Set(Day);
        Assert.True(clock.Note(world));
        machine.Set(set);
        var next = new RealmClock(machine);
        next.GoOn(world);
        Assert.Equal(passed, (next.GetUtcNow() - start).TotalSeconds - end);
    }

    /// <summary>Believed for a moment, it would never end. In 2036 the network's time begins anew, and machines that take that for now show it long before.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(12)]
    [InlineData(80)]
    public void NoTimeIsBelievedInWhichNobodyCanPlay(int years)
    {
        _ = Lived;
        machine.Set(years * 365L * Day);
        machine.Pass(10);
        Assert.Equal(10, Lived);
        Assert.Equal(2026, new RealmClock(machine).GetUtcNow().Year);
        var world = new HashObject();
        clock.Note(world, room: 0);
        var next = new RealmClock(machine);
        next.GoOn(world);
        Assert.Equal(10, (next.GetUtcNow() - start).TotalSeconds);
    }

    /// <summary>Its rulers would wait for years until their time goes on.</summary>
    [Theory]
    [InlineData(2_100_000_000, true)]       // 2036
    [InlineData(2_130_000_000, true)]       // 2037
    [InlineData(9_798_000_000, false)]      // no client can count so far, so nobody has lived there
    public void ARealmThatHasComeFarGoesBackOnlyWhereNobodyCanPlay(long reached, bool stays)
    {
        clock.GoOn(Tree.Of(("reached", reached)));
        Assert.Equal(stays ? reached : start.ToUnixTimeSeconds(), clock.GetUtcNow().ToUnixTimeSeconds());
    }

    /// <summary>An older one had followed the machine to 2036, and this one was opened there, too. No year passes for its rulers when somebody sets that clock right.</summary>
    [Fact]
    public void ARealmThatHasComeTo2036GoesOnThereWhenTheMachineIsSetRight()
    {
        const long Years = 3650L * Day;
        machine.Set(Years);
        var reached = machine.GetUtcNow().ToUnixTimeSeconds();
        var world = Tree.Of(("reached", reached));
        clock.GoOn(world);
        clock.Note(world, room: 0);
        machine.Set(-Years);
        var next = new RealmClock(machine);
        next.GoOn(world);
        Assert.Equal(reached, next.GetUtcNow().ToUnixTimeSeconds());
    }

    /// <summary>What a closed realm finds: how far it was ahead, how long it was closed, by how much the machine's clock was set, and how much time has passed for it.</summary>
    [Theory]
    [InlineData(0, 600, 0, 600)]
    [InlineData(0, 600, -90 * Day, 0)]
    [InlineData(90 * Day, 600, 0, 600)]
    [InlineData(90 * Day, 7 * Day, 0, 7 * Day)]
    [InlineData(90 * Day, 600, 90 * Day, 600)]          // set right
    [InlineData(90 * Day, 600, 90 * Day - 700, 0)]      // as well, nearly: no three months pass for that
    [InlineData(90 * Day, 600, 50 * Day, 0)]
    [InlineData(90 * Day, 600, -Day, 0)]
    [InlineData(3 * Hour, 8 * Hour, 0, 5 * Hour)]       // caught up
    public void AClosedRealmGoesOn(long ahead, long closed, long set, long passed)
    {
        machine.Set(ahead);
        _ = Lived;
        machine.Set(-ahead);
        var (world, end) = (new HashObject(), Lived);
        Assert.True(clock.Note(world, room: 0));
        machine.Pass(closed);
        machine.Set(set);
        var next = new RealmClock(machine);
        next.GoOn(world);
        Assert.Equal(passed, (next.GetUtcNow() - start).TotalSeconds - end);
    }

    /// <summary>Whatever was kept lies before the last note. There is one each minute, and when the machine's clock was set.</summary>
    [Fact]
    public void AKilledRealmComesBackNoEarlier()
    {
        var world = new HashObject();
        Assert.True(clock.Note(world));
        foreach (var (passes, set, notes) in new[] { (58.5, 0, false), (2, 0, true), (1, 90 * Day, true), (1, -90 * Day, true), (1, 0, false), (90, 0, true) })
        {
            machine.Pass(passes);
            machine.Set(set);
            Assert.Equal(notes, clock.Note(world));
            var next = new RealmClock(machine);
            next.GoOn(world);
            Assert.InRange((next.GetUtcNow() - start).TotalSeconds, Lived, Lived + Minute + 1);
        }
    }

    [Fact]
    public void ItIsTheSameForAllWhoAskAtOnce()
    {
        var real = new RealmClock(TimeProvider.System);
        var last = 0L;
        Parallel.For(0, 200_000, _ =>
        {
            var before = Interlocked.Read(ref last);
            var now = real.GetUtcNow().UtcTicks;
            Assert.True(now >= before);
            for (var seen = before; now > seen && Interlocked.CompareExchange(ref last, now, seen) is var other && other != seen; seen = other) { }
        });
    }
}
