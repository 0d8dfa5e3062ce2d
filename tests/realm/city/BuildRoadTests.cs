using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The client builds on a realm: both reckon alike, so no counter jumps and no building comes late.</summary>
public sealed class BuildRoadTests : IDisposable
{
    private const int Home = 101, Field = 100, Farm = 1;

    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    private City Theirs => new(realm.Player, Home);

    private static string Slot(HashObject? record) => $"{record.Int("a0")} {record.Int("a1")} {record.Int("a2")} {record.Text("a3")}";

    [Fact]
    public void AFarmStandsOnBothSidesAtTheSameTime()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var mine = GameMain.Instance.getSeed();
        var expected = Building.Instance.getBuildTimeForLevel(Farm, 1);
        Building.Instance.buildAction(Farm, 0, Field);
        game.Until("the builders' start", () => BuildingQueueMgr.instance.first(Home) != null);
        Assert.Equal(expected, BuildingQueueMgr.instance.first(Home)!.needed);
        SameFigures();

        realm.Clock.Pass(expected + 1);
        game.Until("the farm", () => BuildingQueueMgr.instance.first(Home) == null, expected + 5);
        game.Play(2);                                               // the next news
        Assert.Equal(Slot(Theirs.Building(Field)), Slot(mine.At("buildings", "city101", "pos100")));
        Assert.Equal(1, Building.Instance.getMaxLevelForType(Farm, Home));
        SameFigures();
        Assert.Empty(game.Faults);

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
        realm.Player.GiveExperience(100);
        game.Until("the second level", () => GameMain.Instance.getPlayerLevel() == 2, 35);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void GemsBuildAtThePriceThatBothReckon()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Change(player => player.Seed.Set(1, "tech", "tch16"));     // a study that makes building faster
        GameMain.Instance.getSeed().Make("tech", "tch16").Value = 1;
        var gems = GameMain.Instance.getPlayerGems();
        Assert.True(Building.Instance.instantBuild(Farm, 0, Field, 0));
        game.Until("the farm", () => Building.Instance.getMaxLevelForType(Farm, Home) == 1);
        Assert.Equal((long)GameMain.Instance.getPlayerGems(), realm.Player.Gems());
        Assert.True(gems > GameMain.Instance.getPlayerGems());
        Assert.Empty(game.Faults);
    }
}
