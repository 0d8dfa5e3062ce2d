using Highmarch.Engine;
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
    public void openAlliance(object? param) { }
    public void OpenMission() { }
    public void OpenPayment() { }
    public void OpenShare() { }
    public void OpenBarrack() { }
    public void GotoCampaignScene() { }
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

/// <summary>The buildings of the player's cities.</summary>
public sealed class Building
{
    public static Building Instance => Stage.Current.One<Building>();

    public bool hasBuildingbyType(int cityId, int type) => false;
    public int getMaxLevelForType(int buildingTypeId, int cityId) => 0;
    public int getPositionForType(int buildingTypeId) => -1;
    public BuildingInfo buildingInfo(int slotId, int newBuildingTypeId) => new();

    public sealed class BuildingInfo;
}

/// <summary>The academy's screen.</summary>
public sealed class AcademyBuilding : WYXMenu
{
    public ToolBar? toolBar;

    /// <summary>The page on which it opens next; -1 for the usual one.</summary>
    public static int gm_startPageIndex { get => -1; set { } }
}

/// <summary>The barracks' screen.</summary>
public sealed class BarrackMenu : ComposedMenu, ITrainingMenu
{
    public void SwitchToTrainList() { }
    public void OnDismissOk() { }
}

/// <summary>What barracks and hospital have in common.</summary>
public class BarracksBase
{
    /// <summary>A kind of troops, and how many of them are chosen.</summary>
    public sealed class TroopInfo
    {
        public int typeId, selectNum;
    }
}
