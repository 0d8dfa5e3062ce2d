using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Pixels set one by one, counted from the lower left corner. What lies outside is skipped.</summary>
internal sealed class PixelCanvas
{
    private readonly int width, height;
    private readonly uint[] pixels;

    public PixelCanvas(int width, int height, Color ground)
    {
        (this.width, this.height) = (width, height);
        pixels = new uint[width * height];
        Array.Fill(pixels, Bits(ground));
    }

    public void Set(int x, int y, Color color)
    {
        if ((uint)x < (uint)width && (uint)y < (uint)height) pixels[(height - 1 - y) * width + x] = Bits(color);
    }

    /// <summary>A texture of the pixels as they are now.</summary>
    public ITexture Texture() => new Shown(Pixels.Image(pixels, width, height));

    private static uint Bits(Color color) => (uint)SKPMColor.PreMultiply(color.ToSkia());

    private sealed class Shown(SKImage image) : ITexture
    {
        public Vector2 Size { get; } = new(image.Width, image.Height);
        public SKImage Image(float density) => image;
    }
}
