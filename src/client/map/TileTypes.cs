namespace Highmarch.Client;

/// <summary>Kinds of tiles that belong together. Great tiles cover 2 x 2 places; the one to the upper left is their key.</summary>
public static class TileTypes
{
    public static bool IsWar(int type) => type is >= Constant.TileType.TILE_TYPE_AVA_PLAYER and <= Constant.TileType.TILE_TYPE_AVA_LAST;

    /// <summary>Land of the war map that nobody can choose.</summary>
    public static bool IsWarBog(int type) => type is Constant.TileType.TILE_TYPE_AVA_BOG or (>= Constant.TileType.TILE_TYPE_AVA_BOG2 and <= Constant.TileType.TILE_TYPE_AVA_BOG5);

    public static bool IsTournament(int type) =>
        type is Constant.TileType.WORLDMAP_2X2_KEY_TILE or (>= Constant.TileType.WORLDMAP_1X1_DUMMY and <= Constant.TileType.WORLDMAP_LAST);

    public static bool Is2x2(int type) => type is >= Constant.TileType.WORLDMAP_2X2_LT_DUMMY and <= Constant.TileType.WORLDMAP_LAST
        or Constant.TileType.TILE_TYPE_AVA_SUPER_WONDER or (>= Constant.TileType.TILE_TYPE_AVA_SUPER_WONDER1 and <= Constant.TileType.TILE_TYPE_AVA_SUPER_WONDER4);

    /// <summary>From a part of a great tile to its key; false where the place stays.</summary>
    public static bool ToKeyTile(int type, ref int x, ref int y)
    {
        var (right, below) = Part(type);
        (x, y) = (x - right, y - below);
        return right + below > 0;
    }

    /// <summary>How many places a part lies right of its key, and below.</summary>
    private static (int Right, int Below) Part(int type) => type switch
    {
        64 or 65 or 81 => (1, 0),
        66 or 67 or 82 => (0, 1),
        68 or 69 or 83 => (1, 1),
        _ => (0, 0),
    };
}
