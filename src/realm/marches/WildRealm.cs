using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>Land that a ruler holds: who stands there, and how it is given up.</summary>
internal sealed class WildRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.Add("viewTile.php", call =>
        {
            var (x, y) = Terrain.Place(call.Form.Int("tid"));
            var there = Standing(call.Player, x, y).ToList();
            return Tree.Of(("playerNames", Tree.Of(("u" + Marches.Text(call.Player.Id), call.Player.Name))),
                ("defenders", Tree.Of(("own", Tree.Of([.. there.Select(march => ("m" + Marches.Text(march.Id), (object?)Describe(march)))])))));
        });
        at.Add("abandonWilderness.php", Abandon);
    }

    private static IEnumerable<Outgoing> Standing(Player player, int x, int y) =>
        Outgoing.All(player).Where(march => march.Status == Constant.MarchStatus.DEFENDING && march.To == (x, y));

    private static HashObject Describe(Outgoing march)
    {
        var told = MarchRealm.Describe(march);
        told["cityType"] = new(march.City.Order);
        return told;
    }

    private static HashObject Abandon(Call call)
    {
        var (x, y) = Terrain.Place(call.Form.Int("tid"));
        var tile = Land.At(call.Turn, x, y);
        if (tile.Ruler != call.Player.Id || tile.Kind == Constant.TileType.CITY) throw new Refusal(Refusal.BadRequest, "This land is not yours.");
        var homeward = new HashObject();
        foreach (var march in Standing(call.Player, x, y).ToList())
        {
            Marches.GoHome(call.Turn, march);
            homeward.Make(Outgoing.Key(march.City.Id)).Push(march.Id);
        }
        Land.Take(call.Turn, tile, 0, 0);
        return Tree.Of(("returningMarches", homeward), ("updateSeed", Economy.News(call)));
    }
}
