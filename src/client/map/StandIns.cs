using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The coordinates over the map.</summary>
public sealed class CoordinateBar : UIObject
{
    public Button? showMarchLineBtn;

    public void setXFieldContent(string x) { }
    public void setYFieldContent(string y) { }
}

/// <summary>What is told of a tile of the map.</summary>
public sealed class TileInfoPopUp
{
    public bool IsDisplaying => false;
    public NavigatorController? getmyNacigator() => null;
}

public sealed partial class GameMain
{
    public MapController? getMapController() => null;
}

/// <summary>The world map.</summary>
public sealed class MapController
{
    public bool IsInView(int x, int y) => false;
    public void setTexturePublic(int infoX, int infoY) { }
    public void GetOneResourceTileInfo(PBMsgResourceTileInfo message) { }
}

/// <summary>The tiles that the map has seen.</summary>
public sealed class MapMemCache
{
    public static MapMemCache instance => Stage.Current.One<MapMemCache>();

    public HashObject? getTileInfoData(int x, int y) => null;
    public void setTileInfoData(int x, int y, HashObject info) { }
    public void updateAdditionInfo(HashObject? allianceNames, HashObject? allianceMights, HashObject? allianceLeagues, HashObject? userInfo, HashObject? activityTiles, HashObject? marchInfo) { }
}
