/*
 * Reads every PNG of a folder, finds the part of each that is not transparent, and sets these
 * parts in rows on square pages, the tallest first. Each page is written as soon as it is full,
 * and the description last, when all pages and places are known. Pixels are used for packing,
 * while cuts and page sizes are described in units, with detail pixels to a unit.
 */
using System.Globalization;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Pictures;

/// <summary>
/// Packs a folder of icons into pages and their description. Empty edges are cut off. A file "edges.txt" in the folder tells
/// which parts are not stretched: a line "name left,right,top,bottom" for each such icon.
/// </summary>
public static class AtlasPacker
{
    private const int Side = 1024, Gap = 2;   // units

    /// <summary>
    /// Seen is the part that is packed, with right and bottom exclusive. Its edges are moved
    /// outwards so that each cut is a whole number of units: at detail 2 and width 64, visible
    /// pixels from 5 to 59 give 4 to 60.
    /// </summary>
    private sealed record Icon(string Name, SKBitmap Pixels, SKRectI Seen);

    /// <param name="detail">Pixels of the icons for a unit of the canvas.</param>
    /// <returns>The written files.</returns>
    public static IReadOnlyList<string> Pack(string from, string to, string name, int detail)
    {
        // Keyed by icon name; a name listed twice makes ToDictionary throw.
        var edges = File.Exists(Path.Combine(from, "edges.txt"))
            ? File.ReadLines(Path.Combine(from, "edges.txt")).Where(line => line.Trim().Length > 0).ToDictionary(NameOf, EdgesOf)
            : [];
        // Similar heights in a row waste less space. The sort is stable, so icons of equal height
        // stay in order of their file names and the packing is repeatable.
        var icons = Directory.EnumerateFiles(from, "*.png").Order(StringComparer.Ordinal).Select(file => Read(file, detail)).OrderByDescending(icon => icon.Seen.Height).ToList();
        if (icons.Count == 0) throw new InvalidDataException($"There are no PNG files in {from}.");
        List<PackedPage> pages = [];
        List<PackedImage> images = [];
        List<string> written = [];
        Directory.CreateDirectory(to);
        // Only the inner loop moves next on. When it breaks, next still points to the icon that
        // did not fit, which then opens the following page.
        for (var next = 0; next < icons.Count;)
        {
            using var page = new SKBitmap(new SKImageInfo(Side * detail, Side * detail, SKColorType.Bgra8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(page);
            int x = 0, y = 0, row = 0;
            for (; next < icons.Count; next++)
            {
                var (icon, seen) = (icons[next], icons[next].Seen);
                // Without this check, an icon too high for an empty page would never be placed and
                // the outer loop would not end.
                if (seen.Width > page.Width || seen.Height > page.Height) throw new InvalidDataException($"{icon.Name} is larger than a page.");
                if (x + seen.Width > page.Width) (x, y, row) = (0, y + row + Gap * detail, 0);
                if (y + seen.Height > page.Height) break;
                canvas.DrawBitmap(icon.Pixels, seen, SKRect.Create(x, y, seen.Width, seen.Height), SKSamplingOptions.Default);
                // Places are fractions with y upwards, so y is measured from the icon's lower
                // edge: 256 pixels high at the top of a page of 1024 gives y 0.75 and height 0.25.
                images.Add(new(icon.Name, pages.Count,
                    new((float)x / page.Width, 1 - (float)(y + seen.Height) / page.Height, (float)seen.Width / page.Width, (float)seen.Height / page.Height),
                    new RectOffset(seen.Left, icon.Pixels.Width - seen.Right, seen.Top, icon.Pixels.Height - seen.Bottom) * (1f / detail),
                    edges.TryGetValue(icon.Name, out var own) ? own : null));
                (x, row) = (x + seen.Width + Gap * detail, Math.Max(row, seen.Height));
            }
            written.Add(Path.Combine(to, $"{name}{pages.Count}{(detail == 1 ? "" : $"@{detail}x")}.png"));
            using (var file = File.Create(written[^1])) page.Encode(file, SKEncodedImageFormat.Png, 100);
            pages.Add(new($"{name}{pages.Count}.png", Side, Side, Side, Side));
        }
        written.Add(Path.Combine(to, name + ".bytes"));
        File.WriteAllBytes(written[^1], AtlasDescription.Write("Textures/UI/Atlas", pages, images));
        icons.ForEach(icon => icon.Pixels.Dispose());
        return written;
    }

    private static Icon Read(string file, int detail)
    {
        // The fixed colour type puts alpha in the fourth byte of each pixel, where the scan below
        // reads it.
        var pixels = SKBitmap.Decode(file, SKBitmap.DecodeBounds(file).WithColorType(SKColorType.Bgra8888).WithAlphaType(SKAlphaType.Premul))
            ?? throw new InvalidDataException($"{file} is no picture.");
        var alpha = pixels.GetPixelSpan();
        // The bounds start inside out, so the first visible pixel sets all four.
        int left = pixels.Width, top = pixels.Height, right = 0, bottom = 0;
        for (var y = 0; y < pixels.Height; y++)
            for (var x = 0; x < pixels.Width; x++)
                if (alpha[y * pixels.RowBytes + x * 4 + 3] != 0)
                    (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        // right stays 0 only when no pixel is visible; such an icon is kept whole, so that it has
        // a size.
        if (right == 0) (left, top, right, bottom) = (0, 0, pixels.Width, pixels.Height);
        // Cut edges are told in whole units.
        return new(Path.GetFileNameWithoutExtension(file), pixels, new(left / detail * detail, top / detail * detail,
            pixels.Width - (pixels.Width - right) / detail * detail, pixels.Height - (pixels.Height - bottom) / detail * detail));
    }

    /// <summary>
    /// The last space parts name from numbers, so a name may hold spaces: "big sword 4,4,2,2" gives
    /// "big sword".
    /// </summary>
    private static string NameOf(string line) => line[..line.Trim().LastIndexOf(' ')];

    /// <summary>
    /// Needs at least four whole numbers and throws otherwise. They go into the description as they
    /// stand, not divided by detail.
    /// </summary>
    private static RectOffset EdgesOf(string line)
    {
        var sides = line[(line.Trim().LastIndexOf(' ') + 1)..].Split(',').Select(side => int.Parse(side, CultureInfo.InvariantCulture)).ToArray();
        return new(sides[0], sides[1], sides[2], sides[3]);
    }
}
