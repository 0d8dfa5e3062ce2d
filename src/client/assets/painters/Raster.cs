using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The pixels of a picture for one size on the device: made when first asked for, on any thread.</summary>
/// <param name="leave">Takes it out of its picture, which makes a new one when it is drawn again; false when it was out already.</param>
internal sealed class Raster(Func<SKImage> make, Func<Raster, bool> leave)
{
    // PERF: not more than half of the threads paint, so that the server's replies don't wait behind a hundred pictures.
    static readonly TaskScheduler Aside = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler;

    readonly Lazy<SKImage> image = new(make);
    int begun;

    public long Used { get; private set; } = Environment.TickCount64;
    public bool Ready => image.IsValueCreated;
    public long Bytes => Ready ? image.Value.Info.BytesSize64 : 0;

    public SKImage Use()
    {
        Used = Environment.TickCount64;
        return image.Value;
    }

    /// <summary>Makes them on another thread, once.</summary>
    public void Begin()
    {
        if (Interlocked.Exchange(ref begun, 1) == 0) Task.Factory.StartNew(Use, default, TaskCreationOptions.None, Aside);
    }

    public void Free()
    {
        if (Ready && leave(this)) image.Value.Dispose();
    }

    /// <summary>Frees what was not used lately beyond a budget in bytes. What was used in the last seconds stays: somebody may be drawing it.</summary>
    public static void Trim(IEnumerable<Raster> all, long budget)
    {
        long now = Environment.TickCount64, sum = 0;
        foreach (var raster in all.OrderByDescending(r => r.Used).ToList())
            if ((sum += raster.Bytes) > budget && now - raster.Used > 5000) raster.Free();
    }
}
