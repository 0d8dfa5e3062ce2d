using Highmarch.Client;

namespace Highmarch.Realm.Tests;

public sealed class WrongClockRoadTests
{
    /// <summary>The clock was three months ahead and is set right, month by month, while the game is open. The player comes in and plays on, in whichever world he lives.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ThePlayerComesIn(int world)
    {
        using var realm = new TestRealm();
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Realm.Worlds.Remember(1, world);
        realm.Clock.Set(90 * Day);
        game.Restart();
        for (var run = 0; run < 3; run++)
        {
            Assert.Equal(world, Datas.Instance.worldid());
            game.Play(2);
            realm.Clock.Set(-30 * Day);
            game.Play(35);
            Assert.InRange(GameMain.unixtime, realm.Realm.Now - 2, realm.Realm.Now + 2);
            game.Restart();
        }
        Assert.Empty(game.Faults);
    }

    /// <summary>It is set right after the game was closed, or killed.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    [InlineData(2, true)]
    public void ThePlayerComesBack(int world, bool isKilled)
    {
        using var realm = new TestRealm();
        var folder = Directory.CreateTempSubdirectory("client-").FullName;
        using (var game = new RunningGame(realm, folder: folder))
        {
            game.UntilCity();
            realm.Realm.Worlds.Remember(1, world);
            realm.Clock.Set(90 * Day);
            game.Restart();
        }
        if (isKilled) realm.Kill(() => realm.Clock.Set(-90 * Day));
        else realm.Restart(() => realm.Clock.Set(-90 * Day));
        using (var game = new RunningGame(realm, folder: folder))
        {
            game.UntilCity();
            game.Play(2);
            Assert.Equal((1, world), (Datas.Instance.tvuid(), Datas.Instance.worldid()));
            Assert.Empty(game.Faults);
        }
        Directory.Delete(folder, true);
    }
}
