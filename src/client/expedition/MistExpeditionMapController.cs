namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The land in the mist.</summary>
public sealed class MistExpeditionMapController : SlotBuildController
{
    public void DisableAllMapSlotClickEvent() { }
    public int GetBackToSceneLevel() => GameMain.CITY_SCENCE_LEVEL;
    public void SetLastSceneLevel(int level) { }
    public void OnHitSlot(int slotId) { }
}
