/*
 * Hands out march skins, either the whole table as a new list or one by its id.
 */
namespace Highmarch.Rules;

/// <summary>The skins of marches.</summary>
public sealed class GDS_MarchSkin : GDS_Table<DataTable.MarchSkin>
{
    public new List<DataTable.MarchSkin> GetItems() => [.. Rows];

    public DataTable.MarchSkin? GetMarchSkinData(string skinID) => GetItemById(skinID);
}
