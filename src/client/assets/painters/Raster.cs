using System.Collections.Concurrent;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The pixels of a picture for one size on the device: made when first asked for, on any thread, and freed when they have to make room.</summary>
internal sealed class Raster
{
    /// <summary>Milliseconds in which somebody may still be drawing what he got.</summary>
    const int InUse = 5000;

    // PERF: not more than half of the threads paint, so that a hundred pictures don't fill the memory's lanes.
    static readonly TaskScheduler Painters = new ConcurrentExclusiveSchedulerPair(Aside.Threads, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler;

    static readonly ConcurrentQueue<Raster> Awaited = new(), Asked = new();

    readonly Lock gate = new();
    readonly object done = new();
    readonly Lazy<SKImage> image;
    readonly Action<Raster> leave;
    long bytes, used = Environment.TickCount64;
    int begun, taken;
    bool freed;
    volatile bool failed;

    /// <param name="leave">Takes it out of its picture, which makes a new one when it is drawn again.</param>
    public Raster(Func<SKImage> make, Action<Raster> leave)
    {
        this.leave = leave;
        image = new(() =>
        {
            var made = make();
            // Whoever asked for it gets it only now, however long it took.
            (bytes, used) = (made.Info.BytesSize64, Environment.TickCount64);
            return made;
        });
    }

    /// <summary>Whether the pixels are there; true as well when they could not be made, for whoever draws them then hears why.</summary>
    public bool Ready => image.IsValueCreated || failed;

    /// <summary>The pixels, made now if need be; null when they were freed meanwhile, because their picture has left them.</summary>
    public SKImage? Use()
    {
        lock (gate)
        {
            if (freed) return null;
            used = Environment.TickCount64;
        }
        return image.Value;
    }

    /// <summary>Somebody will draw them soon: others make room first.</summary>
    public void Keep() => used = Environment.TickCount64;

    /// <summary>Makes them on another thread, once and in turn.</summary>
    public void Begin()
    {
        if (Interlocked.CompareExchange(ref begun, 1, 0) == 0) Plan(Asked);
    }

    /// <summary>Makes them on another thread before all that is only prepared, and waits so many milliseconds at most. Whether they are ready.</summary>
    public bool Await(int milliseconds)
    {
        if (Interlocked.Exchange(ref begun, 2) != 2) Plan(Awaited);
        if (Ready || milliseconds <= 0) return Ready;
        lock (done) return Ready || Monitor.Wait(done, milliseconds) && Ready;
    }

    void Plan(ConcurrentQueue<Raster> queue)
    {
        queue.Enqueue(this);
        Task.Factory.StartNew(static () =>
        {
            if (Awaited.TryDequeue(out var next) || Asked.TryDequeue(out next)) next.Make();
        }, default, TaskCreationOptions.None, Painters);
    }

    void Make()
    {
        if (Interlocked.Exchange(ref taken, 1) != 0) return;     // it stood in both queues
        try
        {
            Use();
        }
        catch (Exception)
        {
            failed = true;
        }
        lock (done) Monitor.PulseAll(done);
    }

    /// <summary>Frees the pixels, unless they were used in the last milliseconds.</summary>
    public void Free(int unused = 0)
    {
        lock (gate)
        {
            if (freed || !image.IsValueCreated || Environment.TickCount64 - used < unused) return;
            freed = true;
        }
        leave(this);
        image.Value.Dispose();
    }

    /// <summary>Frees what was not used lately beyond a budget in bytes. Several threads may do so at once.</summary>
    public static void Trim(IEnumerable<Raster> all, long budget, int unused = InUse)
    {
        long sum = 0;
        foreach (var raster in all.Select(r => (Raster: r, r.used)).OrderByDescending(r => r.used).Select(r => r.Raster))
            if ((sum += raster.bytes) > budget) raster.Free(unused);
    }
}
