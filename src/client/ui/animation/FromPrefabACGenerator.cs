using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Keeps a curve in an object's file.</summary>
public sealed class FromPrefabACGenerator : Component, IAnimationCurveGenerator
{
    public AnimationCurveInfo acInfo = new();

    public AnimationCurveInfo Generate() => acInfo;
}
