namespace Highmarch.Realm;

/// <summary>The bare land: woods, lakes and mountains that lie together, and levels that rise from the clearings outward. It never changes.</summary>
internal static class Terrain
{
    public const int Size = Constant.Map.WIDTH;
    public const int Lake = 11, Woods = 20, Hills = 30, Mountain = 40, HighestLevel = 10, HighestCamp = 15;
    private const int Bog = Constant.TileType.BOG, Grass = Constant.TileType.GRASSLAND, Plain = Constant.TileType.PLAIN;
    private const int Apart = Clearings.Apart, Open = 16;

    public static bool Has(int x, int y) => x is >= 1 and <= Size && y is >= 1 and <= Size;

    /// <summary>A tile's number, along the rows.</summary>
    public static int Number(int x, int y) => (y - 1) * Size + x;

    public static (int X, int Y) Place(int number) => ((number - 1) % Size + 1, (number - 1) / Size + 1);

    public static int Province(int x, int y) => (y - 1) / 200 * 4 + (x - 1) / 200 + 1;

    /// <summary>1 in a clearing, one more for every three tiles outward.</summary>
    public static int Level(int x, int y) => Math.Min(HighestLevel, 1 + Outward(x, y) / 3);

    /// <summary>The level of a camp on the tile. Camps grow stronger faster than the land.</summary>
    public static int CampLevel(int x, int y) => Math.Min(HighestCamp, 1 + Outward(x, y) / 2);

    public static int Kind(int x, int y)
    {
        var height = 0.7 * Noise(x, y, 14, 1) + 0.3 * Noise(x, y, 5, 2);
        if (height > 0.72) return Mountain;
        if (height > 0.62) return Hills;
        var water = 0.7 * Noise(x, y, 17, 3) + 0.3 * Noise(x, y, 6, 4);
        if (water > 0.60) return height < 0.36 ? Lake : height > 0.51 ? Woods : Outward(x, y) > 0 ? Bog : Grass;
        if (water > 0.50) return height > 0.45 ? Woods : Grass;
        return water > 0.42 && height > 0.52 ? Grass : Plain;
    }

    /// <summary>How many tiles it is to the edge of the nearest clearing.</summary>
    private static int Outward(int x, int y)
    {
        var (across, down) = (FromMiddle(x), FromMiddle(y));
        return Math.Max(0, (int)Math.Sqrt(across * across + down * down) - Open);
    }

    private static int FromMiddle(int at) => Math.Abs(at - Math.Clamp((at + Apart / 2) / Apart, 1, Size / Apart - 1) * Apart);

    /// <summary>Smooth hills and valleys of about that size, from 0 to 1.</summary>
    private static double Noise(int x, int y, int size, int layer)
    {
        var (left, top) = (x / size, y / size);
        var (right, down) = (Smooth(x % size / (double)size), Smooth(y % size / (double)size));
        return Mix(Mix(Corner(left, top), Corner(left + 1, top), right), Mix(Corner(left, top + 1), Corner(left + 1, top + 1), right), down);

        double Corner(int i, int j) => Chance.Share(j * 1000 + i, layer);
        static double Smooth(double at) => at * at * (3 - 2 * at);
        static double Mix(double a, double b, double share) => a + (b - a) * share;
    }
}
