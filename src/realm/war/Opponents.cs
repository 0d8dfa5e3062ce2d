using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>Who meets whom: alliances of a region in the order of their war points, each with the next one that is no friend.</summary>
internal static class Opponents
{
    private const int Most = 5000, Swing = 400;

    /// <summary>The pairs of a war, reckoned once.</summary>
    private sealed class Pairs
    {
        public Dictionary<(int War, string Region), Dictionary<int, int>> All { get; } = [];
    }

    /// <summary>0: nobody is left.</summary>
    public static int Of(Turn turn, int band, WarTimes times)
    {
        if (turn.File(War.File).Int("forced", Text(band)) is > 0 and var forced) return forced;
        var known = turn.Realm.Of<Pairs>().All;
        if (!known.TryGetValue((times.ActId, times.Region), out var pairs))
        {
            known.Clear();
            known[(times.ActId, times.Region)] = pairs = Draw(turn, times.Region);
        }
        return pairs.GetValueOrDefault(band);
    }

    private static Dictionary<int, int> Draw(Turn turn, string region)
    {
        var left = Ranked(turn).Where(band => WarCalendar.Region(turn, band) == region).ToList();
        var pairs = new Dictionary<int, int>();
        while (left.Count > 1)
        {
            var enemy = left.Skip(1).FirstOrDefault(other => Bands.Stance(turn, left[0], other) != Bands.Friendly);
            if (enemy > 0) (pairs[left[0]], pairs[enemy]) = (enemy, left[0]);
            left.Remove(enemy);
            left.RemoveAt(0);
        }
        return pairs;
    }

    /// <summary>All alliances, the best first. Those of players come before others with as many points, so none of them is left over.</summary>
    public static List<int> Ranked(Turn turn) => [.. Enumerable.Range(1, Bands.Count).Concat(Charters.Founded(turn)).Where(band => Charters.Exists(turn, band)).OrderByDescending(band => Points(turn, band))];

    public static int Place(Turn turn, int band) => Ranked(turn).IndexOf(band) + 1;

    /// <summary>What an alliance has earned in its wars.</summary>
    public static long Points(Turn turn, int band) => turn.File(War.File).At("points", Text(band)) is { } kept ? kept.Long()
        : 1000 + Chance.Below(Most, band, 147) + Chance.Below(Swing, band * 10L + turn.Now / 86400, 148);

    public static void Earn(Turn turn, int band, long points) => turn.File(War.File).Set(Math.Max(0, Points(turn, band) + points), "points", Text(band));

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
