namespace Highmarch.Rules;

/// <summary>What can be donated to an alliance: by the name of a resource or the id of an item.</summary>
public sealed class GDS_AllianceDonate : GDS_Template<DataTable.AllianceDonate, GDS_AllianceDonate>
{
    public new List<DataTable.AllianceDonate> GetItems() => [.. Rows];
}
