namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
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
