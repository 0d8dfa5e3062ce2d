using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets its camera tremble when the ground does.</summary>
public sealed class CameraShake : Component
{
    /// <summary>The quake that runs now. All cameras share it.</summary>
    private sealed class Quake
    {
        public double End;
        public float Strength = 0.2f;
    }

    private Vector3 camPOS;
    private bool trembles;

    /// <summary>Lets all cameras shake, by so many units at most.</summary>
    public static void ShakeFor(float seconds, float quake)
    {
        var all = Stage.Current.One<Quake>();
        (all.End, all.Strength) = (Stage.Current.Clock.Now + seconds, quake);
    }

    protected override void OnStart() => camPOS = Object.LocalPosition;

    protected override void OnFrame()
    {
        var quake = Stage.Current.Has<Quake>();
        var goesOn = quake?.End > Stage.Current.Clock.Now;
        if (goesOn) Object.LocalPosition = camPOS + Scatter.InSphere(quake!.Strength);
        else if (trembles) Object.LocalPosition = camPOS;
        trembles = goesOn;
    }
}
