namespace Highmarch.Realm;

/// <summary>
/// How all alliances stand, war after war. Wars in which players have fought count as they were; the others exist only as results. It is
/// kept in a file of its own, which changes when a war ends.
/// </summary>
internal sealed class WarStandings
{
    public const int WarsInSeason = 8;
    public const string File = "standings";
    private const string Entries = "bands", Season = "season", Wars = "wars";
    /// <summary>How many wars a new realm has behind it.</summary>
    private const int Past = 2 * WarsInSeason;
    /// <summary>
    /// How many are counted afterwards at most, however long nobody has looked. Those of a whole day are among them, also in demo worlds,
    /// where they follow fast: so it makes no difference who looks in between.
    /// </summary>
    private const int Remembered = 5 * WarsInSeason;

    /// <summary>The standings as they were last read: they are right until the next war ends, or the season.</summary>
    private sealed class Memory
    {
        public WarStandings? Last;
        public string Stamp = "";
        public long Until;
    }

    private readonly Dictionary<int, WarStanding> all;
    private readonly Dictionary<string, int> lastWars;

    private WarStandings(Dictionary<int, WarStanding> all, HashObject file, int leagues)
    {
        (this.all, Number, First, Leagues, lastWars) = (all, file.Int(Season), file.Int("first"), leagues,
            new[] { WarCalendar.East, WarCalendar.West }.ToDictionary(region => region, region => file.Int(Wars, region)));
        Ranked = [.. all.Values.OrderByDescending(band => band.Points).ThenBy(band => band.Band)];
    }

    /// <summary>The number of the running season.</summary>
    public int Number { get; }
    /// <summary>The number of the first season that this realm has counted.</summary>
    public int First { get; }
    public int Leagues { get; }
    /// <summary>The alliance with the most war points first.</summary>
    public IReadOnlyList<WarStanding> Ranked { get; }

    /// <summary>The number of a region's last war.</summary>
    public int LastWar(string region) => lastWars[region];

    /// <summary>Null for an alliance that is younger than the last war.</summary>
    public WarStanding? Find(int band) => all.GetValueOrDefault(band);

    /// <summary>1 is the best, and new alliances begin in the last.</summary>
    public int League(int band) => Find(band)?.League ?? Leagues;

    /// <summary>The standings after all wars that have ended.</summary>
    public static WarStandings Of(Turn turn)
    {
        var (file, memory) = (turn.File(File), turn.Realm.Of<Memory>());
        Count(turn, file);
        var stamp = file.Text("stamp");
        if (memory.Last == null || memory.Stamp != stamp) (memory.Last, memory.Stamp) = (Read(turn, file), stamp);
        var nextSeason = WarCalendar.Of(turn, WarCalendar.East, (memory.Last.Number + 1) * WarsInSeason).Prepare;
        memory.Until = new[] { WarCalendar.East, WarCalendar.West }.Select(region => Next(turn, region)).Append(nextSeason).Min();
        return memory.Last;
    }

    /// <summary>PERF: each look at an alliance asks for its league; the file would cost its length each time.</summary>
    public static WarStandings Lately(Turn turn) => turn.Realm.Of<Memory>() is { Last: { } last } memory && turn.Now < memory.Until ? last : Of(turn);

    /// <summary>The calendar has moved: wars that have ended may run again.</summary>
    public static void Forget(Turn turn)
    {
        turn.File(File).Table = new();
        turn.Realm.Of<Memory>().Last = null;
    }

    /// <summary>An alliance has ended: it is in no ranking any more.</summary>
    public static void Forget(Turn turn, int band)
    {
        var file = turn.File(File);
        if (file.At(Entries) == null) return;
        file[Entries]!.Remove(Text(band));
        file.Set($"{file.Add(1, "ended")} {band}", "stamp");        // whoever remembers the table reads it anew
    }

    private static long Next(Turn turn, string region)
    {
        var running = WarCalendar.At(turn, region, turn.Now);
        return turn.Now < running.End ? running.End : WarCalendar.Of(turn, region, running.ActId + 1).End;
    }

    private static void Count(Turn turn, HashObject file)
    {
        var now = WarCalendar.At(turn, WarCalendar.East, turn.Now).ActId;
        var last = Math.Min(file.Int(Wars, WarCalendar.East), file.Int(Wars, WarCalendar.West));
        var first = Math.Max(now - (last == 0 ? Past : Remembered), last + 1);
        Dictionary<int, WarStanding>? all = null;
        for (var war = first; war <= now; war++)
        {
            if (file.Int(Season) != war / WarsInSeason)
            {
                EndSeason(all ??= Entered(turn, file));
                file.Set(war / WarsInSeason, Season);
                if (file.Int("first") == 0) file.Set(war / WarsInSeason, "first");
            }
            foreach (var region in new[] { WarCalendar.East, WarCalendar.West })
            {
                var times = WarCalendar.Of(turn, region, war);
                if (file.Int(Wars, region) >= war || turn.Now < times.End) continue;
                Fight(turn, times, all ??= Entered(turn, file));
                file.Set(war, Wars, region);
            }
        }
        if (all == null) return;
        file[Entries] = Tree.Of([.. all.Values.Select(band => (Text(band.Band), (object?)Write(band)))]);
        file.Set($"{file.Int(Wars, WarCalendar.East)} {file.Int(Wars, WarCalendar.West)} {file.Int(Season)} {file.Int("ended")}", "stamp");
    }

