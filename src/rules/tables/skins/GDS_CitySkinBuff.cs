namespace Highmarch.Rules;

/// <summary>The bonuses that skins of the city and of marches carry.</summary>
public sealed class GDS_CitySkinBuff : GDS_Table<DataTable.CitySkinBuff>
{
    public new List<DataTable.CitySkinBuff> GetItems() => [.. Rows];

    public DataTable.CitySkinBuff? GetCitySkinData(string skinID) => GetItemById(skinID);
}
