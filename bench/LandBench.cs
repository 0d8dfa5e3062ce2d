/*
 * Times the realm's answers about the map: tiles, marches, searches and the might of alliances.
 * Nearly all benchmarks take a test realm with one ruler from New and return an action that runs
 * one query inside Realm.Do. TheWholeBareLand needs no realm and makes the base map itself.
 */
using Highmarch.Realm;
using Highmarch.Realm.Tests;

namespace Highmarch.Bench;

/// <summary>What the realm does for a client that drags over the map.</summary>
public static class LandBench
{
    public static Action TilesOf13Blocks()
    {
        var test = New();
        // Names blocks by their corner in steps of 5: x = 1, y = 0 gives bl_390_bt_390. The
        // condition on x + y cuts off the first corner and those farthest from it.
        var blocks = string.Join(',', from x in Enumerable.Range(0, 4) from y in Enumerable.Range(0, 4) where x + y is > 0 and < 5 select $"bl_{385 + 5 * x}_bt_{390 + 5 * y}");
        return () => test.Realm.Do(turn => ReplyText.Of(MapRealm.Tiles(turn, blocks)));
    }

    public static Action MarchesAroundAPlace()
    {
        var test = New();
        // ToList makes the lazy query run, with its ToBytes calls, inside the turn.
        return () => test.Realm.Do(turn => MapNews.Near(turn, 1, 420, 430).Select(march => march.ToBytes()).ToList());
    }

    /// <summary>Where a thousand rulers have two armies out, all over the land.</summary>
    public static Action MarchesAmongManyRulers()
    {
        var test = New();
        // Starts at 2, because New has already let the first ruler in. The loop below needs all
        // thousand, as it takes each player and city for granted.
        for (var i = 2; i <= 1000; i++) test.Ruler($"device-{i}").GetAwaiter().GetResult();
        test.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= 1000; ruler++)
                foreach (var slot in new[] { 1, 2 })
                {
                    // The target is spread by remainders and stays within 1 to 800 on both axes:
                    // ruler 500 aims at 301, 101.
                    var (city, target) = (new City(turn.Player(ruler)!, ruler * 100 + 1), Land.At(turn, 1 + ruler * 7 % 800, 1 + ruler * 13 % 800));
                    // The last argument differs for every army: ruler 7 has city 701, and its
                    // second army gets 70102.
                    var army = new Party(ruler, city.Id, city.Entry.Int("a2"), city.Entry.Int("a3"), new Dictionary<int, long> { [1] = 10 }, 0, [], city.Id * 100 + slot);
                    Departure.Begin(turn, city, Constant.MarchType.ATTACK, army, target, [], 86400);
                }
        });
        return () => test.Realm.Do(turn => MapNews.Near(turn, 1, 420, 430).Select(march => march.ToBytes()).ToList());
    }

    public static Action TheWholeBareLand() => () => BaseMap.Make();

    public static Action ASearchThatFindsNothing()
    {
        var test = New();
        return () => test.Realm.Do(turn => SearchRealm.Find(turn, 20, 11, 400, 400, []));
    }

    public static Action ASearchForCarmot()
    {
        var test = New();
        return () => test.Realm.Do(turn => SearchRealm.Find(turn, 300, 1, 400, 400, []));
    }

    public static Action MightOfAllAlliances()
    {
        var test = New();
        // Relies on bands 1 to 400 being there in a new realm; a missing one would end the sum
        // with an exception.
        return () => test.Realm.Do(turn => Enumerable.Range(1, 400).Sum(band => Bands.Find(turn, band)!.Might));
    }

    private static TestRealm New()
    {
        var test = new TestRealm();
        // Waits until the ruler is in, so that no action runs on a realm without one.
        test.Ruler().GetAwaiter().GetResult();
        return test;
    }
}
