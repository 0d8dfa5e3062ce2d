/*
 * Leads the player to a tile on one of two maps and hands calls on to their controllers:
 * getMapController for the world, getMapController2 for the alliance war. A controller can be
 * null; calls handed on then do nothing, and a jump leaves its tile in mapInitCenterX and
 * mapInitCenterY, one pair that both maps share. GetBaseTile needs no controller: it builds its
 * record from the tile cache.
 */
namespace Highmarch.Client;

// The way to a tile, for all who know one: reports, bookmarks, profiles, chats. "2" means the map of the alliance war.
public sealed partial class GameMain
{
    /// <summary>Shows a tile of the world map, and the map with it.</summary>
    public void gotoMap(int x, int y)
    {
        if (getMapController() == null) (mapInitCenterX, mapInitCenterY) = (x, y);          // it opens there
        loadLevel(WORLD_SCENCE_LEVEL);
        // The controller is asked for again, because the one looked for above may have been
        // missing before loadLevel. If there is still none, only the stored centre remains.
        getMapController()?.search(x, y);
    }

    /// <summary>
    /// A war map that is there is searched before the scene changes; otherwise the tile becomes the
    /// centre. When the war map is already in front, no loading animation starts.
    /// </summary>
    public void gotoMap2(int x, int y)
    {
        if (getMapController2() is { } map) map.search(x, y);
        else (mapInitCenterX, mapInitCenterY) = (x, y);
        if (curScenceLevel != AVA_MINIMAP_LEVEL) LoadAVAAnimation();
    }

    /// <summary>Called when the city has moved: the map shows its new place.</summary>
    public void moveCityTo(int x, int y)
    {
        // Bookmark, centre, controller and coordinate bar are told one by one, so a new holder of
        // the city's place needs its own call here. Unlike in gotoMap, the centre is set even when
        // a controller exists.
        Bookmark.Instance.moveCityTo(x, y);
        (mapInitCenterX, mapInitCenterY) = (x, y);
        getMapController()?.moveCityTo(x, y);
        loadLevel(WORLD_SCENCE_LEVEL);
        MenuMgr.Instance.setCoordinateBar(_Global.GetString(x), _Global.GetString(y));
    }

    public void searchWorldMap(int x, int y) => Search(getMapController(), x, y);
    public void searchWorldMap2(int x, int y) => Search(getMapController2(), x, y);

    private static void Search(MapController? map, int x, int y)
    {
        map?.setSearchedTileToHighlight(x, y);
        map?.search(x, y);
    }

    public void setSearchedTileToHighlight(int x, int y) => getMapController()?.setSearchedTileToHighlight(x, y);
    public void setSearchedTileToHighlight2(int x, int y) => getMapController2()?.setSearchedTileToHighlight(x, y);

    public void onReqWorldMap(List<string> blockNames, Action? okFunc, ErrorFunc? errorFunc) => MapView.instance.getMoreSlots(blockNames, okFunc, errorFunc);
    public void onReqWorldMap(string[] blockNames, Action? okFunc, ErrorFunc? errorFunc) => onReqWorldMap(blockNames.ToList(), okFunc, errorFunc);
    public void reqWorldMapOk() => getMapController()?.reqWorldMapOk();
    public bool MapIsAutoUpdate() => getMapController()?.isAutoupdate() ?? false;
    /// <summary>
    /// False can also mean that there is no world map to ask, not just that the tile holds no city.
    /// </summary>
    public bool IsCityTile(int x, int y) => getMapController()?.IsCityTile(x, y) ?? false;
    public void SendGetMarchList(string center) => NewSocketNet.Instance.SendGetMarchList(center);

    public void toggleShowTileLevel() => getMapController()?.toggleShowTileLevel();
    public void toggleShowTournamentInfo() => getMapController()?.showTournamentInfo();
    public void toggleShowAVAMarchLineInfo() => getMapController2()?.showAVAMarchLineInfo();
    public void setCloudMaskEnabled(bool on) => getMapController2()?.setCloudMaskEnabled(on);

    public TileInfoPopUp? GetTileInfoPopup() => getMapController()?.tileInfoPopUp;
    public TileInfoPopUp? GetTileInfoPopup2() => getMapController2()?.tileInfoPopUp;
    public void hideTileInfoPopup() => GetTileInfoPopup()?.dismiss();
    public void hideTileInfoPopup2() => GetTileInfoPopup2()?.dismiss();

    public void repaintWorldMap() => getMapController()?.repaint(true);
    public void forceRepaintWorldMap2() => RepaintAll(getMapController2());

    /// <summary>The tournament's tiles have changed while the other map is in front.</summary>
    public void forceRepaintWorldMap()
    {
        if (curScenceLevel == AVA_MINIMAP_LEVEL) RepaintAll(getMapController());
    }

    private static void RepaintAll(MapController? map)
    {
        // The flag sits on the shared MapView, so it is raised only around this repaint. Left on,
        // it would also reach repaintWorldMap, which doesn't ask for it.
        MapView.instance.AllForceUpdate = true;
        map?.repaint(true);
        MapView.instance.AllForceUpdate = false;
    }

    public void onAbandonTileOK(int tileId) => getMapController2()?.onAbandonTileOK(tileId);
    public void onCityMoved(int oldX, int oldY, int newX, int newY) => getMapController2()?.onCityMoved(oldX, oldY, newX, newY);

    /// <summary>The record of a tile of which only the land is known.</summary>
    public HashObject GetBaseTile(int x, int y)
    {
        // These zeros stand when the cache doesn't know the tile: level and type then read 0,
        // while tileLv is 1 either way.
        var (level, type) = (0, 0);
        if (MapMemCache.instance.GetBaseTile(x, y, out var land)) MapMemCache.instance.ByteToValue(land, out level, out type);
        var record = new HashObject
        {
            { "tileId", "0" }, { "xCoord", _Global.GetString(x) }, { "yCoord", _Global.GetString(y) }, { "tileType", _Global.GetString(type) },
            { "orgTileLevel", _Global.GetString(level) }, { "tileLevel", _Global.GetString(level) },
            { "tileImgName", "tileImgName-null" }, { "tileLv", "1" }, { "cityName", "cityName-nuqll" },
        };
        // These keys get the text "0", so a reader finds them present though nothing is known of
        // them.
        foreach (var key in (string[])[
            "tileCityId", "tileUserId", "tileAllianceId", "tileProvinceId", "tileBlockId",
            "freezeEndTime", "roziri", "cityType", "misted", "res_roziri", "gateStatus"])
            record.Add(key, "0");
        return record;
    }
}
