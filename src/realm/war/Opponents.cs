using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Who meets whom: alliances of a region in the order of their war points, each with the next one that is no friend.</summary>
internal static class Opponents
{
    private const string Kept = "drawn", Number = "war", Pairs = "pairs";

    /// <summary>Whom the alliance fights; 0 when nobody was left for it, or when its enemy has ended since.</summary>
    public static int Of(Turn turn, int band, WarTimes times)
    {
        if (turn.File(War.File).Int("forced", Text(band)) is > 0 and var forced) return forced;
        var enemy = Drawn(turn, times).GetValueOrDefault(band);
        return Charters.Exists(turn, enemy) ? enemy : 0;
    }

    /// <summary>
    /// Both of each pair, and 0 for who is left over. It is drawn once, when the war begins: who was drawn then fights in it, whoever joins his alliance,
    /// leads it or leaves it meanwhile.
    /// </summary>
    public static Dictionary<int, int> Drawn(Turn turn, WarTimes times)
    {
        var standings = WarStandings.Of(turn).Ranked;
        if (Last(turn, times) is { } known) return known;
        var pairs = Draw(turn, times, standings);
        var text = string.Join(' ', pairs.Select(pair => $"{Text(pair.Key)}:{Text(pair.Value)}"));
        turn.File(WarStandings.File)[Kept] ??= new();
        turn.File(WarStandings.File)[Kept]![times.Region] = Tree.Of((Number, times.ActId), (Pairs, text));
        return pairs;
    }

    /// <summary>The pairs of a war that has ended; drawn now when nobody has looked at it.</summary>
    public static Dictionary<int, int> Fought(Turn turn, WarTimes times, IEnumerable<WarStanding> standings) => Last(turn, times) ?? Draw(turn, times, standings);

    private static Dictionary<int, int>? Last(Turn turn, WarTimes times)
    {
        if (turn.File(WarStandings.File).At(Kept, times.Region) is not { } last || last.Int(Number) != times.ActId) return null;
        var pairs = last.Text(Pairs).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split(':'));
        return pairs.ToDictionary(pair => Id(pair[0]), pair => Id(pair[1]));
    }

    private static int Id(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Pairs the alliances. Those who have met on the field already stay a pair.</summary>
    private static Dictionary<int, int> Draw(Turn turn, WarTimes times, IEnumerable<WarStanding> standings)
    {
        var pairs = new Dictionary<int, int>();
        var all = standings.OrderByDescending(band => band.Points).ThenBy(band => band.Band).Select(band => band.Band)
            .Where(band => WarCalendar.Region(turn, band, times.ActId) == times.Region).ToList();
        foreach (var band in all)
            if (Field.Fought(turn, band, times.ActId) is { } field) pairs[band] = field.Enemy(band);
        var left = all.Where(band => !pairs.ContainsKey(band) && (!times.IsGreat || War.HasApplied(turn, band, times))).ToList();
        // Of an odd number one is left over: the last in which nobody plays, or the weakest players would never find an enemy.
        if (left.Count % 2 == 1 && left.FindLastIndex(band => !Bands.Players(turn, band).Any()) is >= 0 and var rests)
        {
            pairs[left[rests]] = 0;
            left.RemoveAt(rests);
        }
        foreach (var band in left) pairs[band] = 0;
        var (drawn, alone) = (new List<(int One, int Two)>(), new List<int>());
        while (left.Count > 0)
        {
            var (band, enemy) = (left[0], left.Skip(1).FirstOrDefault(other => MayFight(left[0], other)));
            if (enemy > 0) drawn.Add((band, enemy));
            else alone.Add(band);
            left.RemoveAll(other => other == band || other == enemy);
        }
        // Friends who are left over part the nearest pair that fits, and each of them meets one of it.
        for (; alone.Count > 1; alone.RemoveRange(0, 2))
        {
            var (one, two) = (alone[0], alone[1]);
            foreach (var (first, second) in drawn.SelectMany(pair => ((int, int)[])[pair, (pair.Two, pair.One)]).Reverse())
                if (MayFight(one, first) && MayFight(two, second))
                {
                    drawn.RemoveAll(pair => pair == (first, second) || pair == (second, first));
                    drawn.AddRange([(one, first), (two, second)]);
                    break;
                }
        }
        foreach (var (one, two) in drawn) (pairs[one], pairs[two]) = (two, one);
        return pairs;

        bool MayFight(int one, int other) => Bands.Stance(turn, one, other) != Bands.Friendly;
    }
}
