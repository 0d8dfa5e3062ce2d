using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>Who draws: the graphics card where there is a real one, else all cores.</summary>
public enum Drawing { Best, Cores, Gl }

/// <summary>The window. It belongs to the thread that opened it.</summary>
public sealed unsafe partial class Host : IDisposable
{
    readonly IPresenter presenter;
    SDL_Window* window;
    int width, height;
    WindowPlace place;

    /// <summary>A window of that size, wherever the desktop puts it.</summary>
    public Host(string title, int width, int height, Drawing drawing = Drawing.Best) : this(title, () => new(width, height), drawing) { }

    /// <summary>A window as the player has left it, which <see cref="Placed"/> told. The first one is wide, and as large as the screen has comfortable room for.</summary>
    public Host(string title, string left, Drawing drawing = Drawing.Best) : this(title, () => Place(WindowPlace.Read(left)), drawing) { }

    Host(string title, Func<WindowPlace> choose, Drawing drawing)
    {
        SDL_SetAppMetadata(title, null, title);   // what task bars and mixers call the game
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);   // else SDL sends the pixels through GL, ten times slower
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);   // the click that brings the window forward counts
        if (OperatingSystem.IsLinux() && !FindsWayland(Told("XDG_RUNTIME_DIR"), Told("WAYLAND_DISPLAY"), Told("WAYLAND_SOCKET")))
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,kmsdrm"u8);   // the player's own choice still wins
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new PlainError(LacksWayland() ?? NoWindow(SDL_GetError() ?? ""));
        place = choose();
        presenter = Open(title, drawing);
        if (place is { Maximised: true, FullScreen: false }) SDL_MaximizeWindow(window);    // not from the beginning: some desktops would forget what it was before
        LostScreen.Watch();
        Resize();
    }

    /// <summary>Whether Wayland's library knows where to look for a desktop. Where it doesn't, it complains on the terminal as soon as it is asked.</summary>
    internal static bool FindsWayland(string? folder, string? display, string? socket) => socket != null || Path.IsPathRooted(folder) || Path.IsPathRooted(display);

    /// <summary>A desktop that has nothing but Wayland, and a machine without what windows need there; null if that is not why.</summary>
    static string? LacksWayland() => Told("DISPLAY") == null && Told("WAYLAND_DISPLAY") != null
        && Array.Find(["libwayland-client.so.0", "libwayland-cursor.so.0", "libwayland-egl.so.1", "libEGL.so.1"], name => !NativeLibrary.TryLoad(name, out _)) is { } missing
            ? $"Windows on Wayland need {missing}. ./play installs it; by hand: apt-get install libwayland-cursor0 libwayland-egl1 libegl1."
            : null;

    static string? Told(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 } value ? value : null;

    static string NoWindow(string why) =>
        ((string[])["DISPLAY", "WAYLAND_DISPLAY"]).FirstOrDefault(name => Told(name) != null) is { } variable
            ? $"The screen {Told(variable)} does not answer ({why}). Start the game on a desktop, or without the variable {variable}: then ./play brings a virtual screen."
            : $"No window can be opened ({why}). Start the game on a desktop, or with ./play, which brings a virtual screen.";

    internal SDL_Window* Window => window;
    /// <summary>Where the game picture lies among the window's pixels.</summary>
    public Fit Fit { get; private set; }
    public int PixelWidth { get; private set; }
    public int PixelHeight { get; private set; }
    public bool Synced => presenter.Synced;
    public bool DrawsWithCard => presenter is GlPresenter;

    IPresenter Open(string title, Drawing drawing)
    {
        if (drawing == Drawing.Gl || drawing == Drawing.Best && MayHaveCard())
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);   // counts only before the window
            window = Create(title, SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window != null && GlPresenter.Open(window, drawing == Drawing.Gl) is { } gl) return gl;
            if (window != null) SDL_DestroyWindow(window);
        }
        window = Create(title, 0);
        if (window == null) throw new PlainError($"No window can be opened: {SDL_GetError()}");
        return new StripPresenter(window);
    }

    SDL_Window* Create(string title, SDL_WindowFlags flags)
    {
        flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (place.FullScreen) flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        var told = SDL_CreateProperties();
        SDL_SetStringProperty(told, SDL_PROP_WINDOW_CREATE_TITLE_STRING, title);
        SDL_SetNumberProperty(told, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER, (long)flags);
        SDL_SetNumberProperty(told, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, place.Width);
        SDL_SetNumberProperty(told, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, place.Height);
        if (place.At is var (x, y))
        {
            SDL_SetNumberProperty(told, SDL_PROP_WINDOW_CREATE_X_NUMBER, x);
            SDL_SetNumberProperty(told, SDL_PROP_WINDOW_CREATE_Y_NUMBER, y);
        }
        var made = SDL_CreateWindowWithProperties(told);
        SDL_DestroyProperties(told);
        return made;
    }

    // PERF: asking GL takes 150 ms, so Linux is first asked whether there is any device to draw with.
    static bool MayHaveCard() => !OperatingSystem.IsLinux()
        || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg");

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
