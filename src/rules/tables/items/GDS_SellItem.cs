namespace Highmarch.Rules;

/// <summary>The items that a ruler can sell.</summary>
public sealed class GDS_SellItem : GDS_Template<DataTable.SellItem, GDS_SellItem>;
