/*
 * Paints one small image when it is made and returns that same image for any density, so callers
 * must not dispose it; width and height set the reported Size and not the image's 4 by 4 pixels.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine.Tests;

/// <summary>A picture of one colour.</summary>
public sealed class Patch(SKColor colour, float width = 100, float height = 100) : ITexture
{
    readonly SKImage image = Make(colour);

    public Vector2 Size => new(width, height);
    public SKImage Image(float density) => image;

    static SKImage Make(SKColor colour)
    {
        using var surface = SKSurface.Create(new SKImageInfo(4, 4, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(colour);
        return surface.Snapshot();
    }
}
