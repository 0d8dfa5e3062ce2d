using Highmarch.Client;

namespace Highmarch.Realm.Tests;

public sealed class SetBackRoadTests
{
    /// <summary>A machine that is up before it has asked for the time: the game is open when its clock is set.</summary>
    [Fact]
    public void WhoPlaysMeanwhileSeesTheNewEnds()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Play(1);
        realm.Clock.Pass(-2 * Duration.Hour);
        game.Until("the right time", () => Math.Abs(GameMain.unixtime - realm.Realm.Now) < 2);
        game.Until("the ends that the realm has now", () => Last(GameMain.Instance.getSeed()) == Last(realm.Player.Seed));
        Assert.Empty(game.Faults);

        static long Last(HashObject seed) => seed.Children("training_queue", "c101").Max(place => place.Value.Long("eta"));
    }
}
