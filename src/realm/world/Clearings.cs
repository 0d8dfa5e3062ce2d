namespace Highmarch.Realm;

/// <summary>Where new rulers begin: clearings in a grid over the whole land, each with nine places.</summary>
internal static class Clearings
{
    /// <summary>Tiles from clearing to clearing, from place to place within one, and around a place without camp or city.</summary>
    public const int Apart = 80, Between = 12, Quiet = 2;

    /// <summary>All places, those around the middle of the land first.</summary>
    public static IEnumerable<(int X, int Y)> Places =>
        from place in from column in Enumerable.Range(1, Terrain.Size / Apart - 1)
                      from row in Enumerable.Range(1, Terrain.Size / Apart - 1)
                      from x in new[] { 0, 1, -1 }
                      from y in new[] { 0, 1, -1 }
                      select (Column: column, Row: row, X: x, Y: y)
        let middle = Terrain.Size / Apart / 2
        orderby Math.Abs(place.Column - middle) + Math.Abs(place.Row - middle), place.Column, place.Row, Math.Abs(place.X) + Math.Abs(place.Y)
        select (place.Column * Apart + place.X * Between, place.Row * Apart + place.Y * Between);

    /// <summary>How far the land is full of cities: so many places, and then so many tiles around its middle. PERF: else each newcomer looks through it all again.</summary>
    private sealed class Taken
    {
        public int Places, Reach;
    }

    /// <summary>The next place for a new ruler.</summary>
    public static (int X, int Y) Free(Turn turn)
    {
        const int Middle = Terrain.Size / 2;
        var taken = turn.Realm.Of<Taken>();
        foreach (var (x, y) in Places.Skip(taken.Places))
        {
            if (Land.Around(x, y, Quiet).All(near => Land.At(turn, near.X, near.Y) is not { Kind: Constant.TileType.CITY, Ruler: > 0 })) return (x, y);
            taken.Places++;
        }
        var (freeX, freeY) = Land.Free(turn, Middle, Middle, Middle, taken.Reach) ?? Land.Free(turn, Middle, Middle, Middle)
            ?? throw new Refusal(Refusal.NotNow, "The land is full.");
        taken.Reach = Math.Max(Math.Abs(freeX - Middle), Math.Abs(freeY - Middle));
        return (freeX, freeY);
    }

    /// <summary>A city has gone: there may be room again.</summary>
    public static void Left(Turn turn)
    {
        var taken = turn.Realm.Of<Taken>();
        (taken.Places, taken.Reach) = (0, 0);
    }

    /// <summary>Whether a tile lies so near to such a place that nobody may settle there by himself.</summary>
    public static bool IsQuiet(int x, int y) => IsNear(x) && IsNear(y);

    private static bool IsNear(int at)
    {
        var clearing = (at + Apart / 2) / Apart;
        if (clearing is 0 or >= 10) return false;
        var from = Math.Abs(at - clearing * Apart);
        return from <= Quiet || Math.Abs(from - Between) <= Quiet;
    }
}
