namespace Highmarch.Rules;

/// <summary>What each level of an awakened hero adds.</summary>
public sealed class GDS_HeroAwakeLevel : GDS_LevelTable<DataTable.HeroAwakeLevel>
{
    /// <summary>The first row of that level.</summary>
    public DataTable.HeroAwakeLevel? GetItemByLevel(int level) => Rows.FirstOrDefault(row => row.AWAKERENOWNLEVEL == level);

    /// <summary>The renown that all levels from one to another need together.</summary>
    public int Renown(int from, int to) =>
        Rows.Where(row => row.AWAKERENOWNLEVEL >= from && row.AWAKERENOWNLEVEL <= to).Sum(row => row.AWAKERENOWN);

    /// <summary>All rows, lowest level first.</summary>
    public List<DataTable.HeroAwakeLevel> GetItemLst() => [.. Rows.OrderBy(row => row.AWAKERENOWNLEVEL)];
}
