namespace Highmarch.Engine;

/// <summary>
/// A large picture far from the middle, in one density for all zooms. It is painted aside when it is seen for the first time; until then its colour shows.
/// </summary>
public sealed class Backdrop : PlaneRenderer
{
    public ITexture? Picture { get; set; }
    /// <summary>Units of the world.</summary>
    public System.Numerics.Vector2 Size { get; set; }
    public Color Color { get; set; } = new(0.27f, 0.39f, 0.2f);

    public override RectF Area => new(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y);

    protected override void Paint(SceneCanvas canvas)
    {
        if (Picture?.Ask(canvas.Density) != true) canvas.Fill(Area, Color);
        else canvas.Canvas.DrawImage(Picture.Image(canvas.Density), new SkiaSharp.SKRect(Area.X, Area.Y, Area.Right, Area.Bottom), SceneCanvas.Smooth);
    }
}
