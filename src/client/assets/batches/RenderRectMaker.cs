using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Puts rectangles of pictures into a <see cref="RenderCache"/>: plain, with unstretched edges, or turned. Places are rectangles
/// in units; parts of a texture go from 0 to 1 with y upwards.
/// </summary>
public sealed partial class RenderRectMaker(RenderCache rc)
{
    private static readonly int[] verticesForTris = [0, 2, 1, 2, 3, 1];
    // Two triangles a cell, the lowest row first.
    private static readonly int[] vertices9ForTris =
    [
        0, 11, 4, 11, 12, 4, 4, 12, 5, 12, 13, 5, 5, 13, 1, 13, 6, 1,
        11, 10, 12, 10, 15, 12, 12, 15, 13, 15, 14, 13, 13, 14, 6, 14, 7, 6,
        10, 2, 15, 2, 9, 15, 15, 9, 14, 9, 8, 14, 14, 8, 7, 8, 3, 7,
    ];

    public RenderRectMaker() : this(new()) { }

    public RenderCache Cache { get; } = rc;

    public static void Draw(ReadOnlySpan<RenderRectMaker> rrms)
    {
        foreach (var maker in rrms) maker.Cache.Draw();
    }

    public static void DrawWithMatrices(ReadOnlySpan<RenderRectMaker> rrms, Matrix3x2 vsMatrix, Matrix3x2 ortMatrix)
    {
        foreach (var maker in rrms)
        {
            (maker.Cache.VSMatrix, maker.Cache.OrtMatrix) = (vsMatrix, ortMatrix);
            maker.Cache.Draw();
        }
    }

    public void Add(RectF rect, RectF uv, uint texId = 0) => Add(rect, uv, Color.White, texId);
    public void Add(RectF rect, RectF uv, Color col, uint texId = 0) => Quad(rect, uv, col, texId, null, default);
    public void Add(RectF rect, RectF uv, RectOffset borderOffset, uint texId = 0) => Add(rect, uv, borderOffset, Color.White, texId);
    public void Add(RectF rect, RectF uv, RectOffset borderOffset, Color col, uint texId = 0) => NineParts(rect, uv, borderOffset, col, texId, null);

    // Turned about the rectangle's centre, where none is told.
    public void Add(RectF rect, Quaternion quat, RectF uv, uint texId = 0) => Add(rect, quat, uv, Color.White, texId);
    public void Add(RectF rect, Quaternion quat, RectF uv, Color col, uint texId = 0) => Add(rect, rect.Center, quat, uv, col, texId);
    public void Add(RectF rect, Vector2 quatCenter, Quaternion quat, RectF uv, Color col, uint texId = 0) => Quad(rect, uv, col, texId, quat, quatCenter);
    public void Add(RectF rect, Quaternion quat, RectF uv, RectOffset borderOffset) => Add(rect, quat, uv, borderOffset, Color.White);
    public void Add(RectF rect, Quaternion quat, RectF uv, RectOffset borderOffset, Color col) => NineParts(rect, uv, borderOffset, col, 0, quat);

    private void Quad(RectF r, RectF uv, Color col, uint texId, Quaternion? quat, Vector2 centre) =>
        Put(
            [new(r.X, r.Bottom), new(r.Right, r.Bottom), new(r.X, r.Y), new(r.Right, r.Y)],
            [new(uv.X, uv.Y), new(uv.Right, uv.Y), new(uv.X, uv.Bottom), new(uv.Right, uv.Bottom)],
            verticesForTris, col, texId, quat, centre);

    /// <summary>The edges are pixels of the first texture. Without one they are stretched with the rest.</summary>
    private void NineParts(RectF r, RectF uv, RectOffset b, Color col, uint texId, Quaternion? quat)
    {
        var size = Cache.SourceImage?.Size ?? r.Size / uv.Size;
        Put(Grid(r.X, r.X + b.Left, r.Right - b.Right, r.Right, r.Bottom, r.Bottom - b.Bottom, r.Y + b.Top, r.Y),
            Grid(uv.X, uv.X + b.Left / size.X, uv.Right - b.Right / size.X, uv.Right, uv.Y, uv.Y + b.Bottom / size.Y, uv.Bottom - b.Top / size.Y, uv.Bottom),
            vertices9ForTris, col, texId, quat, r.Center);
    }

    /// <summary>Sixteen points from four columns and four rows, the lowest first: the corners, around the edge, then the inner ones.</summary>
    private static Vector2[] Grid(float x0, float x1, float x2, float x3, float y0, float y1, float y2, float y3) =>
    [
        new(x0, y0), new(x3, y0), new(x0, y3), new(x3, y3),
        new(x1, y0), new(x2, y0), new(x3, y1), new(x3, y2), new(x2, y3), new(x1, y3), new(x0, y2), new(x0, y1),
        new(x1, y1), new(x2, y1), new(x2, y2), new(x1, y2),
    ];

    private void Put(Vector2[] points, Vector2[] uvs, int[] indices, Color col, uint texId, Quaternion? quat, Vector2 centre)
    {
        if (quat is { } turn)
            for (var i = 0; i < points.Length; i++)
            {
                var turned = Vector3.Transform(new(points[i] - centre, 0), turn);
                points[i] = centre + new Vector2(turned.X, turned.Y);
            }
        Cache.AddArray(points, uvs, Enumerable.Repeat(col, points.Length).ToArray(), indices, Enumerable.Repeat(texId, indices.Length / 3).ToArray());
    }
}
