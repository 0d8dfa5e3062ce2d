using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// What a ruler who ends could still have claimed comes by letter. Afterwards no request brings him anything for nothing: an area that forgets him is found here,
/// if what it is asked stands in "orders.txt" or needs no words.
/// </summary>
public sealed class LeftBehindTests : IDisposable
{
    private const int Tries = 2, Much = 2000, Card = 900;
    /// <summary>One game a day is free, and nobody saves it up.</summary>
    private const string FreeGame = "magicalboxPick.php";

    private readonly TestRealm test = new(options => options with { Demo = true });

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task WhoEndsLeavesNothingThatCouldBeClaimed()
    {
        var (client, orders) = (await test.Ruler(), new OrderBook(test, 1));
        await client.Ask("getSeed.php");
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            OrderBook.Furnish(turn, player);
            foreach (var deed in Enum.GetValues<Deed>()) Deeds.Done(turn, player, deed, level: 5, count: Much);
            CardRealm.Begin(turn, player, Card);
        });
        var asked = Enumerable.Range(0, OrderBook.Kinds * Tries).Select(number => orders.Next(1, number / Tries))
            .Concat(test.Realm.Endpoints.Names.Except(["getServerTime.php", "signup.php", "tavikId.php"]).Select(name => (Endpoint: name, Form: Array.Empty<(string Name, object Value)>()))).ToList();
        string[] some = ["getMonthlyCardReward.php", "claimPassPoint.php", "settlement.php"];
        Assert.Equal(some.ToHashSet(), await Giving(some.Contains));
        test.Realm.Do(turn => Ledger.CallIn(turn, turn.Player(1)!));
        Assert.Subset(new HashSet<string> { FreeGame }, await Giving(_ => true));

        async Task<HashSet<string>> Giving(Func<string, bool> wanted)
        {
            var giving = new HashSet<string>();
            foreach (var (endpoint, form) in asked.Where(order => wanted(order.Endpoint)))
            {
                var (ruler, had) = (test.Player.File.Remember(), Things());
                try { await client.Fetch(endpoint, form); }
                catch (FormatException) { }     // a file, which is not enciphered
                var has = Things();
                if (Wealth.Gained(had, has).Any() && !Wealth.Gained(has, had).Any()) giving.Add(endpoint);
                test.Player.File.TakeBack(ruler);
            }
            return giving;
        }
    }

    /// <summary>His gems, his bag, and the goods that some things cost.</summary>
    private Dictionary<string, long> Things() => test.Player.Seed.Children("items").Select(item => (item.Key, item.Value.Long()))
        .Concat(test.Player.Seed.Children("resources").SelectMany(city => city.Value.Children().Select(good => (city.Key + good.Key, good.Value.Long("a0")))))
        .Append(("gems", test.Player.Gems())).ToDictionary();
}
