using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>Who gathers the goods on a tile, players and others alike.</summary>
internal static class Gatherers
{
    public static HashObject? On(Turn turn, Deposit goods)
    {
        if (Marches.Gatherer(turn, goods.X, goods.Y) is { } player) return player;
        var block = Block.At(goods.X, goods.Y);
        if (Travellers.Gatherer(block, Block.TileOf(goods.X, goods.Y), turn.Now) is not { } journey) return null;
        var march = Travellers.Message(turn, journey, turn.Now);
        var speed = Deposits.Speed(goods.Type);
        return Tree.Of(
            ("marchId", Text(march.marchId)), ("fromPlayerId", Text(march.fromPlayerId)), ("fromCityId", Text(march.fromPlayerId * 100 + 1)), ("fromAllianceId", Text(march.fromAllianceId)),
            ("toTileType", Text(Terrain.Kind(goods.X, goods.Y))), ("marchUnixTime", Text(journey.Arrival)), ("destinationUnixTime", Text(journey.Leave)),
            ("roziriCollectSpeed", speed.ToString(CultureInfo.InvariantCulture)), ("heroRoziriSpeed", "0"), ("marchLoad", Text(Travellers.Load(journey, speed))),
            ("roziriBuffInfo", Array.Empty<int>()), ("userInfo", Describe(turn, march.fromPlayerId)));
    }

    private static HashObject? Describe(Turn turn, int id) => Rulers.Find(turn, id) is { } ruler
        ? Tree.Of(("n", ruler.Name), ("t", Text(ruler.Level)), ("m", Text(ruler.Might)), ("a", Text(ruler.Band)), ("p", ruler.Portrait), ("af", "img0")) : null;

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
