/*
 * Takes the game from its start to the request for the main scene. OnStart prepares settings,
 * bundles and pictures, then connects by itself after a moment or, in an internal build, waits for
 * the picker. Both ways lead to Connect, which selects the server, starts the network and asks for
 * the scene. Meanwhile OnFrame moves the bar towards the length that setLoadPercent set last, and
 * OnGui draws land, bar, picker and labels in that order.
 */
using System.Globalization;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The loading screen: it finds the server, brings in the game's main scene and shows how far the start has come.</summary>
public sealed partial class Loading : Component
{
    private const int BarStart = 30, BarLength = 401, BarStep = 10, TipCount = 20;
    private const float BarFrameTop = 762;

    /// <summary>The tip, and how far the downloads are.</summary>
    public Label? loadMessage, updateMessage;

    private readonly GuiStyle loadingBarStyle = new() { Border = new(15, 15, 0, 0) };
    private ITexture? logoIcon, loadingBarBg, m_loadingBarHead;
    private LoadingMenu? loadingMenu;
    private DateTime startTime;
    private int loadingBarCurMaxLength, lastTip;
    /// <summary>
    /// The length that is drawn now. It follows loadingBarCurMaxLength and never shrinks.
    /// </summary>
    private float loadingBarLength = BarStart;
    private string loadStr = "", downloadingMessage = "";
    private float untilSecond;
    private float land;     // how much of the land is seen

    /// <summary>The land that a wide window shows beside the picture.</summary>
    private static readonly RectF Around = new(-TitleFamily.Beside, 0, 640 + 2 * TitleFamily.Beside, 960);
    private ITexture? around;

    protected override void OnCreate()
    {
        // The mark is set only after the folder is gone, so a deletion that throws is tried again
        // at the next start.
        if (Store.Get("old_ota_force_del", 0) != 0) return;
        DeleteFolder("ota");
        Store.Set("old_ota_force_del", 1);
    }

    protected override void OnStart()
    {
        BeginTips();
        AnalyticsManager.Instance.Init();
        AnalyticsManager.Instance.StartTimeTrackEvent("loading");
        startTime = DateTime.Now;
        var mode = GameRun.Current.coldStart ? LoadingTimeTracker.StartMode.FirstStart : LoadingTimeTracker.StartMode.Restart;
        LoadingTimeTracker.Instance.StartTracking(mode, VeskNet.SendLoadingTimeBI);
        _Global.LOWENDPRODUCT = false;
        LocaleUtil.getInstance().Init();
        // LoadBundles and LoadPictures ask Datas for the theme and the language, so this comes
        // before them.
        Datas.Instance.init();
        Datas.Instance.setLoginCnt(Datas.Instance.getLoginCnt() + 1);
        AttackFlash.SetEnable(false);
        LoadBundles();
        LoadPictures();
        MenuMgr.free();
        FontMgr.Init();
        setLoadPercent(30);
        // Only a build with InternalVersion 0 connects by itself. Any other waits for a button of
        // the picker and gets the last user id filled in.
        if (BuildSetting.InternalVersion == 0) After(0.1f, startLoad);
        else buid = Store.Get("test_Build", "");
        Stage.Current.Services.Desktop.Paused += Paused;
        After(0.1f, SoundMgr.Instance.PlaySplashMusic);
        loadingMenu?.Init();
    }

    protected override void OnDestroy()
    {
        // The handler is static and would stay subscribed after this screen is gone; the next
        // screen would then add it a second time.
        Stage.Current.Services.Desktop.Paused -= Paused;
        dusk.Dispose();
    }

    private static void Paused(bool on)
    {
        if (on) LoadingTimeTracker.Instance.OnAppPause();
    }

    private static void LoadBundles()
    {
        var bundles = AssetBundleManager.Instance;
        bundles.Init($"{GameMain.GetApplicationDataSavePath()}/ota/{Datas.Instance.getGameTheme()}");
        bundles.LoadResourceListFromLocal();
        foreach (var name in (string[])["load", "loading", "Loading_new"]) bundles.LoadAssetBundle(name);
        TextureMgr.Instance.InitSpt();
    }

