namespace Highmarch.Rules;

/// <summary>The heroes.</summary>
public sealed class GDS_HeroBasic : GDS_Table<DataTable.HeroBasic>
{
    /// <summary>All heroes of the game, in table order.</summary>
    public IEnumerable<DataTable.HeroBasic> All => Rows;

    /// <summary>The hero must be elevated before it rises above this level. The elevation already done does not count.</summary>
    public bool IsElevateLevel(int id, int level, int curElevate)
    {
        if (GetItemById(id) is not { } row) return false;
        var i = 0;
        foreach (var entry in Cells.Entries(row.ELEVATELEVEL, '*'))
            if (i++ != curElevate - 1 && Cells.Int(entry) == level) return true;
        return false;
    }
}
