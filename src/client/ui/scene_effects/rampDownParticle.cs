using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Notes in a template how its particles would die away. It does nothing by itself.</summary>
public sealed class rampDownParticle : Component
{
    public float delayTime, delayPlusTime, rampDownTime = 1, origMinEmission, origMaxEmission;
}
