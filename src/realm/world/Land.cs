namespace Highmarch.Realm;

/// <summary>One tile of the land, as it is now.</summary>
/// <param name="Kind">The client's tile type.</param>
/// <param name="Ruler">Who holds it; 0 for nobody.</param>
/// <param name="City">The city to which it belongs, or that stands there.</param>
/// <param name="Left">What can still be gathered there.</param>
/// <param name="Mark">The "tileKind" or "worldBossId" of an event's tile.</param>
public readonly record struct Spot(int X, int Y, int Kind, int Level, int Ruler, int City, long Left, int Mark = 0)
{
    /// <summary>The number of the beast that stands there; 0 for none.</summary>
    public int Boss => Kind < Constant.TileType.CITY ? Math.Max(0, Mark) : 0;
}

/// <summary>The land that all rulers share: 800 x 800 tiles, the same on every machine. What rulers have changed is kept, all else is reckoned.</summary>
public static class Land
{
    public static Spot At(Turn turn, int x, int y)
    {
        if (!Terrain.Has(x, y)) return new(x, y, Constant.TileType.BOG, 0, 0, 0, 0);
        foreach (var host in turn.Realm.Endpoints.Hosts)
            if (host.At(turn, x, y) is { } theirs) return theirs;
        var (block, number) = (Block.At(x, y), Terrain.Number(x, y));
        var (tile, claim) = (Block.TileOf(x, y), Holdings.Of(turn, number));
        if (Holdings.City(turn, number) is { } city)
        {
            if (city > 0) return new(x, y, Constant.TileType.CITY, CastleOf(turn, city), city / 100, city, 0);
        }
        else if (tile == block.City)
        {
            var ruler = Rulers.FirstOther + block.Id;
            return new(x, y, Constant.TileType.CITY, Rulers.CastleOf(turn, block), ruler, ruler * 100 + 1, 0);
        }
        if (claim == null && tile == block.Camp) return new(x, y, Constant.TileType.CITY, Terrain.CampLevel(x, y), 0, 0, 0);
        var kind = claim is { Kind: >= 0 } ? claim.Value.Kind : Terrain.Kind(x, y);
        var level = claim is { Level: >= 0 } ? claim.Value.Level : Terrain.Level(x, y);
        if (claim != null) return new(x, y, kind, level, claim.Value.Ruler, claim.Value.City, 0);
        if ((block.Fields >> tile & 1) != 0) return new(x, y, kind, level, Rulers.FirstOther + block.Id, (Rulers.FirstOther + block.Id) * 100 + 1, 0);
        return new(x, y, kind, level, 0, 0, tile == block.Deposits.First || tile == block.Deposits.Second ? Deposits.At(turn, x, y)?.Left ?? 0 : 0);
    }

    /// <summary>The ruler's city holds the tile from now on; ruler 0: it is wild again.</summary>
    public static void Take(Turn turn, Spot spot, int ruler, int city)
    {
        var number = Terrain.Number(spot.X, spot.Y);
        var before = Holdings.Of(turn, number);
        if (before is { Ruler: > 0 } held) turn.Player(held.Ruler)?.Seed.At("wilderness", "city" + Text(held.City))?.Remove("t" + Text(number));
        Holdings.Set(turn, number, new(ruler, city, before?.Kind ?? -1, before?.Level ?? -1));
        if (turn.Player(ruler) is { } holder)
        {
            var tile = Tree.Of(
                ("tileId", number), ("xCoord", spot.X), ("yCoord", spot.Y), ("tileType", spot.Kind), ("tileLevel", spot.Level), ("orgTileLevel", spot.Level),
                ("tileCityId", city), ("tileUserId", ruler), ("tileAllianceId", Bands.Of(turn, ruler).Band),
                ("tileProvinceId", Terrain.Province(spot.X, spot.Y)), ("tileBlockId", Block.IdOf(spot.X, spot.Y)),
                ("freezeEndTime", 0), ("freezeNeedTimes", 0), ("inSurvey", 0));
            holder.Seed.Set(tile, "wilderness", "city" + Text(city), "t" + Text(number));
        }
        if (before is { Ruler: > 0 } lost && lost.Ruler != ruler) Endings.Tell(turn, Ending.Tile, number, lost.Ruler);
        turn.Map.Changed(spot.X, spot.Y);
    }

    /// <summary>Notes that a city stands on the tile from now on; 0 says that it has gone.</summary>
    public static void Settle(Turn turn, int x, int y, int city)
    {
        var number = Terrain.Number(x, y);
        if (city > 0) Guests.SendHome(turn, x, y, Holdings.Of(turn, number)?.Ruler ?? 0, "founded a city at");       // gatherers are no guards of a city
        if (city > 0 && Holdings.Of(turn, number) is { Ruler: > 0 }) Take(turn, At(turn, x, y), 0, 0);
        if (city > 0 || Block.At(x, y) is var block && block.City == Block.TileOf(x, y)) Holdings.SetCity(turn, number, city);
        else Holdings.RemoveCity(turn, number);
        if (city == 0) Clearings.Left(turn);
        turn.Map.Changed(x, y);
    }

    /// <summary>The nearest place for a city within reach: wild land without goods, and no other city beside it.</summary>
    /// <param name="from">How far from there the search begins.</param>
    public static (int X, int Y)? Free(Turn turn, int x, int y, int reach, int from = 0)
    {
        foreach (var (at, down) in Around(x, y, reach, from))
            if (IsFree(turn, at, down)) return (at, down);
        return null;
    }

    /// <summary>The might of those who guard such a tile.</summary>
    public static long Guards(int kind, int level)
    {
        var might = kind == Constant.TileType.CITY ? 80.0 : 40;
        for (var i = 1; i < level; i++) might *= 1.9;
        return (long)Math.Round(might);
    }

    /// <summary>All tiles of the land within reach, the nearest first.</summary>
    internal static IEnumerable<(int X, int Y)> Around(int x, int y, int reach, int from = 0)
    {
        for (var ring = from; ring <= reach; ring++)
            for (var side = -ring; side <= ring; side++)
                foreach (var (right, down) in ring == 0 ? [(0, 0)] : Math.Abs(side) == ring ? Column(side, ring) : [(side, -ring), (side, ring)])
                    if (Terrain.Has(x + right, y + down)) yield return (x + right, y + down);

        static IEnumerable<(int, int)> Column(int side, int ring) => Enumerable.Range(-ring, 2 * ring + 1).Select(down => (side, down));
    }

    /// <summary>Nobody is there, and a ruler who wants to can settle there, whoever his neighbours are.</summary>
    internal static bool IsOpen(Turn turn, int x, int y) =>
        At(turn, x, y) is { Kind: not (Constant.TileType.BOG or Terrain.Lake), Ruler: 0, Left: 0, Mark: 0 } spot && spot.Kind < Constant.TileType.CITY;

    internal static bool IsFree(Turn turn, int x, int y) => IsOpen(turn, x, y)
        && Around(x, y, Clearings.Quiet).All(near => At(turn, near.X, near.Y) is not { Kind: Constant.TileType.CITY, Ruler: > 0 });

    private static int CastleOf(Turn turn, int city) => turn.Realm.Players.Find(city / 100) is { } player && player.Cities.Contains(city) ? new City(player, city).CastleLevel : 0;
}
