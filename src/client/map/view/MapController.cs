using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The world map, and in a scene of its own the map of the alliance war. Its parts lie in files by concern: Window and Requests
/// fetch tiles, Look and Flags tell what they show, Camera, Zoom and Drag move the view, Taps and Selection take clicks.
/// </summary>
public sealed partial class MapController : GestureController
{
    /// <summary>The side of the window whose tiles are kept up to date, in tiles; its middle is the view's.</summary>
    public const int WindowSide = 21;
    private const int Half = WindowSide / 2;
    private const float TileSide = 2.02f;

    /// <summary>The scene's number: 4 for the world map, 9 for the war's.</summary>
    public int SCENE_INDEX = GameMain.WORLD_SCENCE_LEVEL;

    private int m_mapTotalCols = Constant.Map.WIDTH, m_mapTotalRows = Constant.Map.HEIGHT;
    private MapMemCache.DataSet tiles = MapMemCache.instance.World;
    private MapTileMgr? tileMgr;
    private CitySkinEffects? skinEffects;
    private Engine.Ground? ground;
    private WorldMapCamSwitch? camSwitch;
    private TipBar? tipBarOfMarchLine;
    private bool isInFront;

    /// <summary>The war's map is in front.</summary>
    public static bool IS_AVA_NOW => GameMain.Instance.curSceneLev() == GameMain.AVA_MINIMAP_LEVEL;

    public bool isAVAMinimapMapController() => SCENE_INDEX == GameMain.AVA_MINIMAP_LEVEL;
    public TileFrame Frame { get; } = new(TileSide / 2 - TileSide * WindowSide / 2, TileSide * WindowSide / 2 - TileSide / 2, TileSide, TileSide);
    public MapTileMgr? Field => tileMgr;

    protected override void OnCreate()
    {
        if (isAVAMinimapMapController())
            (m_mapTotalCols, m_mapTotalRows, tiles) = (Constant.Map.AVA_MINIMAP_WIDTH, Constant.Map.AVA_MINIMAP_HEIGHT, MapMemCache.instance.War);
        curCamera = Stage.Current.Find(isAVAMinimapMapController() ? "mapCamera2" : "mapCamera")?.Get<Camera>();
        if (curCamera == null) return;
        camSwitch = curCamera.Object.Get<WorldMapCamSwitch>() ?? curCamera.Object.Add<WorldMapCamSwitch>();
        curCamera.Object.Attach(null, Keep.World);
        Build();
        SetRange();
        camSwitch.m_size = targetScaleSize = minScaleSize;
        var home = GameMain.Instance.GetCityInfo(GameMain.Instance.getCurCityId());
        MenuMgr.Instance?.setCoordinateBar(_Global.GetString(home?["a2"]), _Global.GetString(home?["a3"]));
        NewSocketNet.Instance.RegisterConnectedHandlers(OnNewNetworkNodeConnected);
        Arrive(SCENE_INDEX, 0);
    }

    protected override void OnFrame()
    {
        if (curCamera is not { Object.Visible: true }) return;          // still being painted, behind another scene
        MapMemCache.instance.updateTime();
        AdvanceFlight();
        base.OnFrame();
        AdvanceWindow();
        AdvanceMarches();
        if (tileMgr != null) skinEffects?.Show(tileMgr.Dressed);
        worldBossAnim();
        SetMyCityDirection();
        AdvanceBattles();
        AdvanceWar();
        tipBarOfMarchLine?.Update();
        TakeTournamentChange();
    }

    private void AdvanceBattles()
    {
        if (isAVAMinimapMapController() || curCamera is not { Alive: true }) return;
        MarchEffectManager.instance.freeAllEffectOnStagesHint();
        TileStateUnderAttackManager.getInstance().Advance(curCamera, Frame);
    }

    protected override void OnFixedStep() => EaseZoom();

    /// <summary>Fetches everything anew if the tournament has changed something; whether it had.</summary>
    private bool TakeTournamentChange()
    {
        if (TournamentManager.getInstance() is not { ActivitySituationChanged: true } tournament) return false;
        tournament.ActivitySituationChanged = false;
        RepaintAll();
        return true;
    }

    /// <summary>Fetches everything anew that is known.</summary>
    private void RepaintAll()
    {
        MapView.instance.AllForceUpdateOnlyNextTime = true;
        repaint(true);
    }

    public void setTipBar(SceneObject? bar, int seconds)
    {
        tipBarOfMarchLine = bar?.Get<InfoTipsBar>();
        tipBarOfMarchLine?.Init();
        tipBarOfMarchLine?.SetTipBarStopTime(seconds);
    }

    public void toggleShowTileLevel() => ShowLevels(!displayTileLevel);
    public void hideLevelMarks() => ShowLevels(false);

    private bool displayTileLevel;

    private void ShowLevels(bool on)
    {
        displayTileLevel = on;
        tileMgr?.ForgetAll();
        show();
    }

    public void onGotoCampaign()
    {
        onGotoMistExpedition();
        if (isAVAMinimapMapController()) protections?.cleanup();
        else
        {
            TournamentMarchManager.Instance.cleanup();
            TileStateUnderAttackManager.getInstance().cleanup();
        }
    }

    public void onGotoAVA() => onGotoCampaign();

    public void onGotoMistExpedition()
    {
        hideLevelMarks();
        showedTileName = null;
    }

    public void onAbandonTileOK(int tileId)
    {
        if (!isAVAMinimapMapController()) return;
        GameMain.Instance.forceRepaintWorldMap2();
        protections?.deactivateTileProtectionHUD(tileId);
    }

    public void onCityMoved(int oldX, int oldY, int newX, int newY) => GameMain.Instance.forceRepaintWorldMap2();
}
