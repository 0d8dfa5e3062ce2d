using System.Numerics;

namespace Highmarch.Client;

/// <summary>How models are looked at: slanted from above, twice as wide as deep, the light from the upper left.</summary>
internal readonly record struct View(Vector3 Right, Vector3 Up, Vector3 Near)
{
    /// <summary>Device-independent units of a picture for one unit of the scene.</summary>
    public const float Unit = ScenePlan.PictureUnit;

    public static readonly View City = From(45, 33);
    /// <summary>For single things, which are seen nearly from the front.</summary>
    public static readonly View Shelf = From(24, 16);

    /// <summary>A view from a side (degrees about the upright axis) and a height above the ground.</summary>
    public static View From(float side, float height)
    {
        var (s, c) = MathF.SinCos(side * MathF.PI / 180);
        var (h, f) = MathF.SinCos(height * MathF.PI / 180);
        var level = new Vector3(s, 0, c);
        return new(new(c, 0, -s), Vector3.UnitY * f - level * h, level * f + Vector3.UnitY * h);
    }

    /// <summary>Towards the sun: for every view it stands at the upper left.</summary>
    public Vector3 Sun { get; } = Vector3.Normalize(Right * -0.5f + Up * 0.62f + Near * 0.6f);

    /// <summary>Where a point stands in the picture, in model units: right, up, near.</summary>
    public Vector3 See(Vector3 p) => new(Vector3.Dot(p, Right), Vector3.Dot(p, Up), Vector3.Dot(p, Near));
}
