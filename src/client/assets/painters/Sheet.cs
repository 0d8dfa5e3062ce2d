using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Flat pictures: drawing code works in units, the image has the device's size.</summary>
internal static class Sheet
{
    public static SKImage Draw(float wide, float high, float density, Action<SKCanvas> draw)
    {
        int w = Math.Max(1, (int)MathF.Ceiling(wide * density - 0.01f)), h = Math.Max(1, (int)MathF.Ceiling(high * density - 0.01f));
        using var surface = SKSurface.Create(Pixels.Info(w, h)) ?? throw new InvalidOperationException($"No surface of {w} by {h}");
        surface.Canvas.Scale(w / wide, h / high);
        draw(surface.Canvas);
        return Pixels.Keep(surface);
    }
}
