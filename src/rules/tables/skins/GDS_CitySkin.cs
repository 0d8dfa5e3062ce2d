namespace Highmarch.Rules;

/// <summary>The skins of the city.</summary>
public sealed class GDS_CitySkin : GDS_Table<DataTable.CitySkin>
{
    public new List<DataTable.CitySkin> GetItems() => [.. Rows];

    public DataTable.CitySkin? GetCitySkinData(string skinID) => GetItemById(skinID);
}
