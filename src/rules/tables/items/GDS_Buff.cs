namespace Highmarch.Rules;

/// <summary>What each buff changes, for whom and by how much.</summary>
public sealed class GDS_Buff : GDS_Template<DataTable.Buff, GDS_Buff>
{
    public new List<DataTable.Buff> GetItems() => [.. Rows];
}
