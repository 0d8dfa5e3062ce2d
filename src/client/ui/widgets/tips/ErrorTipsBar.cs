using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A notice across the screen. Its owner draws it and sets its text as an <see cref="ErrorTipsBar"/>; a container does not.</summary>
public class ErrorTipsBar : TipBar
{
    public Label? info, back;

    private RectF Closed => CreateRect() with { Height = 0 };

    public override void Init()
    {
        base.Init();
        Dress(info, back);
    }

    public override void ReSetRect() => Fit(info, back, 640, 180);
    public override RectF CreateRect() => new(20, 400, 600, 100);
    public new void setInfoContent(string? content) => info?.txt = content ?? "";

    public override void Show()
    {
        base.Show();
        visible = true;
    }

    public override void Hide()
    {
        base.Hide();
        visible = false;
    }

    public override void LineInAnimate() => Open(Closed, CreateRect(), 0, 5.8f, -2.35f);
    public override void LineOutAnimate() => Close(CreateRect(), Closed, OnLineOutFinish, 0, 5.8f, -2.35f);

    public new void Draw() => DrawText(info, back);
}
