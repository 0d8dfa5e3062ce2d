using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>A flat piece of the world: where it is pinned, and what one unit to the right and one down in it are.</summary>
public readonly record struct Plane3(Vector3 Origin, Vector3 Right, Vector3 Down)
{
    public Vector3 At(float x, float y) => Origin + Right * x + Down * y;
}

/// <summary>How a camera sees the world at one moment: from world points to canvas units (y downwards) and back.</summary>
public readonly record struct Projection
{
    const float Near = 0.05f;

    readonly Vector3 from, right, up, forward;
    readonly Vector2 center;
    readonly float k;
    readonly bool flat;

    /// <summary>
    /// The view is the camera's part of the canvas; the size is half its height in units, or the field of view in degrees.
    /// What is shown may reach beyond the view; without it the view is all.
    /// </summary>
    public Projection(Vector3 from, Quaternion turn, bool flat, float size, RectF view, RectF? shown = null)
    {
        (this.from, this.flat, View, Shown) = (from, flat, view, shown ?? view);
        right = Vector3.Transform(Vector3.UnitX, turn);
        up = Vector3.Transform(Vector3.UnitY, turn);
        forward = Vector3.Transform(Vector3.UnitZ, turn);
        center = view.Center;
        k = view.Height / 2 / (flat ? size : MathF.Tan(size * MathF.PI / 360));
    }

    /// <summary>The camera's part of the canvas, with which its size is reckoned.</summary>
    public RectF View { get; }
    /// <summary>What is drawn and can be hit: in a wide window more than the view.</summary>
    public RectF Shown { get; }
    public bool IsFlat => flat;
    public Vector3 Right => right;
    public Vector3 Up => up;

    /// <summary>How far in front of the camera a point lies.</summary>
    public float Depth(Vector3 point) => Vector3.Dot(point - from, forward);

    /// <summary>Canvas units; z is the depth. Points behind the camera come out mirrored, with a depth below 0.</summary>
    public Vector3 ToCanvas(Vector3 point)
    {
        point -= from;
        var depth = Vector3.Dot(point, forward);
        var scale = flat ? k : k / (depth == 0 ? float.Epsilon : depth);
        return new(center.X + Vector3.Dot(point, right) * scale, center.Y - Vector3.Dot(point, up) * scale, depth);
    }

    /// <summary>The part (0 to 1) of a way that shows, with a margin in canvas units; false when none does.</summary>
    public bool Clip(Vector3 start, Vector3 end, float margin, out float low, out float high)
    {
        (low, high) = (0, 1);
        Vector3 a = Seen(start), b = Seen(end);
        if (!Cut(a.Z - Near, b.Z - Near, ref low, ref high)) return false;
        float left = Shown.X - margin - center.X, right = Shown.Right + margin - center.X, top = center.Y - Shown.Y + margin, bottom = center.Y - Shown.Bottom - margin;
        return Cut(a.X - left * a.Z, b.X - left * b.Z, ref low, ref high) && Cut(right * a.Z - a.X, right * b.Z - b.X, ref low, ref high)
            && Cut(top * a.Z - a.Y, top * b.Z - b.Y, ref low, ref high) && Cut(a.Y - bottom * a.Z, b.Y - bottom * b.Z, ref low, ref high);
    }

    /// <summary>Before the division: x to the right and y up in canvas units at a depth of z.</summary>
    Vector3 Seen(Vector3 point) => new(k * Vector3.Dot(point - from, right), k * Vector3.Dot(point - from, up), flat ? 1 : Depth(point));

    /// <summary>Keeps the part in which a value that changes evenly from a to b is not below 0.</summary>
    static bool Cut(float a, float b, ref float low, ref float high)
    {
        if (a < 0 && b < 0) return false;
        if (a < 0) low = Math.Max(low, a / (a - b));
        else if (b < 0) high = Math.Min(high, a / (a - b));
        return low < high;
    }

    /// <summary>From a canvas point at a depth back to the world.</summary>
    public Vector3 ToWorld(Vector3 canvas)
    {
        var scale = (flat ? 1 : canvas.Z) / k;
        return from + forward * canvas.Z + right * ((canvas.X - center.X) * scale) + up * ((center.Y - canvas.Y) * scale);
    }

    /// <summary>Origin and direction through a canvas point.</summary>
    public (Vector3 From, Vector3 Along) Ray(Vector2 canvas)
    {
        if (flat) return (ToWorld(new(canvas, 0)), forward);
        return (from, Vector3.Normalize(ToWorld(new(canvas, 1)) - from));
    }

    /// <summary>Draws a plane under this camera, perspective included: from its units to canvas units.</summary>
    public SKMatrix Matrix(in Plane3 plane)
    {
        var (a, b, o) = (plane.Right, plane.Down, plane.Origin - from);
        float da = 0, db = 0, origin = 1, scale = k;
        if (!flat)
        {
            (da, db, origin) = (Clean(Vector3.Dot(a, forward), a), Clean(Vector3.Dot(b, forward), b), Vector3.Dot(o, forward));
            // PERF: what faces the camera is only scaled, and drawn three times faster when the matrix says so.
            if (da == 0 && db == 0) (scale, origin) = (k / origin, 1);
        }
        return new(
            scale * Clean(Vector3.Dot(a, right), a) + center.X * da, scale * Clean(Vector3.Dot(b, right), b) + center.X * db, scale * Vector3.Dot(o, right) + center.X * origin,
            -scale * Clean(Vector3.Dot(a, up), a) + center.Y * da, -scale * Clean(Vector3.Dot(b, up), b) + center.Y * db, -scale * Vector3.Dot(o, up) + center.Y * origin,
            da, db, origin);
    }

    /// <summary>A right angle is one, in spite of the last digits.</summary>
    static float Clean(float part, Vector3 of) => part * part < 1e-12f * of.LengthSquared() ? 0 : part;

    /// <summary>The rectangle on the canvas around a part of a plane. False when any of it lies behind the camera.</summary>
    public bool Cover(in Plane3 plane, RectF area, out RectF cover)
    {
        Vector3 a = ToCanvas(plane.At(area.X, area.Y)), b = ToCanvas(plane.At(area.Right, area.Y));
        Vector3 c = ToCanvas(plane.At(area.X, area.Bottom)), d = ToCanvas(plane.At(area.Right, area.Bottom));
        var low = Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d));
        var high = Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d));
        cover = new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        return low.Z > Near;
    }

    /// <summary>Where a ray meets a plane, in the plane's units and as a distance; null beside, behind and edge-on.</summary>
    public static (Vector2 At, float Distance)? Meet(Vector3 from, Vector3 along, in Plane3 plane)
    {
        var across = Vector3.Cross(plane.Right, plane.Down);
        var slope = Vector3.Dot(along, across);
        if (MathF.Abs(slope) < 1e-6f * across.Length()) return null;
        var distance = Vector3.Dot(plane.Origin - from, across) / slope;
        if (distance < 0) return null;
        var point = from + along * distance - plane.Origin;
        var size = across.LengthSquared();
        return (new(Vector3.Dot(Vector3.Cross(point, plane.Down), across) / size, Vector3.Dot(Vector3.Cross(plane.Right, point), across) / size), distance);
    }
}
