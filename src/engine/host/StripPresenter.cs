using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>Records the frame once and replays it into strips of the window's own memory, on all cores.</summary>
internal sealed unsafe class StripPresenter : IPresenter
{
    readonly SDL_Window* window;
    readonly SKPictureRecorder recorder = new();
    readonly Crew crew;
    SKSurface[] strips = [];
    SKCanvas[] canvases = [];
    int[] tops = [];
    int width, height;
    SKPicture? picture;

    public StripPresenter(SDL_Window* window)
    {
        this.window = window;
        crew = new(Math.Clamp(Environment.ProcessorCount, 1, 8), Replay);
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
        var n = Math.Clamp(Environment.ProcessorCount, 1, 8);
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
        fit.Draw(recorder.BeginRecording(new SKRect(0, 0, width, height)), draw);
        using (picture = recorder.EndRecording()) crew.Run(strips.Length);
        SDL_UpdateWindowSurface(window);
    }

    void Replay(int strip)
    {
        var canvas = canvases[strip];
        canvas.Save();
        canvas.Translate(0, -tops[strip]);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    public void Dispose()
    {
        crew.Dispose();
        foreach (var strip in strips) strip.Dispose();
        recorder.Dispose();
    }
}
