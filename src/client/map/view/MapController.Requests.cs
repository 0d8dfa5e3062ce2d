using Highmarch.Engine;

namespace Highmarch.Client;

// When tiles are fetched: after drags and searches, when the map comes to the front or the push socket is back, and every three minutes.
public sealed partial class MapController
{
    public const int REQ_TILE_NONE = 0, REQ_TILE_MOVE = 1, REQ_TILE_AUTO = 2, REQ_TILE_WAITING = 3;
    /// <summary>Seconds from the end of a drag to the fetch.</summary>
    public const float WAIT_TIME_TO_REQ = 0.7f;

    private int reqTileFlag;
    /// <summary>Seconds since the last drag ended; -1 when no fetch is to follow.</summary>
    private float moveEndTimer = -1;

    public bool isAutoupdate() => reqTileFlag == REQ_TILE_AUTO;
    public bool isFetchingTile() => reqTileFlag == REQ_TILE_MOVE;

    /// <summary>What the window showed in the last frame, and how near.</summary>
    private (RectF Part, float Zoom) lastShown;
    private bool hasChanged;

    private void AdvanceWindow()
    {
        // A wider window, or a wider view, shows tiles that nobody has asked for yet.
        var (now, changed) = ((ShownPart, CamSize), hasChanged);
        hasChanged = now != lastShown;
        if (hasChanged && lastShown != default && !dragged) moveEndTimer = 0;
        lastShown = now;
        // Once more a frame later: by then the signs, which leave it no room, have followed the window.
        if ((hasChanged || changed) && tileInfoPopUp is { visible: true } && Selected is var (x, y)) PlacePopup(x, y);
        if (moveEndTimer >= WAIT_TIME_TO_REQ)
        {
            moveEndTimer = -1;
            computeLeftTopTile();
            repaint(false);
        }
        else if (moveEndTimer >= 0) moveEndTimer += Object.Stage.Clock.Delta;
    }

    /// <summary>Fetches what the view lacks; by force everything. Until it is there the old tiles stay: castles that vanish for a moment would frighten.</summary>
    public void repaint(bool forceRefresh)
    {
        if (forceRefresh) tiles.Expire();
        if (forceRefresh || !tiles.hasData || needReqTile())
        {
            constructReqTile();
            moveReqWorldMap();
        }
        else if (isInFront)
        {
            getTilesResourceStatesInfoDic(false);           // goods are known only around the middle, which has moved
            highlightSearchedTile();
        }
    }

    /// <summary>The player waits for these. While the map is in the back they wait for its return.</summary>
    private void moveReqWorldMap()
    {
        if (!isInFront) return;
        reqTileFlag = REQ_TILE_MOVE;
        MenuMgr.Instance?.setWaitingLabelVisiable(true);
        Cancel(autoUpdateMap);
        Fetch(moveReqWorldMapError);
    }

    private void Fetch(ErrorFunc failed)
    {
        if (isAVAMinimapMapController())
        {
            FetchWar(failed);
            return;
        }
        SendGetMarchList();
        GameMain.Instance.onReqWorldMap(reqBlockNames, reqWorldMapOk, failed);
    }

    private void autoUpdateMap()
    {
        if (reqTileFlag != REQ_TILE_NONE) return;
        if (!isInFront)
        {
            AutoUpdateAfter(MapMemCache.UPDATE_DUARATION / 2);
            return;
        }
        reqTileFlag = REQ_TILE_AUTO;
        Fetch(errors => autoReqWorldMapError(errors.ElementAtOrDefault(0) ?? "", errors.ElementAtOrDefault(1) ?? ""));
    }

    /// <summary>Refreshes the map after so many seconds, in place of a refresh that waits already.</summary>
    private void AutoUpdateAfter(float seconds)
    {
        Cancel(autoUpdateMap);
        After(seconds, autoUpdateMap);
    }

    /// <summary>Fetches the one block of a tile again. Status 1: a city has come there.</summary>
    public void updateWorldMap(int x, int y, int status)
    {
        if (tiles.getBlockForTile(x, y) is not { } block) return;
        MapView.instance.AllForceUpdateOnlyNextTime = true;
        SendGetMarchList();
        GameMain.Instance.onReqWorldMap((List<string>)[block.name], reqWorldMapOk, moveReqWorldMapError);
        if (status == 1) MoveCityAni(x, y);
    }

    public void reqWorldMapOk()
    {
        if (!Alive) return;
        MenuMgr.Instance?.setWaitingLabelVisiable(false);
        show();
        ShowProtections();
        reqTileFlag = REQ_TILE_NONE;
        AutoUpdateAfter(MapMemCache.UPDATE_DUARATION);
        hitLastSlot();
        // A wide window shows more blocks than one fetch brings.
        if (isInFront && !isAVAMinimapMapController() && reqBlockNames.Exists(name => tiles.findBlock(name) is not { } block || !MapMemCache.valideBlock(block)))
        {
            reqTileFlag = REQ_TILE_AUTO;
            GameMain.Instance.onReqWorldMap(reqBlockNames, reqWorldMapOk, errors => autoReqWorldMapError(errors[0], errors[1]));
        }
    }

    private void moveReqWorldMapError(string[] errors)
    {
        if (!Alive) return;
        reqTileFlag = REQ_TILE_NONE;
        asked.Clear();                                      // the next drag asks again
        AutoUpdateAfter(MapMemCache.UPDATE_DUARATION);
        MenuMgr.Instance?.setWaitingLabelVisiable(false);
        ErrorMgr.Instance.PushError("", VeskNet.Why(errors), true, Datas.getArString("FTE.Retry"), moveReqWorldMap);
    }

    private void autoReqWorldMapError(string message, string code)
    {
        if (!Alive) return;
        if (reqTileFlag == REQ_TILE_AUTO) reqTileFlag = REQ_TILE_NONE;
        AutoUpdateAfter(MapMemCache.UPDATE_DUARATION);
    }

    /// <summary>The push socket is back: what it told in between is lost.</summary>
    private void OnNewNetworkNodeConnected()
    {
        if (!Alive || !isInFront) return;
        CollectionResourcesMgr.instance().OnNewNetworkNodeConnected();
        getTilesResourceStatesInfoDic(false);
        constructReqTile();
        moveReqWorldMap();
    }

    private void SendGetMarchList() => GameMain.Instance.SendGetMarchList(GetMarchListInfo());

    /// <summary>The middle of the view, around which marches are told.</summary>
    public string GetMarchListInfo()
    {
        getTilesResourceStatesInfoDic(false);
        return $"{_Global.GetString(nextDisplayTileStartX + Half)}_{_Global.GetString(nextDisplayTileStartY + Half)}";
    }
}
