/*
 * Opens a window at a saved place, then plays the window manager over a second X connection: Frame
 * announces a title bar of 30 and moves the window down by as much. The loop then runs on so that
 * the host can react, and the place it last reported through Placed is checked.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Highmarch.Engine;
using SDL;

namespace Highmarch.Play.Tests;

[Collection("window")]
public sealed partial class LateFrameTests : IDisposable
{
    /// <summary>
    /// The number of the predefined X atom CARDINAL, the type of _NET_FRAME_EXTENTS.
    /// </summary>
    const nint Cardinal = 6;
    const int Title = 30;

    readonly VirtualScreen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>KDE frames a window that has come already, and lays the frame where the picture was. Here the frame is only told, so the picture itself goes where that has to lie.</summary>
    [Fact]
    public void TheFrameGoesAroundThePlaceOfThePicture()
    {
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_VIDEO_DRIVER);
        SDL3.SDL_setenv_unsafe("DISPLAY", screen.Name, 1);
        using var host = new Host("framed", "300 200 50 100", Drawing.Cores);
        var place = "";
        host.Placed += now => place = now;
        // The callback uses the loop that is still being made; it is called from Run, when the
        // variable is set.
        Loop loop = null!;
        loop = new(host, new(host), new(), (_, _) =>
        {
            // Framed in the first round, when the window exists; the rounds up to 60 leave time
            // for the X events to arrive.
            if (loop.Frames == 0) Frame();
            if (loop.Frames == 60) loop.Stop();
        });
        loop.Run();
        // The picture was moved to row 130, yet the place must come out as 100 - 30 = 70.
        Assert.Equal($"300 200 50 {100 - Title}", place);
    }

    void Frame()
    {
        var display = XOpenDisplay(screen.Name);
        var window = nint.Parse(screen.Do("search", "--name", "framed"), CultureInfo.InvariantCulture);
        // The values are left, right, top and bottom. Xlib takes 32-bit property data as an array
        // of C longs, hence nint; the 0 before the array replaces the old value.
        XChangeProperty(display, window, XInternAtom(display, "_NET_FRAME_EXTENTS", 0), Cardinal, 32, 0, [0, 0, Title, 0], 4);
        XMoveWindow(display, window, 50, 100 + Title);
        // Closing also sends the requests still waiting in the buffer.
        XCloseDisplay(display);
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int isOld);

    [LibraryImport("libX11.so.6")]
    private static partial int XChangeProperty(nint display, nint window, nint property, nint type, int bits, int mode, nint[] data, int count);

    [LibraryImport("libX11.so.6")]
    private static partial int XMoveWindow(nint display, nint window, int x, int y);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
