using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// The parts of images in which anything is painted. PERF: Skia takes as long for pixels that show nothing as for any others. What stands
/// upright in a scene fills a fifth of its picture, and a sheet over the whole ground shows some guards and a river.
/// </summary>
sealed class Inked
{
    /// <summary>Pixels from which on it pays to look for several parts, and how many may be drawn in place of one.</summary>
    const int Large = 100_000, Most = 24;
    /// <summary>A sheet with more parts than that while they are gathered is strewn all over.</summary>
    const int Strewn = 200;
    const int Cell = 16;

    readonly ConditionalWeakTable<SKImage, SKRectI[]> known = [];

    /// <summary>They don't touch, and have a clear line around them, into which smoothing fades the edges. None when nothing is painted.</summary>
    public ReadOnlySpan<SKRectI> Of(SKImage image) => known.GetValue(image, Find);

    /// <summary>Narrows both to a part, what is taken of the image and the place where it is drawn; false when nothing is left.</summary>
    public static bool Narrow(in SKRectI part, ref RectF from, ref RectF to)
    {
        float left = Math.Max(from.X, part.Left), top = Math.Max(from.Y, part.Top), right = Math.Min(from.Right, part.Right), bottom = Math.Min(from.Bottom, part.Bottom);
        if (left >= right || top >= bottom) return false;
        if (left == from.X && top == from.Y && right == from.Right && bottom == from.Bottom) return true;
        float across = to.Width / from.Width, down = to.Height / from.Height;
        to = new(to.X + (left - from.X) * across, to.Y + (top - from.Y) * down, (right - left) * across, (bottom - top) * down);
        from = new(left, top, right - left, bottom - top);
        return true;
    }

    static SKRectI[] Find(SKImage image)
    {
        var all = SKRectI.Create(image.Width, image.Height);
        using var pixels = image.PeekPixels();
        if (pixels is not { BytesPerPixel: 4 } || pixels.AlphaType == SKAlphaType.Opaque) return [all];
        var inked = Around(pixels, all);
        return inked.IsEmpty ? [] : Area(inked) < Large ? [inked] : Split(pixels, inked) ?? [inked];
    }

    /// <summary>What is painted within an area, with its clear line.</summary>
    static SKRectI Around(SKPixmap pixels, SKRectI area)
    {
        int left = area.Right, right = area.Left, top = -1, bottom = 0;
        var all = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        for (var y = area.Top; y < area.Bottom; y++)
        {
            var line = all.Slice(y * (pixels.RowBytes / 4) + area.Left, area.Width);
            var first = line.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            if (top < 0) top = y;
            (left, right, bottom) = (Math.Min(left, area.Left + first), Math.Max(right, area.Left + line.LastIndexOfAnyExcept(0u) + 1), y + 1);
        }
        return top < 0 ? SKRectI.Empty : SKRectI.Intersect(new(0, 0, pixels.Width, pixels.Height), new(left - 1, top - 1, right + 1, bottom + 1));
    }

    /// <summary>Null where one part is as good.</summary>
    static SKRectI[]? Split(SKPixmap pixels, SKRectI inked)
    {
        var parts = new List<SKRectI>();
        for (var top = inked.Top; top < inked.Bottom; top += Cell)
            for (var left = inked.Left; left < inked.Right; left += Cell)
            {
                var cell = Around(pixels, SKRectI.Intersect(inked, SKRectI.Create(left, top, Cell, Cell)));
                if (!cell.IsEmpty) Join(parts, cell);
                if (parts.Count > Strewn) return null;
            }
        return parts.Count <= Most && parts.Sum(Area) < Area(inked) * 0.8 ? [.. parts] : null;
    }

    /// <summary>What touches becomes one part.</summary>
    static void Join(List<SKRectI> parts, SKRectI more)
    {
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            if (!parts[i].IntersectsWithInclusive(more)) continue;
            more = SKRectI.Union(more, parts[i]);
            parts.RemoveAt(i);
            i = parts.Count;        // it has grown: those before may touch it now
        }
        parts.Add(more);
    }

    static double Area(SKRectI part) => (double)part.Width * part.Height;
}
