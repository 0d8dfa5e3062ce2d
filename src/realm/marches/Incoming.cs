using System.Globalization;

namespace Highmarch.Realm;

/// <summary>
/// What a city's watchtower tells of those who come to attack or scout, and what the embassy tells of allies who stay: "queue_atkinc" in the
/// state of the ruler to whom they come. The higher the tower, the more it sees.
/// </summary>
internal static class Incoming
{
    private const string Node = "queue_atkinc";
    /// <summary>
    /// The levels from which the tower tells who comes, who leads them, for whom they fight, how many they are, of which kinds, how many of each,
    /// and what their ruler has studied.
    /// </summary>
    private const int Time = 1, Name = 2, Knight = 3, Alliance = 4, Size = 5, Kinds = 6, Counts = 7, Studies = 8;

    /// <summary>Enemies are on their way, or their time has changed. Without a tower nobody sees them.</summary>
    public static void Tell(Turn turn, int type, Party army, Spot target, long arrival)
    {
        if (turn.Player(target.Ruler) is not { } player) return;
        var tower = new City(player, target.City).Level(Constant.Building.WATCH_TOWER);
        if (tower < Time) return;
        var inCity = target.Kind == Constant.TileType.CITY;
        var seen = Tree.Of(
            ("marchType", type), ("toCityId", target.City), ("score", tower), ("arrivalTime", arrival), ("toTileType", target.Kind),
            ("toTileX", inCity ? 0 : target.X), ("toTileY", inCity ? 0 : target.Y));
        if (tower >= Name) seen["pid"] = new(army.Ruler);
        if (tower >= Knight && Champion.Of(turn, army)?.Record.Int("knightLevel") is > 0 and var level) seen.Set(level, "knt", "cbt");
        if (tower >= Alliance) seen["aid"] = new(Bands.Of(turn, army.Ruler).Band);
        if (tower >= Size) seen["cnt"] = new(army.Troops.Values.Sum());
        if (tower >= Kinds) seen["unts"] = Tree.Of([.. army.Troops.Select(troop => ("u" + Text(troop.Key), (object?)(tower >= Counts ? troop.Value : 0)))]);
        if (tower >= Studies && turn.Player(army.Ruler) is { } attacker) seen["tech"] = Sight.Studies(attacker);
        player.Seed.Set(seen, Node, Key(army.March));
    }

    /// <summary>Tells those who know of a hostile march that it arrives at another time.</summary>
    public static void Move(Turn turn, int march, long arrival)
    {
        foreach (var player in Told(turn, march)) player.Seed.At(Node, Key(march))!["arrivalTime"] = new(arrival);
    }

    /// <summary>The players who know of a hostile march. It may be on its way to a tile that is somebody else's by now.</summary>
    private static List<Player> Told(Turn turn, int march) =>
    [
        .. turn.Realm.Players.All
            .Where(player => player.Seed.At(Node, Key(march)) != null)
            .Select(player => player.Id)
            .ToList()
            .Select(turn.Player)
            .OfType<Player>(),
    ];

    /// <summary>Friends stay in the city. Who guards a tile elsewhere is no guest of its embassy.</summary>
    public static void Welcome(Turn turn, Party army, Spot target)
    {
        if (target.Kind != Constant.TileType.CITY || turn.Player(target.Ruler) is not { } player) return;
        var guests = Tree.Of(
            ("marchType", Constant.MarchType.REINFORCE), ("marchStatus", Constant.MarchStatus.DEFENDING), ("toCityId", target.City), ("fromCityId", army.City),
            ("fromPlayerId", army.Ruler), ("fromXCoord", army.X), ("fromYCoord", army.Y));
        foreach (var (kind, count) in army.Troops) guests.Set(count, "unit" + Text(kind) + "Count");
        player.Seed.Set(guests, Node, Key(army.March));
    }

    /// <summary>Takes a hostile march off the lists of all who know of it: it has arrived, or turned back.</summary>
    public static void Forget(Turn turn, int march)
    {
        foreach (var player in Told(turn, march)) player.Seed[Node]!.Remove(Key(march));
    }

    /// <summary>The tile is not his any more, and no attack on it concerns him.</summary>
    public static void ForgetTile(Turn turn, int ruler, int tile)
    {
        if (turn.Player(ruler) is { } player) Forget(player, seen => seen.Int("toTileX") > 0 && Terrain.Number(seen.Int("toTileX"), seen.Int("toTileY")) == tile);
    }

    /// <summary>Enemies who must have been there long ago, and guests who have gone.</summary>
    public static void ForgetPast(Turn turn, Player player)
    {
        foreach (var (march, seen) in player.Seed.Children(Node))
        {
            var isPast = seen.Contains("arrivalTime") ? seen.Long("arrivalTime") < turn.Now - Late
                : !Guests.IsThere(turn, int.Parse(march.AsSpan(1), CultureInfo.InvariantCulture));
            if (isPast) player.Seed[Node]!.Remove(march);
        }
    }

    /// <summary>For how many seconds after its time an attack may still come: an arrival that fails is tried again.</summary>
    private const int Late = 600;

    private static void Forget(Player player, Func<HashObject, bool> which)
    {
        foreach (var (march, seen) in player.Seed.Children(Node))
            if (which(seen)) player.Seed[Node]!.Remove(march);
    }

    /// <summary>The city has gone elsewhere: nobody who is on his way will find it. Its wild land stays where it is.</summary>
    public static void ForgetCity(Player player, int city) => Forget(player, seen => seen.Int("toCityId") == city && seen.Int("toTileX") == 0);

    /// <summary>The city is gone, and its land with it.</summary>
    public static void ForgetAll(Player player, int city) => Forget(player, seen => seen.Int("toCityId") == city);

    /// <summary>Adds the names of the rulers whose marches are on their way to the player.</summary>
    public static void AddNames(Turn turn, Player player, HashObject players)
    {
        foreach (var id in Strangers(player))
            if (Rulers.Find(turn, id) is { } ruler) players["u" + Text(id)] ??= Tree.Of(("n", ruler.Name), ("a", ruler.Band));
    }

    public static HashObject? Alliances(Turn turn, Player player)
    {
        var names = new HashObject();
        foreach (var (_, seen) in player.Seed.Children(Node))
            if (Bands.Name(turn, seen.Int("aid")) is { Length: > 0 } name) names["a" + Text(seen.Int("aid"))] = new(name);
        return names.HasChildren ? names : null;
    }

    private static IEnumerable<int> Strangers(Player player) =>
        player.Seed.Children(Node).Select(seen => Math.Max(seen.Value.Int("pid"), seen.Value.Int("fromPlayerId"))).Where(id => id > 0 && id != player.Id);

    private static string Key(int march) => "m" + Text(march);
}
