/*
 * Describes the army that gathers on a deposit, in one form for players and for travellers who are
 * no players. A player's army is looked for first, and a traveller's journey only when there is
 * none.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Who gathers the goods on a tile, players and others alike.</summary>
internal static class Gatherers
{
    /// <summary>
    /// Null means that nobody gathers there: the search then offers the tile, and the map shows an
    /// empty occupant.
    /// </summary>
    public static HashObject? On(Turn turn, Deposit goods)
    {
        if (Marches.Gatherer(turn, goods.X, goods.Y) is { } player) return player;
        if (Travellers.Gatherer(turn, goods.X, goods.Y) is not { } journey) return null;
        var march = Travellers.Message(turn, journey, turn.Now);
        // Tell reads only the party's ruler and city, so the rest stays empty. Ruler 7 would have
        // city 701.
        return Tell(turn, march.marchId,
            new(march.fromPlayerId, march.fromPlayerId * 100 + 1, 0, 0, new Dictionary<int, long>(), 0, []),
            journey.Arrival, journey.Leave, Deposits.Speed(goods.Type), [],
            Travellers.Load(journey, Deposits.Speed(goods.Type)), Terrain.Kind(goods.X, goods.Y));
    }

    /// <summary>
    /// The speed is written with a decimal point whatever the server's culture.
    /// </summary>
    public static HashObject Tell(Turn turn, int march, Party army, long begun, long ends, double speed, IEnumerable<HashObject> boosts, long load, int tileType) => Tree.Of(
        ("marchId", Text(march)), ("fromPlayerId", Text(army.Ruler)), ("fromCityId", Text(army.City)),
        ("fromAllianceId", Text(Bands.Of(turn, army.Ruler).Band)),
        ("toTileType", Text(tileType)), ("marchUnixTime", Text(begun)), ("destinationUnixTime", Text(ends)),
        ("roziriCollectSpeed", speed.ToString(CultureInfo.InvariantCulture)), ("heroRoziriSpeed", "0"), ("marchLoad", Text(load)),
        ("roziriBuffInfo", boosts.ToArray()), ("userInfo", Describe(turn, army.Ruler)));

    /// <summary>
    /// Null when no such ruler is found.
    /// </summary>
    private static HashObject? Describe(Turn turn, int id) => Rulers.Find(turn, id) is { } ruler
        ? Tree.Of(("n", ruler.Name), ("t", Text(ruler.Level)), ("m", Text(ruler.Might)), ("a", Text(ruler.Band)), ("p", ruler.Portrait), ("af", ruler.Frame)) : null;
}
