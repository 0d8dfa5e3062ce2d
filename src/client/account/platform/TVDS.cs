using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The service that watches over the running client, begun once.</summary>
public static class TVDS
{
    private sealed class Begun : IKept
    {
        public bool bRelicStarted;
    }

    public static void StartNewRelic(string id)
    {
        var run = Stage.Current.One<Begun>();
        if (run.bRelicStarted) return;
        run.bRelicStarted = true;
        NativeCaller.StartNewRelic(id);
    }
}
