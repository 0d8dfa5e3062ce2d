namespace Highmarch.Rules;

/// <summary>The levels of the campaign. The id of a level is its chapter's, six digits longer.</summary>
public sealed class GDS_PveLevel : GDS_PveTable<DataTable.PveLevel>
{
    const int StarsOfLevel = 3;

    // PERF: a map asks for each of its levels, and there are hundreds.
    ILookup<int, DataTable.PveLevel>? byChapter, byParent;

    public string GetLevelNameKey(int levelId) => GetItemById(levelId)?.NAME ?? "";

    public int GetChapterTotalStars(int chapterId) => StarsOfLevel * OfChapter(chapterId).Count();

    /// <summary>The levels of a chapter, in table order.</summary>
    public IEnumerable<DataTable.PveLevel> OfChapter(int chapterId) =>
        (byChapter ??= Rows.ToLookup(row => CampaignRules.ChapterOf(row.ID)))[chapterId];

    /// <summary>The greatest level of the chapter, 0 for none.</summary>
    public int LastOf(int chapterId) => OfChapter(chapterId).Select(row => row.ID).DefaultIfEmpty().Max();

    /// <summary>The levels that a level opens, in table order.</summary>
    public IEnumerable<DataTable.PveLevel> After(int levelId) => (byParent ??= Rows.ToLookup(row => row.PARENT_LEVEL_ID))[levelId];

    protected override void AfterLoad() => byChapter = byParent = null;
}
