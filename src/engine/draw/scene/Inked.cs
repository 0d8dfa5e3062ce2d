using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// The part of an image in which anything is painted. PERF: what stands upright in a scene fills a fifth of its picture, and Skia takes as long
/// for pixels that show nothing as for any others.
/// </summary>
sealed class Inked
{
    readonly ConditionalWeakTable<SKImage, StrongBox<SKRect>> known = [];

    /// <summary>Narrows both to what shows, the part of the image and the place where it is drawn; false when nothing does.</summary>
    public bool Narrow(SKImage image, ref RectF from, ref RectF to)
    {
        var inked = known.GetValue(image, static image => new(Find(image))).Value;
        float left = Math.Max(from.X, inked.Left), top = Math.Max(from.Y, inked.Top), right = Math.Min(from.Right, inked.Right), bottom = Math.Min(from.Bottom, inked.Bottom);
        if (left >= right || top >= bottom) return false;
        if (left == from.X && top == from.Y && right == from.Right && bottom == from.Bottom) return true;
        float across = to.Width / from.Width, down = to.Height / from.Height;
        to = new(to.X + (left - from.X) * across, to.Y + (top - from.Y) * down, (right - left) * across, (bottom - top) * down);
        from = new(left, top, right - left, bottom - top);
        return true;
    }

    /// <summary>With a clear line around it, into which smoothing fades the edges.</summary>
    static SKRect Find(SKImage image)
    {
        var all = SKRect.Create(image.Width, image.Height);
        using var pixels = image.PeekPixels();
        if (pixels == null || pixels.BytesPerPixel != 4 || pixels.AlphaType == SKAlphaType.Opaque) return all;
        int left = image.Width, right = 0, top = -1, bottom = 0;
        for (var y = 0; y < image.Height; y++)
        {
            var line = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan().Slice(y * pixels.RowBytes, image.Width * 4));
            var first = line.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            if (top < 0) top = y;
            (left, right, bottom) = (Math.Min(left, first), Math.Max(right, line.LastIndexOfAnyExcept(0u) + 1), y + 1);
        }
        return top < 0 ? SKRect.Empty : SKRect.Intersect(all, new(left - 1, top - 1, right + 1, bottom + 1));
    }
}
