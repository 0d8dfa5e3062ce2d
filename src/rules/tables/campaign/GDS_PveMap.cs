namespace Highmarch.Rules;

/// <summary>The maps of the campaign.</summary>
public sealed class GDS_PveMap : GDS_PveTable<DataTable.PveMap>
{
    /// <summary>The maps of a chapter, in table order.</summary>
    public IEnumerable<DataTable.PveMap> OfChapter(int chapterId) => Rows.Where(row => row.ID / 1000 == chapterId);

    public int GetUnlockStar(int mapId) => GetItemById(mapId)?.UNLOCK_STAR ?? 0;
}
