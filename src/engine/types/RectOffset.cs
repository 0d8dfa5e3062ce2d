/*
 * Keeps four edge widths and grows or shrinks a rectangle by them; Remove undoes Add, apart from
 * rounding.
 */
namespace Highmarch.Engine;

/// <summary>Distances from the four edges of a rectangle.</summary>
public struct RectOffset(float left, float right, float top, float bottom)
{
    public float Left = left, Right = right, Top = top, Bottom = bottom;

    public readonly float Horizontal => Left + Right;
    public readonly float Vertical => Top + Bottom;
    public readonly bool IsEmpty => Left == 0 && Right == 0 && Top == 0 && Bottom == 0;

    public static RectOffset operator *(RectOffset r, float by) => new(r.Left * by, r.Right * by, r.Top * by, r.Bottom * by);

    public readonly RectF Add(RectF r) => new(r.X - Left, r.Y - Top, r.Width + Horizontal, r.Height + Vertical);
    /// <summary>
    /// Nothing is held at zero: 6 left and 6 right taken from a width of 10 leave -2.
    /// </summary>
    public readonly RectF Remove(RectF r) => new(r.X + Left, r.Y + Top, r.Width - Horizontal, r.Height - Vertical);
}
