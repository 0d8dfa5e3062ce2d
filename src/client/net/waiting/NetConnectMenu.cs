using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Covers the screen while a request waits: a dim sheet, a turning wheel and a line of text. Most answers come before it is seen.</summary>
public sealed class NetConnectMenu : WYXMenu
{
    public const string LoadingTextKey = "MainChrome.Loadingddd";

    private const int aniFramCnt = 8;
    private const float FrameTime = 0.1f, bgLabelAlpha = 0.5f;

    public Label? bgLabel, aniLabel, loadTextLabel;

    private readonly ITexture?[] imgs = new ITexture?[aniFramCnt];
    private int aniIdx;
    private float frameTimeCtrl;

    /// <summary>Seconds of waiting before anything is seen, and those in which it comes then, or goes.</summary>
    private const float Unseen = 0.4f, Dusk = 0.2f;
    private float waited;

    private float Seen => Math.Clamp((waited - Unseen) / Dusk, 0, 1);

    public static bool IsShowLoadingText { get => Looks.Text; set => Looks.Text = value; }
    public static bool IsShowAnime { get => Looks.Wheel; set => Looks.Wheel = value; }
    public static bool IsBGTransparency { get => Looks.Clear; set => Looks.Clear = value; }

    private static Look Looks => Stage.Current.One<Look>();

    /// <summary>From now on it only keeps the player's hands off, unseen. Who asks for that takes it back with <see cref="ResetState"/>.</summary>
    public static void ShowPure() => (Looks.Text, Looks.Wheel, Looks.Clear) = (false, false, true);

    public static void ResetState() => (Looks.Text, Looks.Wheel, Looks.Clear) = (true, true, false);

    public override void Init()
    {
        base.Init();
        for (var i = 0; i < aniFramCnt; i++) imgs[i] = TextureMgr.Instance.LoadTexture($"load_{i + 1}", TextureType.LOADING);
        var (width, height) = imgs[0] is { } first ? ((int)first.Size.X, (int)first.Size.Y) : (0, 0);
        aniLabel?.rect = new((640 - width) / 2, (960 - height) / 2, width, height);
        aniLabel?.Background = imgs[0];
        loadTextLabel?.txt = "";
        loadTextLabel?.rect = new(0, (960 - height) / 2 + height, 640, 30);
        SetVisible(true);
    }

    /// <summary>The scene waits with the player, and is seen on both sides too.</summary>
    protected override bool HasBoards => false;

    public override void OnPush(object? param) { }

    public override void OnPop() => ResetState();

    /// <summary>To be called in each frame, whether somebody waits or not.</summary>
    public override void Update()
    {
        var time = Stage.Current.Clock.Delta;
        waited = MenuMgr.Instance.netBlock ? Math.Min(waited + time, Unseen + Dusk) : waited > Unseen ? waited - time : 0;
        SetColor(Color.White.WithAlpha(Seen));
        if (!IsShowAnime || (frameTimeCtrl -= time) >= 0) return;
        frameTimeCtrl += FrameTime;
        aniIdx = (aniIdx + 1) % aniFramCnt;
        aniLabel?.Background = imgs[aniIdx];
    }

    public override void Draw()
    {
        if (Seen > 0) base.Draw();
    }

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        var gui = Gui.Current;
        var saved = gui.Color;
        gui.Color = Color.Black.WithAlpha(IsBGTransparency ? 0 : bgLabelAlpha * saved.A);
        bgLabel?.Draw();
        gui.Color = saved;
        if (IsShowAnime) aniLabel?.Draw();
        if (loadTextLabel is { txt: "" } && Datas.IsStringReady()) loadTextLabel.txt = Datas.getArString(LoadingTextKey);
        if (IsShowLoadingText) loadTextLabel?.Draw();
    }

    private sealed class Look
    {
        public bool Text = true, Wheel = true, Clear;
    }
}
