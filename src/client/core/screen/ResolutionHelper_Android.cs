using System.Numerics;

namespace Highmarch.Client;

/// <summary>Every screen is laid out as 720 × 1280.</summary>
public class ResolutionHelper_Android : ResolutionHelper_Default
{
    public override bool IsMiniResolution => true;
    protected override Vector2 Mini => new(720, 1280);
}
