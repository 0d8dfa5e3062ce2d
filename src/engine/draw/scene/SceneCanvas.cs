using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>What renderers draw with, for one camera. In canvas units, or between Enter and Leave in the units of a plane.</summary>
public sealed partial class SceneCanvas(TextCache texts) : IDisposable
{
    readonly SKPaint paint = new();
    readonly Tints tints = new();
    SKCanvas canvas = null!;
    int outside, entered;
    long zoomed, begun;     // when the camera's zoom moved last, and when it began to draw, in milliseconds

    /// <summary>How long a frame waits for pictures.</summary>
    public PictureWait Wait { get; } = new();

    /// <summary>False from when something was left out, or drawn coarser than it shall be, because its picture is still being made.</summary>
    public bool IsWhole { get; set; } = true;

    public SKCanvas Canvas => canvas;
    public Projection Projection { get; private set; }
    /// <summary>How many device pixels a canvas unit has.</summary>
    public float Density { get; private set; }
    /// <summary>Device pixels a unit of the plane, at its clearest place; outside of planes the same as the density.</summary>
    public float Scale { get; private set; }

    /// <summary>Multiplies the colour of pictures, texts and fills.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Lays a text out; it belongs to a cache and is to be painted at once.</summary>
    public TextLayout Layout(string text, in TextLook look, float width = 0) => texts.Get(text, look, width);

    internal void Begin(SKCanvas on, in Projection seen, long zoomedAt = 0)
    {
        (canvas, Projection, zoomed, begun) = (on, seen, zoomedAt, Environment.TickCount64);
        var m = on.TotalMatrix;
        Scale = Density = MathF.Sqrt(MathF.Abs(m.ScaleX * m.ScaleY - m.SkewX * m.SkewY));
        outside = on.Save();
        on.ClipRect(ToSkia(seen.Shown));
        entered = on.SaveCount;
    }

    internal void End()
    {
        canvas.RestoreToCount(outside);
        canvas = null!;
    }

    /// <summary>Leaves whatever a renderer that failed had entered.</summary>
    internal void Restore()
    {
        canvas.RestoreToCount(entered);
        Scale = Density;
    }

    /// <summary>Draws in the units of a plane until <see cref="Leave"/>. False when that part of it does not show.</summary>
    public bool Enter(in Plane3 plane, RectF area)
    {
        if (!Projection.Cover(plane, area, out var cover) || !cover.Overlaps(Projection.Shown)) return false;
        canvas.Save();
        canvas.Concat(Projection.Matrix(plane));
        Vector3 a = Projection.ToCanvas(plane.At(area.X, area.Bottom)),
            b = Projection.ToCanvas(plane.At(area.Right, area.Bottom)),
            c = Projection.ToCanvas(plane.At(area.X, area.Y));
        float wide = new Vector2(b.X - a.X, b.Y - a.Y).Length() / area.Width, high = new Vector2(c.X - a.X, c.Y - a.Y).Length() / area.Height;
        Scale = Density * Math.Max(wide, high);
        return true;
    }

    /// <summary>Draws in units of which one to the right and one down are these ways on the canvas, until <see cref="Leave"/>.</summary>
    public void Enter(Vector2 origin, Vector2 right, Vector2 down)
    {
        canvas.Save();
        canvas.Concat(new SKMatrix(right.X, down.X, origin.X, right.Y, down.Y, origin.Y, 0, 0, 1));
        Scale = Density * right.Length();
    }

    public void Leave()
    {
        canvas.Restore();
        Scale = Density;
    }

    public void Dispose()
    {
        paint.Dispose();
        tints.Dispose();
        FreeShaders();
        FreeStrips();
    }
}
