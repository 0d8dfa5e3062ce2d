using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What gems buy, and for how many. Each day one good of each kind costs less; by how much stands in the data file.</summary>
internal static class Offers
{
    private const int LeastPrice = 4, ForHeroes = 24;

    /// <param name="Kind">The shelf of the shop.</param>
    public readonly record struct Offer(int Id, int Kind, int Price, HashObject Item);

    /// <summary>From the first second of the day to its last.</summary>
    public static (long Start, long End) Today(long now) => (now / Day * Day, (now / Day + 1) * Day - 1);

    public static IEnumerable<Offer> All(Tables tables) =>
        tables.Data.Children("itemlist").Where(item => item.Value.Int("price") > 0)
            .Select(item => new Offer(
                int.Parse(item.Key.AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture),
                item.Value.Int("category"), item.Value.Int("price"), item.Value));

    /// <summary>Heroes and what they grow by are won, and their price only tells their worth: gems buy no more than it takes to draw a flame anew.</summary>
    private static bool RenewsFlames(Tables tables, int item) => Enumerable.Range(1, FlameRules.Places)
        .Select(tables.Get<GDS_HeroDestinyFlame>().Place)
        .Any(place => place.refreshItemDic.ContainsKey(item) || place.exRefreshItemDic.ContainsKey(item));

    /// <summary>The goods that cost less today, with that price.</summary>
    public static IEnumerable<(Offer Offer, int Price)> Cut(Tables tables, long now)
    {
        // Bags of spears are also sold at the gate, where nothing is ever cut.
        var offers = All(tables).Where(offer => offer.Price >= LeastPrice && !offer.Item.Contains("inBag")).ToLookup(offer => offer.Kind);
        foreach (var (key, percent) in tables.Data.Children("dailyCuts"))
        {
            var kind = int.Parse(key.AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture);
            if (offers[kind].ToArray() is not { Length: > 0 } goods) continue;
            var offer = goods[Chance.Below(goods.Length, now / Day, kind)];
            yield return (offer, offer.Price - offer.Price * percent.Int() / 100);
        }
    }

    /// <summary>What one costs now, and the item's entry; none for what is not sold.</summary>
    public static (int Price, HashObject? Item)? Find(Tables tables, int id, long now)
    {
        if (Chest.Find(tables, id) is { Price: > 0 } chest) return (chest.CutPrice(tables, now) is > 0 and var cut ? cut : chest.Price, null);
        if (All(tables).FirstOrDefault(offer => offer.Id == id) is not { Id: > 0 } offer || offer.Kind == ForHeroes && !RenewsFlames(tables, id)) return null;
        return (Cut(tables, now).FirstOrDefault(good => good.Offer.Id == id) is { Price: > 0 } good ? good.Price : offer.Price, offer.Item);
    }
}
