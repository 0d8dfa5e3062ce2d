using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Destroys an effect when its particles have come to their end.</summary>
public sealed class ParticleRelease : Component
{
    private const float Longer = 1.5f;

    private Particles? ps;

    protected override void OnCreate()
    {
        ps = Object.Get<Particles>();
        if (ps != null) Object.Destroy(Longer * ps.Duration);
    }
}
