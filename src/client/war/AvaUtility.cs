using static Highmarch.Client.Constant.TileType;

namespace Highmarch.Client;

/// <summary>How the tiles of the war's map are called.</summary>
public static class AvaUtility
{
    /// <summary>A text key, or a plain text for a type that isn't known.</summary>
    public static string GetTileNameKey(int tileTypeId) => tileTypeId switch
    {
        TILE_TYPE_AVA_PLAYER => "Common.PlayerTile",
        TILE_TYPE_AVA_WONDER => "Common.Wonder",
        TILE_TYPE_AVA_SUPER_WONDER or (>= TILE_TYPE_AVA_SUPER_WONDER1 and <= TILE_TYPE_AVA_SUPER_WONDER4) => "Common.SuperWonder",
        TILE_TYPE_AVA_ATTACK => "Common.Attackbufftiles",
        TILE_TYPE_AVA_LIFE => "Common.Lifebufftiles",
        TILE_TYPE_AVA_SPEED => "Common.Marchspeedtiles",
        TILE_TYPE_AVA_PLAIN => "Common.Plain",
        TILE_TYPE_AVA_BOG or (>= TILE_TYPE_AVA_BOG2 and <= TILE_TYPE_AVA_BOG5) => "Common.Desert",
        TILE_TYPE_AVA_ITEM => "Common.Itemtiles",
        TILE_TYPE_AVA_MERCENERY => "Common.MercenaryTiles",
        TILE_TYPE_AVA_ATTACK_REDUCE => "Common.FoeAttackbufftiles",
        TILE_TYPE_AVA_LIFE_REDUCE => "Common.FoeLifebufftiles",
        _ => "Unknown Tile Type",
    };
}
