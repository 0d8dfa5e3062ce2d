using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Rises from its place, stays a moment and is hidden.</summary>
public sealed class FloatingLabel : Label
{
    private const float Rise = 100, Speed = 1.8f, Slowing = -1.35f;

    public Action<FloatingLabel>? OnFinish;

    private IGUIAnimation? line, fade;
    private RectF backRect;
    private bool isLineFinish, isFadeFinish;

    /// <summary>The place from which the label rises.</summary>
    public RectF BackRect { set => backRect = value; }

    public override void Init()
    {
        base.Init();
        SetVisible(false);
        line = fade = null;
    }

    public void Reset() => (alpha, rect) = (1, backRect);

    public void Begin()
    {
        Reset();
        isLineFinish = isFadeFinish = false;
        LineAnimate();
        FadeAnimate();
        SetVisible(true);
    }

    public void LineAnimate()
    {
        line?.Enable = false;
        line = LineAnimate(OnLineFinish, rect, rect with { Y = rect.Y - Rise }, 0, Speed, Slowing);
    }

    public LineGUIAnimation LineAnimate(Action? finish, RectF from, RectF to, float s, float v, float a) =>
        GUIAnimationManager.Instance.CreateLineAnimation(finish, this, from, to, s, v, a);

    /// <summary>Runs a fade that changes nothing: its end tells how long the label stays.</summary>
    public void FadeAnimate()
    {
        fade?.Enable = false;
        fade = FadeAnimate(OnFadeFinish, 0, Speed, Slowing);
    }

    public FadeGUIAnimation FadeAnimate(Action? finish, float s, float v, float a)
    {
        var made = GUIAnimationManager.Instance.CreateFadeAnimation(finish, this);
        made.SetDefault(true);
        GUIAnimationManager.Instance.Start(made, s, v, a);
        return made;
    }

    private void OnLineFinish()
    {
        isLineFinish = true;
        EndWithBoth();
    }

    private void OnFadeFinish()
    {
        isFadeFinish = true;
        EndWithBoth();
    }

    /// <summary>Hidden first: who is told may begin it again.</summary>
    private void EndWithBoth()
    {
        if (!isLineFinish || !isFadeFinish) return;
        SetVisible(false);
        OnFinish?.Invoke(this);
    }
}
