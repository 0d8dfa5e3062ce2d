namespace Highmarch.Realm;

/// <summary>Who meets whom: alliances of a region in the order of their war points, each with the next one that is no friend.</summary>
internal static class Opponents
{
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
            if (known.Count > 1) known.Clear();
            known[(times.ActId, times.Region)] = pairs = Draw(turn, times, WarStandings.Of(turn).Ranked);
        }
        return pairs.GetValueOrDefault(band);
    }

    /// <summary>Both of each pair, and 0 for who is left over. Who has met on the field already stays a pair.</summary>
    public static Dictionary<int, int> Draw(Turn turn, WarTimes times, IEnumerable<WarStanding> standings)
    {
        var left = standings.OrderByDescending(band => band.Points).ThenBy(band => band.Band).Select(band => band.Band)
            .Where(band => WarCalendar.Region(turn, band, times.ActId) == times.Region && (!times.IsGreat || War.HasApplied(turn, band, times))).ToList();
        var pairs = new Dictionary<int, int>();
        foreach (var band in left.ToList())
            if (Field.Fought(turn, band, times.ActId) is { } field) pairs[band] = field.Enemy(band);
        left.RemoveAll(pairs.ContainsKey);
        while (left.Count > 0)
        {
            var (band, enemy) = (left[0], left.Skip(1).FirstOrDefault(other => Bands.Stance(turn, left[0], other) != Bands.Friendly));
            pairs[band] = enemy;
            if (enemy > 0) pairs[enemy] = band;
            left.RemoveAll(other => other == band || other == enemy);
        }
        return pairs;
    }
}
