using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The wild land in a ruler's own state.</summary>
internal static class Wilds
{
    /// <summary>Tiles of rulers saved long ago had numbers of their own, and all cities lay in the first province.</summary>
    public static void Renumber(HashObject seed)
    {
        foreach (var (_, city) in seed.Children("cities")) city.Set(Terrain.Province(city.Int("a2"), city.Int("a3")), "a4");
        foreach (var (_, tiles) in seed.Children("wilderness"))
            foreach (var (key, tile) in tiles.Children())
            {
                var (x, y) = (tile.Int("xCoord"), tile.Int("yCoord"));
                var number = Terrain.Number(x, y);
                if (tile.Int("tileId") == number) continue;
                tiles.Remove(key);
                tile.Set(number, "tileId");
                tile.Set(Terrain.Province(x, y), "tileProvinceId");
                tile.Set(Block.IdOf(x, y), "tileBlockId");
                tiles["t" + number.ToString(CultureInfo.InvariantCulture)] = tile;
            }
    }
}
