/*
 * Draws a test texture when an image is first asked for at a density, and gives that same image
 * again for the same density.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Tests;

/// <summary>A picture for tests: known by its name, drawn by code, or a plain colour.</summary>
public sealed class Patch(string name, float width, float height, Action<SKCanvas>? draw = null) : ITexture
{
    readonly Dictionary<float, SKImage> images = [];

    public string Name { get; } = name;
    public Vector2 Size { get; } = new(width, height);

    public SKImage Image(float density)
    {
        if (images.TryGetValue(density, out var image)) return image;
        // Size is in units: a patch of 10 by 4 at density 2 gets 20 by 8 pixels, and the scaled
        // canvas lets draw keep working in units.
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(Size.X * density), (int)MathF.Round(Size.Y * density), SKImageInfo.PlatformColorType));
        surface.Canvas.Scale(density);
        if (draw == null) surface.Canvas.Clear(SKColors.SaddleBrown);
        else draw(surface.Canvas);
        return images[density] = surface.Snapshot();
    }
}
