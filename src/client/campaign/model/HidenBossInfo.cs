namespace Highmarch.Client;

/// <summary>The monster of a chapter: it comes and goes, and moves from level to level.</summary>
public sealed class HidenBossInfo
{
    public int chapterID;
    /// <summary>How many stars bring the monster out.</summary>
    public int needStars;
    public int lastLevelID, bossID;
    public string chapterIcon = "", bossIcon = "", bigBossIcon = "", bossName = "";
    public int curLevelID, nextLevelID;
    /// <summary>When it leaves; one of the sources comes back then.</summary>
    public long endTime;
    public int slotID;
    /// <summary>For how many seconds the monster stays.</summary>
    public long totalTime;
    public long curHP, totalHP;
    /// <summary>The kind of the monster's chapter.</summary>
    public int type;

    internal void Take(int level, long until, long left, long whole)
    {
        chapterID = level / PveController.LevelsOfChapter;
        (curLevelID, endTime, curHP, totalHP) = (level, until, left, whole);
    }
}
