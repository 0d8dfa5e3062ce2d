using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The map of a chapter.</summary>
public sealed class ChapterMapController : SlotBuildController
{
    public void SetMarchAnimationTime(long levelId, long marchTime) { }
    public void CreateMarchAnimation(long levelId, long marchTime) { }
    public void CheckLevelStarChanged() { }
    public void UnlockLevel_Step2(int levelSlotId) { }
    public void UnlockLevel_Step3(int levelSlotId) { }
    public void CheckUnlockLevel() { }
    public static void ClearUnlockMapData() { }
    public void Init(int chapterId) { }
    public int GetChapterId() => -1;
    public void OnHitSlot(int slotId) { }
}

/// <summary>The map of the campaign.</summary>
public sealed class CampaignMapController : SlotBuildController
{
    public void CheckUnlockBoss() { }
    public void UnlockBoss_Step1_Replace(int curLevelId, int nextLevelId) { }
    public void UnlockBoss_Step2() { }
    public void SetBossCurHP(int bossLevelId, int bossChapterId, long curHp, long totalHp) { }
    public void SetMarchAnimationTime(long levelId, long marchTime) { }
    public void CreateMarchAnimation(long levelId, long marchTime) { }
    public void onPveResultMenuPopUp() { }
    public void UnlockChapter_Step1(int chapterId) { }
    public void UnlockChapter_Step2() { }
    public void CreateEnergyRecoverAnimation() { }
    public void CreateScreenWhiteAnimation() { }
    public void UpdateAllianceBossSlot(bool show) { }
    public void DestroyAllBoss() { }
    public void SetLastSceneLevel(int level) { }
    public void OnEnterScene() { }
    public void OnHitSlot(int slotId) { }
}

/// <summary>The overlay of the campaign.</summary>
public sealed class PveMainChromMenu : WYXMenu
{
    public MenuHead? menuHead;
}

public sealed class HeroExploreController : SlotBuildController;

public sealed class AllianceBoss : SlotBuildController
{
    public void CreateAttackAnimation() { }
}

/// <summary>The land in the mist.</summary>
public sealed class MistExpeditionMapController : SlotBuildController
{
    public void DisableAllMapSlotClickEvent() { }
    public int GetBackToSceneLevel() => GameMain.CITY_SCENCE_LEVEL;
    public void SetLastSceneLevel(int level) { }
    public void OnHitSlot(int slotId) { }
}

public sealed class HeroDestinyFlameController : SlotBuildController
{
    public void SetLastSceneLevel(int level) { }
}

/// <summary>The campaign.</summary>
public sealed class PveController
{
    public int GetPveMinLevel() => GameMain.Instance.getSeed()["pvePlayerLevel"] is { } level ? _Global.INT32(level) : 3;
    public int GetActiveBossCount() => 0;
    public void OnEnterChapter() { }
    public void OnMapUnlock(int mapId) { }
    public void SetPveFteStep(int step) => GameMain.Instance.SetPveFteStep(step);
    public PveMarchData? GetPveMarchInfo() => null;
    public void OnAllianceBossMarchOver(bool updateSeed) { }
    public bool IsTheFightOver { get; set; }
    public void SetMarchEndTime(long time) { }
    public void PveGDSOnReady() { }
    public void ReqPveInfo() { }
    public void Update() { }
    public int GetActivHidenBossNum() => 0;
    public static PveController Instance => Stage.Current.One<PveController>();

    /// <summary>The player is being asked whether he is one.</summary>
    public bool isVerifing;
    public void ReqVerify(int type, int x) { }
}

/// <summary>Asks the player for a sign that he is one.</summary>
public sealed class VerifyMenu : Component
{
    public static VerifyMenu? GetInstance() => null;
    public void SetValue(string x, string y) { }
}

/// <summary>The alliance's monster.</summary>
public sealed class AllianceBossController
{
    public void Update() { }
    public static AllianceBossController Instance => Stage.Current.One<AllianceBossController>();

    public void OkMsgAllianceBossSocket(byte[]? bytes) { }
    public void UpdateSeed(HashObject? boss) { }
}

/// <summary>Moves a world monster's figure on the map: what it shall do and how it feels.</summary>
public sealed class KillSelf : Component
{
    public int state = 1, action = 2, parameter, fromPlayerSkinId;

    public void PlayBossAni(int state, int action, int parameter, int fromPlayerSkinId) =>
        (this.action, this.parameter, this.fromPlayerSkinId) = (action, parameter, fromPlayerSkinId);

    public void SetBossState(int state) => this.state = state;
    public void SetBossRotation(Vector3 angles) => Object.LocalAngles = angles;
}

/// <summary>A world monster's health over its figure.</summary>
public sealed class WorldBossBlood : Component
{
    /// <summary>How much of it is gone.</summary>
    public float progress = 1;

    public void SetProgress(float left, int status) => progress = 1 - left;
}

/// <summary>A march of the campaign.</summary>
public sealed class PveMarchData
{
    public bool isAllianceBoss;
    public long marchID, marchTime, marchEndTime;
    public int knightId, levelID;
    /// <summary>How many of each kind of troops, the first kind first.</summary>
    public List<int> units = [];
}
