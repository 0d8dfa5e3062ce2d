using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>From the first word to the running game, and on through what may happen to it.</summary>
public sealed class GameRoadTests : IDisposable
{
    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    /// <summary>What must have been answered before what, on a device that has never seen the game.</summary>
    private static readonly string[][] Order =
    [
        ["getServerTime.php", "signup.php", "upgrade.php", "otaResourceList.php", "gdsVersion.php", "getSeed.php", "successLoginTracking.php"],
        ["gdsVersion.php", "gds.php", "successLoginTracking.php"],
    ];

    [Fact]
    public void ANewRulerStandsInHisCity()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();

        var player = GameMain.Instance;
        Assert.Equal((1, 101, 1), (player.getUserId(), player.getCurCityId(), player.getPlayerLevel()));
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());
        Assert.NotNull(game.Stage.Find("0"));       // the castle
        Assert.Empty(game.Faults);

        game.Until("the sign-up on the push line", () => realm.Realm.Push.Lines.Count == 1);
        var visits = realm.Realm.Journal.Visits.OrderBy(visit => visit.Number).Select(visit => visit.Endpoint).ToList();
        Assert.All(Order, road => Assert.Equal(road, visits.Where(road.Contains).Distinct()));
        Assert.Empty(realm.Realm.Journal.CounterFaults());
        Assert.DoesNotContain(realm.Realm.Journal.Visits, visit => visit.Code != 0);
    }

    [Fact]
    public void ABrokenPushLineIsOpenedAgain()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Until("the sign-up on the push line", () => realm.Realm.Push.Lines.Count == 1);

        var signUps = 0;
        realm.Realm.Push.SignedUp += _ => Interlocked.Increment(ref signUps);
        realm.Realm.Push.Drop();
        game.Until("another sign-up", () => signUps > 0, 15);
    }

    [Fact]
    public void ARestartBringsTheSameRulerBack()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var before = GameMain.Instance;
        for (var i = 0; i < 2; i++)
        {
            GameMain.Instance.restartGame();
            game.Play(0.1);
            game.UntilCity();
        }
        Assert.NotSame(before, GameMain.Instance);
        Assert.Equal((1, 101), (GameMain.Instance.getUserId(), GameMain.Instance.getCurCityId()));
        Assert.Single(game.Stage.Top, it => it.Name == "GameScene");
        Assert.Empty(game.Faults);
        Assert.Empty(realm.Realm.Journal.CounterFaults());
    }
}
