using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The glowing frame around what is to be tapped.</summary>
public sealed class FTELight : SimpleLabel
{
    private const float Least = 10, Corner = 13, Grown = 23, Line = 7, Faint = 5;

    private bool autoRect;

    [Live] public Func<RectF>? RectGen { get; set; }

    public RectF holeRect => new(rect.X + 15, rect.Y + 15, rect.Width - 30, rect.Height - 30);

    /// <summary>What it keeps out of the dark: all within its line.</summary>
    internal RectF Bright => holeRect is var hole ? new(hole.X - Line, hole.Y - Line, hole.Width + 2 * Line, hole.Height + 2 * Line) : default;

    public override void Sys_Constructor()
    {
        base.Sys_Constructor();
        setBackground("fte_light", TextureType.FTE);
        mystyle.Border = new(20, 20, 20, 20);
    }

    public void Init(ElementVO record)
    {
        rect = record.rect;
        autoRect = rect.Width == 0;
    }

    /// <summary>Lies around the place to tap, unless the record tells a place of its own.</summary>
    public void aroundRect(RectF target, Func<RectF>? source)
    {
        if (RectGen != null || !autoRect) return;
        rect = Around(target);
        RectGen = source;
    }

    /// <summary>Lies around a target whatever the record says.</summary>
    internal void Follow(Func<RectF> source) => (autoRect, RectGen) = (true, source);

    /// <summary>Goes to its target. False while there is nothing to shine on.</summary>
    public bool Shines()
    {
        if (!visible) return false;
        var target = RectGen?.Invoke() ?? rect;
        if (target.Width < Least || target.Height < Least) return false;
        if (RectGen != null) rect = autoRect ? Around(target) : target;
        return true;
    }

    public override void Draw()
    {
        using var beside = Gui.Current.Beside();
        if (Shines()) base.Draw();
    }

    public override void focusCamera(float cx, float by) => (rect.X, rect.Y) = (cx - rect.Width / 2, by - rect.Height);

    /// <summary>At the window's edge only the faint rim of the frame is cut off.</summary>
    private static RectF Around(RectF r)
    {
        var window = Gui.Current.Sides.Whole;
        var (left, top) = (Math.Max(r.X - Corner, window.X - Faint), Math.Max(r.Y - Corner, -Faint));
        return new(left, top, Math.Min(r.X - Corner + r.Width + Grown, window.Right + Faint) - left, Math.Min(r.Y - Corner + r.Height + Grown, 960 + Faint) - top);
    }
}
