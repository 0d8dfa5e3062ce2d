using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>The colour and the width of the lines between tiles: in canvas units, unless said otherwise.</summary>
public readonly record struct Border(Color Color, float Width);

// The lines between tiles. PERF: Skia takes ten times as long for slanted lines across a large window.
sealed unsafe partial class GroundPixels
{
    /// <summary>Points of the device for which (Right · x + Down · y + Far) is 0 lie on the line; otherwise it tells how far off they are.</summary>
    readonly record struct Way(double Right, double Down, double Far, Edge Edge);

    /// <summary>How much of a pixel lies on one side of an edge: a slanted edge sweeps it between these two distances from its middle.</summary>
    readonly record struct Edge(float Flat, float End, float High)
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float Covered(float distance)
        {
            var far = MathF.Abs(distance);
            var half = far >= End ? 0.5f : far <= Flat ? far * High : 0.5f - (End - far) * (End - far) * High / (2 * (End - Flat));
            return distance < 0 ? 0.5f - half : 0.5f + half;
        }
    }

    readonly List<Way> ways = [];
    float half;

    /// <summary>Finds the lines that cross the area.</summary>
    void Lay(float width)
    {
        ways.Clear();
        if (width <= 0) return;
        half = width / 2;
        double left = double.MaxValue, top = double.MaxValue, right = double.MinValue, bottom = double.MinValue;
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(area.Left, area.Top), (area.Right, area.Top), (area.Left, area.Bottom), (area.Right, area.Bottom)])
        {
            var (u, v) = Place(x, y);
            (left, top, right, bottom) = (Math.Min(left, u), Math.Min(top, v), Math.Max(right, u), Math.Max(bottom, v));
        }
        for (var u = Math.Floor(left); u <= Math.Ceiling(right); u++) Add(a - u * g, b - u * h, c - u * i);
        for (var v = Math.Floor(top); v <= Math.Ceiling(bottom); v++) Add(d - v * g, e - v * h, f - v * i);

        void Add(double right, double down, double far)
        {
            var length = Math.Sqrt(right * right + down * down);
            (right, down, far) = (right / length, down / length, far / length);
            float across = (float)Math.Abs(right), along = (float)Math.Abs(down);
            ways.Add(new(right, down, far, new(MathF.Abs(across - along) / 2, (across + along) / 2, 1 / MathF.Max(across, along))));
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Borders(int row, Color color)
    {
        var line = new Span<uint>(to + row * wide, area.Width);
        var ink = (uint)color.WithAlpha(1).ToSkia();
        foreach (var way in ways)
        {
            var edge = way.Edge;
            var first = way.Right * (area.Left + 0.5) + way.Down * (area.Top + row + 0.5) + way.Far;
            // The pixels that the line touches: of one that lies level, all or none.
            var slant = Math.Max(Math.Abs(way.Right), 1e-6);
            double middle = -first / Math.CopySign(slant, way.Right), reach = (half + edge.End) / slant;
            int from = (int)Math.Max(Math.Ceiling(middle - reach), 0), last = (int)Math.Min(Math.Floor(middle + reach), area.Width - 1);
            for (var x = from; x <= last; x++)
            {
                var distance = (float)(first + way.Right * x);
                var covered = edge.Covered(distance + half) - edge.Covered(distance - half);
                line[x] = Mix(line[x], ink, (uint)(covered * color.A * 256 + 0.5f));
            }
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Mix(uint under, uint over, uint part)
    {
        const uint every = 0x00ff00ff, round = 0x00800080;
        return ((under & every) * (256 - part) + (over & every) * part + round) >> 8 & every
            | ((under >> 8 & every) * (256 - part) + (over >> 8 & every) * part + round) & ~every;
    }
}
