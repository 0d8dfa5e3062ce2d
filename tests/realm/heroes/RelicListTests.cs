using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The client's list of relics on a bad line.</summary>
public sealed class RelicListTests : IDisposable
{
    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public RelicListTests()
    {
        game = new(realm);
        game.UntilCity();
    }

    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    private static int Known => HeroRelicManager.Instance.GetAllRelics().Count;
    private int Owned => realm.Realm.Do(turn => RelicStore.Of(turn, turn.Player(1)!).All.Count);

    /// <summary>Nobody else would ask for it, and the store stayed empty until the next sign-in.</summary>
    [Fact]
    public void ALostListComesByItself()
    {
        realm.Realm.Troubles.Make("heroRelics.php", Trouble.HangUp);
        game.Restart();
        Assert.InRange(Owned, 1, 1000);
        game.Until("the relics", () => Known == Owned, 70);
        Assert.False(ErrorMgr.Instance.IsShowError());
    }
}
