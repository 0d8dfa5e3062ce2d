using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A quest of the day.</summary>
public abstract class DailyQuestDataAbstract
{
    /// <summary>Puts its picture on a label.</summary>
    public virtual void PopulateImageInfo(Label image) { }
}

/// <summary>The quests that lead through the game.</summary>
public sealed class Quests
{
    public static Quests Instance => Stage.Current.One<Quests>();

    public void SetQuestTexture(Label image, int questId, bool useTileSize) { }

    public void init(HashObject seed) { }
    public void initQuestData() { }
    public void checkForElse() { }
    public void updateQuestData() { }
    public void createDisplayInfor() { }
    /// <summary>How many are done and wait for their reward.</summary>
    public int GetQuestComp() => 0;
    public void UpdateMainRecommendLevel(HashObject seed) { }
    public void checkForBuilding() { }
    public void checkForTroop() { }
    public void checkForTechnology() { }
    public void checkForMarch() { }
}

/// <summary>The events that the server offers.</summary>
public sealed class EventCenter
{
    public static EventCenter Instance => Stage.Current.One<EventCenter>();

    /// <summary>Fetches the list; the callback runs when it is there.</summary>
    public void reqGetEventList(Action resultFunc) { }
    public void reqGetBossEventDetailInfo(int eventId, Action<HashObject?, object?>? resultFunc) { }
}

/// <summary>The museum and its events.</summary>
public sealed class Museum
{
    public static Museum Instance => Stage.Current.One<Museum>();

    public void init(HashObject seed) { }
    public void updateEvent(HashObject events) { }
}

/// <summary>The player's level.</summary>
public sealed class LevelUp
{
    public static LevelUp Instance => Stage.Current.One<LevelUp>();

    public void init(HashObject seed) { }
    public void check() { }
    public void updateHelpLevel(string helpname, int newLevel) { }
}

/// <summary>Gifts for those who come each day.</summary>
public sealed class DailyLoginRewardMgr
{
    public static DailyLoginRewardMgr Instance => Stage.Current.One<DailyLoginRewardMgr>();

    public bool AutoPopup => false;
    public bool FeatureSwitch => false;
    /// <summary>One of the gifts is a chest.</summary>
    public bool HasMystryChest => false;
    public bool CanClaimAny => false;
    public bool HasNotOpenedUI => false;
    public bool FirstLoginToday => false;
    public bool AllClaimed => false;
    public void UpdateDataAndOpenMenu() { }
    public static void MakeInstance() => _ = Instance;
    public static void ClearInstance() => Stage.Current.Set<DailyLoginRewardMgr>(null);
    public void UpdateLogin(int dayInMonth, bool firstTimeToday, bool autoPopup) { }
    public void UpdateBySeed(HashObject seed) { }
    public void InitDataFromGetSeed(HashObject seed) { }
}

/// <summary>The quests of the day.</summary>
public sealed class DailyQuestManager
{
    public static DailyQuestManager Instance => Stage.Current.One<DailyQuestManager>();

    public static void MakeInstance() => _ = Instance;
    public static void ClearInstance() => Stage.Current.Set<DailyQuestManager>(null);
    public void InitDataWithHashObject(HashObject? quests) { }
    public bool CanClaimAny => false;
    public void CheckQuestProgress(DailyQuestType type, object? progressData) { }
}

public static class DailyQuestHelper
{
    public static void CheckFightWorldMapQuestProgress(HashObject marches) { }
}

/// <summary>The quests of the season.</summary>
public sealed class PassMissionQuestManager
{
    public static PassMissionQuestManager Instance => Stage.Current.One<PassMissionQuestManager>();

    public void InitPassMissionQuests(HashObject? quests) { }
    public bool HaveCanCaimed() => false;
}

/// <summary>The map of the season.</summary>
public sealed class PassMissionMapManager
{
    public static PassMissionMapManager Instance => Stage.Current.One<PassMissionMapManager>();

    public void InitPassMissionMap(HashObject seed) { }
    /// <summary>A season runs.</summary>
    public bool CanSeeOpenBtn() => false;
    public bool GetUnlockPass() => false;
    public int GetBoxRewardState() => 0;
    public string SeasonPassTimer() => "";
    public void InitMapData(HashObject seed) { }
}

/// <summary>The gate of monsters.</summary>
public sealed class MonsterController
{
    public static MonsterController Instance => Stage.Current.One<MonsterController>();

    public void UpdateSeed(HashObject monsters) { }
    public void AttackMonster(int x, int y) { }
    public bool IsMonsterOpen() => false;
}

/// <summary>What the quests of the day count.</summary>
public enum DailyQuestType { Building = 1, Training = 2, Exploration = 3, Pve = 4, Healing = 7 }

/// <summary>The current quest, on the main overlay.</summary>
public sealed class MissionBalloon : FoldablePanel
{
    public void RefreshCurrentMission() { }
}

/// <summary>The wheel of an event.</summary>
public static class WheelGameTurnplate
{
    public static void SetBackgroundColor(Color value) { }
}
