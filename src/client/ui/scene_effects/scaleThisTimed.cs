using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Notes in a template how its object would grow and shrink again. It does nothing by itself.</summary>
public sealed class scaleThisTimed : Component
{
    public float scale, delayBeforeBegin, scaleUpTime, remainScaled, scaleDownTime;
}
