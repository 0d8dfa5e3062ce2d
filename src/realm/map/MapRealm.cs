using System.Globalization;
using System.Text.RegularExpressions;

namespace Highmarch.Realm;

/// <summary>What the map asks for: tiles by blocks, the bare land, and goods that lie open.</summary>
internal sealed partial class MapRealm : IArea
{
    private const int MostBlocks = 30, LongestList = 1000;
    /// <summary>How many tiles from the middle a very wide window shows.</summary>
    internal const int Seen = 16;

    public void Open(Endpoints at)
    {
        at.Add("fetchMapTiles.php", call => Tiles(call.Turn, call.Form.Text("blocks", 0, LongestList) + "," + call.Form.Text("changed", 0, LongestList)));
        at.Add("getBaseMapInfo.php", _ => Tree.Of(("data", BaseMap.Data), ("typeMap", BaseMap.Kinds), ("md5", BaseMap.Digest)));
        at.Add("getResourceInfo.php", Goods);
        at.Add("getPictCampResource.php", CampGoods);
        at.AddSeed((call, seed) =>
        {
            seed["worldBossMarchConfig"] = Tree.Of(("marchNum", 300), ("horseNum", 100));     // lines and figures on the map at a time
            seed["baseTileInfoMd5"] = new(BaseMap.Digest);
            // attacks that are left today on the strongest camps, and those that were made on all others
            (seed["restAttackNpcNum"], seed["totalAttackPictNum"]) = (new(HighCamps.Left(call.Player, call.Now)), new(HighCamps.Others(call.Player, call.Now)));
        });
        at.AddNews("restAttackNpcNum", call => HighCamps.Left(call.Player, call.Now));     // clients don't count rallies, nor those that are called off
        at.AddState((_, seed) => Wilds.Renumber(seed));
    }

    internal static HashObject Tiles(Turn turn, string blocks)
    {
        var keys = blocks.Split(',', StringSplitOptions.RemoveEmptyEntries).Distinct().ToList();
        if (keys.Count > MostBlocks) throw new Refusal(Refusal.BadRequest, $"{MostBlocks} blocks at most are told at a time.");
        var (tiles, data) = (new MapTiles(turn), new HashObject());
        foreach (var key in keys)
        {
            var (left, top) = Corner(key);
            for (var x = left + 1; x <= left + Block.Side; x++)
                for (var y = top + 1; y <= top + Block.Side; y++)
                    data[string.Create(CultureInfo.InvariantCulture, $"l_{x}_t_{y}")] = tiles.Add(x, y);
        }
        var reply = Tree.Of(("data", data));
        tiles.Finish(reply);
        foreach (var host in turn.Realm.Endpoints.Hosts) host.Show(turn, reply);
        return reply;
    }

    private static (int Left, int Top) Corner(string key)
    {
        var parts = BlockKeys.Match(key);
        var (left, top) = parts.Success
            ? (int.Parse(parts.Groups[1].Value, CultureInfo.InvariantCulture), int.Parse(parts.Groups[2].Value, CultureInfo.InvariantCulture))
            : (-1, -1);
        return parts.Success && left % Block.Side == 0 && top % Block.Side == 0 && Terrain.Has(left + 1, top + 1) ? (left, top)
            : throw new Refusal(Refusal.BadRequest, "There is no such block.");
    }

    [GeneratedRegex(@"^bl_(\d{1,3})_bt_(\d{1,3})\z", RegexOptions.CultureInvariant)]
    private static partial Regex BlockKeys { get; }

    /// <summary>All goods around a tile, also those that are used up by now: the map forgets nothing by itself.</summary>
    private static HashObject Goods(Call call)
    {
        var place = call.Form.Word("tileList").Split('_');
        if (place.Length != 2 || !int.TryParse(place[0], NumberStyles.None, CultureInfo.InvariantCulture, out var x)
            || !int.TryParse(place[1], NumberStyles.None, CultureInfo.InvariantCulture, out var y) || !Terrain.Has(x, y))
                throw new Refusal(Refusal.BadRequest, "There is no such tile.");
        var data = new HashObject();
        foreach (var block in Travellers.Blocks(x, y, Seen).Select(Block.Of))
        {
            if (block.Deposits.First < 0) continue;
            var deposit = Deposits.Of(call.Turn, block);
            foreach (var (column, row) in new[] { block.Place(block.Deposits.First), block.Place(block.Deposits.Second) })
            {
                if (Math.Abs(column - x) > Seen || Math.Abs(row - y) > Seen) continue;
                var here = deposit is { } goods && goods.X == column && goods.Y == row ? deposit : null;
                data[$"{Text(column)}_{Text(row)}"] = Tree.Of(
                    ("amount", Text(here?.Left ?? 0)), ("level", Text(here?.Level ?? 0)), ("type", Text(here?.Type ?? 0)),
                    ("occupant", here is { } lying ? Gatherers.On(call.Turn, lying) ?? new() : new HashObject()));
            }
        }
        return Tree.Of(("data", data));
    }

    /// <summary>How much of each good lies in one of the strongest camps.</summary>
    private static HashObject CampGoods(Call call)
    {
        var (x, y) = Terrain.Place(call.Form.Int("tid"));
        return Land.At(call.Turn, x, y) is { Kind: Constant.TileType.CITY, Ruler: 0, Level: > 10 } camp
            ? Tree.Of(("data", Fights.GoodsOfCamp(camp.Level))) : throw new Refusal(Refusal.NotNow, "No raiders camp there.");
    }
}
