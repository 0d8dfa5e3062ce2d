using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>Who draws: the graphics card where there is a real one, else all cores.</summary>
public enum Drawing { Best, Cores, Gl }

/// <summary>The window. It belongs to the thread that opened it.</summary>
public sealed unsafe class Host : IDisposable
{
    readonly IPresenter presenter;
    SDL_Window* window;
    int width, height;

    /// <summary>A size of 0 x 0 takes the picture's own size, smaller where the screen is.</summary>
    public Host(string title, int width = 0, int height = 0, Drawing drawing = Drawing.Best)
    {
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);   // else SDL sends the pixels through GL, ten times slower
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);   // the click that brings the window forward counts
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new PlainError(NoWindow(SDL_GetError() ?? ""));
        if (width <= 0 || height <= 0) (width, height) = Usual();
        presenter = Open(title, width, height, drawing);
        LostScreen.Watch();
        Resize();
    }

    static string NoWindow(string why) =>
        ((string[])["DISPLAY", "WAYLAND_DISPLAY"]).FirstOrDefault(name => Environment.GetEnvironmentVariable(name) is { Length: > 0 }) is { } variable
            ? $"The screen {Environment.GetEnvironmentVariable(variable)} does not answer ({why}). Start the game on a desktop, or without the variable {variable}: then ./play brings a virtual screen."
            : $"No window can be opened ({why}). Start the game on a desktop, or with ./play, which brings a virtual screen.";

    internal SDL_Window* Window => window;
    /// <summary>Where the game picture lies among the window's pixels.</summary>
    public Fit Fit { get; private set; }
    public int PixelWidth { get; private set; }
    public int PixelHeight { get; private set; }
    public bool Synced => presenter.Synced;
    public bool DrawsWithCard => presenter is GlPresenter;

    IPresenter Open(string title, int width, int height, Drawing drawing)
    {
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (drawing == Drawing.Gl || drawing == Drawing.Best && MayHaveCard())
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);   // counts only before the window
            window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window != null && GlPresenter.Open(window, drawing == Drawing.Gl) is { } gl) return gl;
            if (window != null) SDL_DestroyWindow(window);
        }
        window = SDL_CreateWindow(title, width, height, flags);
        if (window == null) throw new PlainError($"No window can be opened: {SDL_GetError()}");
        return new StripPresenter(window);
    }

    // PERF: asking GL takes 150 ms, so Linux is first asked whether there is any device to draw with.
    static bool MayHaveCard() => !OperatingSystem.IsLinux()
        || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg");

    static (int, int) Usual()
    {
        SDL_Rect free;
        var display = SDL_GetPrimaryDisplay();
        // Where windows count in pixels, a dense screen asks for a larger one.
        var scale = Math.Max(1, SDL_GetDisplayContentScale(display));
        if (SDL_GetDisplayUsableBounds(display, &free) && free.h > 0)
            scale = Math.Min(scale, Math.Min(free.w * 0.98f / Fit.Width, free.h * 0.95f / Fit.Height));   // room for the title
        return ((int)(Fit.Width * scale), (int)(Fit.Height * scale));
    }

    internal void Resize()
    {
        int a, b, c, d;
        SDL_GetWindowSize(window, &a, &b);
        SDL_GetWindowSizeInPixels(window, &c, &d);
        (width, height, PixelWidth, PixelHeight) = (a, b, c, d);
        Fit = Fit.Into(c, d);
        presenter.Resize(c, d);
    }

    /// <summary>Shows one frame, drawn in canvas units.</summary>
    public void Show(Action<SKCanvas> draw)
    {
        using var frame = FrameLog.Begin("a frame");
        presenter.Show(Fit, draw);
    }

    /// <summary>From the window's units, in which input comes, to canvas units with y downwards.</summary>
    internal Vector2 ToCanvas(float x, float y) => Fit.ToCanvas(new(x * PixelWidth / width, y * PixelHeight / height));

    /// <summary>From canvas units to the window's units, for a rectangle.</summary>
    internal SDL_Rect ToWindow(RectF area)
    {
        var from = Fit.ToPixels(area.Position);
        var to = Fit.ToPixels(new(area.Right, area.Bottom));
        float x = width / (float)PixelWidth, y = height / (float)PixelHeight;
        return new() { x = (int)(from.X * x), y = (int)(from.Y * y), w = (int)((to.X - from.X) * x), h = (int)((to.Y - from.Y) * y) };
    }

    public void Dispose()
    {
        presenter.Dispose();
        if (window != null) SDL_DestroyWindow(window);
        window = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
