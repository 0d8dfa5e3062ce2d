using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>The marches of players.</summary>
public static class Marches
{
    /// <summary>Those whose way leads past the place.</summary>
    public static IEnumerable<PBMsgMarchInfo> Near(Turn turn, int x, int y, int reach) => [];

    /// <summary>Who gathers on the tile, as the map tells it: a tile's "occupant".</summary>
    public static HashObject? Gatherer(Turn turn, int x, int y) => null;

    /// <summary>An army leaves for a place that is not on the land. It takes slot, knight, heroes and troops, as any march does.</summary>
    /// <returns>The march's id.</returns>
    public static int Leave(Turn turn, int marchType, Party army, long arrival) => throw new Refusal(Refusal.NotNow, "No army can leave yet.");

    /// <summary>Who is away, or stays somewhere, goes home, less what he lost.</summary>
    public static void Home(Turn turn, int march, Fighter? losses = null) { }
}
