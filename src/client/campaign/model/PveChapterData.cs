namespace Highmarch.Client;

/// <summary>What the player has achieved in a chapter: the sums of its levels.</summary>
public sealed class PveChapterData
{
    public int chapterID, curStar, curScore;
    /// <summary>All stars that there are.</summary>
    public int totalStar;
    public Dictionary<int, PveLevelData> levelDataList { get; } = [];
}
