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
