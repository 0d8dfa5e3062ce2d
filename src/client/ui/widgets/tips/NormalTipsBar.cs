/*
 * Unfolds a text strip from zero height to animationRect and folds it back, handing s, v and a to
 * the line animation. Set animationRect before Init: the base takes rect from it through
 * CreateRect, and Dress then sizes both labels by that rect.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A notice whose place and pace its file tells.</summary>
public class NormalTipsBar : TipBar
{
    public Label? info, back;
    public float s, v = 5.8f, a = -2.35f;
    public RectF animationRect;

    public override void Init()
    {
        base.Init();
        Dress(info, back);
        OnLineOutFinish ??= () => visible = false;
    }

    public override void InitForWorldMap() => Dress(info, back);
    public override void ReSetRect() => Fit(info, back, 640, 180);
    public override RectF CreateRect() => animationRect;
    public override void setInfoContent(string? content) => info?.txt = content ?? "";

    public override void Show()
    {
        base.Show();
        // Stays true until the closing animation calls back, so the strip is still drawn while it
        // folds up.
        visible = true;
    }

    public override void LineInAnimate() => Open(animationRect with { Height = 0 }, animationRect, s, v, a);
    public override void LineOutAnimate() => Close(animationRect, animationRect with { Height = 0 }, () => visible = false, s, v, a);

    public override void Draw() => DrawText(info, back);
}
