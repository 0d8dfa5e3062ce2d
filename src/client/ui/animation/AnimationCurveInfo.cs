namespace Highmarch.Client;

/// <summary>A curve, and the seconds that it takes.</summary>
public sealed class AnimationCurveInfo
{
    public AnimationCurve? curve;
    public float duration;
}
