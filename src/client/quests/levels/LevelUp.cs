using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Each level that the player reaches brings a reward. Those that he has not had yet are claimed one at a time, lowest first; the next
/// one when he has closed the pop-ups of the last.
/// </summary>
public sealed partial class LevelUp
{
    private const float LongestWait = 10;
    private const int FirstLevel = 2, QuestAnimationLimit = 5;

    private HashObject seed = [];
    /// <summary>The quest of each level that has one.</summary>
    private SortedDictionary<int, int>? objLevel;
    /// <summary>Whether the pop-ups of a reward are on the screen.</summary>
    private bool menuOpened;
    private bool isClaiming;
    /// <summary>The first look waits for the lists of chests since then.</summary>
    private double? waitingSince;

    public static LevelUp Instance => Stage.Current.One<LevelUp>();

    public void init(HashObject seed)
    {
        this.seed = seed;
        InitUnlockHelps();
    }

    /// <summary>Forgets what it knows of levels; the next look finds it anew.</summary>
    public void reInit() => objLevel = null;

    /// <summary>The pop-ups have left.</summary>
    public void CloseMenu() => menuOpened = false;

    public int getNextUnlockLevel(int level) => level + 1;

    /// <summary>Claims the reward of a level that the player has reached, if one waits. The lists of chests tell what is in it, so they come first.</summary>
    public void check()
    {
        var now = Stage.Current.Clock.Now;
        // Lists can get lost. Levels are rewarded all the same.
        if (FTEMgr.isFTERuning() || MystryChest.Instance.IsLoadFinish || now - waitingSince > LongestWait) Look();
        else if (waitingSince == null)
        {
            waitingSince = now;
            MystryChest.Instance.AddLoadMystryChestCallback(Look);
        }
    }

    private void Look()
    {
        BuildLevels();
        MenuMgr.Instance?.mainChrom?.RefreshCurrentMission();
        if (menuOpened || isClaiming) return;
        Player.Instance.syncPlayerVO();
        ClaimNext(FirstLevel, ReachedLevel);       // a lower one may have been refused once
    }

    private int ReachedLevel => _Global.INT32(seed.At("xp", "lvl"));

    /// <summary>Claims the first reward between two levels that has not been claimed.</summary>
    public void ClaimNext(int from, int to)
    {
        foreach (var (level, quest) in BuildLevels())
        {
            if (level < from || level > to || IsClaimed(quest)) continue;
            Claim(level, quest);
            return;
        }
    }

    private SortedDictionary<int, int> BuildLevels()
    {
        if (objLevel != null) return objLevel;
        objLevel = [];
        foreach (var (key, quest) in Datas.Instance.questlist() ?? [])
        {
            if (QuestRules.LevelOfGift(quest) is not { } level) continue;
            objLevel[level] = _Global.INT32(key[1..]);
        }
        return objLevel;
    }

    private bool IsClaimed(int quest) => _Global.INT32(seed.At("quests", QuestRules.Key(quest))) == 1;

    private void Claim(int level, int quest)
    {
        isClaiming = true;
        var city = GameMain.Instance.getCurCityId();
        VeskNet.reqClaimLevelUp([city, city, quest], reply =>
        {
            Take(quest);
            JoinAllianceTip.getInstance().setJoinAllianceTipEnable(_Global.GetBoolean(reply["popAllianceTips"]));
            open(level);
            isClaiming = false;
        }, error =>
        {
            isClaiming = false;
            if (VeskNet.RefusalOf(error.ElementAtOrDefault(1)) != Constant.ErrorCode.QuestIsClaimed)
            {
                // Without an answer the next look tries again. A refused reward must not keep those of higher levels back.
                if (error is [_, not VeskNet.NET_ERROR, ..]) ClaimNext(level + 1, ReachedLevel);
                return;
            }
            if (IsClaimed(quest))
            {
                check();
                return;
            }
            // The answer to an earlier claim was lost.
            Take(quest);
            open(level);
        });
    }

    private void Take(int quest)
    {
        Quests.Instance.Take(quest);
        seed.Make("quests", QuestRules.Key(quest)).Value = 1;
        Quests.Instance.updateQuestData();
    }

    /// <summary>Tells the player what a level has brought.</summary>
    private void open(int level)
    {
        Tell(level);
        menuOpened = true;
        MenuMgr.Instance.Run(Show(level));
        CityQueue.instance.CheckNewCtiyRequirement();
        MenuMgr.Instance.sendNotification(Constant.Notice.LEVEL_UP, null);
        if (level >= QuestAnimationLimit) MenuMgr.Instance.mainChrom?.StopQuestAnimation();
    }

    /// <summary>While the monsters' page comes nothing can open, and a pop-up that never came would keep all later rewards back.</summary>
    private static IEnumerator<Wait?> Show(int level)
    {
        while (!MenuMgr.Instance.IsIdle) yield return null;
        MenuMgr.Instance.PushMenu("LevelupMenu", level, "trans_zoomComp");
    }
}
