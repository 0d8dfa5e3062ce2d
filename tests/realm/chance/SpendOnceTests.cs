/*
 * Looks for orders that are obeyed twice though the goods suffice for one. Each try gives an order
 * alone, reads its price from what fell in Goods, and takes the player's file back. It then leaves
 * exactly that price in place, sends the order twice together, and takes the file back again, so
 * no try builds on another.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>A ruler who has just enough for one order gives it twice at the same instant.</summary>
public sealed class SpendOnceTests : IDisposable
{
    /// <summary>
    /// A kind of order gets up to six forms to find one that is obeyed; fewer than 20 different
    /// endpoints that spent something fail the test, since it would then prove little.
    /// </summary>
    private const int Tries = 6, Enough = 20;

    /// <summary>Where what can be spent stands in a ruler's state.</summary>
    private static readonly string[] goods = ["player/gems", "items", "units", "fortifications", "hospital_data", "resources",
        "citystats/city101/gold/a0", "citystats/city101/pop/a0", "citystats/city102/gold/a0", "citystats/city102/pop/a0", "own/gifts/eap"];

    private readonly TestRealm test = new(options => options with { Demo = true });

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task TheSameGoodsAreSpentOnce()
    {
        var (client, orders, spent, twice) = (await test.Ruler(), new OrderBook(test, 1), new HashSet<string>(), new List<string>());
        test.Realm.Do(turn => OrderBook.Furnish(turn, turn.Player(1)!));
        for (var kind = 0; kind < OrderBook.Kinds; kind++)
            for (var tries = 0; tries < Tries; tries++)
            {
                var (endpoint, form) = orders.Next(1, kind);
                var (before, had) = (test.Player.File.Remember(), Goods());
                var isDone = await Ask();
                var price = Goods().Where(now => had.GetValueOrDefault(now.Key) > now.Value).ToDictionary(now => now.Key, now => had[now.Key] - now.Value);
                test.Player.File.TakeBack(before);
                if (!isDone) continue;
                // Obeyed without a price: nothing here can be spent twice, so the kind is left.
                if (price.Count == 0) break;
                // Had 500 gold become 380, the price is 120 and 120 is all he has now.
                foreach (var (good, count) in price) Node(good)!.Value = count;
                var times = (await Task.WhenAll(Ask(), Ask())).Count(done => done);
                if (times > 1 || OrderBook.Debts(test.Player.Seed).Any()) twice.Add($"{endpoint} {string.Join(' ', form)} for {string.Join(' ', price)}");
                test.Player.File.TakeBack(before);
                if (times == 0) continue;       // it wants more than it takes
                spent.Add(endpoint);
                break;

                async Task<bool> Ask() => (await client.Ask(endpoint, form)).Int("error_code") == 0;
            }
        Assert.Empty(twice);
        Assert.True(spent.Count >= Enough, $"Only {spent.Count} orders spent anything: {string.Join(' ', spent)}");
    }

    private HashObject? Node(string path) => path.StartsWith("own/", StringComparison.Ordinal) ? test.Player.Own.At(path[4..].Split('/')) : test.Player.Seed.At(path.Split('/'));

    /// <summary>
    /// The paths in goods must not overlap: "items/i1" beside "items" would give one leaf twice,
    /// and ToDictionary throws on that.
    /// </summary>
    private Dictionary<string, long> Goods() => goods.SelectMany(good => Leaves(good, Node(good))).ToDictionary();

    private static IEnumerable<KeyValuePair<string, long>> Leaves(string path, HashObject? tree) => tree switch
    {
        { HasChildren: true } => tree.Children().SelectMany(child => Leaves($"{path}/{child.Key}", child.Value)),
        { Value: int or long or double } => [new(path, tree.Long())],
        _ => [],
    };
}
