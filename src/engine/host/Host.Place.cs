using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Highmarch.Engine;

// Where the window lies, and what desktops show for it.
public sealed unsafe partial class Host
{
    /// <summary>The player has given the window another size or place, or fills the screen with it: that opens the next one as he left it.</summary>
    public event Action<string>? Placed;

    /// <summary>PERF: of a larger window, cores that draw without a card don't have each frame ready in time.</summary>
    const float MostForCores = 1920 * 1080;

    bool rested;    // it has lain still once, filling nothing: from then on only the player moves it

    static WindowPlace Place(WindowPlace? left)
    {
        SDL_Rect free, then = left is { At: var (x, y) } known ? new() { x = x, y = y, w = known.Width, h = known.Height } : default;
        var screen = then.w > 0 ? SDL_GetDisplayForRect(&then) : SDL_GetPrimaryDisplay();
        if (!SDL_GetDisplayUsableBounds(screen, &free) || free.w <= 0) return left ?? new(Fit.Width, Fit.Height);
        return left?.Within(free) ?? WindowPlace.First(free, MayHaveCard() ? float.PositiveInfinity : MostForCores);
    }

    /// <summary>Looks where the window lies. Not while it is on its way: desktops tell its size and what it fills one after the other.</summary>
    internal void NotePlace()
    {
        if (Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) return;
        var before = place;
        if (Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) place = place with { FullScreen = true };
        else if (Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)) place = place with { Maximised = true, FullScreen = false };
        else
        {
            int x, y;
            SDL_GetWindowPosition(window, &x, &y);
            place = new(width, height, SDL_GetCurrentVideoDriver() == "wayland" ? null : (x, y));     // there nobody is told
            rested = true;
        }
        if (place != before) Placed?.Invoke(place.ToString());
    }

    /// <summary>KDE gives a new window its frame late, and puts that where the picture was to lie: then that place is asked for once more.</summary>
    internal void PutRight()
    {
        if (rested || place.At is not { } asked) return;
        int x, y, above, left;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowBordersSize(window, &above, &left, null, null);
        if (WindowPlace.IsPushed(asked, (x, y), (left, above))) SDL_SetWindowPosition(window, asked.X, asked.Y);
    }

    bool Is(SDL_WindowFlags state) => (SDL_GetWindowFlags(window) & state) != 0;

    /// <summary>Fills the whole screen, or gives back what was there before.</summary>
    internal void TurnFullScreen()
    {
        SDL_SetWindowFullscreen(window, !Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));
        SDL_SyncWindow(window);     // a second F11 right behind it finds how the window is by now
    }

    /// <summary>A window that has opened full knows nothing of what was before.</summary>
    internal void LeaveFullScreen()
    {
        if (place.Maximised && !Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)) SDL_MaximizeWindow(window);
    }

    /// <summary>What task bars and lists of windows show, square and in all sizes that they ask for. Some desktops on Wayland take no icon from a window.</summary>
    public void Wear(ITexture icon)
    {
        SDL_Surface* all = null;
        foreach (var size in (ReadOnlySpan<int>)[128, 64, 48, 32, 16])
        {
            var one = SDL_CreateSurface(size, size, SDL_PIXELFORMAT_RGBA32);
            icon.Image(size / icon.Size.X).ReadPixels(new(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul), one->pixels, one->pitch, 0, 0);
            if (all == null) all = one;
            else
            {
                SDL_AddSurfaceAlternateImage(all, one);
                SDL_DestroySurface(one);
            }
        }
        SDL_SetWindowIcon(window, all);
        SDL_DestroySurface(all);
    }
}
