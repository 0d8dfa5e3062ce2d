/*
 * Applies one track to one object, from the rest values read when it is constructed; so it must be
 * made before the clip has shifted the object. Each Show writes the value for a time and keeps it
 * in last, and Leave compares last with the object before it restores the rest. Active and Picture
 * have no rest and stay as last shown.
 */
using System.Numerics;

namespace Highmarch.Engine;

/// <summary>A track at work: it remembers where its object rested, and notices when somebody else has moved it.</summary>
internal sealed class TrackState(MotionTrack track, SceneObject target)
{
    readonly Vector3 rest = Read(track.Kind, target);
    Vector3 last = Read(track.Kind, target);
    string picture = "";

    static Vector3 Read(MotionKind kind, SceneObject of) => kind switch
    {
        MotionKind.Move => of.LocalPosition,
        MotionKind.Turn => of.LocalAngles,
        MotionKind.Scale => of.LocalScale,
        MotionKind.Alpha => new(of.Alpha),
        _ => default,
    };

    public void Show(float time)
    {
        if (!target.Alive) return;
        if (track.Kind == MotionKind.Picture)
        {
            var name = track.Keys.TextAt(time);
            // The picture is looked up again only when the name changes, not at each Show.
            if (name == picture) return;
            picture = name;
            if (target.Get<Sprite>() is { } sprite) sprite.Picture = target.Stage.Picture(name);
            return;
        }
        var value = track.Keys.At(time, track.Ease);
        switch (track.Kind)
        {
            case MotionKind.Move: target.LocalPosition = last = rest + value; break;
            case MotionKind.Turn:
                target.LocalAngles = rest + value;
                // Read back rather than copied from the sum, so that Leave compares angles in the
                // form the property returns.
                last = target.LocalAngles;
                break;
            // A factor, not a sum: a rest of 2 with a key of 1.2 gives 2.4, and a key of 1 changes
            // nothing.
            case MotionKind.Scale: target.LocalScale = last = rest * value; break;
            case MotionKind.Alpha: target.Alpha = (last = new(value.X)).X; break;
            // Above 0.5 is on, 0.5 itself is off; the property is set only when that differs.
            case MotionKind.Active: if (target.Active != value.X > 0.5f) target.Active = !target.Active; break;
        }
    }

    /// <summary>Puts the object back to rest, so that the next clip begins there; unless somebody has moved it meanwhile.</summary>
    public void Leave()
    {
        // The comparison is exact: the slightest change by other code keeps the object where it
        // is.
        if (!target.Alive || Read(track.Kind, target) != last) return;
        switch (track.Kind)
        {
            case MotionKind.Move: target.LocalPosition = rest; break;
            case MotionKind.Turn: target.LocalAngles = rest; break;
            case MotionKind.Scale: target.LocalScale = rest; break;
            case MotionKind.Alpha: target.Alpha = rest.X; break;
        }
    }
}
