namespace Highmarch.Rules;

/// <summary>What each level of an alliance allows, and the points for the next.</summary>
public sealed class GDS_AllianceUpgrade : GDS_Template<DataTable.AllianceUpgrade, GDS_AllianceUpgrade>
{
    public new List<DataTable.AllianceUpgrade> GetItems() => [.. Rows];
}
