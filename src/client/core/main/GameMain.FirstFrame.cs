/*
 * Sets up a run of the game and sends its first request. OnStart finds the shared objects, resets
 * the flags, subscribes to the desktop's events and prepares the tutorial. It then calls
 * firstRequire, which loads local texts and the main menu and posts the server time request for
 * the next frame; from there the two firstGetServerTime callbacks carry on. The loading fields set
 * here are used by onLevelLoaded when the first scene stands.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The first frame: what the run needs, then the first word to the server.
public sealed partial class GameMain
{
    /// <summary>
    /// The size that the screen ratios are measured against: a screen of 1280 by 1920 gives 2 for
    /// both.
    /// </summary>
    private const float LogicWidth = 640, LogicHeight = 960;

    public AssetBundleOTADownloader? otaDownloader { get; private set; }
    public AssetBundleManager_Deprecate? assetBundleManager_Deprecate { get; private set; }

    private CloudMgr? cloudMgr;
    private SceneObject? loadingCameraObj;
    /// <summary>The loading screen, until the first scene shows.</summary>
    private Loading? loading;
    private FTEMgr? fteMgr;
    private long sessionTime;
    /// <summary>The first scene has not come yet.</summary>
    private bool comeFromLoading;
    private bool isFirstSession;

    /// <summary>The world map keeps the kinds of its tiles in files.</summary>
    internal static bool USE_GHOST_MAP_2_CACHE_TILE_MOTIFS => true;

    protected override void OnStart()
    {
        _GlobalLog.Log("GameMain start");
        var stage = Stage.Current;
        if (stage.Find("GlobalObj") is { } shared)
        {
            assetBundleManager_Deprecate = shared.Get<AssetBundleManager_Deprecate>();
            otaDownloader = shared.Get<AssetBundleOTADownloader>();
            otaDownloader?.setOwner(this);
        }
        SoundMgr.Instance.setAssetBundleManager(assetBundleManager_Deprecate);
        GameRun.Current.gameTime = 0;
        // Sends onLevelLoaded down its first path, behind the loading screen; BeginPlay clears it,
        // and later scenes take the short path.
        comeFromLoading = true;
        ResetFlags();
        ListenToLog();
        // Each of these three needs its counterpart in OnDestroy, or the desktop would go on
        // calling a destroyed GameMain.
        stage.Services.Desktop.Paused += Paused;
        stage.Services.Desktop.Focused += Focused;
        stage.Services.Desktop.Quitting += Quitting;
        NewUpdateSeed.SetQuillBehavior(this);
        ErrorMgr.Instance.Init();
        PopupMgr.Instance.ShowAgain();
        // A CloudMgr that is already held is kept, but init runs either way.
        cloudMgr ??= stage.Objects.Make("CloudMgr")?.Get<CloudMgr>();
        cloudMgr?.init();
        loadingCameraObj = stage.Find("LoadingCamera");
        loading = loadingCameraObj?.Get<Loading>();
        (GameRun.Current.horizRatio, GameRun.Current.vertRatio) = (stage.Screen.X / LogicWidth, stage.Screen.Y / LogicHeight);
        fteMgr = stage.One<FTEMgr>();
        fteMgr.PreInit();
        firstRequire();
        sessionTime = (long)stage.Clock.Real;
        if (USE_GHOST_MAP_2_CACHE_TILE_MOTIFS) ReadTileCaches();
    }

    protected override void OnDestroy()
    {
        Stage.Current.Services.Desktop.Paused -= Paused;
        Stage.Current.Services.Desktop.Focused -= Focused;
        Stage.Current.Services.Desktop.Quitting -= Quitting;
    }

    private static void ReadTileCaches()
    {
        var cache = GhostMap.getInstance();
        foreach (var worldMap in (bool[])[true, false])
        {
            // The switch must come before the read, which works on the chosen set. As false comes
            // last, that set stays chosen afterwards.
            cache.switchDataSet(worldMap);
            if (!cache.ReadFromFile()) cache.ClearData();
        }
    }

    private void firstRequire()
    {
        VeskNet.setInLoadingScene(false);
        isFirstSession = !FTEMgr.isUserStartFTE(Datas.Instance.tvuid(), Datas.Instance.worldid());
        Datas.Instance.loadStringsFromLocal();
        MenuMgr.Instance.InitMainMenu();
        Stage.Current.Post(AskServerTime);      // in the next frame: this one has read the scene
    }

    private void AskServerTime() => VeskNet.reqServerTime(firstGetServerTimeOk, firstGetServerTimeError, LocaleUtil.getInstance().ConfigFileVersion);

    /// <summary>
    /// Expects UTC, for the subtraction ignores the kind of the DateTime and a local time would be
    /// off by its zone. Fractions are cut: 1.5 seconds after the epoch gives 1500.
    /// </summary>
    private static long Milliseconds(DateTime moment) => (long)(moment - DateTime.UnixEpoch).TotalMilliseconds;
}
