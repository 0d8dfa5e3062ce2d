using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets the light on the water drift to and fro, and shine now more, now less.</summary>
public sealed class WaterLight : Component
{
    /// <summary>Light never leaves the water: so far it stays from the shore.</summary>
    private const float Way = 0.2f;

    protected override void OnFrame()
    {
        var time = (float)(Stage.Current.Clock.Now % 1000);
        Object.LocalPosition = Object.LocalPosition with { X = Way * MathF.Sin(time * 0.55f), Z = Way / 3 * MathF.Sin(time * 0.9f) };
        Object.Alpha = 0.7f + 0.3f * MathF.Sin(time * 1.4f);
    }
}
