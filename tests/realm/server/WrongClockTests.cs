using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The machine's clock is wrong by days or years, and is set right.</summary>
public sealed class WrongClockTests : IDisposable
{
    private const int Band = 190, Militia = 5;
    private const long Ahead = 90 * Day;

    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private Task<TestClient> Enter(int world, string device = "device-one") => Underway.Enter(test, world, device);

    /// <summary>He leads an alliance, and his army eats more than his fields yield. Neighbours who find him away for long come to plunder.</summary>
    /// <param name="days">By so many it is behind, or ahead when they are below 0.</param>
    [Theory]
    [InlineData(3, true)]
    [InlineData(30, true)]
    [InlineData(2190, true)]
    [InlineData(3, false)]
    [InlineData(30, false)]
    [InlineData(2190, false)]
    [InlineData(-3, true)]
    [InlineData(-30, true)]
    [InlineData(-2190, true)]
    public async Task WhoSleepsWhileItIsWrongForAMinuteLosesNothing(int days, bool isOpen)
    {
        await Enter(1);
        var other = await Enter(1, "device-two");
        test.Clock.Pass(10 * Day);          // their protection has ended
        await Enter(1);
        test.Realm.Do(turn =>
        {
            var city = turn.Player(1)!.City(101);
            new Army(turn.Realm.Tables, city).Add(Militia, 90_000);
            city.Give(City.Food, 10_000_000);
            turn.Player(1)!.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
            Bands.Join(turn, 1, Band, Bands.Leader);
            Bands.Join(turn, 2, Band, Constant.Alliance.Officer);
        });
        var reports = Reports();
        test.Clock.Pass(Hour);
        if (isOpen) test.Clock.Set(-days * Day);
        else test.Restart(() => test.Clock.Set(-days * Day));
        other = await Enter(1, "device-two");
        test.Clock.Pass(Minute);
        test.Realm.Beat();
        test.Clock.Set(days * Day);
        test.Realm.Beat();
        other = await Enter(1, "device-two");
        Assert.NotEqual(0, (await other.Ask("addInpeachChancellor.php")).Int("error_code"));
        Assert.InRange(test.Realm.Do(turn => turn.Player(1)!.City(101).Stock(City.Food)), 9_000_000, 11_000_000);
        Assert.Equal(reports, Reports());
        Assert.InRange(test.Realm.Now - test.Clock.GetUtcNow().ToUnixTimeSeconds(), 0, 1);

        int Reports() => test.Realm.Do(turn => ReportShelf.Newest(turn, turn.Player(1)!, ReportShelf.Kept).Count());
    }

    public enum Realms { Open, Closed, Killed }

    /// <summary>The clock was ahead while all that was begun, and is set right a minute later.</summary>
    [Theory]
    [InlineData(1, Realms.Open)]
    [InlineData(1, Realms.Closed)]
    [InlineData(1, Realms.Killed)]
    [InlineData(2, Realms.Open)]
    [InlineData(2, Realms.Closed)]
    [InlineData(2, Realms.Killed)]
    public async Task WhatWasBegunWhileItWasAheadEndsInItsTime(int world, Realms then)
    {
        await Enter(1);
        await Enter(world);
        test.Clock.Set(Ahead);
        await Underway.Begin(test.Realm.Worlds.At(world), await Enter(world));
        test.Clock.Pass(Minute);
        await Enter(world);
        var left = Underway.Left(test.Realm.Worlds.At(world));
        switch (then)
        {
            case Realms.Open: test.Clock.Set(-Ahead); break;
            case Realms.Closed: test.Restart(() => test.Clock.Set(-Ahead)); break;
            case Realms.Killed: test.Kill(() => test.Clock.Set(-Ahead)); break;
        }
        await CheckEnds(world, left);
    }

    /// <summary>Nothing tells any more that the realm was ahead, so what runs takes longer; but he is not shut out for as long.</summary>
    [Fact]
    public async Task WhoPlaysInAWorldThatLostItsTimeComesIn()
    {
        test.Clock.Set(Ahead);
        await Enter(1);
        await Enter(2);
        test.Restart(() =>
        {
            test.Clock.Set(-Ahead);
            foreach (var file in Directory.GetFiles(test.Folder, "world.json*", SearchOption.AllDirectories)) File.WriteAllText(file, "{");
        });
        await Enter(2);
        await Enter(1);
    }

    /// <summary>Whoever plays there comes in, and each thing ends when it should: after a realm was killed up to a minute sooner.</summary>
    private async Task CheckEnds(int world, List<(string What, long Left)> all)
    {
        await Enter(world);
        var (passed, over) = (0L, new List<string>());
        foreach (var (what, left) in all.OrderBy(thing => thing.Left))
        {
            Pass(left - Minute - 4);
            Assert.Equal(over, Underway.Over(test.Realm.Worlds.At(world)));
            Pass(left + 1);
            over = [.. all.Select(thing => thing.What).Where(thing => thing == what || over.Contains(thing))];
            Assert.Equal(over, Underway.Over(test.Realm.Worlds.At(world)));
            await Enter(world);
        }

        void Pass(long until)
        {
            test.Clock.Pass(until - passed);
            passed = until;
        }
    }
}
