namespace Highmarch.Rules;

/// <summary>The goods of the alliance's shop.</summary>
public sealed class GDS_AllianceShopItem : GDS_Template<DataTable.AllianceShopItem, GDS_AllianceShopItem>
{
    public new List<DataTable.AllianceShopItem> GetItems() => [.. Rows];
}
