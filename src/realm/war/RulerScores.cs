namespace Highmarch.Realm;

/// <summary>What single rulers have scored in the wars. Those who don't play share what their alliance has scored beside its players.</summary>
internal static class RulerScores
{
    public enum Span { LastWar, Season, LastSeason }

    public readonly record struct Entry(int Ruler, int Band, long Score);

    /// <summary>In the ruler's own things.</summary>
    public const string Kept = "scores";
    private const string War = "war", Fight = "fight", Season = "season", Score = "score", Last = "last", Side = "side", LastSide = "lastSide";
    /// <summary>The part of a season's score that he had when he came to the alliance for which he fought last.</summary>
    private const string Brought = "brought", LastBrought = "lastBrought";

    /// <summary>PERF: thousands of rulers are ranked, which takes as long as many requests; it changes with the standings only.</summary>
    private sealed class Memory
    {
        public WarStandings? Standings;
        public Dictionary<Span, List<Entry>> Lists { get; } = [];
    }

    public static void Earn(Player player, int band, int war, long score)
    {
        var (own, season) = (player.Own.Make(Kept), war / WarStandings.WarsInSeason);
        if (own.Int(Season) != season)
        {
            own.Set(SideIn(player, season - 1), LastSide);
            own.Set(BroughtIn(player, season - 1), LastBrought);
            own.Set(Of(player, season - 1), Last);
            own.Set(0, Score);
            own.Set(0, Brought);
            own.Set(season, Season);
        }
        if (own.Int(Side) is > 0 and var before && before != band) own.Set(own.Long(Score), Brought);
        own.Set(war, War);
        own.Set(score, Fight);
        own.Add(score, Score);
        own.Set(band, Side);
    }

    /// <summary>The alliance for which he fought last in that season; 0 when nobody knows.</summary>
    public static int SideIn(Player player, int season)
    {
        var own = player.Own.At(Kept);
        return own.Int(Season) == season ? own.Int(Side) : own.Int(Season) == season + 1 ? own.Int(LastSide) : 0;
    }

    private static long BroughtIn(Player player, int season)
    {
        var own = player.Own.At(Kept);
        return own.Int(Season) == season ? own.Long(Brought) : own.Int(Season) == season + 1 ? own.Long(LastBrought) : 0;
    }

    /// <summary>A player's score of a whole season; only the last two are known.</summary>
    public static long Of(Player player, int season)
    {
        var own = player.Own.At(Kept);
        return own.Int(Season) == season ? own.Long(Score) : own.Int(Season) == season + 1 ? own.Long(Last) : 0;
    }

    /// <summary>All who have scored, the best first.</summary>
    public static List<Entry> Ranked(Turn turn, Span span)
    {
        var (memory, standings) = (turn.Realm.Of<Memory>(), WarStandings.Of(turn));
        if (memory.Standings != standings)
        {
            memory.Standings = standings;
            memory.Lists.Clear();
        }
        if (!memory.Lists.TryGetValue(span, out var list))
        {
            var entries = standings.Ranked.SelectMany(band => Shares(turn, standings, band, span));
            memory.Lists[span] = list = [.. entries.OrderByDescending(entry => entry.Score).ThenBy(entry => entry.Ruler)];
        }
        return list;
    }

    /// <summary>A function that tells what a ruler has scored in this season.</summary>
    public static Func<int, long> OfSeason(Turn turn)
    {
        var scores = Ranked(turn, Span.Season).ToDictionary(entry => entry.Ruler, entry => entry.Score);
        return ruler => scores.GetValueOrDefault(ruler);
    }

    private static IEnumerable<Entry> Shares(Turn turn, WarStandings standings, WarStanding band, Span span)
    {
        var all = span switch { Span.LastWar => band.Fight, Span.Season => band.Score, _ => band.LastScore };
        if (all <= 0) yield break;
        var (others, weights) = (new List<(int Ruler, long Weight)>(), 0L);
        foreach (var member in Bands.Members(turn, band.Band))
        {
            if (!Rulers.IsPlayer(member) || turn.Realm.Players.Find(member) is not { } player)
            {
                long skill = 10 + Chance.Below(91, member, 164);
                others.Add((member, skill * skill));
                weights += skill * skill;
                continue;
            }
            var season = standings.Number - (span == Span.LastSeason ? 1 : 0);
            var (score, brought, side) = span == Span.LastWar
                ? (player.Own.Int(Kept, War) == standings.LastWar(WarCalendar.Region(turn, band.Band)) ? player.Own.Long(Kept, Fight) : 0, 0, player.Own.Int(Kept, Side))
                : (Of(player, season), BroughtIn(player, season), SideIn(player, season));
            if (side == 0 || side == band.Band) all -= score - brought;       // what he has scored for another alliance is no part of this one's
            if (score > 0) yield return new(member, band.Band, score);
        }
        foreach (var (ruler, weight) in others)
            if (all * weight / weights is > 0 and var share) yield return new(ruler, band.Band, share);
    }
}
