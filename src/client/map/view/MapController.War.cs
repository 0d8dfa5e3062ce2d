namespace Highmarch.Client;

// What only the map of the alliance war does.
public sealed partial class MapController
{
    /// <summary>Before and after the war's battles nobody may touch its map.</summary>
    private static bool IsWarFrozen => GameMain.Ava.Event.CurStatus is AvaEvent.AvaStatus.Frozen or AvaEvent.AvaStatus.EndFrozen;

    private void FetchWar(ErrorFunc failed)
    {
        // A stand-in: the war's own request tells reqWorldMapOk or the error, each fetch once.
        failed(["", ""]);
    }

    public void showAVAMarchLineInfo() { }
    public void setCloudMaskEnabled(bool on) { }
    public void updateTileProtectionCover(int tileId, int tileType, int tileUserId, long time) { }
}
