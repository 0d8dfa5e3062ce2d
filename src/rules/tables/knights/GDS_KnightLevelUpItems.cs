namespace Highmarch.Rules;

/// <summary>The items that raise a knight by whole levels.</summary>
public sealed class GDS_KnightLevelUpItems : GDS_Table<DataTable.KnightLevelUpItems>
{
    /// <summary>The rows by the knight level up to which they hold, lowest first.</summary>
    public new List<DataTable.KnightLevelUpItems> GetItems() => [.. Rows.OrderBy(row => row.MAX_KNIGHTLV)];
}
