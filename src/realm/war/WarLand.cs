using static Highmarch.Rules.Constant.Map;
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>The bare field of a war, the same for all who fight it: a function of the war's number.</summary>
internal static class WarLand
{
    public const int Side = AVA_MINIMAP_WIDTH, Tiles = Side * Side;
    private const int Middle = 40, BlockSide = 5;
    /// <summary>All that is worth a fight lies in the middle: one thing in each of these squares.</summary>
    private const int Squares = 32, SquaresAcross = 4, SquareSide = 9, FirstColumn = 22, FirstRow = 5;
    private const int Wonders = 8, Boosts = 12, Finds = 6, Strengthening = 3;
    private const int BogsOf = 7;
    /// <summary>Outposts stand in a lattice on both sides.</summary>
    private const int OutpostColumns = 5, OutpostRows = 19, Apart = 4, FirstOutpost = 3;

    private static readonly int[] boosts = [TILE_TYPE_AVA_ATTACK, TILE_TYPE_AVA_LIFE, TILE_TYPE_AVA_SPEED, TILE_TYPE_AVA_ATTACK_REDUCE, TILE_TYPE_AVA_LIFE_REDUCE];
    private static readonly int[] bogs = [TILE_TYPE_AVA_BOG, TILE_TYPE_AVA_BOG2, TILE_TYPE_AVA_BOG3, TILE_TYPE_AVA_BOG4, TILE_TYPE_AVA_BOG5];

    public static int Number(int x, int y) => (y - 1) * Side + x;
    public static (int X, int Y) Place(int tile) => ((tile - 1) % Side + 1, (tile - 1) / Side + 1);
    /// <summary>The client asks for blocks of 5 x 5 tiles.</summary>
    public static int Block(int x, int y) => (x - 1) / BlockSide + (y - 1) / BlockSide * (Side / BlockSide) + 1;
    public const int Blocks = Side / BlockSide * (Side / BlockSide);

    public static IEnumerable<int> OfBlock(int block)
    {
        var (left, top) = ((block - 1) % (Side / BlockSide) * BlockSide, (block - 1) / (Side / BlockSide) * BlockSide);
        for (var y = top + 1; y <= top + BlockSide; y++)
            for (var x = left + 1; x <= left + BlockSide; x++) yield return Number(x, y);
    }

    public static bool Has(int x, int y) => x is >= 1 and <= Side && y is >= 1 and <= Side;

    public static int Kind(int war, int tile)
    {
        var (x, y) = Place(tile);
        if (x is Middle or Middle + 1 && y is Middle or Middle + 1) return TILE_TYPE_AVA_SUPER_WONDER1 + (x - Middle) + 2 * (y - Middle);
        if (Special(war, x, y) is > 0 and var special) return special;
        if (IsForOutposts(x, y) || Chance.Below(BogsOf, (long)war * Tiles + tile, 141) > 0) return TILE_TYPE_AVA_PLAIN;
        return bogs[Chance.Below(bogs.Length, (long)war * Tiles + tile, 142)];
    }

    public static bool IsBog(int kind) => Array.IndexOf(bogs, kind) >= 0;

    /// <summary>Whether such a tile makes its holder's side stronger.</summary>
    public static bool IsBanner(int kind) => Array.IndexOf(boosts, kind) >= 0;

    /// <summary>All tiles of the field that are worth something, the great wonder aside.</summary>
    public static IEnumerable<int> Specials(int war) => Enumerable.Range(0, Squares).Select(square => Number(At(war, square).X, At(war, square).Y));

    private static int Special(int war, int x, int y)
    {
        if (x < FirstColumn || y < FirstRow || x >= FirstColumn + SquaresAcross * SquareSide || y >= FirstRow + Squares / SquaresAcross * SquareSide) return 0;
        var square = (y - FirstRow) / SquareSide * SquaresAcross + (x - FirstColumn) / SquareSide;
        if (At(war, square) != (x, y)) return 0;
        // Both sides have the same way to as many of each kind: the order goes round by the war.
        return ((square * 13 + war % Squares) % Squares) switch
        {
            < Wonders => TILE_TYPE_AVA_WONDER,
            // What makes the enemy weaker belongs to the wars for the great wonder: only there clients tell of it.
            < Wonders + Boosts and var place => boosts[place % (WarTimes.IsForGreatWonder(war) ? boosts.Length : Strengthening)],
            < Wonders + Boosts + Finds => TILE_TYPE_AVA_ITEM,
            _ => TILE_TYPE_AVA_MERCENERY,
        };
    }

    /// <summary>Never at the edge of its square, so none touches another or the great wonder.</summary>
    private static (int X, int Y) At(int war, int square) =>
        (FirstColumn + square % SquaresAcross * SquareSide + 1 + Chance.Below(SquareSide - 2, (long)war * Squares + square, 143),
        FirstRow + square / SquaresAcross * SquareSide + 1 + Chance.Below(SquareSide - 2, (long)war * Squares + square, 144));

    private static bool IsForOutposts(int x, int y) => y % Apart == 0
        && (Math.Min(x, Side + 1 - x) is var near && near <= FirstOutpost + (OutpostColumns - 1) * Apart && (near - FirstOutpost) % Apart == 0);

    /// <summary>The places of one side's outposts; its leader gets the first.</summary>
    public static IEnumerable<int> Outposts(int war, bool east) => Enumerable.Range(0, OutpostColumns * OutpostRows)
        .OrderBy(place => Chance.Of((long)war * 1000 + place, east ? 145 : 146))
        .Select(place => (X: FirstOutpost + place % OutpostColumns * Apart, Y: Apart + place / OutpostColumns * Apart))
        .Select(place => Number(east ? Side + 1 - place.X : place.X, place.Y));
}
