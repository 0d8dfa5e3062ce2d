/*
 * Runs the client's building code against a test realm and checks that both sides end with the
 * same slots, times, stocks and gems. Each test starts a RunningGame on a TestRealm and waits for
 * the city before it touches the client's singletons. Orders go in through the client, and the
 * results are read from its managers and from the realm's own player. Clock.Pass moves the realm's
 * time, while Play and Until let the client run on and hear of it.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The client builds on a realm: both reckon alike, so no counter jumps and no building comes late.</summary>
public sealed class BuildRoadTests : IDisposable
{
    /// <summary>
    /// The paths "city101" and "pos100" below spell out Home and Field, so a change here must be
    /// made there too.
    /// </summary>
    private const int Home = 101, Field = 100, Farm = 1;

    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    /// <summary>
    /// Made anew at each use from the realm's player, so no City object is carried across a step of
    /// the test.
    /// </summary>
    private City Theirs => new(realm.Player, Home);

    /// <summary>
    /// Joins the four fields of a slot record into one text, so one comparison covers them together
    /// and a failure prints both sides whole.
    /// </summary>
    private static string Slot(HashObject? record) => $"{record.Int("a0")} {record.Int("a1")} {record.Int("a2")} {record.Text("a3")}";

    [Fact]
    public void AFarmStandsOnBothSidesAtTheSameTime()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var mine = GameMain.Instance.getSeed();
        // Asked before the order is given, so the client's own reckoning is held against the time
        // in the queue afterwards.
        var expected = Building.Instance.getBuildTimeForLevel(Farm, 1);
        Building.Instance.buildAction(Farm, 0, Field);
        game.Until("the builders' start", () => BuildingQueueMgr.instance.first(Home) != null);
        Assert.Equal(expected, BuildingQueueMgr.instance.first(Home)!.needed);
        SameFigures();

        // One second beyond the building time ends the job on the realm; the client then has to
        // empty its own queue.
        realm.Clock.Pass(expected + 1);
        game.Until("the farm", () => BuildingQueueMgr.instance.first(Home) == null, expected + 5);
        game.Play(2);                                               // the next news
        Assert.Equal(Slot(Theirs.Building(Field)), Slot(mine.At("buildings", "city101", "pos100")));
        Assert.Equal(1, Building.Instance.getMaxLevelForType(Farm, Home));
        SameFigures();
        Assert.Empty(game.Faults);

        // Checks hourly yields exactly, but lets stocks differ by 5, because they grow with time
        // and are read one after the other. It runs once during the work and once after it, when
        // the farm counts.
        void SameFigures()
        {
            foreach (var resource in (int[])[City.Food, City.Wood, City.Stone, City.Ore])
            {
                Assert.Equal(Economy.Hourly(realm.Realm.Tables, Theirs, resource, realm.Realm.Now), Resource.Instance.getFinalResourceProductivity(Home, resource));
                Assert.InRange(Resource.Instance.getCountForType(resource, Home) - Theirs.Stock(resource), -5, 5);
            }
        }
    }

    [Fact]
    public void AnEarnedLevelShowsWithTheNextNews()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        // Given on the realm alone, so the client can learn of it only from what the realm sends.
        realm.Player.GiveExperience(100);
        game.Until("the second level", () => GameMain.Instance.getPlayerLevel() == 2, 35);
        Assert.Empty(game.Faults);
    }

    /// <summary>Friends, an hourglass and a change of mind meet in one second; then the same is begun anew.</summary>
    [Fact]
    public void WhatIsHelpedHurriedAndCancelledAtOnceLeavesBothSidesAlike()
    {
        const int Hourglass = 1;
        using var grown = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(grown);
        game.UntilCity();
        // The farm of level 12 is put on the realm behind the client's back; the restart makes the
        // client load it.
        grown.Change(player => new Construction(grown.Realm, player.City(Home)).Put(Field, Farm, 12, BuildingIds.New(player)));
        game.Restart();
        // The same upgrade is begun three times, so anything left over from a cancelled round
        // would disturb the next.
        for (var round = 0; round < 3; round++)
        {
            Building.Instance.buildAction(Farm, 12, Field);
            game.Until("the builders' start", () => BuildingQueueMgr.instance.first(Home) != null);
            var (job, theirs) = (BuildingQueueMgr.instance.first(Home)!, Jobs().Children().Single().Value.AsConstruction);
            Assert.InRange(job.endTime - theirs.End, -1, 1);
            var told = false;
            Alliance.Instance.reqAllianceHelp(job, _ => told = true);
            game.Until("the call", () => told);
            // Moves the clock exactly to the moment noted in the call's "next", so help falls due
            // just as the hourglass and the cancellation are sent.
            grown.Clock.Pass(grown.Player.Own.Children("calls").Single().Value.Long("next") - grown.Realm.Now);
            SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_CONSTRUCT, Hourglass, job.id, job, null);
            Building.Instance.cancelAction(12, Field);
            // Both queues must be empty before the next round, whose Single() would fail on a
            // leftover job.
            game.Until("the end", () => BuildingQueueMgr.instance.first(Home) == null && !Jobs().HasChildren);
        }
        game.Play(70);
        Assert.Equal(12, GameMain.Instance.getSeed().At("buildings", "city101", "pos100").AsSlot.Level);
        Assert.Equal(grown.Player.Items(Hourglass), MyItems.Instance.countForItem(Hourglass));
        foreach (var resource in (int[])[City.Food, City.Wood, City.Stone, City.Ore])
            Assert.InRange(Resource.Instance.getCountForType(resource, Home) - new City(grown.Player, Home).Stock(resource), -3000, 3000);
        Assert.Empty(game.LoggedFaults);            // an hourglass may come too late, and is refused

        HashObject Jobs() => new City(grown.Player, Home).Jobs;
    }

    [Fact]
    public void GemsBuildAtThePriceThatBothReckon()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Change(player => player.Seed.Set(1, "tech", "tch16"));     // a study that makes building faster
        // The study is written by hand on both sides; with one side alone changed, the two would
        // reckon time and price from different studies.
        GameMain.Instance.getSeed().Make("tech", "tch16").Value = 1;
        var gems = GameMain.Instance.getPlayerGems();
        Assert.True(Building.Instance.instantBuild(Farm, 0, Field, 0));
        game.Until("the farm", () => Building.Instance.getMaxLevelForType(Farm, Home) == 1);
        Assert.Equal((long)GameMain.Instance.getPlayerGems(), realm.Player.Gems());
        // Equal gems alone would also hold if nobody had been charged, so the sum must have fallen
        // as well.
        Assert.True(gems > GameMain.Instance.getPlayerGems());
        Assert.Empty(game.Faults);
    }
}
