using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

// What the scene is made of, and its coming and going.
public sealed partial class MapController
{
    /// <summary>Tiles beyond the map's edge on which the meadow ends in mist.</summary>
    private const int Beyond = 24;
    /// <summary>So many tiles share one picture of the meadow.</summary>
    private const int MeadowTiles = 4;

    private void Build()
    {
        var meadow = SceneSprites.New("ground", Object);
        meadow.LocalPosition = new(Frame.xOrg - Frame.W / 2, TileFrame.Ground, Frame.yOrg + Frame.H / 2);
        ground = meadow.Add<Engine.Ground>();
        (ground.Tile, ground.Order, ground.PerFrame) = (new(Frame.W, Frame.H), -10, 3);
        ground.Field = new(-Beyond, -Beyond, m_mapTotalCols + Beyond, m_mapTotalRows + Beyond);
        ground.Painter = PaintMeadow;
        tileMgr = SceneSprites.New("tiles", Object).Add<MapTileMgr>();
        (tileMgr.Frame, tileMgr.Look, tileMgr.Changes) = (Frame, setTexture, () => tiles.Changes);
        BuildMarks();
        BuildMarches();
        TournamentManager.getInstance().setTileCoordContext(Frame.xOrg, Frame.yOrg, Frame.W, Frame.H);
        SceneSprites.New("clouds", Object).Add<MapClouds>().Order = 5;
        homeArrow = isAVAMinimapMapController() ? null : Stage.Current.Objects.Make("parts/HomeArrow", Object)?.Get<HomeArrow>();
        tileInfoPopUp = Stage.Current.Objects.Make("parts/TileInfoPopUp", Object)?.Get<TileInfoPopUp>();
        tileInfoPopUp?.listener = this;
    }

    private SKImage? meadowPicture;

    private void PaintMeadow(SKCanvas canvas, int x, int y, float pixels)
    {
        meadowPicture ??= TextureMgr.Instance.LoadTexture(isAVAMinimapMapController() ? "map_view_bg2" : "map_view_bg", TextureType.MAP17D3A_TILE)?.Image(1);
        if (meadowPicture == null) return;
        float part = meadowPicture.Width / (float)MeadowTiles;
        int i = (x % MeadowTiles + MeadowTiles) % MeadowTiles, j = (y % MeadowTiles + MeadowTiles) % MeadowTiles;
        canvas.DrawImage(meadowPicture, SKRect.Create(i * part, j * part, part, part), SKRect.Create(0, 0, pixels, pixels), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        // Beyond the edge mist lies, thicker with every tile.
        var out_ = Math.Max(Math.Max(-x, x - m_mapTotalCols + 1), Math.Max(-y, y - m_mapTotalRows + 1));
        if (out_ > 0) canvas.DrawRect(0, 0, pixels, pixels, new SKPaint { Color = new SKColor(0xC9, 0xD6, 0xDA, (byte)Math.Min(255, 24 + out_ * 15)) });
    }

    /// <summary>All lands, camps and castles: the player sees most of them at once.</summary>
    protected override IEnumerable<ITexture> FirstPictures()
    {
        string[] names = ["w_0_1_1", .. ((int[])[10, 11, 20, 30, 40, 50]).SelectMany(land => Enumerable.Range(1, 3).Select(rank => $"w_{land}_{rank}_1")),
            .. Enumerable.Range(1, 3).Select(rank => $"Barbarian_{rank}_1"), .. Enumerable.Range(1, 3).Select(rank => $"w1_0_{rank}_1")];
        return names.Select(TextureMgr.Instance.FindPicture).OfType<ITexture>();
    }

    protected override bool Painted(IReadOnlyCollection<ITexture> pictures)
    {
        var density = Stage.Current.Density;
        return pictures.Count(picture => !picture.Ask(SceneCanvas.Detail(TileDetail / picture.Size.X * density, density))) == 0;
    }

    /// <summary>Canvas units across a tile at the zoom at which the map opens.</summary>
    private const float TileDetail = 125;

    public override void toFront()
    {
        GameMain.Instance.TouchForbidden = GameMain.Instance.ForceTouchForbidden = false;
        HidePopup();
        Unselect();
        ResetState();
        (isInFront, MapView.instance.AllForceUpdateOnlyNextTime) = (true, true);
        MapMoveAnim.avoidForceUpdateWorldMapWithinSecond(2);
        SetShown(true);
        if (reqBlockNames.Count == 0) constructReqTile();
        if (reqTileFlag == REQ_TILE_WAITING) moveReqWorldMap();
        else autoUpdateMap();
        getTilesResourceStatesInfoDic(false);
        TournamentManager.getInstance().setAcceptSocketData(!isAVAMinimapMapController());
        WarToFront();
    }

    public override void toBack()
    {
        StopDrag();
        EndFlight();
        (isInFront, pendingTap) = (false, null);
        HidePopup();
        Unselect();
        SetShown(false);
        Cancel(autoUpdateMap);
        if (!isAVAMinimapMapController()) LeaveBattles();
        WarToBack();
        if (GameMain.USE_GHOST_MAP_2_CACHE_TILE_MOTIFS) GhostMap.getInstance().Set(tiles.IsWorld).WriteToFile();
    }

    /// <summary>Nothing is told of the tournament's tiles while nobody looks at them.</summary>
    private static void LeaveBattles()
    {
        TournamentManager.getInstance().setAcceptSocketData(false);
        TournamentManager.getInstance().cleanupTileContext();
        TournamentMarchManager.Instance.cleanup();
        TileStateUnderAttackManager.getInstance().cleanup();
        MarchEffectManager.getInstance().cleanupAllEffectOnStages();
    }

    public override void Unload() => curCamera?.Object.Destroy();

    protected override void OnDestroy()
    {
        war?.Free();
        protections?.cleanup();
        NewSocketNet.Instance.UnregisterConnectedHandlers(OnNewNetworkNodeConnected);
    }
}
