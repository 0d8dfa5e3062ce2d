using System.Runtime.InteropServices;

namespace Highmarch.Engine;

/// <summary>The time that a core has worked for the current thread.</summary>
static partial class ThreadTime
{
    const int ThreadClock = 3;      // CLOCK_THREAD_CPUTIME_ID

    struct Time
    {
        public nint Seconds, Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Time time);

    /// <summary>The time that this thread has worked; "not a number" where the system doesn't tell.</summary>
    public static double Milliseconds() => OperatingSystem.IsLinux() && Read(ThreadClock, out var time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : double.NaN;
}
