using System.Numerics;

namespace Highmarch.Engine;

/// <summary>
/// A flat line from its object's place one unit along the object's z, so that the object's turn and scale stretch it.
/// Its picture repeats once a unit of the world.
/// </summary>
public sealed class Line : PlaneRenderer
{
    public ITexture? Picture { get; set; }
    public float Width { get; set; } = 1;
    /// <summary>Of the part that is still ahead.</summary>
    public Color Color { get; set; } = Color.White;
    /// <summary>Of the part that lies behind the progress.</summary>
    public Color Passed { get; set; } = Color.White;
    /// <summary>0 to 1.</summary>
    public float Progress { get; set; }
    /// <summary>Moves the picture along the line, in pictures.</summary>
    public float Offset { get; set; }

    readonly Material tiles = new();

    public override RectF Area => new(-Width / 2, -1, Width, 1);

    /// <summary>Puts the object so that the line leads from one point of the world to another.</summary>
    public void Span(Vector3 from, Vector3 to)
    {
        var way = to - from;
        var length = way.Length();
        Object.Position = from;
        if (length > 0) Object.Rotation = Angles.Rotation(new(MathF.Asin(-way.Y / length) * 180 / MathF.PI, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0));
        Object.LocalScale = Object.LocalScale with { Z = length };
    }

    protected override void Paint(SceneCanvas canvas)
    {
        var done = Math.Clamp(Progress, 0, 1);
        var world = Object.World;
        var length = new Vector3(world.M31, world.M32, world.M33).Length();
        Part(canvas, 0, done, length, Passed);
        Part(canvas, done, 1, length, Color);
    }

    void Part(SceneCanvas canvas, float from, float to, float length, Color color)
    {
        if (to <= from || color.A <= 0) return;
        var area = new RectF(-Width / 2, -to, Width, to - from);
        if (Picture == null)
        {
            canvas.Fill(area, color);
            return;
        }
        tiles.Repeat = new(1, (to - from) * length);
        tiles.Offset = new(0, from * length - Offset);
        canvas.Picture(area, Picture, color, tiles);
    }
}
