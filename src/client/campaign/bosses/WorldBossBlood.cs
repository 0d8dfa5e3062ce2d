using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A world monster's health over its figure.</summary>
public sealed class WorldBossBlood : Component
{
    /// <summary>How much of it is gone.</summary>
    public float progress = 1;

    public void SetProgress(float left, int status) => progress = 1 - left;
}
