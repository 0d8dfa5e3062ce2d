namespace Highmarch.Rules;

/// <summary>How far each experience item takes a knight.</summary>
public sealed class GDS_KnightTraining : GDS_Table<DataTable.KnightTraining>
{
    /// <summary>The highest level for each item of a kind.</summary>
    public Dictionary<int, int> GetItemDicByType(int type)
    {
        var levels = new Dictionary<int, int>();
        foreach (var row in Rows)
            if (row.TYPE == type) levels.TryAdd(row.ITEMID, row.MAXLEVEL);
        return levels;
    }
}
