namespace Highmarch.Realm;

/// <summary>One tile of the land, as it is now.</summary>
/// <param name="Kind">The client's tile type.</param>
/// <param name="Ruler">Who holds it; 0 for nobody.</param>
/// <param name="City">The city to which it belongs, or that stands there.</param>
/// <param name="Left">What can still be gathered there.</param>
/// <param name="Mark">The "tileKind" or "worldBossId" of an event's tile.</param>
public readonly record struct Spot(int X, int Y, int Kind, int Level, int Ruler, int City, long Left, int Mark = 0);

/// <summary>The land that all rulers share: 800 x 800 tiles, the same on every machine. What rulers have changed is kept, all else is reckoned.</summary>
public static class Land
{
    public static Spot At(Turn turn, int x, int y) => default;

    /// <summary>The ruler's city holds the tile from now on; ruler 0: it is wild again.</summary>
    public static void Take(Turn turn, Spot spot, int ruler, int city) { }

    /// <summary>A city stands there now; 0: it has gone.</summary>
    public static void Settle(Turn turn, int x, int y, int city) { }

    /// <summary>The nearest place for a city within reach.</summary>
    public static (int X, int Y)? Free(Turn turn, int x, int y, int reach) => null;

    /// <summary>The might of those who guard such a tile.</summary>
    public static long Guards(int kind, int level) => 0;
}
