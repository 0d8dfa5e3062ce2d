/*
 * Keeps one record for each monster chapter and answers which monsters are unlocked, active or
 * gone. FillHidenBossData lays the records out from the tables and must run before news of a
 * monster can be taken, since BossOf finds nothing otherwise and the news is dropped. After that
 * BringOut starts a monster's time when a march finds it, and MoveBoss follows its strength and
 * its level after a fight. Unlocking rests on the star total shared with the level results.
 */
namespace Highmarch.Client;

// Monsters of the campaign: each has a chapter of its own.
public sealed partial class PveController
{
    /// <summary>
    /// Keyed by chapter, in the order of the table. GetHidenBossUiInfo relies on that order to tell
    /// the neighbours of a monster.
    /// </summary>
    private readonly OrderedDictionary<int, HidenBossInfo> hidenBossList = [];

    /// <summary>The monster that the last march has brought out.</summary>
    public HidenBossInfo? nextBossInfo { get; set; }

    public OrderedDictionary<int, HidenBossInfo> GetHidenBossList() => hidenBossList;
    public HidenBossInfo? GetHidenBossItemData(int chapterID) => hidenBossList.GetValueOrDefault(chapterID);
    public List<HidenBossInfo> GetHidenBossInfo() => [.. hidenBossList.Values.Where(boss => boss.type == Constant.PveType.HIDDENBOSS)];

    /// <summary>Whether the monster's time has run out. Those of the sources always come back.</summary>
    public bool IsHidenBossOver(int chapterID) =>
        GetHidenBossItemData(chapterID) is { } boss && boss.type != Constant.PveType.SOURCEBOSS && GameMain.unixtime >= boss.endTime;

    public int GetActivHidenBossNum() => hidenBossList.Values.Count(boss => boss.type == Constant.PveType.HIDDENBOSS && IsActive(boss));
    /// <summary>
    /// Counts active monsters of all types, unlike GetActivHidenBossNum, which leaves out those of
    /// the sources.
    /// </summary>
    public int GetActiveBossCount() => hidenBossList.Values.Count(IsActive);

    private const string PRE_HIDEN_BOSS_COUNT = "pre_hiden_boss_count";

    /// <summary>
    /// Worked out anew at each use from the star total, so it follows new stars without being told.
    /// Exactly needStars is enough.
    /// </summary>
    private IEnumerable<HidenBossInfo> Unlocked => GetHidenBossInfo().Where(boss => total.totalStar >= boss.needStars);

    /// <summary>How many monsters the player's stars have unlocked since he looked last.</summary>
    public int GetNewHidenBossCount() => Unlocked.Count() - Remembered(PRE_HIDEN_BOSS_COUNT);
    /// <summary>
    /// Stores the present count, after which GetNewHidenBossCount gives 0 until more stars unlock
    /// another.
    /// </summary>
    public void SetNewHidenBossCount() => Remember(PRE_HIDEN_BOSS_COUNT, Unlocked.Count());

    /// <summary>Where a hidden boss stands among those that are unlocked.</summary>
    public HidenBossUiInfo GetHidenBossUiInfo(int curChapterID)
    {
        // With A, B and C unlocked and B asked for, A becomes the last chapter and raises the
        // index to 1, B is the current one, C the next. The final step makes the index 2, counted
        // from 1, and the number unlocked is 3.
        var info = new HidenBossUiInfo();
        foreach (var boss in Unlocked)
        {
            // Tested before the current chapter is set, or a monster would be named as its own
            // successor.
            if (info.curChapterID != 0 && info.nextChapterID == 0) info.nextChapterID = boss.chapterID;
            if (boss.chapterID == curChapterID) info.curChapterID = curChapterID;
            if (info.curChapterID == 0)
            {
                info.lastChapterID = boss.chapterID;
                info.curHidenBossIndex++;
            }
            info.unlockHidenBossNum++;
        }
        info.curHidenBossIndex++;
        return info;
    }

