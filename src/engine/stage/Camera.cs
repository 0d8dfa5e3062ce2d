using System.Numerics;

namespace Highmarch.Engine;

/// <summary>Looks at the stage from its object's place, flat or in perspective: forward is the object's z, up its y.</summary>
public sealed class Camera : Component
{
    sealed class Bent(Camera camera) : IDisposable
    {
        public void Dispose() => camera.bends--;
    }

    Bent? bent;
    int bends;

    public bool Flat { get; set; } = true;
    /// <summary>Half the visible height in units, for the flat projection.</summary>
    public float Size
    {
        get;
        set
        {
            if (value == field) return;
            (field, Sized) = (value, Environment.TickCount64);
        }
    } = 5;
    /// <summary>When the size changed last, in milliseconds.</summary>
    internal long Sized { get; private set; }
    /// <summary>Degrees from bottom to top, for the perspective.</summary>
    public float FieldOfView { get; set; } = 60;
    /// <summary>The camera's part of the screen: 0 to 1, y from the bottom.</summary>
    public RectF View { get; set; } = new(0, 0, 1, 1);
    /// <summary>When the camera draws: the lowest one first.</summary>
    public int Order { get; set; }
    public uint Layers { get; set; } = uint.MaxValue;
    /// <summary>A second pose, used only for drawing and for conversions inside <see cref="Bend"/>.</summary>
    public CameraTilt? Tilt { get; set; }

    /// <summary>Conversions take the tilted pose until the result is disposed. It may be nested.</summary>
    public IDisposable Bend()
    {
        bends++;
        return bent ??= new(this);
    }

    /// <summary>How conversions and hits see the world: from the plain pose, inside <see cref="Bend"/> from the tilted one.</summary>
    public Projection Now => Look(bends > 0);
    /// <summary>How the camera looks at the world, as the player sees it.</summary>
    public Projection Seen => Look(true);

    Projection Look(bool tilted)
    {
        var screen = Object.Stage.Screen;
        var view = new RectF(View.X * screen.X, (1 - View.Bottom) * screen.Y, View.Width * screen.X, View.Height * screen.Y);
        // Who sees the whole width of the picture sees all that the window shows.
        var shown = View is { X: 0, Width: 1 } && Object.Stage.Shown is { X: < 0 } all ? all : view;
        if (!tilted || Tilt == null) return new(Object.Position, Object.Rotation, Flat, Flat ? Size : FieldOfView, view, shown);
        var above = Object.Parent;
        var place = Object.LocalPosition + Tilt.Offset;
        var turn = Angles.Rotation(Tilt.Angles);
        if (above != null) (place, turn) = (Vector3.Transform(place, above.World), above.Rotation * turn);
        return new(place, turn, Flat, Flat ? Size : Tilt.FieldOfView, view, shown);
    }

    /// <summary>Screen units with y from the bottom; z is the distance in front of the camera.</summary>
    public Vector3 ToScreen(Vector3 world) => Turned(Now.ToCanvas(world));

    /// <summary>The world point under a screen point, z units in front of the camera.</summary>
    public Vector3 ToWorld(Vector3 screen) => Now.ToWorld(Turned(screen));

    /// <summary>Where the ray through a screen point begins, and where it leads.</summary>
    public (Vector3 From, Vector3 Along) Ray(Vector2 screen) => Now.Ray(new(screen.X, Object.Stage.Screen.Y - screen.Y));

    Vector3 Turned(Vector3 point) => point with { Y = Object.Stage.Screen.Y - point.Y };

    /// <summary>The rectangle on the canvas (y downwards) around all that shows of an object and those below it; null when nothing does.</summary>
    public RectF? Bounds(SceneObject it)
    {
        RectF? all = null;
        var seen = Seen;
        foreach (var renderer in it.All<Renderer>())
            if (renderer.On && renderer.Cover(seen) is { } one)
                all = all is not { } so ? one : Around(so, one);
        return all;
    }

    static RectF Around(RectF a, RectF b)
    {
        float x = Math.Min(a.X, b.X), y = Math.Min(a.Y, b.Y);
        return new(x, y, Math.Max(a.Right, b.Right) - x, Math.Max(a.Bottom, b.Bottom) - y);
    }
}

/// <summary>What the second pose adds to the camera's own local place, and its angles and field of view instead of the camera's.</summary>
public sealed record CameraTilt(Vector3 Offset, Vector3 Angles, float FieldOfView);
