namespace Highmarch.Rules;

/// <summary>The tasks of rulers who come back after a long time, and the chests that count them.</summary>
public sealed class GDS_RecallQuest : GDS_Table<DataTable.RecallQuest>
{
    public new List<DataTable.RecallQuest> GetItems() => [.. Rows];
}
