/*
 * Schedules the destruction on start; Kill can also be called from outside and reads time at that
 * moment.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Destroys its object after a time.</summary>
public sealed class KillSelf2 : Component
{
    public float time = 2;

    protected override void OnStart() => Kill();

    public void Kill() => After(time, reallyKill);
    public void reallyKill() => Object.Destroy();
}
