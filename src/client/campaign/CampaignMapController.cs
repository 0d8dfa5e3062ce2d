/*
 * Takes the calls made to the campaign's map and returns at once: the bodies are empty, arguments
 * are not kept, and what the map does comes from SlotBuildController. The numbered steps do not
 * call one another, so UnlockBoss_Step1_Replace does not lead on to UnlockBoss_Step2.
 */
namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The map of the campaign.</summary>
public sealed class CampaignMapController : SlotBuildController
{
    public void CheckUnlockBoss() { }
    public void CheckUnlockChapter() { }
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
