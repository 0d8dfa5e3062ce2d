using System.Numerics;

namespace Highmarch.Engine;

/// <summary>Pushes the points of a picture about, as water does with what lies under it.</summary>
public sealed class Ripple
{
    /// <summary>How far each point is pushed: red to the side, green up and down, the middle of both not at all. It repeats.</summary>
    public required ITexture Picture { get; init; }
    /// <summary>Where the picture wavers at all; everywhere without one.</summary>
    public ITexture? Where { get; init; }
    /// <summary>How far a point is pushed at most, in units.</summary>
    public float Strength { get; init; }
    /// <summary>How far the ripples have moved, in widths and heights of the painted area.</summary>
    public Vector2 Offset { get; set; }
}
