using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Makes a number of copies of its templates, one after the other, at random places around itself.</summary>
public sealed class PrefabGenerator : Component
{
    public SceneObject[] createThis = [];
    public int thisManyTimes = 3;
    /// <summary>In how many seconds all copies appear.</summary>
    public float overThisTime = 1;
    /// <summary>The size of the box, around this object, in which the copies appear.</summary>
    public float xWidth, yWidth, zWidth;
    /// <summary>By how many degrees copies may be turned, either way.</summary>
    public float xRotMax, yRotMax = 180, zRotMax;
    public bool allUseSameRotation;
    /// <summary>The copies stand for themselves; else they hang from the generator.</summary>
    public bool detachToWorld = true;

    private float timeCounter, trigger;
    private int effectCounter;
    private Vector3? turn;

    protected override void OnStart() => trigger = overThisTime / Math.Max(thisManyTimes, 1);

    protected override void OnFrame()
    {
        timeCounter += Stage.Current.Clock.Delta;
        if (timeCounter <= trigger || effectCounter >= thisManyTimes || createThis.Length == 0) return;
        timeCounter -= trigger;
        effectCounter++;
        var place = Object.Position + Scatter.Around(new Vector3(xWidth, yWidth, zWidth) / 2);
        if (!allUseSameRotation || turn == null) turn = Scatter.Around(new Vector3(xRotMax, yRotMax, zRotMax));
        var made = createThis[Random.Shared.Next(createThis.Length)].Copy();
        (made.Position, made.Rotation) = (place, Object.Rotation * Angles.Rotation(turn.Value));
        if (!detachToWorld) made.Attach(Object, Keep.World);
    }
}
