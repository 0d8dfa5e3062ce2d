namespace Highmarch.Realm;

/// <summary>Tiles that members of an alliance show each other. Each keeps order among his own; the alliance's list is its officers' affair.</summary>
internal static class TournamentShares
{
    private const int Own = 4, Allied = 5, Free = 3, Enemys = 1, Most = 100;

    public static void Share(Call call, int tile)
    {
        var (band, arena) = (Membership.Of(call).Band, Arena(call.Turn, tile) ?? throw new Refusal(Refusal.BadRequest, "Nobody fights for this tile."));
        var tournament = Tournament.Of(call.Turn);
        if (!tournament.Runs) throw new Refusal(Refusal.Over, "There is no tournament now.");
        var list = tournament.Shared(band);
        if (list.Children().Count >= Most || Entries(list).Count(entry => entry.By == call.Player.Id) >= Measure.MostTiles)
            throw new Refusal(Constant.ErrorCode.SharedEnough, "The alliance shares enough tiles.");
        if (!Entries(list).Any(entry => entry.Tile == arena.Number)) list.Push(new[] { arena.Number, call.Player.Id });
    }

    /// <summary>Whether the ruler's alliance sees the tile: 0 when it can be shared, 1 when it is, -1 for a ruler without an alliance.</summary>
    public static int Status(Turn turn, int ruler, Arena arena) =>
        Bands.Of(turn, ruler).Band is > 0 and var band ? Entries(Tournament.Of(turn).FindShared(band)).Any(entry => entry.Tile == arena.Number) ? 1 : 0 : -1;

    /// <summary>A page of the shared tiles; none while nobody can fight for them.</summary>
    public static PBMsgWorldMapShare Page(Call call, bool onlyOwn, int page, int size)
    {
        var (turn, own) = (call.Turn, Membership.Of(call));
        var tournament = Tournament.Of(turn);
        var entries = Entries(tournament.Runs ? tournament.FindShared(own.Band) : null).Where(entry => !onlyOwn || entry.By == call.Player.Id).ToList();
        (page, size) = (Math.Max(page, 1), Math.Clamp(size, 1, Most));
        var told = new PBMsgWorldMapShare { isLeader = onlyOwn || BandRights.Has(turn, call.Player.Id, BandRight.CleanWall), total = entries.Count };
        foreach (var (tile, _) in entries.Skip((int)Math.Min(int.MaxValue, (page - 1L) * size)).Take(size))
            if (Arena(turn, tile) is { } arena) told.items.Add(Tell(turn, tournament, arena, call.Player.Id));
        return told;
    }

    private static PBMsgWorldMapShare.Item Tell(Turn turn, Tournament tournament, Arena arena, int viewer)
    {
        var hold = tournament.At(arena);
        var holders = Bands.Of(turn, hold.Ruler).Band;
        var item = new PBMsgWorldMapShare.Item
        {
            status = hold.Ruler == 0 ? Free : hold.Ruler == viewer ? Own : Errands.MayGuard(turn, viewer, Land.At(turn, arena.X, arena.Y)) ? Allied : Enemys,
            xcoord = arena.X, ycoord = arena.Y, userId = hold.Ruler, tileId = arena.Number,
            level = arena.Level, tileKind = arena.Kind, integration = tournament.Row(arena)?.POINT ?? 0, might = TournamentFights.Strength(turn, arena),
        };
        if (hold.Ruler > 0) (item.userName, item.allianceId, item.allianceName) = (CenterRealm.NameOf(turn, hold.Ruler), holders, holders > 0 ? Charters.Name(turn, holders) : "");
        return item;
    }

    /// <param name="onlyOwn">His own tiles; otherwise the alliance's, by right only.</param>
    public static void Remove(Call call, IReadOnlyCollection<int> tiles, bool onlyOwn) => Change(call, onlyOwn, entries =>
        entries.Where(entry => !tiles.Contains(entry.Tile) || (onlyOwn ? entry.By != call.Player.Id : !BandRights.MayClean(call.Turn, call.Player.Id, entry.By))));

    /// <summary>Moves the given tiles to the top of the list, in their order. Where a ruler sorts his own, those of others keep their places.</summary>
    public static void MoveUp(Call call, IReadOnlyCollection<int> tiles, bool onlyOwn) => Change(call, onlyOwn, entries =>
    {
        var sorted = new Queue<(int, int)>(entries.Where(IsMine).OrderBy(entry => tiles.Contains(entry.Tile) ? 0 : 1));
        return entries.Select(entry => IsMine(entry) ? sorted.Dequeue() : entry);

        bool IsMine((int Tile, int By) entry) => !onlyOwn || entry.By == call.Player.Id;
    });

    private static void Change(Call call, bool onlyOwn, Func<List<(int Tile, int By)>, IEnumerable<(int Tile, int By)>> change)
    {
        var own = onlyOwn ? Membership.Of(call) : Membership.With(call, BandRight.CleanWall);
        var tournament = Tournament.Of(call.Turn);
        if (tournament.FindShared(own.Band) is { } list)
            list.Table = Tree.List(change([.. Entries(list)]).Select(entry => new[] { entry.Tile, entry.By }).ToList()).Table;
    }

    private static IEnumerable<(int Tile, int By)> Entries(HashObject? list) =>
        list.Children().Select(entry => (entry.Value.Int("a0"), entry.Value.Int("a1")));

    /// <summary>The place of that number; null for any other tile.</summary>
    public static Arena? Arena(Turn turn, int tile)
    {
        var (x, y) = Terrain.Place(tile);
        return Terrain.Has(x, y) && turn.Realm.Of<Arenas>().At(x, y) is { } arena && arena.Number == tile ? arena : null;
    }
}