    private void LoadPictures()
    {
        var textures = TextureMgr.Instance;
        // A language without a logo of its own gets the English one.
        logoIcon = textures.LoadTexture("gamelogo_" + Datas.Instance.getGameLanguageAb(), TextureType.LOADING) ?? textures.LoadTexture("gamelogo_en", TextureType.LOADING);
        around = textures.LoadTexture("loading_Around", TextureType.LOADING);
        loadingMenu = textures.loadAnimationSprite("Loading_2018", "Loading")?.Copy(Object).Get<LoadingMenu>();
        loadingBarBg = textures.LoadTexture("loading_progressbar", TextureType.LOADING);
        loadingBarStyle.Normal.Background = textures.LoadTexture("loading_tiao2", TextureType.LOADING);
        // Without a name the head stays null, and DrawBar leaves it out.
        if (LocaleUtil.getInstance().LoadingInfo("ScrollHeader") is { Length: > 0 } head) m_loadingBarHead = textures.LoadTexture(head, TextureType.LOADING);
    }

    /// <summary>The bar grows towards that percentage.</summary>
    public void setLoadPercent(int percent)
    {
        // Maps 0 to 100 percent to lengths from 30 to 401, the values of BarStart and BarLength.
        // 30 percent gives 141.3, cut to 141, and 60 percent gives 252. Below 100 percent the bar
        // stops short of the length for which finished() waits.
        loadingBarCurMaxLength = (int)(percent * 3.71f + 30);
        _GlobalLog.Log($"$$$$$  After loding--percent  : {percent}  :{(DateTime.Now - startTime).TotalMilliseconds.ToString(CultureInfo.InvariantCulture)}");
    }

    /// <summary>The drawn bar has come to its end.</summary>
    public bool finished() => loadingBarLength >= BarLength;

    private void startLoad() => loadNextLevel(_Global.RELEASE_SERVER_ID);

    /// <summary>Goes to a server of the list.</summary>
    public void loadNextLevel(string server) => Connect(() => VeskNet.selectServer(server), server == VeskNet.URL_US_OFFICIAL);

    private void Connect(Action selectServer, bool official)
    {
        LoadingTimeTracker.Instance.OnStartConnectingServer();
        LoadingProfiler.Instance.StartTimer("Load GameMain");
        setLoadPercent(50);
        // The selection comes before init, and MobileId is asked only here, so an id set in the
        // picker up to this moment still counts.
        selectServer();
        VeskNet.init(MobileId(official), SoundMgr.Instance);
        ApplySwitches();
        Stage.Current.Objects.Template("menu/MainChrome");      // the largest object of the scene, for which its frame has no time
        Stage.Current.LoadSoon("scenes/Game");
        setLoadPercent(60);
    }

    protected override void OnFrame()
    {
        // The present length is the lower bound, so a smaller target only halts the bar. The inner
        // Max keeps the upper bound from falling below it, where Math.Clamp would throw. With a
        // Beat of 1 and a target of 141, 30 becomes 40, and 138 becomes 141 instead of 148.
        loadingBarLength = Math.Clamp(loadingBarLength + BarStep * Stage.Current.Clock.Beat, loadingBarLength, Math.Max(loadingBarLength, loadingBarCurMaxLength));
        // What follows runs about once a second, and in the first frame too, since the counter
        // starts at 0.
        if ((untilSecond -= Stage.Current.Clock.Delta) > 0) return;
        untilSecond = 1;
        // A text from SetMessage wins over the random tips: those change only the label, and this
        // puts loadStr back within a second.
        if (loadStr != "") loadMessage?.txt = loadStr;
        ShowDownloads(AssetBundleManager.Instance.DownloadCompleteCount, AssetBundleManager.Instance.DownloadTotalCount);
    }

    /// <summary>Asks the server for a tip of its own.</summary>
    public void reqLoadingTips() => VeskNet.reqLoadingTips(reply => SetMessage(_Global.GetString(reply["data"])), _ => loadMessage?.txt = "");

    public void SetMessage(string text)
    {
        // Without a label the whole assignment is skipped, so loadStr keeps its old text too.
        if (text != loadStr) loadMessage?.txt = loadStr = text;
    }

    private void ShowDownloads(int complete, int total)
    {
        // Hidden as soon as complete has caught up with total, and also at 0 of 0.
        updateMessage?.SetVisible(total > complete);
        if (total <= complete) return;
        if (downloadingMessage == "") downloadingMessage = Datas.getArString("OTA.LoadingTips");
        updateMessage?.txt = $"{downloadingMessage} ({complete}/{total})";
    }

