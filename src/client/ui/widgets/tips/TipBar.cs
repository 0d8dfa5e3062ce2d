using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A strip with a notice: it opens like a shutter, and closes by itself after a time or when it is told to.</summary>
public class TipBar : UIObject
{
    private const float Speed = 5.8f, Slowing = -2.35f, OpensAt = 475, ClosesAt = 455;

    /// <summary>What the owner wants to be called when the bar is open, and when it is closed.</summary>
    public Action? OnLineInFinish, OnLineOutFinish;

    private LineGUIAnimation? lineIn, lineOut2;
    private float time;

    /// <summary>Seconds until the bar closes by itself; 0: never.</summary>
    public float StopTime { get; set; }

    public override void Init()
    {
        base.Init();
        rect = CreateRect();
        (lineIn, lineOut2, time) = (null, null, 0);
    }

    public override void Update()
    {
        base.Update();
        if (!IsShow() || StopTime <= 0) return;
        time += Stage.Current.Clock.Delta;
        if (time < StopTime) return;
        Hide();
        time = 0;
    }

    /// <summary>Makes it ready for the map, which gives it its place.</summary>
    public virtual void InitForWorldMap() { }
    public virtual void setInfoContent(string? content) { }
    public virtual bool IsShow() => visible;
    public virtual void ReSetRect() { }
    public virtual void SetTipBarStopTime(float t) => StopTime = t;
    /// <summary>The bar's place when it is open.</summary>
    public virtual RectF CreateRect() => default;

    public virtual void Show() => LineInAnimate();

    public virtual void WorldMapShow()
    {
        WorldMapLineInAnimate();
        time = 0;
    }

    public virtual void Hide() => LineOutAnimate();

    public virtual void LineInAnimate() => Open(Folded(CreateRect(), OpensAt), CreateRect(), 0, Speed, Slowing);
    public virtual void LineOutAnimate() => Close(CreateRect(), Folded(CreateRect(), ClosesAt), OnLineOutFinish, 0, Speed, Slowing);

    public virtual void OnOutFinish()
    {
        visible = false;
        OnLineOutFinish?.Invoke();
    }

    public virtual void OnInFinish()
    {
        OnLineInFinish?.Invoke();
        time = 0;
    }

    /// <summary>Opens the bar over the map, as wide as the screen.</summary>
    public virtual void WorldMapLineInAnimate()
    {
        var screen = Stage.Current.Screen;
        var open = new RectF(0, screen.Y * 0.4f, screen.X, screen.Y * 0.2f);
        Open(Folded(open, OpensAt), open, 0, Speed, Slowing);
    }

    protected virtual LineGUIAnimation LineAnimate(LineGUIAnimation? previous, Action? finish, UIObject uiobject, RectF from, RectF to, float s, float v, float a)
    {
        previous?.Enable = false;
        return GUIAnimationManager.Instance.CreateLineAnimation(finish, uiobject, from, to, s, v, a);
    }

    protected void Open(RectF from, RectF to, float s, float v, float a)
    {
        // A closing that still runs would fold the bar up again.
        lineOut2?.Enable = false;
        (visible, rect, time) = (true, from, 0);
        lineIn = LineAnimate(lineIn, OnLineInFinish, this, from, to, s, v, a);
    }

    protected void Close(RectF from, RectF to, Action? finish, float s, float v, float a)
    {
        lineIn?.Enable = false;
        lineOut2 = LineAnimate(lineOut2, finish, this, from, to, s, v, a);
    }

    protected static RectF Folded(RectF open, float y) => open with { Y = y, Height = 0 };

    /// <summary>The text and what lies behind it fill the bar.</summary>
    protected static void Fit(Label? info, Label? back, float width, float height)
    {
        info?.rect.Width = width;
        info?.rect.Height = height;
        back?.rect.Width = width;
        back?.rect.Height = height;
    }

    protected void Dress(Label? info, Label? back)
    {
        Fit(info, back, rect.Width, rect.Height);
        back?.setBackground("black_Translucent", TextureType.DECORATION);
        visible = false;
    }

    protected void DrawText(Label? info, Label? back)
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        back?.Draw();
        info?.Draw();
        Gui.Current.EndGroup();
    }
}
