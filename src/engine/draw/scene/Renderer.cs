using System.Numerics;

namespace Highmarch.Engine;

/// <summary>
/// Something that cameras draw. Derive from it for batches of many cells; what is a single flat picture derives from
/// <see cref="PlaneRenderer"/>.
/// </summary>
public abstract class Renderer : Component
{
    /// <summary>Comes before depth: a higher one covers a lower one.</summary>
    public int Order { get; set; }

    /// <summary>The rectangle on the canvas around what it would draw; null when nothing shows.</summary>
    public abstract RectF? Cover(in Projection seen);

    /// <summary>Draws what the component shows, in canvas units.</summary>
    public abstract void Draw(SceneCanvas canvas);

    /// <summary>Where it stands in the order from far to near.</summary>
    public virtual Vector3 Place => Object.Position;
}

/// <summary>How a picture lies in its object's space: its right is always the object's x.</summary>
public enum Stance
{
    /// <summary>On the ground, for cameras that look down: its upper edge points along z.</summary>
    Flat,
    /// <summary>Upright: the picture's upper edge points along y.</summary>
    Standing,
    /// <summary>Turned to the camera, wherever that looks from; only place and scale are the object's.</summary>
    Facing,
}

/// <summary>One flat picture in the world, drawn in its own units: x to the right, y down, (0, 0) at the object's place.</summary>
public abstract class PlaneRenderer : Renderer
{
    public Stance Stance { get; set; }

    /// <summary>What the picture covers, in its own units.</summary>
    public abstract RectF Area { get; }

    /// <summary>Paints the picture, in its own units.</summary>
    protected abstract void Paint(SceneCanvas canvas);

    public sealed override RectF? Cover(in Projection seen)
    {
        var area = Area;
        return area.Width > 0 && area.Height > 0 && seen.Cover(Object.Plane(Stance, seen), area, out var cover) ? cover : null;
    }

    public sealed override void Draw(SceneCanvas canvas)
    {
        var area = Area;
        if (area.Width <= 0 || area.Height <= 0 || !canvas.Enter(Object.Plane(Stance, canvas.Projection), area)) return;
        Paint(canvas);
        canvas.Leave();
    }
}
