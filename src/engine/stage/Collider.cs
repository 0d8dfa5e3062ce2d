using System.Numerics;

namespace Highmarch.Engine;

/// <summary>A rectangle that can be hit, in the plane of its object's picture. Switch it off with Enabled.</summary>
public sealed class Collider : Component
{
    /// <summary>Units; without a size it fits the picture on the same object.</summary>
    public Vector2 Size { get; set; }
    /// <summary>The middle of the area, from the object's place: x to the right, y up in the picture.</summary>
    public Vector2 Center { get; set; }
    public Stance Stance { get; set; }

    internal (RectF Area, Stance Stance, int Order) Shape()
    {
        var picture = Object.Get<PlaneRenderer>();
        if (Size == default) return picture == null ? default : (picture.Area, picture.Stance, picture.Order);
        return (new(Center.X - Size.X / 2, -Center.Y - Size.Y / 2, Size.X, Size.Y), picture?.Stance ?? Stance, Object.Get<Renderer>()?.Order ?? 0);
    }
}
