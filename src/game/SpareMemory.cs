using System.Runtime;
using System.Runtime.InteropServices;

namespace Highmarch.Play;

/// <summary>What the program holds without using it, and gives back to the system.</summary>
internal static class SpareMemory
{
    const int TrimThreshold = -1;   // M_TRIM_THRESHOLD
    const long OldGarbage = 8 << 20;
    const int LookEvery = 5000;

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int Set(int what, int value);

    [DllImport("libc", EntryPoint = "malloc_trim")]
    static extern int Trim(nint kept);

    /// <summary>
    /// PERF: pictures are painted in native memory. Left alone, glibc keeps more and more of what they free: 80 MB after the
    /// first minute. A fixed threshold makes it give back large blocks at once.
    /// </summary>
    public static void KeepLittle() => Native(() => Set(TrimThreshold, 128 << 10));

    /// <summary>
    /// PERF: loading and new scenes leave 40 MB of holes, in the heap and among small native blocks. Closing them stops everything for
    /// 20 to 50 ms, so it is for moments in which nobody plays: at the end of loading, and when the player rests.
    /// </summary>
    public static void GiveBack()
    {
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, true, true);
        Native(() => Trim(0));
    }

    /// <summary>
    /// PERF: left alone, 30 to 50 MB of old garbage gather in play before it is looked for. That happens beside the frames, which stop
    /// twice for about a millisecond, so it is done as soon as 8 MB may have come together. Who rests makes none.
    /// </summary>
    public static IDisposable CollectOften()
    {
        long least = 0, seen = -1;
        return new Timer(_ =>
        {
            var used = GC.GetTotalMemory(false);
            if (seen != GC.CollectionCount(GC.MaxGeneration)) (least, seen) = (used, GC.CollectionCount(GC.MaxGeneration));
            else if (used > least + OldGarbage) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, false);
        }, null, LookEvery, LookEvery);
    }

    static void Native(Func<int> call)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = call();
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library has other habits.
        }
    }
}
