using System.Globalization;

namespace Highmarch.Realm;

/// <summary>
/// What a city's watchtower tells of those who come to attack or scout, and what the embassy tells of allies who stay: "queue_atkinc" in the
/// state of the ruler to whom they come. The higher the tower, the more it sees.
/// </summary>
internal static class Incoming
{
    /// <summary>What the highest tower would see lies apart, for who builds or raises his while they are on their way.</summary>
    private const string Node = "queue_atkinc", All = "coming", Kinds = "unts";
    /// <summary>The lowest tower that sees anybody at all, and the one that tells how many there are of each kind.</summary>
    private const int First = 1, Counts = 7;

    /// <summary>
    /// The levels from which the tower tells who comes, who leads them, for whom they fight, how many they are, of which kinds, and what their ruler has studied.
    /// </summary>
    private static readonly (string Fact, int Level)[] facts = [("pid", 2), ("knt", 3), ("aid", 4), ("cnt", 5), (Kinds, 6), ("tech", 8)];

    /// <summary>Enemies are on their way.</summary>
    /// <param name="from">The lowest tower that sees them.</param>
    public static void Tell(Turn turn, int type, Party army, Spot target, long arrival, int from = First)
    {
        if (turn.Player(target.Ruler) is not { } player) return;
        var inCity = target.Kind == Constant.TileType.CITY;
        var all = Tree.Of(
            ("marchType", type), ("toCityId", target.City), ("score", Math.Max(First, from)), ("arrivalTime", arrival), ("toTileType", target.Kind),
            ("toTileX", inCity ? 0 : target.X), ("toTileY", inCity ? 0 : target.Y), ("pid", army.Ruler), ("aid", Bands.Of(turn, army.Ruler).Band),
            ("cnt", army.Troops.Values.Sum()), (Kinds, Tree.Of([.. army.Troops.Select(troop => ("u" + Text(troop.Key), (object?)troop.Value))])));
        if (Champion.Of(turn, army)?.Record.Int("knightLevel") is > 0 and var level) all.Set(level, "knt", "cbt");
        if (turn.Player(army.Ruler) is { } attacker) all["tech"] = Sight.Studies(attacker);
        player.Own.Set(all, All, Key(army.March));
        if (Look(player, Key(army.March), all)) Alarm(turn, player);
    }

    /// <summary>Neighbours are there in half a minute: his client asks at once who comes. A march without a number tells no more than that.</summary>
    private static void Alarm(Turn turn, Player player) => turn.Tell(player.Id, PushStream.March, new PBMsgMarchInfo().ToBytes());

    /// <summary>The tile is its ruler's from now on: he is warned of those who set out for it before.</summary>
    public static void TellOfOthers(Turn turn, Spot target)
    {
        foreach (var road in Roads.Near(turn, target.X, target.Y, 0))
            if ((road.toX, road.toY) == (target.X, target.Y) && road is { marchStatus: Constant.MarchStatus.OUTBOUND, marchType: Constant.MarchType.ATTACK }
                && !Errands.MayGuard(turn, road.fromPlayerId, target)
                && (Outgoing.Find(turn, road.marchId)?.Party ?? Visitor.Find(turn, road.marchId)?.Party) is { } army)
                Tell(turn, road.marchType, army, target, road.endTimeStamp);
    }

    /// <summary>A watchtower has been built or raised: it sees more of those who are on their way already.</summary>
    public static void LookAgain(Player player)
    {
        foreach (var (march, all) in player.Own.Children(All)) Look(player, march, all);
    }

    /// <summary>False when his tower is too low to see anybody.</summary>
    private static bool Look(Player player, string march, HashObject all)
    {
        var tower = new City(player, all.Int("toCityId")).Level(Constant.Building.WATCH_TOWER);
        if (tower < all.Int("score")) return false;
        var seen = Tree.Copy(all);
        seen["score"] = new(tower);
        foreach (var (fact, level) in facts)
            if (tower < level) seen.Remove(fact);
        if (seen[Kinds] is { } kinds && tower < Counts) seen[Kinds] = Tree.Of([.. kinds.Keys.Select(kind => (kind, (object?)0))]);
        player.Seed.Set(seen, Node, march);
        return true;
    }

    /// <summary>Tells those who know of a hostile march that it arrives at another time.</summary>
    public static void Move(Turn turn, int march, long arrival)
    {
        foreach (var player in Told(turn, march))
        {
            foreach (var seen in Lists(player).Select(list => list[Key(march)]).OfType<HashObject>()) seen["arrivalTime"] = new(arrival);
            if (player.Seed.At(Node, Key(march)) != null) Alarm(turn, player);
        }
    }

    /// <summary>What the player sees, and what he would see from the highest tower.</summary>
    private static IEnumerable<HashObject> Lists(Player player) => new[] { player.Seed[Node], player.Own[All] }.OfType<HashObject>();

    /// <summary>The players to whom a march comes. It may be on its way to a tile that is somebody else's by now.</summary>
    private static List<Player> Told(Turn turn, int march) =>
    [
        .. turn.Realm.Players.All
            .Where(player => Lists(player).Any(list => list.Contains(Key(march))))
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
        foreach (var list in Told(turn, march).SelectMany(Lists)) list.Remove(Key(march));
    }

    /// <summary>The tile is not his any more, and no attack on it concerns him.</summary>
    public static void ForgetTile(Turn turn, int ruler, int tile)
    {
        if (turn.Player(ruler) is { } player) Forget(player, (_, seen) => seen.Int("toTileX") > 0 && Terrain.Number(seen.Int("toTileX"), seen.Int("toTileY")) == tile);
    }

    /// <summary>Enemies who must have been there long ago, and guests who have gone.</summary>
    public static void ForgetPast(Turn turn, Player player) => Forget(player, (march, seen) => seen.Contains("arrivalTime")
        ? seen.Long("arrivalTime") < turn.Now - Late
        : !Guests.IsThere(turn, int.Parse(march.AsSpan(1), CultureInfo.InvariantCulture)));

    /// <summary>For how many seconds after its time an attack may still come: an arrival that fails is tried again.</summary>
    private const int Late = 600;

    private static void Forget(Player player, Func<string, HashObject, bool> which)
    {
        foreach (var list in Lists(player))
            foreach (var (march, seen) in list.Children())
                if (which(march, seen)) list.Remove(march);
    }

    /// <summary>The city has gone elsewhere: nobody who is on his way will find it. Its wild land stays where it is.</summary>
    public static void ForgetCity(Player player, int city) => Forget(player, (_, seen) => seen.Int("toCityId") == city && seen.Int("toTileX") == 0);

    /// <summary>The city is gone, and its land with it.</summary>
    public static void ForgetAll(Player player, int city) => Forget(player, (_, seen) => seen.Int("toCityId") == city);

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
