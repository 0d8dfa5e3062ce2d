using System.Runtime.InteropServices;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Images from pixels reckoned by our own code: premultiplied, blue first, as the canvas likes them best.</summary>
internal static class Pixels
{
    public static SKImageInfo Info(int wide, int high) => new(wide, high, SKColorType.Bgra8888, SKAlphaType.Premul);

    public static SKImage Image(ReadOnlySpan<uint> pixels, int wide, int high)
        => SKImage.FromPixelCopy(Info(wide, high), MemoryMarshal.AsBytes(pixels), wide * 4);

    /// <summary>The picture of a PNG or JPEG file; none where it is damaged or cut off.</summary>
    public static SKImage? Decode(SKData file)
    {
        using var codec = SKCodec.Create(file);
        if (codec == null) return null;
        var info = Info(codec.Info.Width, codec.Info.Height);
        using var bitmap = new SKBitmap(codec.Info.IsOpaque ? info.WithAlphaType(SKAlphaType.Opaque) : info);
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) != SKCodecResult.Success) return null;
        bitmap.SetImmutable();      // so that the image takes the pixels instead of copying them
        return SKImage.FromBitmap(bitmap);
    }

    /// <summary>A copy of what the surface shows, which outlives it.</summary>
    public static SKImage Keep(SKSurface surface)
    {
        using var shown = surface.Snapshot();
        using var pixels = shown.PeekPixels();
        return SKImage.FromPixelCopy(pixels);
    }

    public static SKImage Copy(SKImage image)
    {
        using var pixels = image.PeekPixels();
        return SKImage.FromPixelCopy(pixels);
    }
}
