using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A light that points at a place of the screen.</summary>
public sealed class TechnologyHint : Component
{
    public void SetLightPos(float x, float y) { }
}
