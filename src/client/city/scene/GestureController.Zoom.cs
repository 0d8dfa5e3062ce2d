using Highmarch.Engine;

namespace Highmarch.Client;

// How near the scene is looked at. Within 8 to 14 it stays; beyond that it springs back.
public abstract partial class GestureController
{
    private const string Wheel = "Mouse ScrollWheel";
    private const float wheelSpeed = 25, smoothTime = 0.1f, Snap = 0.1f, Arrived = 0.05f;
    /// <summary>A reading tells the way of a whole frame; the speed was set for frames of this length.</summary>
    private const float Beat = 1 / 30f;
    /// <summary>The zoom arrives within a third of a second.</summary>
    protected float zoomDampening = 8;

    /// <summary>The zoom that a pinch or the wheel aims at.</summary>
    private float desiredDistance = 0.54f;
    private float smoothSpeed;

    /// <summary>One step of a pinch or of the wheel.</summary>
    protected virtual void scale()
    {
        desiredDistance -= (MouseSupport ? 1 : 0.01f) * GameInput.GetAxis(Wheel) * wheelSpeed * Beat * MathF.Abs(desiredDistance);
        desiredDistance = Math.Clamp(desiredDistance, MIN_MIN_SCALE_FACTOR, MAX_MAX_SCALE_FACTOR);
        if (!Aims) return;
        curScaleFactor += (desiredDistance - curScaleFactor) * Math.Min(Stage.Current.Clock.Delta * zoomDampening, 1);
        actScale();
    }

    private bool Aims => MathF.Abs(desiredDistance - curScaleFactor) > Arrived;

    /// <summary>Gives the camera its zoom, and pushes the view back inside its bounds.</summary>
    protected virtual void actScale()
    {
        if (curCamera is not { Alive: true } camera || HasOwnZoom) return;
        curScaleFactor = Math.Clamp(curScaleFactor, MIN_MIN_SCALE_FACTOR, MAX_MAX_SCALE_FACTOR);
        camera.Size = curScaleFactor;
        // The camera gives way, not the scene: a place of the scene stays where everybody looks for it.
        if (edgeCheck(default) is var back && back != default) camera.Object.Position -= back;
    }

    /// <summary>Where nobody zooms, the factor comes back into its band.</summary>
    private void SpringBack()
    {
        curScaleFactor = Math.Clamp(curScaleFactor, MIN_MIN_SCALE_FACTOR, MAX_MAX_SCALE_FACTOR);
        if (gestureState != Gesture.NONE) return;
        var goal = Math.Clamp(curScaleFactor, MIN_SCALE_FACTOR, MAX_SCALE_FACTOR);
        if (MathF.Abs(curScaleFactor - goal) < Snap) (curScaleFactor, smoothSpeed) = (goal, 0);
        else
        {
            var back = new Smooth { Value = curScaleFactor, Speed = smoothSpeed };
            curScaleFactor = back.Step(goal, smoothTime, Stage.Current.Clock.Delta);
            smoothSpeed = back.Speed;
        }
        desiredDistance = curScaleFactor;
        actScale();
    }
}
