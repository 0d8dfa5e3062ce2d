/*
 * Keeps an object's place relative to its parent, and derives its place on the stage from that.
 * Setters of stage values convert them through the parent and store only local ones. The world
 * matrix is worked out when asked for; a change of place only marks it, and those of all objects
 * below, as out of date.
 */
using System.Numerics;

namespace Highmarch.Engine;

public sealed partial class SceneObject
{
    Vector3 localPosition, localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Vector3? localAngles = Vector3.Zero;   // as they were set: angles found from a rotation are less exact
    Matrix4x4 world = Matrix4x4.Identity;
    bool moved = true;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            localAngles = null;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            Moved();
        }
    }

    /// <summary>Degrees from 0 to 360: about z, then x, then y.</summary>
    public Vector3 LocalAngles
    {
        // Angles are worked out only when asked for after a rotation was set directly, then kept.
        get => localAngles ??= Angles.Of(localRotation);
        set
        {
            // The rotation goes first, because its setter clears the kept angles.
            LocalRotation = Angles.Rotation(value);
            localAngles = Angles.Round(value);
        }
    }

    /// <summary>From local points to the stage, all parents included.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (!moved) return world;
            // Scale, then rotation, then position, then the parent: a child at x 1 below an
            // unrotated parent at x 10 with scale 2 comes out at 1 * 2 + 10 = 12.
            world = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            world.Translation = localPosition;
            if (parent != null) world *= parent.World;
            moved = false;
            return world;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set
        {
            // When the parent's matrix has no inverse, as with a scale of 0, the value is taken as
            // the local position.
            if (parent != null && Matrix4x4.Invert(parent.World, out var back)) value = Vector3.Transform(value, back);
            LocalPosition = value;
        }
    }

    public Quaternion Rotation
    {
        get => parent == null ? localRotation : Quaternion.Normalize(parent.Rotation * localRotation);
        set => LocalRotation = parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value);
    }

    /// <summary>The scales of the object and all its parents, multiplied.</summary>
    public Vector3 WorldScale
    {
        get => parent == null ? localScale : parent.WorldScale * localScale;
        private set
        {
            var up = parent?.WorldScale ?? Vector3.One;
            // A world scale of 6 below a parent's 2 is stored as 3. An axis on which the parents'
            // scale is 0 takes the value as it is, which avoids a division by zero.
            LocalScale = new(up.X == 0 ? value.X : value.X / up.X, up.Y == 0 ? value.Y : value.Y / up.Y, up.Z == 0 ? value.Z : value.Z / up.Z);
        }
    }

    /// <summary>The plane of a picture on this object.</summary>
    internal Plane3 Plane(Stance stance, in Projection seen)
    {
        var m = World;
        if (stance == Stance.Facing)
        {
            var scale = WorldScale;
            // Takes its directions from the camera, so the object's own rotation has no effect,
            // only its scale.
            return new(m.Translation, seen.Right * scale.X, -seen.Up * scale.Y);
        }
        // The matrix rows are the object's own axes with scale included; a flat picture runs down
        // against z, others against y.
        return new(m.Translation, new(m.M11, m.M12, m.M13), stance == Stance.Flat ? -new Vector3(m.M31, m.M32, m.M33) : -new Vector3(m.M21, m.M22, m.M23));
    }

    /// <summary>
    /// A marked object never has an unmarked one below it, since working out a child's matrix first
    /// brings its parents' up to date.
    /// </summary>
    void Moved()
    {
        if (moved) return;   // then all below are marked too
        moved = true;
        for (var i = 0; i < children.Count; i++) children[i].Moved();
    }
}
