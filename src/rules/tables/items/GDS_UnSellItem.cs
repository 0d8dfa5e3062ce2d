namespace Highmarch.Rules;

/// <summary>Ranges of items that can't be sold.</summary>
public sealed class GDS_UnSellItem : GDS_Template<DataTable.UnSellitem, GDS_UnSellItem>
{
    public bool Names(int itemId) => Rows.Any(range => range.STARTITEMID <= itemId && itemId <= range.ENDITEMID);
}
