using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The coordinates over the map.</summary>
public sealed class CoordinateBar : UIObject
{
    public Button? showMarchLineBtn;
    /// <summary>Its own layout.</summary>
    public UIFrame? UIFrame => null;

    public void setXFieldContent(string x) { }
    public void setYFieldContent(string y) { }
}

/// <summary>What is told of a tile of the map.</summary>
public sealed class TileInfoPopUp
{
    public bool IsDisplaying => false;
    public NavigatorController? getmyNacigator() => null;
}

/// <summary>The world map.</summary>
public sealed class MapController : GestureController
{
    public void getTilesResourceStatesInfoDic(bool all) { }
    public void search(int x, int y) { }
    public void setTipBar(SceneObject? bar, int seconds) { }
    public void hit(Vector2 point) { }
    public void repaint(bool force) { }
    public void ReplacePlayerCitySkin() { }
    public void ReplacePlayerCitySkinImmediately(bool isDefault, string skinId) { }
    public bool IsInView(int x, int y) => false;
    public void setTexturePublic(int infoX, int infoY) { }
    public void GetOneResourceTileInfo(PBMsgResourceTileInfo message) { }
}

/// <summary>The tiles that the map has seen.</summary>
public sealed class MapMemCache
{
    public void SetBaseTileDatas(HashObject reply) { }
    public static MapMemCache instance => Stage.Current.One<MapMemCache>();

    public HashObject? getTileInfoData(int x, int y) => null;
    public void setTileInfoData(int x, int y, HashObject info) { }
    public void updateAdditionInfo(HashObject? allianceNames, HashObject? allianceMights, HashObject? allianceLeagues, HashObject? userInfo, HashObject? activityTiles, HashObject? marchInfo) { }
}

/// <summary>Marked tiles.</summary>
public sealed class Bookmark
{
    public static Bookmark Instance => Stage.Current.One<Bookmark>();

    public void init(HashObject seed) { }
    public void moveCityTo(int x, int y) { }
}

/// <summary>What the map remembers of its tiles from run to run.</summary>
public sealed class GhostMap
{
    public static GhostMap getInstance() => Stage.Current.One<GhostMap>();

    public void switchDataSet(bool worldMap) { }
    public bool ReadFromFile() => true;
    public void ClearData() { }
    public void WriteToFile() { }
}

/// <summary>Clouds over the scenes.</summary>
public sealed class CloudMgr : Component
{
    public void init() { }
    public void UpdateAni() { }
    public void reset() { }
    public void setEnable(bool on) { }
}

/// <summary>Birds over the scenes.</summary>
public sealed class BirdMgr : Component
{
    public void init() { }
    public void UpdateAni() { }
    public void reset() { }
    public void setEnable(bool on) { }
    public void setEagleEnable(bool on) { }
}
