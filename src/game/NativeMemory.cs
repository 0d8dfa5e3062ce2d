using System.Runtime.InteropServices;

namespace Highmarch.Play;

internal static class NativeMemory
{
    const int TrimThreshold = -1;   // M_TRIM_THRESHOLD

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int Set(int what, int value);

    /// <summary>
    /// PERF: pictures are painted in native memory. Left alone, glibc keeps more and more of what they free: 80 MB after the
    /// first minute. A fixed threshold makes it give back large blocks at once.
    /// </summary>
    public static void GiveBackWhatIsFree()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = Set(TrimThreshold, 128 << 10);
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library has other habits.
        }
    }
}
