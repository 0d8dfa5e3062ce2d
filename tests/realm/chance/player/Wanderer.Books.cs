using System.Globalization;

namespace Highmarch.Realm.Tests.Chance;

// Where his goods come from, and where they go.
internal sealed partial class Wanderer
{
    private static readonly int[] kinds = [City.Gold, City.Food, City.Wood, City.Stone, City.Ore, City.Carmot];
    private readonly SortedDictionary<string, long[]> books = new(StringComparer.Ordinal);

    private bool Book(string order, Func<bool> give)
    {
        var before = Goods();
        var done = give();
        var after = Goods();
        if (!books.TryGetValue(order, out var sums)) books[order] = sums = new long[before.Length];
        for (var good = 0; good < before.Length; good++) sums[good] += after[good] - before[good];
        return done;
    }

    /// <summary>Gold, food, wood, stone, ore and carmot of all his cities, and the gold in his bag.</summary>
    private long[] Goods() => Ask(turn => turn.Player(Ruler.Id)!.Cities.Select(id => new City(Ruler, id)).ToList() is var cities
        ? kinds.Select(good => cities.Sum(city => city.Stock(good))).Append(ItemWorth.Crates.Index().Sum(size => Ruler.Items(ItemWorth.FirstCrate + size.Index) * size.Item)).ToArray() : []);

    /// <summary>What each kind of order has brought or cost since the last time, in thousands. "time" is what the cities bring and eat.</summary>
    public IEnumerable<string> CloseBooks()
    {
        var lines = books.Where(book => book.Value.Any(sum => Math.Abs(sum) >= 1000))
            .Select(book => $"  {book.Key,-28}{string.Concat(book.Value.Select(sum => (sum / 1000).ToString(CultureInfo.InvariantCulture).PadLeft(8)))}").ToList();
        books.Clear();
        return lines;
    }
}
