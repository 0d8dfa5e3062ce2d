/*
 * Holds the player's best and last results by chapter and level, and works out from them and the
 * tables what is open. Results enter through AddLevelData, which keeps the sums of the chapter and
 * of the whole campaign in step. Two things wait here for the maps: a copy of a level that has won
 * stars, and the numbers of the level and chapter to open next. CheckUnlockNext fills those
 * numbers from the last match's result, so the result must be in place before it is called.
 */
namespace Highmarch.Client;

// What the player has achieved, and what that opens.
public sealed partial class PveController
{
    /// <summary>
    /// A chapter enters with its first result, so a missing key means that nothing was reported for
    /// it. It is emptied together with the totals in OkMsgPveInfo, or levels added again would not
    /// be counted.
    /// </summary>
    private readonly Dictionary<int, PveChapterData> pveChapterDataList = [];
    private PveLevelData m_FlagAnimationLevelData = new();

    /// <summary>What the maps are to open next; 0 for nothing.</summary>
    public int nextLevelID { get; set; }
    /// <inheritdoc cref="nextLevelID"/>
    public int nextChapterID { get; set; }
    /// <summary>A level has won stars that the map has not shown yet.</summary>
    public bool LevelFlagAnimation { get; set; }

    public Dictionary<int, PveChapterData> GetPveChapterDataList() => pveChapterDataList;
    public PveChapterData? GetChapterData(int chapterID) => pveChapterDataList.GetValueOrDefault(chapterID);
    /// <summary>
    /// The division gives the chapter's number. Null stands for a level without a result, whether
    /// or not the tables know it.
    /// </summary>
    public PveLevelData? FindLeveData(int levelID) => GetChapterData(levelID / LevelsOfChapter)?.levelDataList.GetValueOrDefault(levelID);
    public PveLevelData GetFlagAnimationLevelData() => m_FlagAnimationLevelData;

    public int GetLevelStarNumber(int levelId) => GetPveLevelInfo(levelId)?.star ?? 0;

    /// <summary>All about a level; null when the tables lack it, its chapter or its boss.</summary>
    public PveLevelInfo? GetPveLevelInfo(int levelID)
    {
        if (Levels?.GetItemById(levelID) is not { } level || Chapters?.GetItemById(levelID / LevelsOfChapter) is not { } chapter
            || GameMain.GdsManager.GetGds<GDS_PveBoss>()?.GetItemById(level.BOSS_ID) is not { } boss) return null;
        // Stays null for a level that was never reported; score, stars and attacks are then 0,
        // while the rest comes from the tables.
        var known = FindLeveData(levelID);
        var info = new PveLevelInfo
        {
            levelID = levelID, score = known?.highestScore ?? 0, star = known?.highestStar ?? 0, marchTime = level.MARCH_TIME,
            bossName = boss.NAME, bossIcon = boss.LEVEL_BOSS_ICON, bossBackImg = boss.BOSS_BG, bossLevel = boss.LEVEL, desc = level.DESCRIPTION, type = chapter.TYPE,
            maxAttackTimes = level.DAILY_COMBAT_LIMIT, curAttackTimes = known?.attackNumPerDay ?? 0,
            startStoryID = level.START_STORY_ID, successStoryID = level.SUCCESS_STORY_ID, failStoryID = level.FAIL_STORY_ID,
            gold = level.REWARD_GOLD, food = level.REWARD_FOOD, wood = level.REWARD_WOOD, stone = level.REWARD_STONE, ore = level.REWARD_ORE, enery = level.ENERGY,
        };
        // Entries are parted by '*', and the item stands before the first '_': "1201_3*1305_1"
        // gives items 1201 and 1305. An entry that reads as 0 is skipped.
        foreach (var drop in (GameMain.GdsManager.GetGds<GDS_PveDrop>()?.GetItemById(level.DROP_ID)?.DROP_ITEM ?? "").Split('*'))
            if (_Global.INT32(drop.Split('_')[0]) is not 0 and var item) info.itemIDList.Add(item);
        return info;
    }

    /// <summary>Whether a level can be played: the one before it has a star.</summary>
    public bool IsLevelUnlock(int levelId) => Levels?.GetItemById(levelId) is { } level && GetPveLevelInfo(level.PARENT_LEVEL_ID) is not { star: < 1 };

    /// <summary>
    /// A number that is neither normal nor elite counts as locked.
    /// </summary>
    public bool IsChapterUnlock(int chapterId) =>
        CampaignRules.IsNormal(chapterId) ? IsNormalChapterUnlock(chapterId) : CampaignRules.IsElite(chapterId) && IsEliteChapterUnlock(chapterId);

    public bool IsNormalChapterUnlock(int chapterId) =>
        Chapters?.GetItemById(Chapters.GetItemById(chapterId)?.PARENT_CHAPTER_ID ?? 0) is not { } parent || IsChapterFinished(parent.ID);
    /// <summary>
    /// Asks only for the normal twin, not for the elite chapter before it.
    /// </summary>
    public bool IsEliteChapterUnlock(int chapterId) => IsChapterFinished(CampaignRules.NormalTwin(chapterId));

    /// <summary>Whether each level of the chapter has a star.</summary>
    public bool IsChapterFinished(int chapterId) =>
        GetChapterData(chapterId) is { } chapter && (Levels?.OfChapter(chapterId) ?? []).All(level => chapter.levelDataList.GetValueOrDefault(level.ID) is { highestStar: > 0 });

    public bool IsChapterCompleted(int chapterID) => IsChapterFinished(chapterID);