    /// <summary>Begins to show tips as soon as there are texts: these come while the bar already grows.</summary>
    private void BeginTips()
    {
        if (Datas.IsStringReady()) Every(0, 10, MRandomMessageTips);
        else After(0.1f, BeginTips);
    }

    /// <summary>Shows another tip than the last one; none where the texts have none.</summary>
    private void MRandomMessageTips()
    {
        int tip;
        // Draws from 0 to 19 until the number differs from the last one. As lastTip starts at 0,
        // the first tip is never number 0.
        do tip = Random.Shared.Next(TipCount);
        while (tip == lastTip);
        lastTip = tip;
        var key = "randomMessageTipsNum.u" + tip;
        loadMessage?.txt = Datas.IsExistString(key) ? Datas.getArString(key) : "";
    }

    public override int GuiDepth => 2;

    protected override void OnGui()
    {
        var gui = Gui.Current;
        // setGUIMatrix changes the matrix of the shared Gui, so it is kept here and put back at
        // the end for whatever is drawn next.
        var before = gui.Matrix;
        _Global.setGUIMatrix();
        DrawLand(gui);
        if (gui.Event.Kind == GuiEventKind.Repaint) DrawBar(gui);
        if (BuildSetting.InternalVersion != 0 && showDebugServers)
        {
            if (!loadStarted) displayServer();
            DisplayErrorTrigger();
        }
        loadMessage?.Draw();
        updateMessage?.Draw();
        gui.Matrix = before;
    }

    /// <summary>On the very first start the land is still being painted: it rises from the dusk when it is ready.</summary>
    private void DrawLand(Gui gui)
    {
        // OnGui runs for other events too; if those passed, land would grow more than once a frame
        // and the fade would depend on input.
        if (gui.Event.Kind != GuiEventKind.Repaint) return;
        using var beside = gui.Beside();
        var isWide = gui.Sides.IsWide;
        // Before the fade the menu has to be ready, and in a wide window the picture around it as
        // well. Once land is above 0 this is not asked again. It rises only after Ready() has
        // answered true, so loadingMenu is not null inside.
        if (land > 0 || loadingMenu?.Ready() == true && (!isWide || around?.Ask(Stage.Current.Density) == true))
        {
            // The fade takes a quarter of a second. Min lets it end at exactly 1, on which the
            // comparison below relies.
            land = Math.Min(1, land + Stage.Current.Clock.Delta * 4);
            if (isWide && around != null) gui.Picture(Around, around);
            loadingMenu!.Draw();
        }
        if (land == 1) return;
        var color = gui.Color;
        // The dusk lies over the land and fades as that appears: with land at 0.25 it is still
        // drawn at 0.75.
        gui.Color = color.WithAlpha(1 - land);
        gui.Picture(gui.Room, dusk);
        gui.Color = color;
    }

    private void DrawBar(Gui gui)
    {
        if (logoIcon != null) gui.Picture(new(320 - logoIcon.Size.X / 2, 70, logoIcon.Size.X, logoIcon.Size.Y), logoIcon);
        if (loadingBarBg != null) gui.Picture(new((640 - loadingBarBg.Size.X) / 2, BarFrameTop, loadingBarBg.Size.X, loadingBarBg.Size.Y), loadingBarBg);
        // The bar starts at x 117, so a length of 252 ends at 369, and the head is centred on that
        // end.
        var bar = new RectF(117, 792, Math.Min(loadingBarLength, BarLength), 32);
        gui.Label(bar, nothing, loadingBarStyle);
        if (m_loadingBarHead is { Size: var size }) gui.Picture(new(bar.Right - size.X / 2, bar.Center.Y - size.Y / 2, size.X, size.Y), m_loadingBarHead);
    }

    private readonly GuiContent nothing = new("");
    /// <summary>PERF: a strip, for all columns are the same.</summary>
    private readonly DrawnPicture dusk = new(4, 960, canvas =>
    {
        // The stops lie at 0, 432 and about 595 of the 960 units; below the last one its colour
        // goes on unchanged.
        using var shade = SKShader.CreateLinearGradient(new(0, 0), new(0, 960), [new(0xFF1D2A44), new(0xFF54506B), new(0xFF2A3524)], [0, 0.45f, 0.62f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade };
        canvas.DrawPaint(paint);
    });
}
