/*
 * Turns rows of samples, Fine by Fine to a pixel, into the finished image. Develop sets up the
 * light, shades rows a few ahead, lets Fold darken or brighten each sample against its neighbours
 * to the right and below, and sums the results into cover and colour per pixel. Pack then adds the
 * outline from Around and the ground shadow from GroundGrid, and packs the bytes. Rows must be
 * shaded from the top down, because Shade reuses the shadows of the row before.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>From samples to pixels: folds and edges, the line around the whole, and the shadow on the ground.</summary>
internal sealed partial class Render
{
    /// <summary>One row of samples with its colours; a few rows are kept, because a sample is compared with its neighbours.</summary>
    readonly struct Row(int wide)
    {
        public readonly Vector3[] Normals = new Vector3[wide], Colors = new Vector3[wide];
    }

    SKImage Develop()
    {
        Light();
        Fill(0);
        int w = pixelsWide, h = pixelsHigh;
        using var cover = new Samples<float>(w * h);
        using var color = new Samples<Vector3>(w * h);
        // A ring of step + 1 rows: the row shaded ahead takes the slot of row y - 1, which is done
        // with. With step 2, row 6 overwrites row 3 while row 4 is at work.
        var rows = new Row[step + 1];
        for (int i = 0; i < rows.Length; i++) rows[i] = new(wide);
        for (int y = 0; y < Math.Min(step, high); y++) Shade(y, rows[y]);
        for (int y = 0; y < high; y++)
        {
            // Both row y and row y + step must be in the held band, as Fold reads them together;
            // start is worked out after this because it depends on top.
            if (y + step < high && y + step >= top + held) Fill(y);
            if (y + step < high) Shade(y + step, rows[(y + step) % rows.Length]);
            var (row, below) = (rows[y % rows.Length], rows[(y + step) % rows.Length]);
            int start = (y - top) * wide;
            for (int x = 0; x < wide; x++)
            {
                if (face[start + x] < 0) continue;
                float carve = 1;
                if (x + step < wide) carve *= Fold(start + x, start + x + step, row.Normals[x], row.Normals[x + step], shot.View.Right);
                if (y + step < high) carve *= Fold(start + x, start + x + step * wide, row.Normals[x], below.Normals[x], -shot.View.Up);
                int at = y / Fine * w + x / Fine;
                cover[at] += 1f / (Fine * Fine);
                // Colour is summed already weighted by cover. The clamp limits two effects at
                // once: 0.62 twice would be 0.38 and becomes 0.5, 1.22 twice would be 1.49 and
                // becomes 1.35.
                color[at] += row.Colors[x] * (Math.Clamp(carve, 0.5f, 1.35f) / (Fine * Fine));
            }
        }
        return Pack(cover, color);
    }

    /// <summary>Dark where a part stands before another or in a fold, light on an outer edge.</summary>
    float Fold(int at, int next, Vector3 normal, Vector3 other, Vector3 way)
    {
        // Must come first: Shade writes no normal for an empty sample, so other may be left from
        // an earlier row.
        if (face[next] < 0 || face[next] == face[at]) return 1;
        if (MathF.Abs(depth[next] - depth[at]) > 0.09f) return 0.62f;
        var turn = other - normal;
        // For unit normals this limit is a bend of about 22 degrees. Beyond it, normals that
        // spread apart along way mean an outer edge, and normals that close in mean a fold.
        if (turn.LengthSquared() < 0.15f) return 1;
        return Vector3.Dot(turn, way) > 0 ? 1.22f : 0.72f;
    }

    SKImage Pack(Samples<float> cover, Samples<Vector3> color)
    {
        int w = pixelsWide, h = pixelsHigh;
        float reach = shot.Line * density, edge = 22 * density;      // a long shadow fades before the picture ends
        int r = (int)MathF.Ceiling(reach);
        using var pixels = new Samples<uint>(w * h);
        using var ground = new GroundGrid(this, w, h);
        for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++)
        {
            int at = y * w + x;
            float body = cover[at], line = body < 1 && r > 0 ? Around(cover, x, y, r, reach) : body;
            float alpha = body + (line - body) * 0.9f;
            var c = color[at] + Ink * (alpha - body);
            if (alpha < 1 && shot.Shadow > 0)
            {
                // The shadow is 0 on the two outermost pixels and grows to full over edge pixels;
                // where it is 0 the ground is not asked.
                float fade = Math.Clamp((Math.Min(Math.Min(x, w - 1 - x), Math.Min(y, h - 1 - y)) - 1) / edge, 0, 1);
                float shade = fade > 0 ? ground.At(x, y) * shot.Shadow * fade * (1 - alpha) : 0;
                c += new Vector3(0.05f, 0.09f, 0.06f) * shade;
                alpha += shade;
            }
            if (alpha <= 0) continue;
            // Colour is held at or below alpha, as it is already multiplied by it; the half rounds
            // to the nearest byte.
            c = Vector3.Clamp(c, Vector3.Zero, new(alpha)) * 255 + new Vector3(0.5f);
            pixels[at] = (uint)c.Z | (uint)c.Y << 8 | (uint)c.X << 16 | (uint)(MathF.Min(alpha, 1) * 255 + 0.5f) << 24;
        }
        return Client.Pixels.Image(pixels.All, w, h);
    }

    /// <summary>Shadows on the ground are soft: every other pixel is asked, those between are mixed.</summary>
    sealed class GroundGrid : IDisposable
    {
        readonly Render of;
        readonly int wide;
        readonly Samples<float> known;

        public GroundGrid(Render of, int w, int h)
        {
            this.of = of;
            wide = w / 2 + 2;
            // -1 marks a point not yet asked. The spare column and row hold the neighbour at i + 1
            // or j + 1: at width 100, pixel 99 mixes points 49 and 50.
            known = new(wide * (h / 2 + 2), -1);
        }

        public void Dispose() => known.Dispose();

        float Point(int i, int j)
        {
            ref float value = ref known[j * wide + i];
            return value >= 0 ? value : value = of.GroundShadow(i * 2 * Fine, j * 2 * Fine);
        }

        public float At(int x, int y)
        {
            int i = x / 2, j = y / 2;
            float left = y % 2 == 0 ? Point(i, j) : (Point(i, j) + Point(i, j + 1)) / 2;
            if (x % 2 == 0) return left;
            return (left + (y % 2 == 0 ? Point(i + 1, j) : (Point(i + 1, j) + Point(i + 1, j + 1)) / 2)) / 2;
        }
    }

    /// <summary>
    /// Finds the strongest cover nearby, faded by distance: with reach 1.5 a full pixel counts 1 at
    /// distance 1, 0.59 diagonally and 0 at distance 2. It starts from the pixel's own cover, so
    /// the result is never below it.
    /// </summary>
    float Around(Samples<float> cover, int x, int y, int r, float reach)
    {
        int w = pixelsWide, h = pixelsHigh;
        float line = cover[y * w + x];
        for (int j = Math.Max(0, y - r); j <= Math.Min(h - 1, y + r); j++)
        for (int i = Math.Max(0, x - r); i <= Math.Min(w - 1, x + r); i++)
        {
            float near = cover[j * w + i];
            if (near <= line) continue;
            float away = MathF.Sqrt((i - x) * (i - x) + (j - y) * (j - y));
            line = MathF.Max(line, near * Math.Clamp(reach + 0.5f - away, 0, 1));
        }
        return line;
    }
}
