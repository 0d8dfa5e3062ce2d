using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A value over time, written as keys: "0 0; 0.5 1; 1 0". Before the first key and after the last it holds.</summary>
public sealed class AnimationCurve
{
    private readonly MotionKeys keys;

    private AnimationCurve(MotionKeys keys) => this.keys = keys;

    public static AnimationCurve Parse(string text) => new(MotionKeys.Parse(text));

    public float Evaluate(float time) => keys.IsEmpty ? 0 : keys.At(time, MotionEase.Smooth).X;
}
