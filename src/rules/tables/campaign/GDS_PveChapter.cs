namespace Highmarch.Rules;

/// <summary>The chapters of the campaign and their slots on its map.</summary>
public sealed class GDS_PveChapter : GDS_PveTable<DataTable.PveChapter>
{
    public int GetChapterIdFromSlotId(int slotId) => GetChapterItemFromSlotId(slotId)?.ID ?? 0;

    /// <summary>The first chapter of a slot.</summary>
    public DataTable.PveChapter? GetChapterItemFromSlotId(int slotId) => Rows.FirstOrDefault(row => row.SLOT_ID == slotId);

    public int GetChapterSlotId(int chapterId) => GetItemById(chapterId)?.SLOT_ID ?? 0;

    public int GetChapterType(int chapterId) => GetItemById(chapterId)?.TYPE ?? 0;

    /// <summary>How long the chapter's boss stays, in seconds.</summary>
    public int GetChapterActiveDuration(int chapterId) => GetItemById(chapterId)?.ACTIVE_DURATION ?? 0;

    /// <summary>The chapters of a kind that are in use, in table order.</summary>
    public IEnumerable<DataTable.PveChapter> OfType(int type) => Rows.Where(row => row.TYPE == type && row.ENABLED == 1);

    /// <summary>The chapters of monsters that come and go, in table order.</summary>
    public IEnumerable<DataTable.PveChapter> WithBosses() => Rows.Where(row => IsOfBosses(row.TYPE));

    public static bool IsOfBosses(int? type) => type is Constant.PveType.HIDDENBOSS or Constant.PveType.EVENTBOSS or Constant.PveType.SOURCEBOSS;

    /// <summary>The normal chapter that follows one, when there are stars enough for it.</summary>
    public DataTable.PveChapter? After(int chapterId, int stars) =>
        Rows.LastOrDefault(row => row.TYPE == Constant.PveType.NORMAL && row.PARENT_CHAPTER_ID == chapterId && stars >= row.UNLOCK_STAR);
}
