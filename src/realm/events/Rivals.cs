using System.Globalization;

namespace Highmarch.Realm;

/// <summary>With whom a ruler competes in events: those who are about as mighty, and what they do meanwhile.</summary>
internal static class Rivals
{
    private const int Half = 30, UnitOfCastle = 60;
    /// <summary>So many players on either side at most: idle ones, of whom anybody can sign up thirty, would give the first prize away.</summary>
    private const int MostPlayers = 10;
    /// <summary>The share of an even spread that lies below the tenth of sixty rivals.</summary>
    private const double TenthOf60 = 5 / 6.0;

    public static IEnumerable<int> Near(Turn turn, int ruler)
    {
        var (others, self) = (turn.Realm.Of<MightOfTheDay>().Of(turn), turn.Realm.Players.Find(ruler)!);
        var own = self.Might;
        // PERF: thousands may play, so they are not sorted, only looked through for those next to him.
        var (above, below) = (new List<(int Ruler, long Might)>(), new List<(int Ruler, long Might)>());
        foreach (var player in turn.Realm.Players.All)
            if (player != self && player.Might is var might) (might > own || might == own && player.Id < ruler ? above : below).Add((player.Id, might));
        above = [.. above.OrderBy(it => it.Might).ThenByDescending(it => it.Ruler).Take(MostPlayers)];
        below = [.. below.OrderByDescending(it => it.Might).ThenBy(it => it.Ruler).Take(MostPlayers)];
        var next = others.FindIndex(other => other.Might < own) is >= 0 and var index ? index : others.Count;
        above.AddRange(others[Math.Max(0, next - 2 * Half)..next]);
        below.AddRange(others[next..Math.Min(others.Count, next + 2 * Half)]);
        var (mightier, weaker) = (above.OrderBy(it => it.Might).ThenByDescending(it => it.Ruler).Take(2 * Half).Reverse().ToList(),
            below.OrderByDescending(it => it.Might).ThenBy(it => it.Ruler).Take(2 * Half).ToList());
        // As many of both; at the ends of the list those who are missing come from the other side.
        var before = Math.Clamp(Half, 2 * Half - weaker.Count, Math.Max(2 * Half - weaker.Count, mightier.Count));
        return mightier.TakeLast(before).Concat(weaker.Take(2 * Half - before)).Select(place => place.Ruler);
    }

    /// <summary>Those who don't play, the mightiest first, as they stood when a day began: rivals don't depend on when somebody looks.</summary>
    private sealed class MightOfTheDay
    {
        private readonly Dictionary<long, List<(int Ruler, long Might)>> days = [];

        public List<(int Ruler, long Might)> Of(Turn turn)
        {
            var day = turn.Now / Day;
            if (days.TryGetValue(day, out var known)) return known;
            if (days.Count > 2) days.Clear();
            return days[day] = [.. Enumerable.Range(1, Block.Count).Select(Block.Home).Where(home => home.City >= 0)
                .Select(home => (Rulers.FirstOther + home.Id, Rulers.Might(turn, home, day * Day)))
                .OrderByDescending(other => other.Item2).ThenBy(other => other.Item1)];
        }
    }

    /// <summary>A rival's points. Players have what they did; for others it is a function of time: half an hour of what such a castle can do reaches the first ten.</summary>
    public static long Points(Turn turn, int rival, EventRound round, int castle)
    {
        if (Rulers.IsPlayer(rival)) return turn.Realm.Players.Find(rival)?.Own.Long("events", round.Id.ToString(CultureInfo.InvariantCulture), "points") ?? 0;
        return Reckon(turn, rival, round, UnitOfCastle * castle * (round.Kind == (int)Constant.EventCenter.GameEventType.SeasonEvent ? 12 : 1));
    }

    /// <summary>What a rival has so far, where the best ten of sixty end with more than the goal.</summary>
    public static long Reckon(Turn turn, int rival, EventRound round, long goal)
    {
        var passed = Math.Clamp((turn.Now - round.Start) / (double)(round.End - round.Start), 0, 1);
        var of = rival + round.Id * 1_000_000L;
        return (long)(goal * Math.Pow(Chance.Share(of, 140) / TenthOf60, 3) * Math.Pow(passed, 0.7 + 0.6 * Chance.Share(of, 141)));
    }
}
