/*
 * Links city skins to their items, found by scanning the rows on each call.
 */
namespace Highmarch.Rules;

/// <summary>The items that grant skins of the city.</summary>
public sealed class GDS_SkinItem : GDS_Table<DataTable.SkinItem>
{
    public new List<DataTable.SkinItem> GetItems() => [.. Rows];

    public List<DataTable.SkinItem> GetCitySkinItemData(string skinID) => [.. Rows.Where(row => _Global.ToString(row.SKINID) == skinID)];

    /// <summary>
    /// An item that stands in several rows, say for two skins, comes once.
    /// </summary>
    public List<int> GetAllCitySkinItemIDList() => [.. Rows.Select(row => row.ITEMID).Distinct()];
}
