namespace Highmarch.Rules;

/// <summary>How knights learn and rise. Client and realm reckon with the same functions.</summary>
public static class KnightRules
{
    /// <summary>Gold an hour for each level of a knight who holds a post.</summary>
    public const int Salary = 20;
    /// <summary>So many knights serve a city at most.</summary>
    public const int MostInHall = 16;
    /// <summary>The level to which the first accolade lifts a knight, and by how many levels each of them does at most.</summary>
    public const int FirstAccolade = 200, Lift = 50;
    private const int Coefficient = 20;

    /// <summary>How much each level costs a knight of that name: more for one who has been promoted. Outside the bounds of the tiers it is the plain amount.</summary>
    public static int CoefficientOf(GDS_KnightBasic? table, string name, int level, bool promoted)
    {
        if (!promoted || table == null) return Coefficient;
        var (tier, each) = (table.GetKnightLevelTangeIndexInTiers(name, level), table.GetKnightExperenceCoefList(name));
        return tier >= 0 && tier < each.Count ? each[tier] : Coefficient;
    }

    /// <summary>All experience that a knight has when the level begins.</summary>
    public static int Before(int level, int coefficient) => level < 2 ? 0 : coefficient * level * (level - 1) / 2;

    /// <summary>The experience from one level to the next.</summary>
    public static int Within(int level, int coefficient) => level * coefficient;

    /// <summary>The tier from 1 that a promotion at that level brought, 0 for none. The bounds are the levels of the tiers, lowest first.</summary>
    public static int Tier(List<int> bounds, int promoted) => promoted == 0 ? 0 : bounds.IndexOf(promoted) + 1;

    /// <summary>Whether a knight may be promoted: he stands exactly at the bound that follows his last promotion.</summary>
    public static bool MayPromote(List<int> bounds, int promoted, int level) =>
        promoted != level && bounds.IndexOf(level) is >= 0 and var next && next == bounds.IndexOf(promoted) + 1;

    /// <summary>The next bound above a level, 0 beyond the last.</summary>
    public static int NextBound(List<int> bounds, int level) => bounds.Find(bound => bound > level);

    /// <summary>What a promotion at that level takes; nothing where there is none.</summary>
    public static (int Item, int Count) Requirement(GDS_KnightBasic? table, string name, int level)
    {
        if (table?.GetItemById(name) is not { PROMOTIONTIER: not "", REQUIREMENTS: not "" } row) return default;
        var tier = Array.FindIndex(row.PROMOTIONTIER.Split('*'), bound => _Global.INT32(bound) == level);
        return tier >= 0 && row.REQUIREMENTS.Split('*') is var all && tier < all.Length && all[tier].Split('_') is [var item, var count]
            ? (_Global.INT32(item), _Global.INT32(count)) : default;
    }

    /// <summary>
    /// What a knight of rank needs beside the item that teaches him, highest id first: for one level, or for all up to a target.
    /// Levels between the last bound and the target are free. Rows by their levels, lowest first.
    /// </summary>
    public static List<(int Item, int Count)> LevelUpItems(List<DataTable.KnightLevelUpItems> rows, int level, int target)
    {
        if (target == 0) return rows.Find(row => row.MAX_KNIGHTLV > level) is { } band ? [(band.ITEMID, band.PERLEVELCOUNT)] : [];
        var needed = new Dictionary<int, int>();
        var from = level;
        foreach (var row in rows.Where(row => row.MAX_KNIGHTLV > level && row.MAX_KNIGHTLV <= target))
        {
            needed[row.ITEMID] = needed.GetValueOrDefault(row.ITEMID) + row.PERLEVELCOUNT * (row.MAX_KNIGHTLV - from);
            from = row.MAX_KNIGHTLV;
        }
        return [.. needed.OrderByDescending(entry => entry.Key).Select(entry => (entry.Key, entry.Value))];
    }
}
