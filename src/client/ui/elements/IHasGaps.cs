using System.Numerics;

namespace Highmarch.Client;

/// <summary>A part of an overlay that leaves some of its place free: there touches reach the scene below.</summary>
public interface IHasGaps
{
    /// <param name="point">Within its place, in the units of that.</param>
    bool Covers(Vector2 point);
}
