using Highmarch.Realm.Tests;
using Highmarch.Realm.Tests.Chance;

namespace Highmarch.Bench;

/// <summary>Two hundred rulers on one realm, each over the wire.</summary>
public static class CrowdBench
{
    private const int Rulers = 200;

    /// <summary>All ask for their news at once, which the running game does every half minute. Aim: 1 s.</summary>
    public static Action News() => AllAsk("updateSeed.php");

    /// <summary>All start the game at once. Aim: 5 s.</summary>
    public static Action SignUp() => AllAsk("signup.php");

    /// <summary>All give an order at once. Aim: 1 s.</summary>
    public static Action Orders() => new Crowd(Rulers).Round;

    private static Action AllAsk(string endpoint)
    {
        var test = new TestRealm();
        var rulers = Enumerable.Range(1, Rulers).Select(i => test.Ruler($"device-{i}").Result).ToArray();
        return () => Task.WaitAll([.. rulers.Select(ruler => ruler.Ask(endpoint))]);
    }
}
