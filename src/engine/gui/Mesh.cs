using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// Triangles cut out of a picture: three points each, in units, with their places in the picture (0 to 1, y downwards) and,
/// where told, their colours.
/// </summary>
public sealed class Mesh(ReadOnlySpan<Vector2> points, ReadOnlySpan<Vector2> parts, ReadOnlySpan<Color> colors = default) : IDisposable
{
    public int Points { get; } = points.Length;
    internal SKVertices Vertices { get; } = SKVertices.CreateCopy(SKVertexMode.Triangles, Corners(points), Corners(parts), colors.IsEmpty ? null : Tints(colors));

    /// <summary>
    /// Where all triangles make whole pictures, two by two: for each the part that is shown, from 0 to 1, and the way from there to the points.
    /// PERF: so drawn they take a third of the time.
    /// </summary>
    internal (SKRect Part, SKMatrix Way)[]? Sheets { get; } = colors.IsEmpty ? Find(points, parts) : null;

    static (SKRect, SKMatrix)[]? Find(ReadOnlySpan<Vector2> points, ReadOnlySpan<Vector2> parts)
    {
        const int corners = 6;
        if (points.Length == 0 || points.Length % corners != 0) return null;
        var sheets = new (SKRect, SKMatrix)[points.Length / corners];
        for (var i = 0; i < sheets.Length; i++)
        {
            ReadOnlySpan<Vector2> at = points.Slice(i * corners, corners), of = parts.Slice(i * corners, corners);
            // The second triangle begins where the first one has its second point, and ends where that has its last.
            if (at[1] != at[3] || at[2] != at[5] || of[1] != of[3] || of[2] != of[5] || of[0].X != of[1].X || of[0].Y != of[2].Y || of[4] != new Vector2(of[2].X, of[1].Y))
                return null;
            var (across, down) = (of[2] - of[0], of[1] - of[0]);
            if (across.X == 0 || down.Y == 0 || Vector2.DistanceSquared(at[4], at[1] + at[2] - at[0]) > 0.01f) return null;
            var (x, y) = ((at[2] - at[0]) / across.X, (at[1] - at[0]) / down.Y);
            var origin = at[0] - x * of[0].X - y * of[0].Y;
            sheets[i] = (
                new(Math.Min(of[0].X, of[2].X), Math.Min(of[0].Y, of[1].Y), Math.Max(of[0].X, of[2].X), Math.Max(of[0].Y, of[1].Y)),
                new(x.X, y.X, origin.X, x.Y, y.Y, origin.Y, 0, 0, 1));
        }
        return sheets;
    }

    static SKPoint[] Corners(ReadOnlySpan<Vector2> from)
    {
        var to = new SKPoint[from.Length];
        for (var i = 0; i < to.Length; i++) to[i] = new(from[i].X, from[i].Y);
        return to;
    }

    static SKColor[] Tints(ReadOnlySpan<Color> from)
    {
        var to = new SKColor[from.Length];
        for (var i = 0; i < to.Length; i++) to[i] = from[i].ToSkia();
        return to;
    }

    public void Dispose() => Vertices.Dispose();
}
