namespace Highmarch.Client;

/// <summary>The maps of the campaign.</summary>
public sealed class GDS_PveMap : GDS_PveTable<DataTable.PveMap>
{
    public int GetUnlockStar(int mapId) => GetItemById(mapId)?.UNLOCK_STAR ?? 0;
}
