namespace Highmarch.Rules;

/// <summary>What gifts to the alliance are worth. Both sides reckon in whole units.</summary>
public static class DonateRules
{
    /// <summary>The goods by their numbers in a city, as the tables name them.</summary>
    public static readonly string[] Goods = ["Gold", "Food", "Wood", "Stone", "Ore"];

    /// <summary>The points that an amount earns.</summary>
    public static long CountToAp(DataTable.AllianceDonate? row, long count) =>
        row is { Donation: > 0 } && count >= row.Donation ? Units(count, row.Donation) * row.AP : 0;

    /// <summary>The amount that earns so many points.</summary>
    public static int ApToCount(DataTable.AllianceDonate? row, long ap) =>
        row is { AP: > 0 } && ap >= row.AP ? Units(ap, row.AP) * row.Donation : 0;

    /// <summary>The most points that one member gets for a good, at the alliance's level.</summary>
    public static int ApLimit(DataTable.AllianceUpgrade? level, int good) => level == null ? 0 : good switch
    {
        0 => level.Gold_limit, 1 => level.Food_limit, 2 => level.Wood_limit, 3 => level.Stone_limit, 4 => level.Ore_limit, _ => 0,
    };

    private static int Units(long amount, int unit) => (int)MathF.Floor(amount / unit);
}
