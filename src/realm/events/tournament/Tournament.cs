using System.Globalization;

namespace Highmarch.Realm;

/// <summary>A tile of the tournament, as it is held now.</summary>
/// <param name="Ruler">0: nobody but its guards.</param>
/// <param name="Since">When he took it.</param>
internal readonly record struct Hold(Arena Arena, int Ruler, int City, long Since);

/// <summary>
/// One round of the tournament, in tournament.json: the tiles that players have fought for, the points of all who took part, and what alliances share.
/// Who holds any other tile is a function of the round. The round before stays until the next one begins.
/// </summary>
internal sealed class Tournament
{
    private const string File = "tournament", Tiles = "tiles", Fighters = "rulers", Alliances = "bands", Points = "points", Closed = "closed";
    private readonly HashObject kept;
    private readonly Turn turn;

    private Tournament(Turn turn, EventRound round, HashObject kept) => (this.turn, Round, this.kept) = (turn, round, kept);

    public EventRound Round { get; }
    public bool Runs => Round.Runs(turn.Now);
    public bool Pays => Round.Pays(turn.Now);

    /// <summary>The one that runs or is announced, or pays its prizes.</summary>
    public static Tournament Of(Turn turn) => In(turn, EventCalendar.Of(EventCalendar.Tournament, turn.Now));

    public static Tournament Last(Turn turn) => In(turn, EventCalendar.Last(EventCalendar.Tournament, turn.Now));

    /// <summary>The tournament of a round, as far as players have changed it. A record is made by the first change only.</summary>
    public static Tournament In(Turn turn, EventRound round) => new(turn, round, turn.File(File)[Text(round.Id)] ?? new());

    /// <summary>From now on something is kept of it; rounds that nobody can look at any more are forgotten.</summary>
    private HashObject Kept
    {
        get
        {
            var rounds = turn.File(File);
            if (rounds[Text(Round.Id)] is { } there) return there;
            foreach (var (id, _) in rounds.Children())
                if (int.Parse(id, CultureInfo.InvariantCulture) < Round.Id - 1) rounds.Remove(id);
            turn.Plan(TournamentLife.Event, Round.Id, Round.End);
            return rounds[Text(Round.Id)] = kept;
        }
    }

    public Hold At(Arena arena)
    {
        if (kept.At(Tiles, Text(arena.Number)) is { } tile) return new(arena, tile.Int("ruler"), tile.Int("city"), tile.Long("since"));
        return NaturalHolder(arena) is > 0 and var ruler ? new(arena, ruler, ruler * 100 + 1, Round.Start) : new(arena, 0, 0, 0);
    }

    /// <summary>A third belongs to rulers of the neighbouring alliances.</summary>
    private int NaturalHolder(Arena arena)
    {
        var of = arena.Number + Round.Id * 1_000_000L;
        if (Chance.Below(3, of, 182) > 0) return 0;
        var blocks = Travellers.Blocks(arena.X, arena.Y, Near).ToList();
        var first = Chance.Below(blocks.Count, of, 183);
        for (var i = 0; i < blocks.Count; i++)
            if (Rulers.FirstOther + blocks[(first + i) % blocks.Count] is var ruler && Bands.Of(turn, ruler).Band > 0) return ruler;
        return 0;
    }

    private const int Near = 15;

    /// <summary>All tiles that this ruler holds, of those that were fought for.</summary>
    public IEnumerable<Hold> Of(int ruler) => Fought.Where(hold => hold.Ruler == ruler);

    public IEnumerable<Hold> Fought => kept.Children(Tiles).Select(tile => Terrain.Place(int.Parse(tile.Key, CultureInfo.InvariantCulture)))
        .Select(at => turn.Realm.Of<Arenas>().At(at.X, at.Y)).OfType<Arena>().Select(At);

    /// <summary>The might of those who stand there without being anybody's army, by kind: what fights have left of them.</summary>
    public IReadOnlyDictionary<int, long> Guards(Arena arena) => kept.At(Tiles, Text(arena.Number), "left") is { } left
        ? left.Children().ToDictionary(troop => int.Parse(troop.Key, CultureInfo.InvariantCulture), troop => troop.Value.Long())
        : NaturalGuards(arena);

    /// <summary>The guards whom the table puts on a tile. Whoever holds it by nature has beaten them, and stands there with about as many.</summary>
    public IReadOnlyDictionary<int, long> NaturalGuards(Arena arena)
    {
        var share = At(arena).Ruler == 0 ? 1 : 0.6 + 0.6 * Chance.Share(arena.Number + Round.Id * 1_000_000L, 184);
        return (Row(arena)?.UNIT ?? "").Split(':').Select(troop => troop.Split('_')).Where(troop => troop.Length == 2)
            .ToDictionary(troop => Cells.Int(troop[0]), troop => Math.Max(1, (long)(share * Cells.Int(troop[1]))));
    }

    /// <summary>Notes how many of a tile's natural guards are left; they stay so few until the end of the tournament.</summary>
    public void Leave(Arena arena, IReadOnlyDictionary<int, Fate> troops)
    {
        Note(arena)["left"] = Tree.Of([.. troops.Where(troop => troop.Value.Survived > 0).Select(troop => (Text(troop.Key), (object?)troop.Value.Survived))]);
    }

