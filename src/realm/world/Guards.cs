namespace Highmarch.Realm;

/// <summary>Who stands on land that no player holds: foot, riders and artillery with the might of <see cref="Land.Guards"/>.</summary>
internal static class Guards
{
    private const int Riders = 2, Foot = 3, Artillery = 4, LevelsForATier = 2;

    public static Party Of(GDS_Troop table, Spot spot) => new(0, 0, spot.X, spot.Y, Muster(table, Land.Guards(spot.Kind, spot.Level), (spot.Level + 1) / LevelsForATier), 0, []);

    /// <summary>Half of the might on foot, the rest on horses and at the engines.</summary>
    public static IReadOnlyDictionary<int, long> Muster(GDS_Troop table, long might, int tier)
    {
        var troops = new Dictionary<int, long>();
        var left = might;
        foreach (var (kind, share) in new[] { (Riders, might / 4), (Artillery, might / 4) })
            if (Best(table, kind, tier) is { } row && share / Might(row) is > 0 and var count)
            {
                troops[row.ID] = count;
                left -= count * Might(row);
            }
        if ((Best(table, Foot, tier) ?? table.OfKind("u").First()) is var foot && left > 0) troops[foot.ID] = Math.Max(1, left / Might(foot));
        return troops;
    }

    private static int Might(DataTable.Troop row) => Math.Max(1, row.MIGHT);

    private static DataTable.Troop? Best(GDS_Troop table, int kind, int tier) =>
        table.OfKind("u").Where(row => row.Type == kind && row.TIER <= Math.Max(1, tier)).MaxBy(row => row.TIER);
}
