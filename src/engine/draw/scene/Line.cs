using System.Numerics;

namespace Highmarch.Engine;

/// <summary>
/// A flat line from its object's place one unit along the object's z, so that the object's turn and scale stretch it.
/// Its picture lies along the way and repeats once a unit of the world.
/// </summary>
public sealed class Line : Renderer
{
    const float Bend = 0.05f;   // how much a piece may grow or shrink from end to end

    static readonly RectF Whole = new(0, -0.5f, 1, 1);

    readonly Material tiles = new();

    public ITexture? Picture { get; set; }
    public float Width { get; set; } = 1;
    /// <summary>The colour of the part that is still ahead.</summary>
    public Color Color { get; set; } = Color.White;
    /// <summary>The colour of the part that is already passed.</summary>
    public Color Passed { get; set; } = Color.White;
    /// <summary>How much of the line is passed, from 0 to 1.</summary>
    public float Progress { get; set; }
    /// <summary>Moves the picture along the line, in pictures.</summary>
    public float Offset { get; set; }

    /// <summary>Puts the object so that the line leads from one point of the world to another.</summary>
    public void Span(Vector3 from, Vector3 to)
    {
        var way = to - from;
        var length = way.Length();
        Object.Position = from;
        if (length > 0) Object.Rotation = Angles.Rotation(new(MathF.Asin(-way.Y / length) * 180 / MathF.PI, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0));
        Object.LocalScale = Object.LocalScale with { Z = length };
    }

    (Vector3 Start, Vector3 Way, Vector3 Side) Shape()
    {
        var m = Object.World;
        return (m.Translation, new(m.M31, m.M32, m.M33), new Vector3(m.M11, m.M12, m.M13) * Width);
    }

    public override RectF? Cover(in Projection seen)
    {
        var (start, way, _) = Shape();
        if (!seen.Clip(start, start + way, 0, out var low, out var high)) return null;
        Vector3 a = seen.ToCanvas(start + way * low), b = seen.ToCanvas(start + way * high);
        return new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), MathF.Abs(b.X - a.X), MathF.Abs(b.Y - a.Y));
    }

    public override void Draw(SceneCanvas canvas)
    {
        var (start, way, side) = Shape();
        var seen = canvas.Projection;
        if (!seen.Clip(start, start + way, 60, out var low, out var high)) return;
        var done = Math.Clamp(Progress, low, high);
        Part(canvas, low, done, Passed);
        Part(canvas, done, high, Color);
    }

    /// <summary>
    /// PERF: a line seen in perspective is drawn as a few pieces without: four times as fast, and marches are long.
    /// </summary>
    void Part(SceneCanvas canvas, float from, float to, Color color)
    {
        if (to <= from || color.A <= 0) return;
        var (start, way, side) = Shape();
        var seen = canvas.Projection;
        if (Picture == null)
        {
            if (!canvas.Enter(new Plane3(start + way * from, way * (to - from), side), Whole)) return;
            canvas.Fill(Whole, color);
            canvas.Leave();
            return;
        }
        float near = seen.Depth(start + way * from), far = seen.Depth(start + way * to);
        var pieces = seen.IsFlat ? 1 : (int)Math.Clamp(MathF.Ceiling(MathF.Abs(MathF.Log(far / near)) / Bend), 1, 100);
        var length = way.Length();
        for (var i = 0; i < pieces; i++)
        {
            // Steps that grow with the distance look alike.
            float a = At(near, far, i / (float)pieces, from, to), b = At(near, far, (i + 1) / (float)pieces, from, to);
            Piece(canvas, start + way * a, start + way * b, side, a * length, (b - a) * length, color);
        }
    }

    static float At(float near, float far, float part, float from, float to) =>
        MathF.Abs(far - near) < 1e-3f * near || part is 0 or 1 ? from + (to - from) * part : from + (to - from) * (near * MathF.Pow(far / near, part) - near) / (far - near);

    void Piece(SceneCanvas canvas, Vector3 from, Vector3 to, Vector3 side, float begun, float length, Color color)
    {
        if (length <= 0) return;
        var seen = canvas.Projection;
        Vector3 a = seen.ToCanvas(from), b = seen.ToCanvas(to), middle = (from + to) / 2;
        Vector3 left = seen.ToCanvas(middle - side / 2), right = seen.ToCanvas(middle + side / 2);
        canvas.Enter(new(a.X, a.Y), new Vector2(b.X - a.X, b.Y - a.Y) / length, new Vector2(right.X - left.X, right.Y - left.Y));
        tiles.Repeat = new(length, 1);
        tiles.Offset = new(begun - Offset, 0);
        canvas.Picture(new(0, -0.5f, length, 1), Picture, color, tiles);
        canvas.Leave();
    }
}