    /// <summary>The tile is one of those that were fought for from now on, so that its guards go home at the end.</summary>
    public HashObject Note(Arena arena)
    {
        var hold = At(arena);
        var tile = Kept.Make(Tiles, Text(arena.Number));
        if (!tile.Contains("ruler")) Set(tile, hold.Ruler, hold.City, hold.Since);
        return tile;
    }

    /// <summary>The tile changes hands, and who held it gets his points. Ruler 0: its guards are back.</summary>
    public void Take(Arena arena, int ruler, int city)
    {
        var before = At(arena);
        Settle(before);
        var tile = Kept.Make(Tiles, Text(arena.Number));
        tile.Remove("left");
        Set(tile, ruler, city, turn.Now);
        if (before.Ruler > 0 && before.Ruler != ruler) Endings.Tell(turn, Ending.Tile, arena.Number, before.Ruler);
    }

    private static void Set(HashObject tile, int ruler, int city, long since)
    {
        tile.Set(ruler, "ruler");
        tile.Set(city, "city");
        tile.Set(since, "since");
    }

    /// <summary>Points are counted when a tile is lost, or when time is up. Until then <see cref="PointsOf"/> adds them.</summary>
    private void Settle(Hold hold)
    {
        if (Rulers.IsPlayer(hold.Ruler)) Give(hold.Ruler, Earned(hold));
    }

    /// <summary>The ruler has left that alliance: what his tiles have brought until now was won for it.</summary>
    public void Part(int ruler, int band)
    {
        if (!Rulers.IsPlayer(ruler)) return;
        foreach (var hold in Of(ruler).ToList())
        {
            Give(ruler, Earned(hold), band);
            Note(hold.Arena).Set(Math.Min(turn.Now, Round.End), "since");
        }
    }

    /// <summary>
    /// The alliances whose prize is for that ruler, too: he was there when the tournament began, or has won points for it, and has not left it since,
    /// unless he was sent away.
    /// </summary>
    public IEnumerable<int> SharesWith(Player player)
    {
        var own = (Bands.Of(turn, player.Id).Band, Since: Bands.Since(turn, player.Id), Score: (long?)0);
        return Dismissal.After(player, Round.Start).Prepend(own).Where(side => side.Band > 0 && HasPart(side.Band, side.Since)).Select(side => side.Band);

        bool HasPart(int band, long since) => since <= Round.Start || (since <= Round.End && Find(player.Id)?.Long(Alliances, Text(band)) > 0);
    }

    /// <summary>A city is gone, with its tiles.</summary>
    public void Leave(int city)
    {
        foreach (var hold in Of(city / Outgoing.CitiesOfARuler).Where(hold => hold.City == city).ToList())
        {
            Take(hold.Arena, 0, 0);
            TournamentLife.SendHome(turn, hold);
        }
    }

    /// <summary>Time is up: all who hold a tile get its points. False when that was done before.</summary>
    public bool Close()
    {
        if (kept.Contains(Closed)) return false;
        Kept.Set(1, Closed);
        foreach (var hold in Fought.ToList())
        {
            Settle(hold);
            Kept.Make(Tiles, Text(hold.Arena.Number)).Set(Round.End, "since");
        }
        return true;
    }

    public void Give(int ruler, long points) => Give(ruler, points, Bands.Of(turn, ruler).Band);

    private void Give(int ruler, long points, int band)
    {
        Kept.Add(points, Fighters, Text(ruler), Points);
        if (band == 0) return;
        Kept.Add(points, Fighters, Text(ruler), Alliances, Text(band));
        Kept.Add(points, Alliances, Text(band), Points);
    }

    /// <summary>The points that holding this tile has earned so far.</summary>
    public long Earned(Hold hold) => hold.Ruler == 0 ? 0 : TournamentRules.Points(Row(hold.Arena), Math.Min(turn.Now, Round.End) - hold.Since);

    /// <summary>All who have fought, with their points.</summary>
    public Dictionary<int, long> PointsOfRulers => Sums(Fighters, hold => hold.Ruler);
    /// <summary>What players have won for their alliances.</summary>
    public Dictionary<int, long> PointsOfAlliances => Sums(Alliances, hold => Bands.Of(turn, hold.Ruler).Band);

    private Dictionary<int, long> Sums(string node, Func<Hold, int> of)
    {
        var sums = kept.Children(node).ToDictionary(one => int.Parse(one.Key, CultureInfo.InvariantCulture), one => one.Value.Long(Points));
        foreach (var hold in Fought)
            if (Rulers.IsPlayer(hold.Ruler) && of(hold) is > 0 and var id) sums[id] = sums.GetValueOrDefault(id) + Earned(hold);
        return sums;
    }

    /// <summary>What is kept of a ruler who takes part.</summary>
    public HashObject Record(int ruler) => Kept.Make(Fighters, Text(ruler));
    public HashObject? Find(int ruler) => kept.At(Fighters, Text(ruler));

    /// <summary>The tiles that an alliance shares, in their order: each with who shared it.</summary>
    public HashObject Shared(int band) => Kept.Make(Alliances, Text(band), "shared");
    public HashObject? FindShared(int band) => kept.At(Alliances, Text(band), "shared");

    public DataTable.WorldMap? Row(Arena arena) => turn.Realm.Tables.Get<GDS_WorldMap>().GetItemById(arena.Kind, arena.Level);
}
