using System.Runtime.InteropServices;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>Pixels in memory that all cores draw: what draws is recorded once, and replayed into strips of them.</summary>
/// <remarks>PERF: the recorded picture lives for one frame. It is passed on by its handle, for an object each frame is the only thing that a still game would allocate.</remarks>
internal sealed unsafe partial class Strips : IDisposable
{
    /// <summary>PERF: several for each thread, so that nobody waits long for one that is dense, or whose thread came late.</summary>
    static readonly int Most = 4 * Crew.Size;

    readonly SKPictureRecorder recorder = new();
    readonly Action<int> replay;
    readonly SKSurface[] strips;
    readonly SKCanvas[] canvases;
    readonly int[] tops;
    readonly int width, height;
    nint picture;

    /// <summary>What this thread draws now is recorded: pixels that it draws may still be reckoned by the <see cref="Crew"/>, which is done with them before the strips.</summary>
    [field: ThreadStatic]
    public static bool IsRecording { get; private set; }

    public Strips(nint pixels, int width, int height, int pitch)
    {
        (this.width, this.height, replay) = (width, height, Replay);
        var n = Math.Min(Most, height);   // a strip has at least one line, in the lowest window too
        (strips, canvases, tops) = (new SKSurface[n], new SKCanvas[n], new int[n]);
        for (var i = 0; i < n; i++)
        {
            tops[i] = height * i / n;
            // PERF: BGRA is Skia's own order on the CPU; any other draws images four times slower.
            var info = new SKImageInfo(width, height * (i + 1) / n - tops[i], SKColorType.Bgra8888, SKAlphaType.Opaque);
            strips[i] = SKSurface.Create(info, pixels + tops[i] * pitch, pitch);
            canvases[i] = strips[i].Canvas;
        }
    }

    /// <summary>Draws with a call on a canvas of all these pixels. It may be in the midst of another one's.</summary>
    public void Draw<T>(Action<SKCanvas, T> draw, in T with)
    {
        var outer = IsRecording;
        IsRecording = true;
        try
        {
            // PERF: with a tree each strip finds what lies in it, and need not look at all the rest.
            draw(recorder.BeginRecording(new SKRect(0, 0, width, height), true), with);
        }
        finally
        {
            IsRecording = outer;
        }
        picture = EndRecording(recorder.Handle);
        using var step = FrameLog.Begin("strips on all cores");
        try
        {
            Crew.Run(strips.Length, replay);
        }
        finally
        {
            Free(picture);
        }
    }

    void Replay(int strip)
    {
        var canvas = canvases[strip];
        canvas.Save();
        canvas.Translate(0, -tops[strip]);
        DrawPicture(canvas.Handle, picture, 0, 0);
        canvas.Restore();
    }

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_picture_recorder_end_recording")]
    private static partial nint EndRecording(nint recorder);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_canvas_draw_picture")]
    private static partial void DrawPicture(nint canvas, nint picture, nint matrix, nint paint);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_picture_unref")]
    private static partial void Free(nint picture);

    public void Dispose()
    {
        foreach (var strip in strips) strip.Dispose();
        recorder.Dispose();
    }
}
