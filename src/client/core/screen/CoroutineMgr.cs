using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Runs step routines that belong to no scene.</summary>
public sealed class CoroutineMgr : Component
{
    public static CoroutineMgr Instance => KeptObject.Of<CoroutineMgr>();

    public new Routine Run(IEnumerator<Wait?> routine) => base.Run(routine);

    public void Stop(Routine routine) => routine.Stop();
}
