namespace Highmarch.Client;

/// <summary>What the player has achieved in a chapter: the sums of its levels.</summary>
public sealed class PveChapterData
{
    public int chapterID, curStar, curScore;
    /// <summary>How many stars the chapter has to give.</summary>
    public int totalStar;
    public Dictionary<int, PveLevelData> levelDataList { get; } = [];
}
