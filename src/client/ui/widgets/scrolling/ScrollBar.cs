using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows how much of a view is seen and where. Its alpha runs from 0 to 255.</summary>
public class ScrollBar : UIObject, IStyled
{
    public GuiStyle mystyle = new();
    /// <summary>The bar's size; without a width it is as wide as its picture.</summary>
    public int width, height;
    /// <summary>How many seconds the bar takes to vanish.</summary>
    public float fadeinTime = 0.5f;

    private readonly GuiContent none = new();
    private float length, eclipseTime;
    private bool hiding;

    public void Wear(GuiStyle style) => mystyle = style;

    public override void Init()
    {
        base.Init();
        mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("scrollbar", TextureType.BUTTON);
        mystyle.Border = new(mystyle.Border.Left, mystyle.Border.Right, 2, 2);
        if (width == 0) width = (int)(mystyle.Normal.Background?.Size.X ?? 0);
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        var color = gui.Color;
        gui.Color = color.WithAlpha(alpha / 255);
        gui.Label(rect, none, mystyle);
        gui.Color = color;
    }

    public void MoveTo(float x, float y) => setXY(x, y);
    public void SetLength(float l) => length = rect.Height = l;
    public float GetLength() => length;

    public void Show() => (visible, alpha) = (true, 255);

    public void Hide()
    {
        (hiding, alpha, eclipseTime) = (true, 0, 0);
        if (fadeinTime == 0) fadeinTime = 0.5f;
    }

    /// <summary>Called once a frame.</summary>
    public void UpdateData()
    {
        if (!hiding) return;
        eclipseTime += Stage.Current.Clock.Delta;
        alpha = 255 - eclipseTime * 255 / fadeinTime;
        if (alpha > 0) return;
        hiding = visible = false;
        alpha = 255;
    }
}
