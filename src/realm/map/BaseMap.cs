using System.Security.Cryptography;

namespace Highmarch.Realm;

/// <summary>The whole land in one byte a tile, which clients keep: bare land and camps, no rulers.</summary>
internal static class BaseMap
{
    public static readonly int[] Kinds =
    [
        Constant.TileType.BOG, Constant.TileType.GRASSLAND, Terrain.Lake, Terrain.Woods,
        Terrain.Hills, Terrain.Mountain, Constant.TileType.PLAIN, Constant.TileType.CITY,
    ];

    // The same for all realms and all times, so it is no state.
    private static readonly Lazy<(string Data, string Digest)> map = new(() =>
    {
        var bytes = Make();
        return (Convert.ToBase64String(bytes), Convert.ToHexStringLower(MD5.HashData(bytes)));
    });

    public static string Data => map.Value.Data;
    public static string Digest => map.Value.Digest;

    /// <summary>Down the columns: 16 times the level, and the kind's place in the list.</summary>
    internal static byte[] Make()
    {
        var bytes = new byte[Terrain.Size * Terrain.Size];
        Parallel.For(0, Block.Columns, column =>
        {
            for (var row = 0; row < Block.Columns; row++)
            {
                var block = Block.Of(row * Block.Columns + column + 1);
                for (var tile = 0; tile < Block.Tiles; tile++)
                {
                    var (x, y) = block.Place(tile);
                    var (kind, level) = tile == block.Camp ? (Constant.TileType.CITY, Terrain.CampLevel(x, y))
                        : (tile == block.City ? Constant.TileType.PLAIN : Terrain.Kind(x, y), Terrain.Level(x, y));
                    bytes[(x - 1) * Terrain.Size + y - 1] = (byte)(level << 4 | Array.IndexOf(Kinds, kind));
                }
            }
        });
        return bytes;
    }
}
