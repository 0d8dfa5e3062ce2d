using Highmarch.Engine;

namespace Highmarch.Client;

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
