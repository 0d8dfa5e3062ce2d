using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The client's list of relics on a bad line.</summary>
public sealed class RelicListTests : IDisposable
{
    private const int Shard = 45100;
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

    /// <summary>The list was written before the relic was made, and comes after the answer that told of it.</summary>
    [Fact]
    public void AnOlderListTakesNoNewRelicAway()
    {
        game.Until("the relics", () => Known == Owned);
        realm.Change(player => player.GiveItem(Shard, 1));
        using var isMade = new ManualResetEventSlim();
        using var isWritten = new ManualResetEventSlim();
        game.Line.Change("heroRelics.php", list =>
        {
            isWritten.Set();
            isMade.Wait(TimeSpan.FromMinutes(1));
            return list;
        });
        var before = Known;
        HeroRelicManager.Instance.InitHeroRelicManager();
        game.Until("the list to be written", () => isWritten.IsSet);
        HeroRelicManager.Instance.addRelic(Shard, 1);
        game.Until("the new relic", () => Known == before + 1);
        isMade.Set();
        Thread.Sleep(100);
        game.Play(1);
        Assert.Equal((before + 1, before + 1), (Known, Owned));
    }
}
