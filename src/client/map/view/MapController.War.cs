namespace Highmarch.Client;

// What only the map of the alliance war does.
public sealed partial class MapController
{
    private MapControllerAVAImp? war;
    private AvaMapAnimMgr? warMarches;
    private AvaTileProtectionTimeHUDMgr? protections;
    private AvaMapCloudMask? cloudMask;

    private const double BetweenFetches = 2;

    private readonly HashSet<string> stale = [];
    private double nextFetch;

    /// <summary>Before and after the war's battles nobody may touch its map.</summary>
    private static bool IsWarFrozen => GameMain.Ava.Event.CurStatus is AvaEvent.AvaStatus.Frozen or AvaEvent.AvaStatus.EndFrozen;

    /// <summary>Asks the server for the field; null on the world map.</summary>
    public MapControllerAVAImp? War => war;

    private void BuildWar()
    {
        (war, warMarches, protections) = (new(this), new(), new());
        cloudMask = SceneSprites.New("CloudMask", Object).Add<AvaMapCloudMask>();
        cloudMask.Order = 6;
        AvaMarchController.instance.Init(ShowOthersMarches);
        foreach (var march in AvaMarchController.instance.getMarchDic().Values) marches.Add(march);
    }

    private void WarToFront()
    {
        if (war == null) return;
        war.toFront();
        war.try2DownloadMapCache();
        MapMemCache.instance.switchDataSet(false);
        setCloudMaskEnabled(IsWarFrozen);
        ShowOthersMarches();
        if (MenuMgr.Instance is { } menus && !menus.hasMenuByName("AvaMainChrome")) menus.PushMenu("AvaMainChrome", null, "trans_immediate");
        setSearchedTileToHighlight(GameMain.Ava.Seed.MyOutPostTileX, GameMain.Ava.Seed.MyOutPostTileY);
        moveCityTo(GameMain.Ava.Seed.MyOutPostTileX, GameMain.Ava.Seed.MyOutPostTileY);
    }

    private void WarToBack()
    {
        if (war == null) return;
        war.toBack();
        protections!.cleanup();
        MapMemCache.instance.switchDataSet(true);
        if (MenuMgr.Instance is { } menus && menus.hasMenuByName("AvaMainChrome")) menus.PopMenu("AvaMainChrome");
    }

    private void FetchWar(ErrorFunc failed) => war?.reqMapData([.. reqBlockNames], reqWorldMapOk, failed);

    private void AdvanceWar()
    {
        if (war == null || curCamera is not { Alive: true } camera) return;
        FetchStale();
        if (protections!.Advance(camera)) tileMgr?.ForgetAll();
        if (IsWarFrozen == cloudMask!.On) return;
        setCloudMaskEnabled(IsWarFrozen);
        if (IsWarFrozen) dismissTileInfoPopUp();
        else search(GameMain.Ava.Seed.MyOutPostTileX, GameMain.Ava.Seed.MyOutPostTileY);
    }

    /// <summary>A new protection tells that a tile has another holder, but not whom.</summary>
    public void OnTileChanged(int tileId)
    {
        int x = (tileId - 1) % m_mapTotalCols + 1, y = (tileId - 1) / m_mapTotalCols + 1;
        if (tiles.getBlockForTile(x, y) is { } block) stale.Add(block.name);
    }

    /// <summary>Fetches all blocks in which tiles have changed hands: many may do so in one second.</summary>
    private void FetchStale()
    {
        var now = Object.Stage.Clock.Real;
        if (stale.Count == 0 || now < nextFetch) return;
        nextFetch = now + BetweenFetches;
        MapControllerAVAImp.Refresh([.. stale], () =>
        {
            if (Alive) ShowProtections();
        });
        stale.Clear();
    }

    private void ShowOthersMarches()
    {
        if (isInFront && GameMain.Instance.GetIsShowAVAMarch()) war?.showAVATileMarchLines(0);
    }

    /// <summary>The player wants to see the marches of others, or no longer.</summary>
    public void showAVAMarchLineInfo()
    {
        if (war == null || IsWarFrozen) return;
        GameMain.Instance.SetIsShowAVAMarch(GameMain.Instance.GetIsShowAVAMarch() ? 0 : 1);
        marches.Clear();
        ShowOthersMarches();
    }

    public void setCloudMaskEnabled(bool on)
    {
        if (on) protections?.cleanup();
        else if (cloudMask?.On == true) ShowProtections();
        cloudMask?.On = on;
    }

    /// <summary>A shield over the tile, and above it how long it still lasts. Of what the enemy holds only the shield shows.</summary>
    public void updateTileProtectionCover(int tileId, int tileType, int tileUserId, long time)
    {
        if (protections == null || IsWarFrozen) return;
        int x = (tileId - 1) % m_mapTotalCols + 1, y = (tileId - 1) / m_mapTotalCols + 1;
        var great = TileTypes.Is2x2(tileType);
        if (great && tileType != Constant.TileType.TILE_TYPE_AVA_SUPER_WONDER1) return;
        time = ProtectedUntil(tileType, time);
        tileMgr?.Forget(x, y);
        if (great) tileMgr?.Forget(x, y + 1);
        if (!MapControllerAVAImp.checkProtected(time))
        {
            protections.deactivateTileProtectionHUD(tileId);
            return;
        }
        protections.activateTileProtectionHUD(tileId, Frame.Tile(x, y) + (great ? new System.Numerics.Vector3(Frame.W / 2, 0, -Frame.H / 2) : default), time, great,
            tileUserId == 0 || tileUserId == Datas.Instance.tvuid());
    }

    /// <summary>Besides, the great wonder is protected when the war begins.</summary>
    private static long ProtectedUntil(int tileType, long time) => TileTypes.Is2x2(tileType) ? Math.Max(time, GameMain.Ava.Event.GetSuperWonderProtectTime()) : time;

    /// <summary>Shows the protection of tiles that the player came to know of by the answer for their block.</summary>
    private void ShowProtections()
    {
        if (protections == null) return;
        foreach (var block in tiles.cacheBlocks)
            foreach (var tile in block.data)
                if (tile != null && _Global.INT64(tile["protectTime"]) > GameMain.unixtime)
                    updateTileProtectionCover(_Global.INT32(tile["tileId"]), _Global.INT32(tile["tileType"]),
                        _Global.INT32(tile["tileUserId"]), _Global.INT64(tile["protectTime"]));
    }
}
