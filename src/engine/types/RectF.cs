/*
 * Holds a place and a size, from which the other edges and the centre are worked out at each call,
 * so they follow any change to the fields. The tests treat right and bottom as outside, so
 * rectangles laid side by side share no point. Methods return new rectangles and leave this one
 * alone.
 */
using System.Numerics;

namespace Highmarch.Engine;

/// <summary>A rectangle with y downwards. Its left and top edge belong to it, its right and bottom edge lie outside.</summary>
public struct RectF(float x, float y, float width, float height) : IEquatable<RectF>
{
    public float X = x, Y = y, Width = width, Height = height;

    public readonly float Right => X + Width;
    public readonly float Bottom => Y + Height;
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public readonly Vector2 Position => new(X, Y);
    public readonly Vector2 Size => new(Width, Height);

    public readonly bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X < Right && p.Y < Bottom;

    /// <summary>
    /// Touching is not overlapping: one from 0 to 10 and one from 10 to 20 give false.
    /// </summary>
    public readonly bool Overlaps(RectF other) => other.X < Right && X < other.Right && other.Y < Bottom && Y < other.Bottom;

    public readonly RectF Moved(Vector2 by) => new(X + by.X, Y + by.Y, Width, Height);

    /// <summary>What both cover; an empty rectangle where they do not meet.</summary>
    public readonly RectF Cut(RectF other)
    {
        float x = Math.Max(X, other.X), y = Math.Max(Y, other.Y);
        // Without the zero, rectangles apart would get a negative width: 0 to 10 cut with 20 to 30
        // gives 10 - 20, held at 0.
        return new(x, y, Math.Max(0, Math.Min(Right, other.Right) - x), Math.Max(0, Math.Min(Bottom, other.Bottom) - y));
    }

    public readonly bool Equals(RectF other) => X == other.X && Y == other.Y && Width == other.Width && Height == other.Height;
    public override readonly bool Equals(object? other) => other is RectF r && Equals(r);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Width, Height);
    public static bool operator ==(RectF a, RectF b) => a.Equals(b);
    public static bool operator !=(RectF a, RectF b) => !a.Equals(b);
    public override readonly string ToString() => FormattableString.Invariant($"{X},{Y},{Width},{Height}");
}
