using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// A large picture far from the middle. It is painted aside when it is seen for the first time, and no frame waits for it; until then its colour
/// shows, out of which it rises.
/// </summary>
public sealed class Backdrop : PlaneRenderer
{
    const float RiseTime = 0.6f;
    /// <summary>PERF: of the device's density: it takes more memory than all else, and nobody goes near it.</summary>
    const float Finest = 0.5f;

    readonly SKPaint paint = new();
    /// <summary>When it was last seen without its picture.</summary>
    double? bare;

    public ITexture? Picture
    {
        get;
        set
        {
            if (field != value) bare = null;
            field = value;
        }
    }
    /// <summary>The backdrop's size in units of the world.</summary>
    public System.Numerics.Vector2 Size { get; set; }
    public Color Color { get; set; } = new(0.27f, 0.39f, 0.2f);

    public override RectF Area => new(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y);

    protected override void Paint(SceneCanvas canvas)
    {
        var density = Picture == null ? 0 : canvas.DensityOf(Picture, Math.Min(Size.X * canvas.Scale / Picture.Size.X, Finest * canvas.Density), out _);
        var ready = Picture?.Ask(density) == true;
        if (!ready) bare = Object.Stage.Clock.Now;
        var risen = bare is { } since ? Math.Min(1, (float)(Object.Stage.Clock.Now - since) / RiseTime) : 1;
        canvas.IsWhole &= risen == 1 || Picture == null;
        if (!ready || risen < 1) canvas.Fill(Area, Color);
        if (!ready) return;
        paint.Color = SKColors.White.WithAlpha((byte)(risen * 255));
        canvas.Canvas.DrawImage(Picture!.Image(density), new SKRect(Area.X, Area.Y, Area.Right, Area.Bottom), SceneCanvas.Smooth, paint);
    }

    protected override void OnDestroy() => paint.Dispose();
}
