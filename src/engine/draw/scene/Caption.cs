using System.Numerics;

namespace Highmarch.Engine;

/// <summary>Text in the world. A hundred of its units are one unit of the world, as with pictures.</summary>
public sealed class Caption : PlaneRenderer
{
    TextLook look;
    string text = "", font = "";
    int size = 24;
    bool bold;

    public string Text { get => text; set => text = value ?? ""; }
    public Color Color { get; set; } = Color.White;
    /// <summary>The font's role or family, named as in styles.</summary>
    public string Font { get => font; set => (font, look) = (value, default); }
    public int FontSize { get => size; set => (size, look) = (value, default); }
    public bool Bold { get => bold; set => (bold, look) = (value, default); }
    /// <summary>Which point of the text stands at the object's place.</summary>
    public Align Align { get; set; } = Align.MiddleCenter;
    /// <summary>Breaks lines at this width in picture units; 0 breaks none.</summary>
    public float Width { get; set; }
    /// <summary>Drawn one picture unit below and beside the text.</summary>
    public Color Shadow { get; set; } = new(0, 0, 0, 0.6f);

    TextLook Look => look.Size > 0 ? look : look = new(font, size, bold, false, true);

    TextLayout Layout => Object.Stage.SceneTexts.Get(text, Look, Width);

    public override RectF Area
    {
        get
        {
            if (text.Length == 0) return default;
            var pivot = new Vector2((int)Align % 3 / 2f, (int)Align / 3 / 2f);
            var extent = Layout.Size / PictureRenderer.PictureUnits;
            return new(-pivot.X * extent.X, -pivot.Y * extent.Y, extent.X, extent.Y);
        }
    }

    protected override void Paint(SceneCanvas canvas)
    {
        var area = Area;
        var layout = Layout;
        var on = canvas.Canvas;
        on.Save();
        on.Translate(area.X, area.Y);
        on.Scale(1 / PictureRenderer.PictureUnits);
        if (Shadow.A > 0) canvas.Text(layout, new(1, 1), (int)Align % 3 / 2f, Shadow with { A = Shadow.A * Color.A }, true);
        canvas.Text(layout, default, (int)Align % 3 / 2f, Color);
        on.Restore();
    }
}
