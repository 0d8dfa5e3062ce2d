using System.Numerics;

namespace Highmarch.Client;

/// <summary>An entry of the queues: a construction, a study, a training, a march.</summary>
public class QueueItem;

/// <summary>The main overlay over city, fields and map.</summary>
public sealed class MainChrom : WYXMenu, IOverlay
{
    public CoordinateBar? coordinateBar;
    public Label? moveMapLoadingLabel;
    public int topOfferType;

    public float CoordingBarHeight => 0;
    public void InitAfterChangeCity() { }
    public bool isHitUI(Vector2 pos) => false;
    public void AddBuildProgress(QueueItem item) { }
    public void addBuildProgress(QueueItem item) { }
    public void addMarchProgress(QueueItem item) { }
    public void AddConqueredWild(QueueItem item) { }
    public void AddTrainProgress() { }
    public void HideAllList() { }
    public void SetWorldBossInfoVis(bool show, object? bossInfo) { }
}

/// <summary>Makes a construction or a march faster.</summary>
public sealed class SpeedUpMenu : PopMenu;

/// <summary>The shine that crosses the gems.</summary>
public sealed class GemsAnimation : SimpleUIObj;
