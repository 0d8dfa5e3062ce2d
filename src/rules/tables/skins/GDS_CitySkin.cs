/*
 * Hands out city skins as a new list or singly by id.
 */
namespace Highmarch.Rules;

public sealed class GDS_CitySkin : GDS_Table<DataTable.CitySkin>
{
    public new List<DataTable.CitySkin> GetItems() => [.. Rows];

    public DataTable.CitySkin? GetCitySkinData(string skinID) => GetItemById(skinID);
}
