/*
 * Gathers small types for the campaign, the mist and the world's monsters. The map controllers
 * take their behaviour from SlotBuildController; their own methods do nothing or give a fixed
 * answer, so no order of calls matters among them. The two components at the end differ: KillSelf
 * and WorldBossBlood keep what they are told in public fields, for others to read, and KillSelf
 * also turns the object it sits on.
 */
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
    /// <summary>
    /// Init keeps nothing, so the answer is the same before and after it. AfterBattle counts
    /// chapters from 1 up, so -1 matches none of them.
    /// </summary>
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
    /// <summary>
    /// Null until somebody sets it, so readers have to check first.
    /// </summary>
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
    /// <summary>
    /// The way back leads to the city whatever SetLastSceneLevel was given, as that keeps nothing.
    /// </summary>
    public int GetBackToSceneLevel() => GameMain.CITY_SCENCE_LEVEL;
    public void SetLastSceneLevel(int level) { }
    public void OnHitSlot(int slotId) { }
}

public sealed class HeroDestinyFlameController : SlotBuildController
{
    public void SetLastSceneLevel(int level) { }
}

/// <summary>Stories of the campaign, and its first visit.</summary>
public sealed partial class PveController
{
    public void OnEnterChapter() { }
    public void OnMapUnlock(int mapId) { }
}

/// <summary>Moves a world monster's figure on the map: what it shall do and how it feels.</summary>
public sealed class KillSelf : Component
{
    /// <summary>
    /// A new figure starts with state 1 and action 2, before anybody has called a method here.
    /// </summary>
    public int state = 1, action = 2, parameter, fromPlayerSkinId;

    /// <summary>
    /// The parameters hide the fields of the same name, so without "this." on the left they would
    /// be assigned to themselves.
    /// </summary>
    public void PlayBossAni(int state, int action, int parameter, int fromPlayerSkinId) =>
        (this.action, this.parameter, this.fromPlayerSkinId) = (action, parameter, fromPlayerSkinId);

    public void SetBossState(int state) => this.state = state;
    /// <summary>
    /// Replaces the angles instead of adding to them, so the same call twice leaves the figure as
    /// after the first.
    /// </summary>
    public void SetBossRotation(Vector3 angles) => Object.LocalAngles = angles;
}

/// <summary>A world monster's health over its figure.</summary>
public sealed class WorldBossBlood : Component
{
    /// <summary>How much of it is gone.</summary>
    public float progress = 1;

    /// <summary>
    /// Turns what is left into what is gone: 0.25 left gives 0.75, and full health gives 0. Nothing
    /// is clamped, so left has to lie between 0 and 1. Before the first call progress is 1, as if
    /// all health were gone.
    /// </summary>
    public void SetProgress(float left, int status) => progress = 1 - left;
}
