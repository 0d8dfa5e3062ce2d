using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// Keeps scaled, framed and tinted pictures ready at their size, for scaling each frame costs ten times a copy. Only what
/// is drawn in a second frame is kept, so that growing bars and animations leave nothing behind.
/// </summary>
sealed class RasterCache(long budget = 32L << 20) : IDisposable
{
    sealed class Entry
    {
        public SKImage? Ready;
        public Task<SKImage>? Making;
        public long Used;
    }

    const int Forgotten = 600;   // frames
    /// <summary>PERF: pixels a frame. A screen that opens brings a hundred pictures at once; until their turn comes they are scaled where they stand, on all cores.</summary>
    const int Most = 100_000;
    /// <summary>PERF: pixels beyond which another thread makes it: a frame in which several larger ones came was 3 ms late.</summary>
    const int Large = 20_000;

    readonly Dictionary<RasterJob, Entry> entries = [];
    readonly List<(long Used, RasterJob Job)> leaving = [];
    long frame, bytes;
    int made;       // pixels in this frame

    public void NextFrame()
    {
        frame++;
        made = 0;
        if (frame % 60 == 0 || bytes > budget) Sweep();
    }

    /// <summary>Null in the first frame that asks, and as long as too many others are made, unless it is wanted at once.</summary>
    public SKImage? Find(in RasterJob job, bool atOnce = false)
    {
        if (!entries.TryGetValue(job, out var entry))
        {
            entries[job] = entry = new() { Used = frame };
            if (!atOnce) return null;
        }
        if (entry.Ready == null && (atOnce || entry.Used < frame && made < Most) && Make(entry, job, atOnce) is { } image)
        {
            made += image.Width * image.Height;
            bytes += image.Info.BytesSize64;
            entry.Ready = image;
        }
        entry.Used = frame;
        return entry.Ready;
    }

    static SKImage? Make(Entry entry, in RasterJob job, bool atOnce)
    {
        using var step = FrameLog.Begin("scales a picture");
        if (entry.Making == null && (atOnce || job.Size.Width * job.Size.Height <= Large))
        {
            using var surface = Surface(job.Size);
            Draw(job, surface.Canvas);
            return surface.Snapshot();
        }
        entry.Making ??= MakeAside(job);
        return atOnce || entry.Making.IsCompleted ? entry.Making.GetAwaiter().GetResult() : null;
    }

    /// <summary>What is recorded holds the image, which its owner may free meanwhile.</summary>
    static Task<SKImage> MakeAside(in RasterJob job)
    {
        using var recorder = new SKPictureRecorder();
        var size = job.Size;
        Draw(job, recorder.BeginRecording(SKRect.Create(size.Width, size.Height)));
        var recorded = recorder.EndRecording();
        return Task.Run(() =>
        {
            using (recorded)
            using (var surface = Surface(size))
            {
                surface.Canvas.DrawPicture(recorded);
                return surface.Snapshot();
            }
        });
    }

    static SKSurface Surface(SKSizeI size) => SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));

    static void Draw(in RasterJob job, SKCanvas on)
    {
        using var filter = job.Tint == SKColors.White ? null : SKColorFilter.CreateBlendMode(job.Tint, SKBlendMode.Modulate);
        using var paint = new SKPaint { ColorFilter = filter };
        if (job.Across || job.Down) on.Scale(job.Across ? -1 : 1, job.Down ? -1 : 1, job.Size.Width / 2f, job.Size.Height / 2f);
        job.Draw(on, 0, 0, paint);
    }

    /// <summary>Frees what was not drawn lately, and beyond the budget what was drawn longest ago.</summary>
    void Sweep()
    {
        foreach (var (job, entry) in entries)
            if (frame - entry.Used >= (entry.Ready == null || bytes > budget ? 2 : Forgotten)) leaving.Add((entry.Used, job));
        leaving.Sort(static (one, other) => one.Used.CompareTo(other.Used));
        foreach (var (used, job) in leaving)
        {
            if (bytes <= budget && frame - used < Forgotten && entries[job].Ready != null) continue;
            entries.Remove(job, out var entry);
            if (entry!.Ready is { } image) bytes -= image.Info.BytesSize64;
            Free(entry);
        }
        leaving.Clear();
    }

    static void Free(Entry entry)
    {
        if (entry.Ready != null) entry.Ready.Dispose();
        else entry.Making?.ContinueWith(static late => late.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values) Free(entry);
        entries.Clear();
    }
}
