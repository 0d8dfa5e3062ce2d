/*
 * Rasterises a drawing callback on first request for a density and keeps the image under that
 * exact number until Dispose, which ends all images handed out.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>A picture that code draws, in units, anew for each density that is asked for.</summary>
public sealed class DrawnPicture(float width, float height, Action<SKCanvas> draw) : ITexture, IDisposable
{
    readonly Dictionary<float, SKImage> images = [];

    public Vector2 Size { get; } = new(width, height);
    public bool IsRound { get; init; }

    public SKImage Image(float density)
    {
        if (images.TryGetValue(density, out var image)) return image;
        // At least one pixel each way, however small the density: 100 by 40 units at 1.5 give 150
        // by 60 pixels, at 0.01 one by one.
        var size = Vector2.Max(Vector2.One, Size * density);
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(size.X), (int)MathF.Round(size.Y), SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        surface.Canvas.Scale(density);
        draw(surface.Canvas);
        return images[density] = surface.Snapshot();
    }

    public bool Has(float density) => images.ContainsKey(density);

    public void Dispose()
    {
        foreach (var image in images.Values) image.Dispose();
        images.Clear();
    }
}
