/*
 * Answers two requests about tiles: one lists the armies on a tile with their rulers' names, the
 * other gives a tile up. Both find the player's own marches through the same filter, so whoever is
 * shown as standing there is also sent home, searchers included. Giving up can be called from
 * elsewhere too and does not check who holds the land; the request handler does that first.
 */
namespace Highmarch.Realm;

/// <summary>Land that a ruler holds: who stands there, and how it is given up.</summary>
internal sealed class WildRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.Add("viewTile.php", call =>
        {
            var (x, y) = Terrain.Place(call.Form.Int("tid"));
            var there = Standing(call.Player, x, y).Select(Describe).ToList();
            // Guests are told of only to the holder of the land; an id that belongs to no army any
            // more gives null and drops out.
            if (Land.At(call.Turn, x, y).Ruler == call.Player.Id) there.AddRange(Guests.On(call.Turn, x, y).Select(id => Describe(call.Turn, id)).OfType<HashObject>());
            // The asking player is added even if nobody stands there, and Distinct keeps each "u"
            // key single.
            var rulers = there.Select(march => march.Int("fromPlayerId")).Append(call.Player.Id).Distinct();
            var names = Tree.Of([.. rulers.Select(ruler => ("u" + Text(ruler), (object?)Rulers.Find(call.Turn, ruler)?.Name))]);
            var armies = Tree.Of([.. there.Select(march => ("m" + march.Text("marchId"), (object?)march))]);
            return Tree.Of(("playerNames", names), ("defenders", Tree.Of(("all", armies))));
        });
        at.Add("abandonWilderness.php", Abandon);
    }

    /// <summary>The player's marches that stand on the tile. One that searches it stands there, too.</summary>
    private static IEnumerable<Outgoing> Standing(Player player, int x, int y) => Outgoing.All(player)
        .Where(march => march.StaysAt(x, y) || (Surveys.IsOn(march) && march.To == (x, y)));

    /// <summary>What is told of an army that stands on the player's land.</summary>
    private static HashObject? Describe(Turn turn, int id)
    {
        // The id may be that of a player's march or of a visitor, so both are tried.
        if (Outgoing.Find(turn, id) is { } march) return Describe(march);
        if (Visitor.Find(turn, id) is not { } visitor) return null;
        var army = visitor.Party;
        var told = Tree.Of(
            ("marchId", id), ("marchType", visitor.Type), ("marchStatus", visitor.Status),
            ("fromCityId", army.City), ("fromPlayerId", army.Ruler), ("fromXCoord", army.X), ("fromYCoord", army.Y),
            ("knightName", ""), ("cityType", 1), ("destinationUnixTime", visitor.Record.Long("end")));
        // Troops of kind 6, say, go under "unit6Return".
        foreach (var (kind, count) in army.Troops) told.Set(count, "unit" + Text(kind) + "Return");
        return told;
    }

    private static HashObject Describe(Outgoing march)
    {
        var told = MarchRealm.Describe(march);
        told["cityType"] = new(march.City.Order);
        return told;
    }

    /// <summary>The tile is wild again, and who stood there goes home.</summary>
    public static List<Outgoing> GiveUp(Turn turn, Player player, int x, int y)
    {
        // Listed before anyone leaves: the query is lazy, and run again later it would look at
        // marches already sent off.
        var homeward = Standing(player, x, y).ToList();
        foreach (var march in homeward) Marches.GoHome(turn, march);
        Guests.SendHome(turn, x, y, player.Id);
        // Ruler 0 means that nobody holds it.
        Land.Take(turn, Land.At(turn, x, y), 0, 0);
        return homeward;
    }

    private static HashObject Abandon(Call call)
    {
        var (x, y) = Terrain.Place(call.Form.Int("tid"));
        var tile = Land.At(call.Turn, x, y);
        // Kinds numbered from CITY upwards can't be abandoned, even by their ruler.
        if (tile.Ruler != call.Player.Id || tile.Kind >= Constant.TileType.CITY) throw new Refusal(Constant.ErrorCode.LandIsNotYours, "This land is not yours.");
        var homeward = new HashObject();
        // Grouped by home city; guests sent home are not in the answer.
        foreach (var march in GiveUp(call.Turn, call.Player, x, y)) homeward.Make(Outgoing.Key(march.City.Id)).Push(march.Id);
        return Tree.Of(("returningMarches", homeward));
    }
}
