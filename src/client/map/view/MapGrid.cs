using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The borders of all seen tiles, while the player drags the map.</summary>
public sealed class MapGrid : Renderer
{
    private readonly SKPaint pen = new() { Color = new SKColor(255, 250, 225, 70), StrokeWidth = 1.5f, IsAntialias = true, IsStroke = true };

    public TileFrame Frame { get; set; }

    public override RectF? Cover(in Projection seen) => seen.Shown;

    public override void Draw(SceneCanvas canvas)
    {
        var seen = canvas.Projection;
        var shown = seen.Shown;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in (ReadOnlySpan<Vector2>)[shown.Position, new(shown.Right, shown.Y), new(shown.X, shown.Bottom), new(shown.Right, shown.Bottom)])
        {
            if (TileFrame.Meet(seen.Ray(corner)) is not { } ground) return;
            var at = new Vector2((ground.X - Frame.xOrg) / Frame.W + 0.5f, (Frame.yOrg - ground.Z) / Frame.H + 0.5f);
            (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
        }
        for (var x = MathF.Floor(low.X); x <= high.X; x++) Line(canvas, seen, new(x, low.Y), new(x, high.Y));
        for (var y = MathF.Floor(low.Y); y <= high.Y; y++) Line(canvas, seen, new(low.X, y), new(high.X, y));
    }

    /// <summary>Between corners of tiles: a tile's middle lies half a tile on.</summary>
    private void Line(SceneCanvas canvas, in Projection seen, Vector2 from, Vector2 to)
    {
        Vector3 a = Frame.MarchPoint(from.X + 0.5f, from.Y + 0.5f), b = Frame.MarchPoint(to.X + 0.5f, to.Y + 0.5f);
        if (!seen.Clip(a, b, 4, out var start, out var end)) return;
        Vector3 first = seen.ToCanvas(Vector3.Lerp(a, b, start)), last = seen.ToCanvas(Vector3.Lerp(a, b, end));
        canvas.Canvas.DrawLine(first.X, first.Y, last.X, last.Y, pen);
    }

    protected override void OnDestroy() => pen.Dispose();
}
