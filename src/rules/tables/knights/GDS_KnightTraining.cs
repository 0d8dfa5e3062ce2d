namespace Highmarch.Rules;

/// <summary>How far each experience item takes a knight.</summary>
public sealed class GDS_KnightTraining : GDS_Table<DataTable.KnightTraining>
{
    /// <summary>How far each item of a kind can take a knight: its id, and the highest level.</summary>
    public Dictionary<int, int> GetItemDicByType(int type)
    {
        var levels = new Dictionary<int, int>();
        foreach (var row in Rows)
            if (row.TYPE == type) levels.TryAdd(row.ITEMID, row.MAXLEVEL);
        return levels;
    }
}
