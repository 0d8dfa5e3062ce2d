using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class SkiaPainter
{
    const int Cells = 24, Corners = Cells + 1;
    readonly Vector2[] net = new Vector2[Corners * Corners];
    /// <summary>What this frame shows bent: the presenter still reads it when the frame is recorded.</summary>
    readonly List<(SKBitmap Sheet, SKPixmap Pixels)> sheets = [];
    int bent;
    /// <summary>PERF: looked up anew for each part of each frame, they took 2 KB a frame.</summary>
    readonly ConditionalWeakTable<SKImage, SKPixmap> pixmaps = [];

    /// <summary>The pixels of an image; null when they can't be read.</summary>
    SKPixmap? Pixels(SKImage image)
    {
        if (!pixmaps.TryGetValue(image, out var pixels) && (pixels = image.PeekPixels()) != null) pixmaps.Add(image, pixels);
        return pixels;
    }

    /// <summary>
    /// The picture as its ripple shows it, for an area on the canvas; none when its pixels can't be read.
    /// PERF: a net of 24 by 24 cells tells how far each pixel is pushed; waves are wide, so nobody sees its edges. Bending the pixels here
    /// takes a third of what the canvas needs for the same net as triangles.
    /// </summary>
    SKImage? Bend(SKImage image, SKRect area, Ripple ripple)
    {
        if (Pixels(image) is not { BytesPerPixel: 4 } from) return null;
        var scale = applied == SKMatrix.Identity ? 1 : Density;
        int wide = Math.Max(1, (int)Round(area.Width * scale)), high = Math.Max(1, (int)Round(area.Height * scale));
        var step = new Vector2(from.Width / (float)wide, from.Height / (float)high);
        Push(ripple, step * 2 * ripple.Strength * Density);
        var to = NextSheet(new(wide, high, from.ColorType, from.AlphaType));
        for (var y = 0; y < high; y++)
        {
            var down = (y + 0.5f) / high * Cells;
            var row = (int)down;
            for (var cell = 0; cell < Cells; cell++)
            {
                int left = cell * wide / Cells, right = (cell + 1) * wide / Cells, corner = row * Corners + cell;
                if (left == right) continue;
                Vector2 first = Vector2.Lerp(net[corner], net[corner + Corners], down - row), last = Vector2.Lerp(net[corner + 1], net[corner + 1 + Corners], down - row);
                var start = new Vector2(left + 0.5f, y + 0.5f) * step - new Vector2(0.5f) + first;
                Sample(from, start, (last - first) / (right - left) + new Vector2(step.X, 0), to, left, right, y);
            }
        }
        return SKImage.FromPixels(to);
    }

    /// <summary>Reckons how far each corner of the net is pushed.</summary>
    void Push(Ripple ripple, Vector2 strength)
    {
        var waves = Pixels(ripple.Picture.Image(Density))!;
        var where = ripple.Where == null ? null : Pixels(ripple.Where.Image(Density));
        for (var i = 0; i < net.Length; i++)
        {
            float x = i % Corners / (float)Cells, y = i / Corners / (float)Cells;
            var push = At(waves, x + ripple.Offset.X, y + ripple.Offset.Y);
            var much = where == null ? 1 : At(where, Math.Min(x, 0.999f), Math.Min(y, 0.999f)).Alpha / 255f;
            net[i] = new Vector2(push.Red / 255f - 0.5f, push.Green / 255f - 0.5f) * strength * much;
        }
    }

    SKPixmap NextSheet(SKImageInfo info)
    {
        if (bent == sheets.Count) sheets.Add(Make());
        else if (sheets[bent].Pixels.Info != info)
        {
            sheets[bent].Sheet.Dispose();
            sheets[bent] = Make();
        }
        return sheets[bent++].Pixels;

        (SKBitmap, SKPixmap) Make()
        {
            var sheet = new SKBitmap(info);
            return (sheet, sheet.PeekPixels());
        }
    }

    /// <summary>Fills a part of a line with points along a slanting way through the picture, each mixed from its four neighbours.</summary>
    static unsafe void Sample(SKPixmap from, Vector2 start, Vector2 step, SKPixmap to, int left, int right, int y)
    {
        const int one = 1 << 16;
        var pixels = (uint*)from.GetPixels();
        var line = (uint*)(to.GetPixels() + y * to.RowBytes);
        int stride = from.RowBytes / 4, lastX = from.Width - 1, lastY = from.Height - 1;
        int u = (int)(start.X * one), v = (int)(start.Y * one), du = (int)(step.X * one), dv = (int)(step.Y * one);
        for (var x = left; x < right; x++, u += du, v += dv)
        {
            int atX = u >> 16, atY = v >> 16;
            int x0 = Math.Clamp(atX, 0, lastX), x1 = Math.Clamp(atX + 1, 0, lastX);
            uint* above = pixels + Math.Clamp(atY, 0, lastY) * stride, below = pixels + Math.Clamp(atY + 1, 0, lastY) * stride;
            uint a = above[x0], b = above[x1], c = below[x0], d = below[x1];
            if ((a | b | c | d) == 0) line[x] = 0;
            else if (a == b && a == c && a == d) line[x] = a;
            else
            {
                uint across = (uint)(u >> 8) & 255, down = (uint)(v >> 8) & 255;
                line[x] = Mix(Mix(a, b, across), Mix(c, d, across), down);
            }
        }
    }

    /// <summary>Mixes two colours, two of their channels at a time.</summary>
    static uint Mix(uint a, uint b, uint part)
    {
        const uint every = 0x00ff00ff;
        return ((a & every) * (256 - part) + (b & every) * part >> 8 & every) | ((a >> 8 & every) * (256 - part) + (b >> 8 & every) * part & ~every);
    }

    static SKColor At(SKPixmap picture, float x, float y) =>
        picture.GetPixelColor((int)((x - MathF.Floor(x)) * picture.Width), (int)((y - MathF.Floor(y)) * picture.Height));

    void FreeSheets()
    {
        foreach (var (sheet, _) in sheets) sheet.Dispose();
        sheets.Clear();
    }
}
