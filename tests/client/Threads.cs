using System.Runtime.CompilerServices;

namespace Highmarch.Client.Tests;

internal static class Threads
{
    /// <summary>Tests that paint and tests that wait for answers run side by side: without threads to spare, answers come after their time.</summary>
    [ModuleInitializer]
    internal static void Spare() => ThreadPool.SetMinThreads(64, 64);

    /// <summary>Works on all cores. Without a limit it would take every thread, also those that answers need.</summary>
    internal static void OnAllCores<T>(IEnumerable<T> items, Action<T> work) =>
        Parallel.ForEach(items, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, work);
}
