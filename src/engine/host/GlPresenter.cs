/*
 * Lets Skia draw each frame straight into the window's own framebuffer through a GL context. Open
 * yields a presenter only once context and Skia both work; Resize must then run before the first
 * Show, as it makes the surface that Show draws on. The window stays the caller's, and outlives
 * the presenter.
 */
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>Draws with the graphics card.</summary>
internal sealed unsafe class GlPresenter : IPresenter
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* gl;
    readonly GRContext skia;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    GlPresenter(SDL_Window* window, SDL_GLContextState* gl, GRContext skia)
    {
        this.window = window;
        this.gl = gl;
        this.skia = skia;
        // True only if the driver accepts that swaps wait for the screen.
        Synced = SDL_GL_SetSwapInterval(1);
    }

    public bool Synced { get; }

    /// <summary>Null when the window has no GL, or only one that is computed without a graphics card, unless that is wanted too.</summary>
    public static GlPresenter? Open(SDL_Window* window, bool evenWithoutCard)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl == null) return null;
        if (evenWithoutCard || HasCard())
        {
            // GLX hands out stubs for EGL names, which Skia would then call.
            using var calls = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
            if (calls != null && GRContext.CreateGl(calls) is { } skia) return new(window, gl, skia);
        }
        // The window is left alone: Host destroys it and makes another without GL.
        SDL_GL_DestroyContext(gl);
        return null;
    }

    /// <summary>
    /// Needs a current context, which creating one has provided. A missing name counts as no card,
    /// and so does one that contains "llvmpipe".
    /// </summary>
    static bool HasCard()
    {
        var get = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        var card = get == null ? null : Marshal.PtrToStringUTF8(get(0x1F01));
        return card != null && !card.Contains("llvmpipe") && !card.Contains("softpipe") && !card.Contains("Software") && !card.Contains("GDI");
    }

    public void Resize(int width, int height)
    {
        surface?.Dispose();
        target?.Dispose();
        // The 8 stencil bits match what Host asks for before it creates the window.
        target = new(width, height, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        // GL counts rows from the bottom; with another origin the picture would stand upside down.
        surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new PlainError("The graphics card gives no picture for the window.");
    }

    public void Show(in Fit fit, Action<SKCanvas> draw)
    {
        fit.Draw(surface!.Canvas, draw);
        // Skia holds drawing back, so it must be handed to GL before the swap.
        skia.Flush();
        SDL_GL_SwapWindow(window);
    }

    public void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        skia.Dispose();
        // Last, since Skia needs the context to free what it holds there.
        SDL_GL_DestroyContext(gl);
    }
}
