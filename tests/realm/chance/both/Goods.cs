using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What lies in the stores and in the bag.</summary>
internal static class Goods
{
    [Both]
    private static (string, string) Gems(Wanderer game) => (Text(GameMain.Instance.getPlayerGems()), Text(game.Ruler.Gems()));

    /// <summary>Grown rulers have so many kinds that only those are told that differ.</summary>
    [Both]
    private static (string, string) Bag(Wanderer game)
    {
        var (mine, theirs) = (Counts(GameMain.Instance.getSeed()), Counts(game.Ruler.Seed));
        return (string.Join(' ', mine.Except(theirs)), string.Join(' ', theirs.Except(mine)));
    }

    /// <summary>Production goes on meanwhile, so that a little may lie between the two.</summary>
    [Both]
    private static (string, string) Stores(Wanderer game)
    {
        var faults = from city in Wanderer.Cities
            from good in (int[])[City.Gold, City.Food, City.Wood, City.Stone, City.Ore]
            let mine = Resource.Instance.getCountForType(good, city)
            let theirs = new City(game.Ruler, city).Stock(good)
            where Math.Abs(mine - theirs) > 300 + theirs / 200
            select (City: city, Good: good, mine, theirs);
        return (string.Join(' ', faults.Select(fault => $"{fault.City}.{fault.Good}={fault.mine}")),
            string.Join(' ', faults.Select(fault => $"{fault.City}.{fault.Good}={fault.theirs}")));
    }

    private static List<string> Counts(HashObject seed) =>
        [.. seed.Children("items").Where(item => item.Value.Long() != 0).Select(item => string.Create(CultureInfo.InvariantCulture, $"{item.Key}={item.Value.Long()}"))];
}
