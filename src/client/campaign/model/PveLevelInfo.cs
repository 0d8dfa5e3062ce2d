namespace Highmarch.Client;

/// <summary>All about a level, as its screen shows it: put together each time.</summary>
public sealed class PveLevelInfo
{
    public int levelID, score, star;
    public int marchTime;
    /// <summary>Keys of texts, and names of pictures.</summary>
    public string bossName = "", bossIcon = "", bossBackImg = "", desc = "";
    public int bossLevel;
    /// <summary>The kind of the level's chapter.</summary>
    public int type;
    /// <summary>Fights allowed in a day, 0 for any number, and those of today.</summary>
    public int maxAttackTimes, curAttackTimes;
    public int startStoryID, successStoryID, failStoryID;
    public int gold, food, wood, stone, ore;
    /// <summary>The strength that a march to the level takes.</summary>
    public int enery;
    /// <summary>The items that may be found on the level.</summary>
    public List<int> itemIDList { get; } = [];
}
