using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Moves its object along the object's own axes, in units a second.</summary>
public sealed class moveThis : Component
{
    public float translationSpeedX, translationSpeedY = 1, translationSpeedZ;

    protected override void OnFrame() =>
        Object.LocalPosition += Vector3.Transform(new Vector3(translationSpeedX, translationSpeedY, translationSpeedZ) * Stage.Current.Clock.Delta, Object.LocalRotation);
}
