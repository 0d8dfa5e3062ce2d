using System.Runtime.CompilerServices;

namespace Highmarch.Tests;

/// <summary>What a run of tests needs of its machine.</summary>
internal static class Machine
{
    private const string Memory = "/dev/shm";

    /// <summary>Tests that work and tests that wait for answers run side by side: without threads to spare, answers come after their time.</summary>
    [ModuleInitializer]
    internal static void Spare() => ThreadPool.SetMinThreads(64, 64);

    /// <summary>Realms and clients flush what they write: in memory nobody waits for a disk. Whoever names a folder keeps it.</summary>
    [ModuleInitializer]
    internal static void KeepFilesInMemory()
    {
        if (Directory.Exists(Memory) && Environment.GetEnvironmentVariable("TMPDIR") == null && new DriveInfo(Memory).AvailableFreeSpace > 2L << 30)
            Environment.SetEnvironmentVariable("TMPDIR", Memory);
    }
}
