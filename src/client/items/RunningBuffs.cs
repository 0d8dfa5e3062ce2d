namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The boosts that run at one place.</summary>
public sealed class RunningBuffs
{
    public BuffValue GetRunningBuffsValueBy(BuffScene scene, BuffTarget target, BuffSubtarget subTarget) => default;
}
