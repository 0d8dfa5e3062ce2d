using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A notice in the middle of the screen; told to close, it is gone at once.</summary>
public class InfoTipsBar : TipBar
{
    public Label? info, back;

    public override void Init()
    {
        base.Init();
        Dress(info, back);
    }

    public override void InitForWorldMap() => Dress(info, back);
    public override void ReSetRect() => Fit(info, back, 640, 180);
    public override RectF CreateRect() => new(70, 500, 500, 120);
    public override void setInfoContent(string? content) => info?.txt = content ?? "";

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

    public override void Draw() => DrawText(info, back);
}
