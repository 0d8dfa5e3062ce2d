using System.Runtime.InteropServices;

namespace Highmarch.Engine;

/// <summary>Clocks that only Linux has.</summary>
public static partial class LinuxTime
{
    const int ThreadClock = 3, BootClock = 7;       // CLOCK_THREAD_CPUTIME_ID, CLOCK_BOOTTIME

    struct Time
    {
        public nint Seconds, Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Time time);

    /// <summary>Milliseconds that a core has worked for the current thread; "not a number" where the system doesn't tell.</summary>
    public static double OfThread() => OperatingSystem.IsLinux() && Read(ThreadClock, out var time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : double.NaN;

    /// <summary>Nanoseconds since the machine has started, those in which it slept among them; null where the system doesn't tell.</summary>
    public static long? SinceStart() => OperatingSystem.IsLinux() && Read(BootClock, out var time) == 0 ? time.Seconds * 1_000_000_000L + time.Nanoseconds : null;
}
