using Highmarch.Realm;
using Highmarch.Realm.Tests;

namespace Highmarch.Bench;

/// <summary>What the realm does for a client that drags over the map.</summary>
public static class LandBench
{
    public static Action TilesOf13Blocks()
    {
        var test = New();
        var blocks = string.Join(',', from x in Enumerable.Range(0, 4) from y in Enumerable.Range(0, 4) where x + y is > 0 and < 5 select $"bl_{385 + 5 * x}_bt_{390 + 5 * y}");
        return () => test.Realm.Do(turn => ReplyText.Of(MapRealm.Tiles(turn, blocks)));
    }

    public static Action MarchesAroundAPlace()
    {
        var test = New();
        return () => test.Realm.Do(turn => MapNews.Near(turn, 1, 420, 430).Select(march => march.ToBytes()).ToList());
    }

    public static Action TheWholeBareLand() => () => BaseMap.Make();

    public static Action ASearchThatFindsNothing()
    {
        var test = New();
        return () => test.Realm.Do(turn => SearchRealm.Find(turn, 20, 11, 400, 400));
    }

    public static Action ASearchForCarmot()
    {
        var test = New();
        return () => test.Realm.Do(turn => SearchRealm.Find(turn, 300, 6, 400, 400));
    }

    public static Action MightOfAllAlliances()
    {
        var test = New();
        return () => test.Realm.Do(turn => Enumerable.Range(1, 400).Sum(band => Bands.Find(turn, band)!.Might));
    }

    private static TestRealm New()
    {
        var test = new TestRealm();
        test.Ruler().GetAwaiter().GetResult();
        return test;
    }
}
