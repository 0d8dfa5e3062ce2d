using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// The scene beside a full screen, dark and still. PERF: it is drawn once and kept as a picture, for a scene that is drawn in each frame costs as much
/// as all the rest. Where a graphics card draws the window, the cores draw this all the same: so it doesn't hang on the card.
/// </summary>
sealed class StillScene : ITexture
{
    /// <summary>Milliseconds between two drawings while pictures still come, and for how long a scene arranges itself that has come behind the screen.</summary>
    const int Pause = 200, Settling = 1000;

    /// <summary>How much of the scene's light and colours is left, and the night that takes the rest.</summary>
    const float Light = 0.45f, Colours = 0.72f;
    static readonly Color Night = new(0.04f, 0.047f, 0.08f);

    SKImage? image;
    SKMatrix matrix;
    SKRectI window;
    int view;
    long drawn, restless;
    bool isWhole;

    public bool IsThere => image != null;
    public Vector2 Size => new(window.Width / matrix.ScaleX, window.Height / matrix.ScaleY);
    public SKImage Image(float density) => image!;

    /// <summary>What is seen is another scene, or has become another: it is drawn anew until it has arranged itself.</summary>
    public void Renew() => restless = Environment.TickCount64 + Settling;

    /// <summary>Draws the scene for a frame's canvas, unless that was done and nothing has changed.</summary>
    /// <param name="to">The canvas's matrix.</param>
    /// <param name="area">The pixels of the window.</param>
    /// <param name="seen">Changes with what the cameras see.</param>
    /// <param name="draw">Draws it; false while pictures are missing.</param>
    public void Keep(SKMatrix to, SKRectI area, int seen, Func<SKCanvas, bool> draw)
    {
        var now = Environment.TickCount64;
        var fits = to == matrix && area == window;
        if (image != null && !(fits && seen == view)) Renew();
        if (image != null && fits && (now - drawn < Pause || isWhole && drawn >= restless)) return;
        (matrix, window, view, drawn) = (to, area, seen, now);
        using var step = FrameLog.Begin("keeps the scene");
        using var surface = SKSurface.Create(new SKImageInfo(area.Width, area.Height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using var pixels = surface.PeekPixels();
        using (var strips = new Strips(pixels.GetPixels(), area.Width, area.Height, pixels.RowBytes)) strips.Draw(Paint, draw);
        image?.Dispose();
        image = surface.Snapshot();
    }

    void Paint(SKCanvas canvas, Func<SKCanvas, bool> draw)
    {
        canvas.Clear(SKColors.Black);
        canvas.SetMatrix(matrix);
        canvas.ClipRect(new(0, 0, Fit.Width, Fit.Height), SKClipOperation.Difference);      // the full screen lies there
        using var dusk = Dusk();
        using var paint = new SKPaint { ColorFilter = dusk };
        canvas.SaveLayer(paint);
        isWhole = draw(canvas);
        canvas.Restore();
    }

    static SKColorFilter Dusk()
    {
        float own = Light * Colours, grey = Light - own, rest = 1 - Light;
        float r = grey * 0.299f, g = grey * 0.587f, b = grey * 0.114f;
        return SKColorFilter.CreateColorMatrix([
            own + r, g, b, 0, rest * Night.R,
            r, own + g, b, 0, rest * Night.G,
            r, g, own + b, 0, rest * Night.B,
            0, 0, 0, 1, 0]);
    }

    /// <summary>No full screen is open: the picture makes room.</summary>
    public void Free()
    {
        image?.Dispose();
        image = null;
    }
}
