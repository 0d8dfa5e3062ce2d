using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What stands in the cities, what is known there, and what works faster for a while.</summary>
internal static class Cities
{
    [Both]
    private static (string, string) Buildings(Wanderer game) => (Levels(GameMain.Instance.getSeed()), Levels(game.Ruler.Seed));

    private static string Levels(HashObject tree) => string.Join("; ", from city in Wanderer.Cities
        from slot in tree.Children("buildings", "city" + Text(city))
        orderby city, slot.Key
        select $"{city} {slot.Key} {slot.Value.Int("a0")} {slot.Value.Int("a1")}");

    [Both]
    private static (string, string) Studies(Wanderer game) => (Known(GameMain.Instance.getSeed()), Known(game.Ruler.Seed));

    private static string Known(HashObject tree) =>
        string.Join(' ', tree
            .Children("tech")
            .Where(line => line.Value.Int() > 0)
            .OrderBy(line => line.Key, StringComparer.Ordinal)
            .Select(line => line.Key + "=" + Text(line.Value.Int())));

    /// <summary>One that has ended is none: the client forgets it when a page asks, the realm when the next one begins.</summary>
    [Both]
    private static (string, string) Boosts(Wanderer game)
    {
        var (mine, theirs) = (Told(GameMain.Instance.getSeed()["bonus"], "", game.Now), Told(game.Ruler.Seed["bonus"], "", game.Now));
        return (string.Join(' ', mine.Except(theirs)), string.Join(' ', theirs.Except(mine)));
    }

    private static List<string> Told(HashObject? node, string place, long now) => node is not { HasChildren: true }
        ? node.Long() == 0 || node.Long() is > 1_000_000_000 and var end && end <= now ? [] : [string.Create(CultureInfo.InvariantCulture, $"{place}={node.Long()}")]
        : [.. node.SelectMany(child => Told(child.Value, place + "." + child.Key, now))];
}
