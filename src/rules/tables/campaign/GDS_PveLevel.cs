namespace Highmarch.Client;

/// <summary>The levels of the campaign. The id of a level is its chapter's, six digits longer.</summary>
public sealed class GDS_PveLevel : GDS_PveTable<DataTable.PveLevel>
{
    const int LevelsOfChapter = 1_000_000, StarsOfLevel = 3;

    public string GetLevelNameKey(int levelId) => GetItemById(levelId)?.NAME ?? "";

    public int GetChapterTotalStars(int chapterId) => StarsOfLevel * Rows.Count(row => row.ID / LevelsOfChapter == chapterId);

    /// <summary>The greatest level of the chapter, 0 for none.</summary>
    public int LastOf(int chapterId) => Rows.Where(row => row.ID / LevelsOfChapter == chapterId).Select(row => row.ID).DefaultIfEmpty().Max();

    /// <summary>The levels that a level opens, in table order.</summary>
    public IEnumerable<DataTable.PveLevel> After(int levelId) => Rows.Where(row => row.PARENT_LEVEL_ID == levelId);
}
