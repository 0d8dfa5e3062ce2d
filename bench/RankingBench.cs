/*
 * Measures the ranking on a TestRealm that each benchmark makes once for itself. ANewHoursList
 * works out the list inside the realm, while the others send a whole request through a ruler's
 * client and wait for the answer.
 */
using Highmarch.Realm;
using Highmarch.Realm.Tests;

namespace Highmarch.Bench;

/// <summary>The lists of the strongest, over all rulers of the land, and the player's portraits.</summary>
public static class RankingBench
{
    public static Action ANewHoursList()
    {
        var test = new TestRealm();
        return () =>
        {
            // Time moves on before each round, so that no round asks at the same hour as the one
            // before.
            test.Clock.Pass(3600);
            test.Realm.Do(turn => RulerRanking.Of(turn, RulerRanking.By.Might, default).Places.Length);
        };
    }

    public static Action APage() => Ask(("action", 1), ("page", 700), ("type", "might"), ("date", "all"));
    public static Action ASearchByName() => Ask(("action", 2), ("page", 0), ("keyword", "bin"), ("type", "might"), ("date", "all"));

    /// <summary>What any request costs.</summary>
    public static Action NoList()
    {
        var test = new TestRealm();
        var client = test.Ruler().Result;
        return () => client.Ask("warmStartTracking.php").Wait();
    }

    private static Action Ask(params (string, object)[] fields)
    {
        var test = new TestRealm();
        var client = test.Ruler().Result;
        return () => client.Ask("getLeaderboard.php", fields).Wait();
    }
}
