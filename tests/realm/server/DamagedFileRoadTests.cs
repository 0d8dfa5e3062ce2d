/*
 * Puts a notice into the ruler's own data while a game runs, and checks that the error dialog
 * opens and that the realm then no longer holds the notice.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The game of a ruler whose file was damaged.</summary>
public sealed class DamagedFileRoadTests : IDisposable
{
    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    [Fact]
    public void ThePlayerIsToldOnce()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Player.Own.Set(Constant.ErrorCode.CityIsRestored, "notice");
        game.Until("the notice", ErrorMgr.Instance.IsShow);
        Assert.False(realm.Player.Own.Contains("notice"));
    }
}
