namespace Highmarch.Realm;

/// <summary>Finds the nearest tile of a kind and level for a ruler, some times a day.</summary>
internal sealed class SearchRealm : IArea
{
    private const int Reach = 80;
    /// <summary>What clients ask for beside the tiles' own types: carmot, then the other goods by their type.</summary>
    private const int AnyCarmot = 300;

    public void Open(Endpoints at)
    {
        at.Add("getTargetTile.php", Search);
        at.AddSeed((call, seed) =>
        {
            seed["mapSearchTimes"] = new(Left(call));
            (seed["mapSearchRoziri"], seed["mapSearchResource"]) = (new(1), new(1));
        });
        at.AddNews("mapSearchTimes", call => Left(call));
    }

    private static HashObject Search(Call call)
    {
        var (type, level, x, y) = (call.Form.Int("type"), call.Form.Int("level"), call.Form.Int("xCoord"), call.Form.Int("yCoord"));
        if (!Terrain.Has(x, y)) throw new Refusal(Refusal.BadRequest, "There is no such tile.");
        var left = Left(call);
        if (left < 1) throw new Refusal(Refusal.NotNow, "No search is left today.");
        if (Find(call.Turn, type, level, x, y) is not var (column, row)) throw new Refusal(Refusal.NothingNear, "There is nothing like that around.");
        call.Player.Own.Set(new[] { call.Now / Day, Searched(call) + 1 }, "searches");
        return Tree.Of(("targetTile", Tree.Of(("x", column), ("y", row))), ("mapSearchTimes", left - 1));
    }

    private static int Left(Call call) => Math.Max(0, Bonuses.Of(call.Realm.Tables, call.Player, call.Now).Searches - Searched(call));
    private static int Searched(Call call) =>
        call.Player.Own.Long("searches", "a0") == call.Now / Day ? call.Player.Own.Int("searches", "a1") : 0;

    internal static (int X, int Y)? Find(Turn turn, int type, int level, int x, int y) => type switch
    {
        >= AnyCarmot => Nearest(
            ByBlock(x, y, block =>
                Deposits.Of(turn, block) is { } goods && goods.Level == level
                && goods.Type == (type == AnyCarmot ? Deposits.Carmot : type - AnyCarmot)
                    ? (goods.X, goods.Y)
                    : null),
            x, y),
        Constant.TileType.CITY => Nearest(
            ByBlock(x, y, block =>
                block.Camp >= 0 && block.Place(block.Camp) is var (column, row) && Terrain.CampLevel(column, row) == level
                && Land.At(turn, column, row) is { Kind: Constant.TileType.CITY, Ruler: 0 }
                    ? (column, row)
                    : null),
            x, y),
        _ => Nearest(Wild(turn, type, level, x, y), x, y),
    };

    /// <summary>PERF: the land's own level rules out nearly all tiles, and rings end as soon as none can be nearer.</summary>
    private static IEnumerable<(int X, int Y)> Wild(Turn turn, int type, int level, int x, int y)
    {
        var best = int.MaxValue;
        foreach (var (column, row) in Land.Around(x, y, Reach))
        {
            if (Math.Max(Math.Abs(column - x), Math.Abs(row - y)) > best) yield break;
            if (Terrain.Level(column, row) != level
                || Terrain.Kind(column, row) != type
                || Land.At(turn, column, row) is not { Ruler: 0 } spot
                || spot.Kind != type
                || spot.Level != level)
                continue;
            best = Math.Min(best, (int)Math.Sqrt(Square(column - x) + Square(row - y)));
            yield return (column, row);
        }
    }

    private static IEnumerable<(int X, int Y)> ByBlock(int x, int y, Func<Block, (int, int)?> what) =>
        Travellers.Blocks(x, y, Reach).Select(Block.Of).Select(what).OfType<(int, int)>();

    private static (int X, int Y)? Nearest(IEnumerable<(int X, int Y)> tiles, int x, int y) =>
        tiles.Select(tile => ((int X, int Y)?)tile).MinBy(tile => Square(tile!.Value.X - x) + Square(tile.Value.Y - y));

    private static int Square(int number) => number * number;
}
