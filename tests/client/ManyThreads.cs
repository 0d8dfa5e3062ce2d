using System.Runtime.CompilerServices;

namespace Highmarch.Client.Tests;

internal static class ManyThreads
{
    /// <summary>Some tests paint on all threads, others wait for a server that answers on one of them: let there be enough.</summary>
    [ModuleInitializer]
    internal static void Start() => ThreadPool.SetMinThreads(64, 64);
}
