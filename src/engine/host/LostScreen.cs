using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>
/// The X server goes away while the game is open: whoever logs out ends it first. Its library then ends the process in the middle of whatever draws, and asks this
/// class just before.
/// </summary>
public static unsafe class LostScreen
{
    /// <summary>What is done then. It must not draw, nor ask the window for anything.</summary>
    public static Action? Told { get; set; }

    [DllImport("libX11.so.6")]
    static extern nint XSetIOErrorHandler(delegate* unmanaged<nint, int> handler);

    /// <summary>Begins to watch, once there is a window.</summary>
    internal static void Watch()
    {
        if (SDL_GetCurrentVideoDriver() == "x11") XSetIOErrorHandler(&Lost);
    }

    [UnmanagedCallersOnly]
    static int Lost(nint display)
    {
        var told = Told;
        Told = null;        // what is saved may meet the same failure
        try { told?.Invoke(); }
        catch (Exception e) { Console.Error.WriteLine("highmarch: the screen is gone, and not all could be saved: " + e.Message); }
        return 0;
    }
}
