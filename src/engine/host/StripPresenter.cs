using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>Records the frame once and replays it into strips of the window's own memory, on all cores.</summary>
/// <remarks>PERF: the recorded picture lives for one frame. It is passed on by its handle, for an object each frame is the only thing that a still game would allocate.</remarks>
internal sealed unsafe partial class StripPresenter : IPresenter
{
    /// <summary>PERF: several for each thread, so that nobody waits long for one that is dense, or whose thread came late.</summary>
    static readonly int Most = 4 * Crew.Size;

    readonly SDL_Window* window;
    readonly SKPictureRecorder recorder = new();
    readonly Action<int> replay;
    SKSurface[] strips = [];
    SKCanvas[] canvases = [];
    int[] tops = [];
    int width, height;
    nint picture;

    /// <summary>What this thread draws now is recorded: pixels that it draws may still be reckoned by the <see cref="Crew"/>, which is done with them before the strips.</summary>
    [field: ThreadStatic]
    public static bool IsRecording { get; private set; }

    public StripPresenter(SDL_Window* window)
    {
        this.window = window;
        replay = Replay;
    }

    public bool Synced => false;

    public void Resize(int width, int height)
    {
        foreach (var strip in strips) strip.Dispose();
        strips = [];
        var pixels = SDL_GetWindowSurface(window);
        if (pixels == null) throw new PlainError("The window has no picture: " + SDL_GetError());
        // PERF: BGRA is Skia's own order on the CPU; any other draws images four times slower.
        (this.width, this.height) = (pixels->w, pixels->h);
        var n = Math.Min(Most, pixels->h);   // a strip has at least one line, in the lowest window too
        (strips, canvases, tops) = (new SKSurface[n], new SKCanvas[n], new int[n]);
        for (var i = 0; i < n; i++)
        {
            tops[i] = pixels->h * i / n;
            var info = new SKImageInfo(pixels->w, pixels->h * (i + 1) / n - tops[i], SKColorType.Bgra8888, SKAlphaType.Opaque);
            strips[i] = SKSurface.Create(info, pixels->pixels + tops[i] * pixels->pitch, pixels->pitch);
            canvases[i] = strips[i].Canvas;
        }
    }

    public void Show(in Fit fit, Action<SKCanvas> draw)
    {
        IsRecording = true;
        try
        {
            // PERF: with a tree each strip finds what lies in it, and need not look at all the rest.
            fit.Draw(recorder.BeginRecording(new SKRect(0, 0, width, height), true), draw);
        }
        finally
        {
            IsRecording = false;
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
        SDL_UpdateWindowSurface(window);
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