    /// <summary>The stars of the map's whole chapter.</summary>
    public int GetMapStars(int mapId) => GetChapterData(mapId / 1000)?.levelDataList.Values.Sum(level => level.highestStar) ?? 0;

    /// <summary>The best results only rise, score and stars each by itself; the last ones are always taken. Levels of monsters move theirs.</summary>
    public void AddLevelData(PveLevelData level)
    {
        var chapterId = level.levelID / LevelsOfChapter;
        if (IsBossChapter(Chapters?.GetChapterType(chapterId)))
        {
            MoveBoss(level);
            return;
        }
        // The possible stars are read from the level table once, when the chapter is first seen.
        if (!pveChapterDataList.TryGetValue(chapterId, out var chapter))
            pveChapterDataList.Add(chapterId, chapter = new() { chapterID = chapterId, totalStar = Levels?.GetChapterTotalStars(chapterId) ?? 0 });
        if (!chapter.levelDataList.TryGetValue(level.levelID, out var known))
        {
            // The object handed in is itself kept and later written to, so a caller that holds on
            // to it will see its values change.
            chapter.levelDataList.Add(level.levelID, level);
            AddScore(chapter, level.highestScore);
            AddStars(chapter, level.highestStar);
            return;
        }
        if (level.highestScore > known.highestScore)
        {
            // Only the gain is added: a best of 300 that rises to 450 adds 150 to both sums. It
            // has to be taken before the old best is overwritten below.
            AddScore(chapter, level.highestScore - known.highestScore);
            Tell(Constant.Notice.UPDATE_PVE_SCORE_STAR);
            (known.highestScore, known.highestSpeed, known.highestVitality, known.highestTactics) =
                (level.highestScore, level.highestSpeed, level.highestVitality, level.highestTactics);
        }
        // Judged apart from the score, so a match can raise the stars without a better score, or
        // the other way round.
        if (level.highestStar > known.highestStar)
        {
            AddStars(chapter, level.highestStar - known.highestStar);
            known.highestStar = level.highestStar;
        }
        // Reached whether or not a best was beaten, so the last match and the day's attacks stay
        // current after a poor result too.
        known.TakeLast(level.lastScore, level.lastStar, level.lastSpeed, level.lastVitality, level.lastTactics);
        (known.attackNum, known.attackNumPerDay) = (level.attackNum, level.attackNumPerDay);
    }

    /// <summary>Keeps a copy for the map when there are more stars than before.</summary>
    public void SetFlagAnimationLevelData(PveLevelData? lastData, PveLevelData highestData)
    {
        // No earlier data counts as 0 stars, so a first star is a gain; from 3 to 3 is none. The
        // earlier data must still hold the old stars, and AddLevelData raises them in the stored
        // object itself.
        LevelFlagAnimation = highestData.highestStar > (lastData?.highestStar ?? 0);
        if (!LevelFlagAnimation) return;
        // A separate object, because the stored one may change with the next result before the map
        // has played this one.
        m_FlagAnimationLevelData = new()
        {
            levelID = highestData.levelID,
            highestScore = highestData.highestScore,
            highestStar = highestData.highestStar,
            highestSpeed = highestData.highestSpeed,
            highestVitality = highestData.highestVitality,
            highestTactics = highestData.highestTactics,
        };
        m_FlagAnimationLevelData.TakeLast(highestData.lastScore, highestData.lastStar, highestData.lastSpeed, highestData.lastVitality, highestData.lastTactics);
    }

    public int GetLastLevelID(int chapterID) => Levels?.LastOf(chapterID) ?? 0;
    /// <summary>
    /// Takes the first of the levels that follow, whereas CheckUnlockNext takes the last of them. 0
    /// means that none follows.
    /// </summary>
    public int GetBossNextLevelID(int curLevelID) => Levels?.After(curLevelID).FirstOrDefault()?.ID ?? 0;

    /// <summary>What a first win opens. The last match counts.</summary>
    public void CheckUnlockNext()
    {
        // Without a first win both numbers keep what they held; the chapter map sets nextLevelID
        // back to 0 once it has used it.
        if (!result.isFirstWin) return;
        var chapter = result.levelID / LevelsOfChapter;
        nextLevelID = result.star > 0 ? Levels?.After(result.levelID).LastOrDefault()?.ID ?? 0 : 0;
        // Only a chapter's last level can open another chapter. The star total is handed on as it
        // stands, so the stars of this match must have been added before.
        nextChapterID = result.levelID == GetLastLevelID(chapter) ? Chapters?.After(chapter, total.totalStar)?.ID ?? 0 : 0;
    }

    /// <summary>The first chapter opens the elite ones.</summary>
    public void PushUnlockEliteChapterMsg(int normalChpaterId)
    {
        // The remainder picks the first chapter of a hundred: 101 leaves 1 and is announced, 102
        // leaves 2 and is not.
        if (normalChpaterId % 100 == 1 && Chapters?.GetItemById(601) is { } elite)
            MenuMgr.Instance?.PushMessage(Datas.GetFormattedString("Campaign.Toastor_EliteChapterUnlock", Datas.getArString(elite.NAME)));
    }

    /// <summary>
    /// Moves both sums by the same amount, so the campaign's total stays the sum of its chapters.
    /// Callers pass a gain, not a new value.
    /// </summary>
    private void AddScore(PveChapterData chapter, int score) => (total.totalScore, chapter.curScore) = (total.totalScore + score, chapter.curScore + score);
    private void AddStars(PveChapterData chapter, int stars) => (total.totalStar, chapter.curStar) = (total.totalStar + stars, chapter.curStar + stars);
}
