namespace Highmarch.Rules;

/// <summary>What client and realm must see alike in the campaign.</summary>
public static class CampaignRules
{
    /// <summary>The level from which on rulers fight on the old road.</summary>
    public const int FirstLevel = 3;
    /// <summary>A level's id, divided by one of them, is that of its chapter or of its map.</summary>
    public const int LevelsOfChapter = 1_000_000, LevelsOfMap = 1000;
    /// <summary>The ids of normal and of elite chapters. Both chapters of a place share their last two digits.</summary>
    public const int FirstNormal = 100, LastNormal = 199, FirstElite = 600, LastElite = 699;

    public static int ChapterOf(int level) => level / LevelsOfChapter;

    public static bool IsElite(int chapter) => chapter is >= FirstElite and <= LastElite;
    public static bool IsNormal(int chapter) => chapter is >= FirstNormal and <= LastNormal;
    /// <summary>The normal chapter of the same place.</summary>
    public static int NormalTwin(int chapter) => chapter % 100 + FirstNormal;

    /// <summary>The farther half of the land is paid from a pool of its own.</summary>
    public static bool SecondPool(int level, GDS_PveChapter chapters) =>
        chapters.GetChapterSlotId(ChapterOf(level)) is >= 7 and <= 12 or >= 67 and <= 72;

    /// <summary>How many troops of each kind stand with a level's boss. A factor of 150 brings half as many more.</summary>
    public static IEnumerable<(int Kind, long Count)> Troops(int level, int factor, GDS_PveLevel levels, GDS_PveBoss bosses)
    {
        if (levels.GetItemById(level) is not { } row || bosses.GetItemById(row.BOSS_ID) is not { } boss) yield break;
        var kind = 0;
        foreach (var count in boss.UINT.Split('*'))
        {
            kind++;
            if (Cells.Int(count) is >= 1 and var many) yield return (kind, (long)factor * many / 100);
        }
    }

    /// <summary>The might of a level's boss with all who stand with him. It is also how much he endures.</summary>
    public static long Might(int level, int factor, GDS_PveLevel levels, GDS_PveBoss bosses, GDS_Troop troops) =>
        Troops(level, 100, levels, bosses).Sum(one => one.Count * troops.GetTroopMight(Constant.TroopType.UNITS, one.Kind)) * factor / 100;

    /// <summary>How much a boss has left some time after a fight: from nothing to all he needs the recovery time.</summary>
    public static long Health(long left, long whole, long since, long now, int recoverTime) =>
        recoverTime <= 0 || left <= 0 || now <= since ? left : (long)Math.Min(whole, left + (double)whole * (now - since) / recoverTime);

    /// <summary>Each level follows another one, each chapter a whole other chapter, and a map wants stars of its chapter.</summary>
    /// <param name="stars">The best of a level.</param>
    public static bool IsOpen(int level, Func<int, int> stars, GDS_PveLevel levels, GDS_PveChapter chapters, GDS_PveMap maps) =>
        levels.GetItemById(level) is { } row && (levels.GetItemById(row.PARENT_LEVEL_ID) == null || stars(row.PARENT_LEVEL_ID) > 0)
        && IsChapterOpen(ChapterOf(level), stars, levels, chapters)
        && levels.OfChapter(ChapterOf(level)).Sum(other => stars(other.ID)) >= maps.GetUnlockStar(level / LevelsOfMap);

    public static bool IsChapterOpen(int chapter, Func<int, int> stars, GDS_PveLevel levels, GDS_PveChapter chapters)
    {
        if (IsElite(chapter)) return IsWon(NormalTwin(chapter));
        if (!IsNormal(chapter)) return false;
        return chapters.GetItemById(chapters.GetItemById(chapter)?.PARENT_CHAPTER_ID ?? 0) is not { } parent || IsWon(parent.ID);

        bool IsWon(int other) => levels.OfChapter(other).All(level => stars(level.ID) > 0);
    }
}
