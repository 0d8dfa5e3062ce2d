using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// Keeps scaled, framed and tinted pictures ready at their size, for scaling each frame costs ten times a copy. Only what
/// is drawn in a second frame is kept, so that growing bars and animations leave nothing behind.
/// </summary>
sealed class RasterCache(long budget = 96L << 20) : IDisposable
{
    sealed class Entry
    {
        public SKImage? Ready;
        public long Used;
    }

    const int Forgotten = 600;   // frames

    readonly Dictionary<RasterJob, Entry> entries = [];
    readonly SKPaint paint = new();
    readonly List<RasterJob> leaving = [];
    long frame, bytes;

    public void NextFrame()
    {
        frame++;
        if (frame % 60 == 0 || bytes > budget) Sweep(bytes > budget ? 2 : Forgotten);
    }

    /// <summary>Null in the first frame that asks, unless it is wanted at once.</summary>
    public SKImage? Find(in RasterJob job, bool atOnce = false)
    {
        if (!entries.TryGetValue(job, out var entry))
        {
            entries[job] = entry = new() { Used = frame };
            if (!atOnce) return null;
        }
        if (entry.Ready == null && (atOnce || entry.Used < frame)) entry.Ready = Make(job);
        entry.Used = frame;
        return entry.Ready;
    }

    SKImage Make(in RasterJob job)
    {
        using var surface = SKSurface.Create(new SKImageInfo(job.Size.Width, job.Size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var filter = job.Tint == SKColors.White ? null : SKColorFilter.CreateBlendMode(job.Tint, SKBlendMode.Modulate);
        paint.ColorFilter = filter;
        if (job.Across || job.Down) surface.Canvas.Scale(job.Across ? -1 : 1, job.Down ? -1 : 1, job.Size.Width / 2f, job.Size.Height / 2f);
        job.Draw(surface.Canvas, 0, 0, paint);
        bytes += job.Size.Width * job.Size.Height * 4L;
        return surface.Snapshot();
    }

    void Sweep(int age)
    {
        foreach (var (job, entry) in entries)
            if (frame - entry.Used >= (entry.Ready == null ? 2 : age)) leaving.Add(job);
        foreach (var job in leaving)
        {
            entries.Remove(job, out var entry);
            if (entry?.Ready is not { } image) continue;
            bytes -= job.Size.Width * job.Size.Height * 4L;
            image.Dispose();
        }
        leaving.Clear();
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values) entry.Ready?.Dispose();
        entries.Clear();
        paint.Dispose();
    }
}
