/*
 * Makes images by asking a function for the colour of every pixel. Draw walks the rows in
 * parallel, turns each pixel into a place in units, calls spot and, if given, alpha, and packs the
 * results for Pixels.Image. Paper and Boards are reckoned from their arguments and noise alone, so
 * they can serve as the core of such a spot function.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Surfaces reckoned point by point: parchment and wood. Places are in units.</summary>
internal static class Surfaces
{
    public static SKImage Draw(float wide, float high, float density, Func<Vector2, Vector3> spot, Func<Vector2, float>? alpha = null, ParallelOptions? loop = null)
    {
        // The small deduction keeps a float error from adding a pixel: 100.004 gives 100, not 101.
        // An image has at least one pixel each way.
        int w = Math.Max(1, (int)MathF.Ceiling(wide * density - 0.01f)), h = Math.Max(1, (int)MathF.Ceiling(high * density - 0.01f));
        using var pixels = new Samples<uint>(w * h);
        // Rows run at the same time and write to separate ranges, so no lock is needed; spot and
        // alpha must bear being called from several threads.
        Parallel.For(0, h, loop ?? Aside.Loop, y =>
        {
            for (int x = 0; x < w; x++)
            {
                // The middle of the pixel: at 100 pixels for 50 units, the first is at 0.25.
                var p = new Vector2((x + 0.5f) / w * wide, (y + 0.5f) / h * high);
                float a = alpha?.Invoke(p) ?? 1;
                // Colour is multiplied by alpha before packing. Only the colour is clamped, so
                // alpha must return 0 to 1.
                var c = Vector3.Clamp(spot(p), Vector3.Zero, Vector3.One) * (255 * a);
                pixels[y * w + x] = (uint)(a * 255) << 24 | (uint)c.X << 16 | (uint)c.Y << 8 | (uint)c.Z;
            }
        });
        return Pixels.Image(pixels.All, w, h);
    }

    /// <summary>Old paper: warm clouds, fibres, a few darker flecks.</summary>
    public static Vector3 Paper(Vector2 p)
    {
        float cloud = Noise.Cloud(p.X * 0.011f, p.Y * 0.011f, 4, 3), fibre = Noise.Smooth(p.X * 0.9f, p.Y * 0.22f, 5), fleck = Noise.Smooth(p.X * 0.31f, p.Y * 0.31f, 8);
        var c = Vector3.Lerp(Palette.Mix(Palette.Parchment), Palette.Mix(Palette.Straw), Math.Clamp((cloud - 0.42f) * 1.3f, 0, 0.42f));
        return c * (0.965f + 0.045f * fibre - (fleck > 0.93f ? 0.05f : 0));
    }

    /// <summary>Boards laid side by side, their grain along them.</summary>
    public static Vector3 Boards(Vector2 p, float board, SKColor color, bool upright = true)
    {
        var (a, b) = upright ? (p.X, p.Y) : (p.Y, p.X);
        // n numbers the board and u is the place across it. With boards of 30, a = 75 gives n = 2
        // and u = 0.5. The tone and the shifts of the grain hang on n, so neighbours differ.
        int n = Noise.Floor(a / board);
        float u = a / board - n, tone = 0.86f + 0.22f * Noise.Cell(n, 2);
        float bend = Noise.Smooth(b * 0.006f, n * 5.1f, 3) * 22 + Noise.Cell(n, 4) * 90;
        float ring = Noise.Cloud((a + bend) * 0.11f, b * 0.006f + n * 3, 3, 7), fine = Noise.Smooth(a * 1.3f, b * 0.05f, 9);
        float light = tone * (0.74f + 0.42f * ring) * (0.94f + 0.1f * fine);
        float edge = MathF.Min(u, 1 - u) * board;
        // The seam is tested first, then a light left edge and a dark right one, which makes the
        // boards look rounded.
        if (edge < 1.1f) light *= 0.45f;
        else if (u * board < 2.6f) light *= 1.16f;
        else if ((1 - u) * board < 3.2f) light *= 0.8f;
        return Palette.Mix(color) * light;
    }
}
