using Highmarch.Engine;
using System.Numerics;

namespace Highmarch.Client;

/// <summary>The main overlay over city, fields and map.</summary>
public sealed partial class MainChrom : WYXMenu, IOverlay
{
    public int topOfferType;
    public MainChromeIconHider? iconHider => null;

    public void SetWorldBossInfoVis(bool show, object? bossInfo) { }

    public void SetWheelGameInfo(HashObject? info) { }
    public void SetShopPicture(ITexture? picture) { }
    public void RefreshCurrentMission() { }
    public void OpenServerMerge() { }
    public void SecondUpdate() { }
    public void updateSalesIcon() { }
}

/// <summary>Keeps the overlay's icons out of the way while the player drags a scene.</summary>
public sealed class MainChromeIconHider : Component
{
    public void MapMoved(bool onEdge) { }
}

/// <summary>The shine that crosses the gems.</summary>
public sealed class GemsAnimation : SimpleUIObj;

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

/// <summary>How the player's cities look.</summary>
public sealed class CitySkinDataManager
{
    public static CitySkinDataManager Instance => Stage.Current.One<CitySkinDataManager>();

    public void RefreshPlayerCitySkinItemDatas(HashObject items) { }
    public void RefreshPlayerCitySkinData(Dictionary<int, HashObject> skins) { }
    public void RefreshCitySkinData() { }
    public string? GetCurrentUseCitySkinID() => null;
    /// <summary>The dress in use.</summary>
    public CitySkinData? GetCurrentUseCitySkinData() => null;
    public CitySkinData? GetCitySkinDataByID(string id) => null;
    public int CurrentCitySkinIncreaseWorldBossMarchLimit() => 0;
}

public sealed record CitySkinData(bool isdefault, string skinid);

/// <summary>How the player's marches look.</summary>
public sealed class MarchSkinDataManager
{
    public static MarchSkinDataManager Instance => Stage.Current.One<MarchSkinDataManager>();

    public void RefreshPlayerMarchSkinItemDatas(HashObject items) { }
    public void RefreshPlayerMarchSkinData(HashObject skins) { }
}

/// <summary>Opens pop-ups one after the other when the overlay is free.</summary>
public static class StatePopupEntranceController
{
    public static void MakeInstance() { }
    public static void ClearInstance() { }
}
