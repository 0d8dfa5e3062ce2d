/*
 * Builds the map's scene under the controller's own object and moves it between front and back.
 * Both ways hinge on isInFront: while it is false, moveReqWorldMap and autoUpdateMap send nothing.
 * toFront therefore raises it before it asks for tiles, and toBack lowers it once a drag or flight
 * has been ended. Unload and OnDestroy give up the camera and the socket handler.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// What the scene is made of, and its coming and going.
public sealed partial class MapController
{
    private void Build()
    {
        var meadow = SceneSprites.New("ground", Object);
        meadow.LocalPosition = new(Frame.xOrg - Frame.W / 2, TileFrame.Ground, Frame.yOrg + Frame.H / 2);
        ground = meadow.Add<Engine.Ground>();
        (ground.Tile, ground.Order, ground.Field) = (new(Frame.W, Frame.H), -10, new(0, 0, m_mapTotalCols, m_mapTotalRows));
        ground.Picture = TextureMgr.Instance.LoadTexture(isAVAMinimapMapController() ? "map_view_bg2" : "map_view_bg", TextureType.MAP17D3A_TILE);
        tileMgr = SceneSprites.New("tiles", Object).Add<MapTileMgr>();
        (tileMgr.Frame, tileMgr.Look, tileMgr.Changes) = (Frame, setTexture, () => tiles.Changes);
        skinEffects = new(Object, Frame);
        BuildMarks();
        BuildMarches();
        TournamentManager.getInstance().setTileCoordContext(Frame.xOrg, Frame.yOrg, Frame.W, Frame.H);
        Stage.Current.Objects.Make("parts/FloatingLayers", Object)?.Get<FloatingLayerMgr>()?.curCamera = curCamera;
        // Stays null in the war, so hit finds no arrow there and goes straight on to the tile.
        homeArrow = isAVAMinimapMapController() ? null : Stage.Current.Objects.Make("parts/HomeArrow", Object)?.Get<HomeArrow>();
        tileInfoPopUp = Stage.Current.Objects.Make("parts/TileInfoPopUp", Object)?.Get<TileInfoPopUp>();
        tileInfoPopUp?.listener = this;
    }

    public override void toFront()
    {
        HidePopup();
        Unselect();
        ResetState();
        (isInFront, MapView.instance.AllForceUpdateOnlyNextTime) = (true, true);
        MapMoveAnim.avoidForceUpdateWorldMapWithinSecond(2);
        SetShown(true);
        // Fetch sends these names, so they must be worked out before either request below.
        if (reqBlockNames.Count == 0) constructReqTile();
        // What the tournament has changed meanwhile is fetched at once, and not a second time in the first frame.
        if (isAVAMinimapMapController() || !TakeTournamentChange())
        {
            // autoUpdateMap returns at once unless the flag is REQ_TILE_NONE, so a waiting request
            // has to go through moveReqWorldMap.
            if (reqTileFlag == REQ_TILE_WAITING) moveReqWorldMap();
            else autoUpdateMap();
        }
        getTilesResourceStatesInfoDic(false);
        TournamentManager.getInstance().setAcceptSocketData(!isAVAMinimapMapController());
        WarToFront();
    }

    public override void toBack()
    {
        StopDrag();
        // A flight forbids touches for the whole game; left unfinished here, it would keep them
        // forbidden on the next screen.
        EndFlight();
        (isInFront, pendingTap) = (false, null);
        HidePopup();
        Unselect();
        SetShown(false);
        // The timer needs no restart here: toFront fetches anew, and the reply sets it again.
        Cancel(autoUpdateMap);
        if (!isAVAMinimapMapController()) LeaveBattles();
        WarToBack();
        if (GameMain.USE_GHOST_MAP_2_CACHE_TILE_MOTIFS) GhostMap.getInstance().Set(tiles.IsWorld).WriteToFile();
    }

    /// <summary>Stops listening to news of the tournament's tiles, at which nobody looks any more.</summary>
    private static void LeaveBattles()
    {
        TournamentManager.getInstance().setAcceptSocketData(false);
        TournamentManager.getInstance().cleanupTileContext();
        TournamentMarchManager.Instance.cleanup();
        TileStateUnderAttackManager.getInstance().cleanup();
        MarchEffectManager.instance.cleanupAllEffectOnStages();
    }

    public override void Unload() => curCamera?.Object.Destroy();

    protected override void OnDestroy()
    {
        war?.Free();
        protections?.cleanup();
        // The socket's handler list would otherwise still hold this destroyed map and call it at
        // each reconnection.
        NewSocketNet.Instance.UnregisterConnectedHandlers(OnNewNetworkNodeConnected);
    }
}
