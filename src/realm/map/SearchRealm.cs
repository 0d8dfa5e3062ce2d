namespace Highmarch.Realm;

/// <summary>Finds the nearest tile of a kind and level for a ruler, some times a day: each search of a day leads to another one.</summary>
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
        var found = Found(call);
        var next = Find(call.Turn, type, level, x, y, found);
        var there = next ?? (found.Length > 0 ? Find(call.Turn, type, level, x, y, []) : null);
        if (there is not var (column, row)) throw new Refusal(Refusal.NothingNear, "There is nothing like that around.");
        if (next != null)                                    // what has all been shown today is shown again, and no search is spent
        {
            left--;
            call.Player.Own.Set(new[] { (int)(call.Now / Day) }.Concat(found).Append(Terrain.Number(column, row)).ToArray(), "searches");
        }
        return Tree.Of(("targetTile", Tree.Of(("x", column), ("y", row))), ("mapSearchTimes", left));
    }

    private static int Left(Call call) => Math.Max(0, Bonuses.Of(call.Realm.Tables, call.Player, call.Now).Searches - Found(call).Length);

    /// <summary>The tiles that today's searches have led to.</summary>
    private static int[] Found(Call call) =>
        call.Player.Own.Long("searches", "a0") == call.Now / Day ? [.. call.Player.Own.Children("searches").Skip(1).Select(tile => tile.Value.Int())] : [];

    internal static (int X, int Y)? Find(Turn turn, int type, int level, int x, int y, int[] found) => type switch
    {
        AnyCarmot => Nearest(Carmot(turn, level, x, y), x, y, found),
        > AnyCarmot => Nearest(Goods(turn, type - AnyCarmot, level, level, x, y).Select(goods => (goods.X, goods.Y)), x, y, found),
        Constant.TileType.CITY => Nearest(
            ByBlock(x, y, block =>
                block.Camp >= 0 && block.Place(block.Camp) is var (column, row) && Terrain.CampLevel(column, row) == level
                && Land.At(turn, column, row) is { Kind: Constant.TileType.CITY, Ruler: 0 }
                    ? (column, row)
                    : null),
            x, y, found),
        _ => Nearest(Wild(turn, type, level, x, y, found), x, y, found),
    };

    /// <summary>Carmot of the lowest levels lies nowhere: who asks for it is led to the lowest that there is, and to no other while that lies there.</summary>
    private static IEnumerable<(int X, int Y)> Carmot(Turn turn, int level, int x, int y)
    {
        var enough = Goods(turn, Deposits.Carmot, level, Deposits.HighestLevel, x, y).ToList();
        var lowest = enough.Select(goods => goods.Level).DefaultIfEmpty().Min();
        return enough.Where(goods => goods.Level == lowest).Select(goods => (goods.X, goods.Y));
    }

    /// <summary>All of that type and of these levels which nobody gathers now.</summary>
    private static IEnumerable<Deposit> Goods(Turn turn, int type, int from, int to, int x, int y) =>
        Travellers.Blocks(x, y, Reach).Select(id => Deposits.Of(turn, Block.Of(id))).OfType<Deposit>()
            .Where(goods => goods.Type == type && goods.Level >= from && goods.Level <= to && Gatherers.On(turn, goods) == null);

    /// <summary>PERF: the land's own level rules out nearly all tiles, and rings end as soon as none can be nearer.</summary>
    private static IEnumerable<(int X, int Y)> Wild(Turn turn, int type, int level, int x, int y, int[] found)
    {
        var best = int.MaxValue;
        foreach (var (column, row) in Land.Around(x, y, Reach))
        {
            if (Math.Max(Math.Abs(column - x), Math.Abs(row - y)) > best) yield break;
            if (Terrain.Level(column, row) != level
                || Terrain.Kind(column, row) != type
                || Land.At(turn, column, row) is not { Ruler: 0 } spot
                || spot.Kind != type
                || spot.Level != level
                || found.Contains(Terrain.Number(column, row)))
                continue;
            best = Math.Min(best, (int)Math.Sqrt(Square(column - x) + Square(row - y)));
            yield return (column, row);
        }
    }

    private static IEnumerable<(int X, int Y)> ByBlock(int x, int y, Func<Block, (int, int)?> what) =>
        Travellers.Blocks(x, y, Reach).Select(Block.Of).Select(what).OfType<(int, int)>();

    private static (int X, int Y)? Nearest(IEnumerable<(int X, int Y)> tiles, int x, int y, int[] found) =>
        tiles.Where(tile => !found.Contains(Terrain.Number(tile.X, tile.Y)))
            .Select(tile => ((int X, int Y)?)tile)
            .MinBy(tile => Square(tile!.Value.X - x) + Square(tile.Value.Y - y));

    private static int Square(int number) => number * number;
}
