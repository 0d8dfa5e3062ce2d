using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>
/// The X server goes away while the game is open: whoever logs out ends it first. X's library then ends the process in the middle of whatever draws, and asks this
/// class just before.
/// </summary>
public static unsafe class LostScreen
{
    /// <summary>What is done then. It must not draw, nor ask the window for anything.</summary>
    public static Action? Told { get; set; }

    [DllImport("libX11.so.6")]
    static extern nint XSetIOErrorHandler(delegate* unmanaged<nint, int> handler);

    [DllImport("libX11.so.6")]
    static extern delegate* unmanaged<nint, Failure*, int> XSetErrorHandler(delegate* unmanaged<nint, Failure*, int> handler);

    /// <summary>What the X server says of a request that failed.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Failure
    {
        public int Type;
        public nint Display;
        public nuint Resource, Serial;
        public byte Code, Request, Detail;
    }

    const byte BadWindow = 3, TranslateCoords = 40;

    static delegate* unmanaged<nint, Failure*, int> others;

    /// <summary>Begins to watch, once there is a window.</summary>
    internal static void Watch()
    {
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        XSetIOErrorHandler(&Lost);
        if (others == null) others = XSetErrorHandler(&Failed);
    }

    /// <summary>
    /// When a window that fills the screen closes, the desktop takes its frame away, and SDL may just then ask where that lies. X's library would end the process for it,
    /// as it must for all else: whoever draws into a window that is gone may wait for ever.
    /// </summary>
    [UnmanagedCallersOnly]
    static int Failed(nint display, Failure* failure) => failure->Code == BadWindow && failure->Request == TranslateCoords ? 0 : others(display, failure);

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
