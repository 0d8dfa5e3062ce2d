using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A new building springs up to its size, a little beyond it, and settles.</summary>
public sealed class GrowIn : Component
{
    private const float Time = 0.5f, From = 0.72f, Spring = 1.9f;

    private float age;

    protected override void OnFrame()
    {
        age = Math.Min(age + Stage.Current.Clock.Delta / Time, 1);
        var left = age - 1;
        var grown = 1 + left * left * ((Spring + 1) * left + Spring);
        Object.LocalScale = Vector3.One * (From + (1 - From) * grown);
        if (age == 1) Enabled = false;
    }
}
