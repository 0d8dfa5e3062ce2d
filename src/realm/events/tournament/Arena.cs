using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>A place of the tournament: one tile, or 2 x 2 of which the one to the upper left stands for all.</summary>
internal readonly record struct Arena(int X, int Y, bool IsGreat)
{
    public const int Boss = 1, Treasure = 2;
    private const int GreatLevels = 2;

    public int Number => Terrain.Number(X, Y);
    /// <summary>A monster guards it, or only goods lie there.</summary>
    public int Kind => IsGreat || Chance.Below(3, Number, 181) == 0 ? Boss : Treasure;
    public int Level => Math.Min(Terrain.HighestLevel, Terrain.Level(X, Y) + (IsGreat ? GreatLevels : 0));

    /// <summary>The client's type of one of its tiles. Between the tournaments they look like bogs.</summary>
    public int TypeAt(int x, int y, bool isOpen) =>
        (!IsGreat ? TileType.WORLDMAP_1X1_DUMMY : TileType.WORLDMAP_2X2_LT_DUMMY + 2 * (x - X) + 4 * (y - Y)) + (isOpen ? 1 : 0);
}

/// <summary>Where the tournament takes place: the same six tiles and one great one in each square of 20 x 20, on bogs where there are any.</summary>
internal sealed class Arenas
{
    private const int Side = 20, Columns = Terrain.Size / Side, Singles = 6;
    private readonly Dictionary<int, (Arena[] All, sbyte[] ByTile)> squares = [];

    /// <summary>By nature: who has settled there keeps his land.</summary>
    public Arena? At(int x, int y)
    {
        var (all, byTile) = Square((y - 1) / Side * Columns + (x - 1) / Side);
        return byTile[(y - 1) % Side * Side + (x - 1) % Side] is >= 0 and var i ? all[i] : null;
    }

    /// <summary>All whose squares touch the one that reaches so far around the place.</summary>
    public IEnumerable<Arena> Near(int x, int y, int reach)
    {
        for (var row = Math.Max(0, (y - 1 - reach) / Side); row <= Math.Min(Columns - 1, (y - 1 + reach) / Side); row++)
            for (var column = Math.Max(0, (x - 1 - reach) / Side); column <= Math.Min(Columns - 1, (x - 1 + reach) / Side); column++)
                foreach (var arena in Square(row * Columns + column).All) yield return arena;
    }

    private (Arena[] All, sbyte[] ByTile) Square(int number) =>
        squares.TryGetValue(number, out var known) ? known : squares[number] = Lay(number);

    private static (Arena[], sbyte[]) Lay(int number)
    {
        var (left, top) = (number % Columns * Side, number / Columns * Side);
        var free = new bool[Side * Side];
        for (var tile = 0; tile < free.Length; tile++) free[tile] = IsFree(left + 1 + tile % Side, top + 1 + tile / Side);
        // A row and a column at the edge stay without great ones, so that none reaches into the next square.
        var order = Enumerable.Range(0, free.Length).Where(tile => free[tile])
            .OrderBy(tile => (Terrain.Kind(left + 1 + tile % Side, top + 1 + tile / Side) == TileType.BOG ? 0 : 1, Chance.Of(number * 1000 + tile, 180))).ToList();
        var (all, byTile) = (new List<Arena>(), new sbyte[Side * Side]);
        Array.Fill(byTile, (sbyte)-1);
        foreach (var tile in order.Where(tile => tile % Side < Side - 1 && tile / Side < Side - 1 && free[tile + 1] && free[tile + Side] && free[tile + Side + 1]).Take(1))
            Put(tile, true);
        foreach (var tile in order)
            if (all.Count <= Singles && byTile[tile] < 0) Put(tile, false);
        return ([.. all], byTile);

        void Put(int tile, bool isGreat)
        {
            foreach (var part in (ReadOnlySpan<int>)(isGreat ? [0, 1, Side, Side + 1] : [0])) byTile[tile + part] = (sbyte)all.Count;
            all.Add(new(left + 1 + tile % Side, top + 1 + tile / Side, isGreat));
        }
    }

    /// <summary>No city, camp or goods by nature, no land that belongs to a city, and no place for a new ruler.</summary>
    private static bool IsFree(int x, int y)
    {
        var (block, tile) = (Block.At(x, y), Block.TileOf(x, y));
        return tile != block.City
            && tile != block.Camp
            && tile != block.Deposits.First
            && tile != block.Deposits.Second
            && (block.Fields >> tile & 1) == 0
            && !Clearings.IsQuiet(x, y);
    }
}
