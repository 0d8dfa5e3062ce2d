using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A bubble whose arrow points at a place. The next press anywhere takes it away.</summary>
public sealed class CommonTips : SimpleUIObj, ITouchable
{
    private const float CanvasWidth = 640, ExtraLine = 21;

    /// <summary>The text, the arrow, and the bubble behind both.</summary>
    public Label? bgLabel, arrow, bg;
    public float offsetx = -16.5f, offsety = -50.5f, width = 320, height = 59;

    /// <summary>Whether the last press has closed the bubble.</summary>
    public bool HasDismissed { get; private set; }

    /// <summary>The bubble stands above the place, within the canvas, and grows upwards with its lines.</summary>
    public void StartShow(string msg, float posx, float posy)
    {
        var (x, y) = (offsetx + posx, offsety + posy);
        arrow?.setXY(x, y);
        visible = true;
        if (bgLabel == null) return;
        bgLabel.txt = msg;
        bgLabel.SetFont();
        var half = width * 0.5f;
        var left = Math.Max(0, x < half ? 0 : x + half > CanvasWidth ? CanvasWidth - width - 15 : x - half);
        var lines = msg.Split('\n');
        var wide = lines.Max(line => _Global.GUICalcWidth(bgLabel.mystyle, line)) - bgLabel.mystyle.Padding.Horizontal;
        var breaks = wide > width - bgLabel.mystyle.Padding.Horizontal;   // a single line that breaks makes two, which fit
        var more = (lines.Length > 2 ? lines.Length - 1.4f : 0) + (wide > width ? MathF.Ceiling(wide / width) : breaks && lines.Length > 1 ? 1 : 0);
        var high = height + more * ExtraLine;
        bgLabel.rect = new(left, y - high + 20.5f, width, high);
        bg?.rect = new(left, bgLabel.rect.Y, width + 15, high + 5);
    }

    public void Down() => visible = false;

    /// <summary>To be called at the start of each GUI event.</summary>
    public override void Update()
    {
        if (Gui.Current.Event.Kind != GuiEventKind.Down) return;
        HasDismissed = visible;
        Down();
    }

    public override void Draw()
    {
        if (!visible) return;
        if (bg != null) Gui.Current.Cover(bg.rect);
        arrow?.Draw();
        bg?.Draw();
        bgLabel?.Draw();
    }

    public RectF GetAbsoluteRect() => rect;
    public int GetZOrder() => 0;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) { }
    public string GetName() => Object.Name;
    public bool IsVisible() => visible;

    void ITouchable.Draw() { }
}
