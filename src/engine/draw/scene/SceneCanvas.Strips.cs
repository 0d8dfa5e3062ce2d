using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class SceneCanvas
{
    const int Longest = 1024, MostStrips = 32;

    readonly Dictionary<SKImage, SKImage> strips = [];

    /// <summary>
    /// A picture repeated side by side. PERF: out of a kept strip of repeats it takes a third of the time that a repeating
    /// shader needs, and every march has such lines.
    /// </summary>
    void Strip(RectF to, SKImage image, float offset, float repeat)
    {
        var strip = Repeated(image);
        int wide = image.Width, most = strip.Width / wide;
        float x = to.X, unit = to.Width / repeat, begun = offset - MathF.Floor(offset);
        while (repeat > 1e-4f)
        {
            var count = Math.Min(repeat, most - begun);
            canvas.DrawImage(strip, SKRect.Create(begun * wide, 0, count * wide, image.Height), SKRect.Create(x, to.Y, count * unit, to.Height), Smooth, paint);
            x += count * unit;
            repeat -= count;
            begun = 0;
        }
    }

    SKImage Repeated(SKImage image)
    {
        if (strips.TryGetValue(image, out var strip)) return strip;
        if (strips.Count >= MostStrips) FreeStrips();
        var count = Math.Max(2, Longest / image.Width);
        using var surface = SKSurface.Create(new SKImageInfo(image.Width * count, image.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        for (var i = 0; i < count; i++) surface.Canvas.DrawImage(image, i * image.Width, 0, SKSamplingOptions.Default);
        return strips[image] = surface.Snapshot();
    }

    void FreeStrips()
    {
        foreach (var strip in strips.Values) strip.Dispose();
        strips.Clear();
    }
}