    /// <summary>Who stands with a level's boss; a factor of 150 brings half as many more.</summary>
    public List<BossTroopInfo> GetBossTroopInfo(int levelId, int factor) => Levels is { } levels && GameMain.GdsManager.GetGds<GDS_PveBoss>() is { } bosses
        ? [.. CampaignRules.Troops(levelId, factor, levels, bosses).Select(one => new BossTroopInfo(one.Kind, one.Count))] : [];

    /// <summary>Begins with all monsters that the tables have, none of them out.</summary>
    public void FillHidenBossData()
    {
        hidenBossList.Clear();
        foreach (var chapter in Chapters?.WithBosses() ?? [])
        {
            // A chapter's monster is the boss of its last level. Where the tables lack it, the
            // record is still made, with empty names and pictures.
            var last = GetLastLevelID(chapter.ID);
            var id = Levels?.GetItemById(last)?.BOSS_ID ?? 0;
            var boss = GameMain.GdsManager.GetGds<GDS_PveBoss>()?.GetItemById(id);
            hidenBossList[chapter.ID] = new()
            {
                chapterID = chapter.ID,
                needStars = chapter.UNLOCK_STAR,
                lastLevelID = last,
                bossID = id,
                chapterIcon = chapter.ICON,
                bossIcon = boss?.HIDDEN_BOSS_ICON ?? "",
                bigBossIcon = boss?.LEVEL_BOSS_ICON ?? "",
                bossName = boss?.NAME ?? "",
                slotID = chapter.SLOT_ID,
                totalTime = chapter.ACTIVE_DURATION,
                type = chapter.TYPE,
            };
        }
    }

    internal static bool IsBossChapter(int? type) => GDS_PveChapter.IsOfBosses(type);

    /// <summary>
    /// The end is exclusive: at endTime itself the monster is no longer active, which agrees with
    /// IsHidenBossOver.
    /// </summary>
    private static bool IsActive(HidenBossInfo boss) => boss.curHP > 0 && GameMain.unixtime < boss.endTime;

    private HidenBossInfo? BossOf(int level) => GetHidenBossItemData(level / LevelsOfChapter);

    /// <summary>
    /// AddLevelData sends results of monster chapters here, so they never reach the player's stars
    /// and scores.
    /// </summary>
    private void MoveBoss(PveLevelData level)
    {
        if (BossOf(level.levelID) is not { } boss) return;
        (boss.curLevelID, boss.nextLevelID, boss.curHP, boss.totalHP) = (level.levelID, level.bossNextLevelID, level.bossCurHP, level.bossTotalHP);
        if (boss.type == Constant.PveType.SOURCEBOSS) boss.endTime = level.bossRenascenceTime;
        // The map learns the strength left on the level just fought before it hears of a move; the
        // steps below overwrite both values.
        GameMain.Instance.SetCampaignBossHp(level.levelID, boss.chapterID, boss.curHP, boss.totalHP);
        if (boss.nextLevelID == 0 || boss.nextLevelID == boss.curLevelID) return;
        // Needs the old level as well as the new, so curLevelID changes only afterwards.
        GameMain.Instance.ChangeCampaignBossToNextLevel(boss.curLevelID, boss.nextLevelID);
        boss.curLevelID = boss.nextLevelID;
        boss.curHP = boss.totalHP = TroopMgr.Instance.GetLevelMight(boss.nextLevelID);      // also for a map that is opened later
    }

    /// <summary>A march has brought out a monster.</summary>
    private void BringOut(PBMsgPveMarchInfo told)
    {
        if (BossOf(told.hidenBossLevelID) is not { } boss) return;
        // The time runs from the start of the march, not from its arrival: a start at 1000 and a
        // totalTime of 600 end at 1600.
        boss.Take(told.hidenBossLevelID, told.marchBeginTime + boss.totalTime, told.bossCurHP, told.bossTotalHP);
        nextBossInfo = boss;
        MenuMgr.Instance?.PushMessage(Datas.GetFormattedString("Campaign.HiddenBossActive_Desc", Datas.getArString(boss.bossName)));
        GameMain.Instance.CheckUnlockPveBoss();
    }
}
