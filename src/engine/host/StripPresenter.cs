/*
 * Records and replays each frame through Strips into SDL's window surface, then has SDL bring it
 * to the screen; Resize makes the strips, so it must come before the first Show.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>Draws into the window's own memory, on all cores.</summary>
internal sealed unsafe class StripPresenter(SDL_Window* window) : IPresenter
{
    readonly SDL_Window* window = window;
    Strips? strips;

    public bool Synced => false;

    public void Resize(int width, int height)
    {
        // The strips point into the old surface's pixels, which SDL gives up when the window's
        // size changes.
        strips?.Dispose();
        strips = null;
        var pixels = SDL_GetWindowSurface(window);
        if (pixels == null) throw new PlainError("The window has no picture: " + SDL_GetError());
        strips = new(pixels->pixels, pixels->w, pixels->h, pixels->pitch);
    }

    public void Show(in Fit fit, Action<SKCanvas> draw)
    {
        // The state goes in as a tuple, so the static lambda needs no closure for each frame.
        strips!.Draw(static (canvas, it) => it.fit.Draw(canvas, it.draw), (fit, draw));
        SDL_UpdateWindowSurface(window);
    }

    public void Dispose() => strips?.Dispose();
}
