namespace Highmarch.Client.Tests;

internal static class Threads
{
    /// <summary>Works on all cores. Without a limit it would take every thread, also those that answers need.</summary>
    internal static void OnAllCores<T>(IEnumerable<T> items, Action<T> work) =>
        Parallel.ForEach(items, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, work);
}
