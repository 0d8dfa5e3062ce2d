namespace Highmarch.Client;

/// <summary>The levels of the campaign. The id of a level is its chapter's, six digits longer.</summary>
public sealed class GDS_PveLevel : GDS_PveTable<DataTable.PveLevel>
{
    const int LevelsOfChapter = 1_000_000, StarsOfLevel = 3;

    public string GetLevelNameKey(int levelId) => GetItemById(levelId)?.NAME ?? "";

    public int GetChapterTotalStars(int chapterId) => StarsOfLevel * Rows.Count(row => row.ID / LevelsOfChapter == chapterId);
}
