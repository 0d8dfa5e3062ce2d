/*
 * Links march skins to their items, found by scanning the rows on each call.
 */
namespace Highmarch.Rules;

/// <summary>The items that grant skins of marches.</summary>
public sealed class GDS_MarchSkinItem : GDS_Table<DataTable.MarchSkinItem>
{
    public new List<DataTable.MarchSkinItem> GetItems() => [.. Rows];

    public List<DataTable.MarchSkinItem> GetMarchSkinItemData(string skinID) => [.. Rows.Where(row => row.SKINID == skinID)];

    /// <summary>
    /// Duplicates go after the conversion to numbers, so an item named by several rows comes once.
    /// </summary>
    public List<int> GetAllMarchSkinItemIDList() => [.. Rows.Select(row => _Global.INT32(row.ITEMID)).Distinct()];
}