    /// <summary>All alliances that there are now.</summary>
    private static Dictionary<int, WarStanding> Entered(Turn turn, HashObject file) => Bands.Ids(turn).ToDictionary(band => band, band =>
        file.At(Entries, Text(band)) is { } kept
            ? Read(band, kept)
            : new(band) { Points = band > Bands.Count ? Beginner : Beginner + Chance.Below(Spread, band, 147) });

    private static long[] Write(WarStanding band) => [band.Points, band.Change, band.Fight, band.Enemy, band.Score, band.LastScore, band.LastPlace];

    private static WarStanding Read(int band, HashObject kept) => new(band)
    {
        Points = kept.Long("a0"), Change = kept.Long("a1"), Fight = kept.Long("a2"), Enemy = kept.Int("a3"),
        Score = kept.Long("a4"), LastScore = kept.Long("a5"), LastPlace = kept.Int("a6"),
    };

    private const int Beginner = 1000, Spread = 5000;

    private static void EndSeason(Dictionary<int, WarStanding> all)
    {
        foreach (var (band, place) in all.Values.OrderByDescending(band => band.Points).ThenBy(band => band.Band).Select((band, place) => (band, place)))
            (band.LastPlace, band.LastScore, band.Score) = (place + 1, band.Score, 0);
    }

    private const int Swing = 120, PointsASecond = 130, Edge = 15;

    /// <summary>What two alliances score in so many seconds of a battle at which nobody looks. The better one wins more often.</summary>
    public static (long First, long Second) MadeUp(WarTimes times, WarStanding first, WarStanding second, long seconds)
    {
        var share = 50 + Chance.Below(61, times.ActId * 100_000L + first.Band, 162) - 30 + Math.Clamp((first.Points - second.Points) / 20, -Edge, Edge);
        var both = seconds * (PointsASecond - 30 + Chance.Below(61, times.ActId * 100_000L + first.Band, 163));
        return (both * share / 100, both - both * share / 100);
    }

    private static void Fight(Turn turn, WarTimes times, Dictionary<int, WarStanding> all)
    {
        var pairs = Opponents.Fought(turn, times, all.Values);
        foreach (var band in all.Values.Where(band => WarCalendar.Region(turn, band.Band, times.ActId) == times.Region)) (band.Change, band.Fight, band.Enemy) = (0, 0, 0);
        foreach (var (one, other) in pairs)
        {
            if (!all.TryGetValue(one, out var first)) continue;     // it has ended since they were drawn
            if (!all.TryGetValue(other, out var second))            // without an opponent, or when that has ended, it wins
            {
                (first.Change, first.Fight) = (Swing, Field.Fought(turn, one, times.ActId)?.Score(one) ?? 0);
                continue;
            }
            if (one > other) continue;                              // each pair stands there twice
            (first.Fight, second.Fight) = Field.Fought(turn, one, times.ActId) is { } field ? (field.Score(one), field.Score(other)) : (0, 0);
            if (first.Fight + second.Fight == 0)
            {
                (first.Fight, second.Fight) = MadeUp(times, first, second, times.End - times.Combat);
            }
            (first.Enemy, second.Enemy) = (other, one);
            (first.Change, second.Change) = first.Fight >= second.Fight ? (Swing, -Swing) : (-Swing, Swing);
        }
        foreach (var band in pairs.Keys.Where(all.ContainsKey).Select(band => all[band]))
        {
            band.Points = Math.Max(0, band.Points + band.Change);
            band.Score += band.Fight;
        }
    }

    private static WarStandings Read(Turn turn, HashObject file)
    {
        var leagues = turn.Realm.Tables.Get<GDS_SeasonLeague>().GetItems();
        var standings = new WarStandings(Entered(turn, file), file, leagues.Count == 0 ? 0 : leagues[^1].Level);
        for (var place = 0; place < standings.Ranked.Count; place++)
        {
            var band = standings.Ranked[place];
            (band.Place, band.League, band.LastLeague) = (place + 1, LeagueOf(place + 1), LeagueOf(band.LastPlace));
        }
        foreach (var league in standings.Ranked.GroupBy(band => band.League))
            foreach (var (band, rank) in league.OrderByDescending(band => band.Score).ThenBy(band => band.Place).Select((band, rank) => (band, rank)))
                band.LeagueRank = rank + 1;
        foreach (var league in standings.Ranked.Where(band => band.LastPlace > 0).GroupBy(band => band.LastLeague))
            foreach (var (band, rank) in league.OrderByDescending(band => band.LastScore).ThenBy(band => band.LastPlace).Select((band, rank) => (band, rank)))
                band.LastLeagueRank = rank + 1;
        return standings;

        int LeagueOf(int place) => place == 0 ? 0 : leagues.Find(league => place <= league.MinRank)?.Level ?? standings.Leagues;
    }
}
