/*
 * Tests the window, its input and the frame loop against SDL's dummy driver. The constructor opens
 * a Host of 1200 by 1440 and an InputReader that turns SDL events into entries of input. The
 * picture is 640 by 960 units, so this window shows it at 1.5 with a margin of 120 on the left and
 * right: the pixel 600,720 is the point 320,480. Mouse feeds events straight to the reader, while
 * Push puts them into SDL's queue for the loop to find.
 */
using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Highmarch.Engine.Tests;

/// <summary>A window of SDL's driver without a screen.</summary>
public sealed class WindowTests : IDisposable
{
    readonly Host host;
    readonly Input input = new();
    readonly InputReader reader;

    public WindowTests()
    {
        // Must come before the Host is made, as SDL picks its video driver when video starts.
        SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "dummy"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        host = new("test", 1200, 1440, Drawing.Cores);
        reader = new(host, input);
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The smaller of the two scales counts and the rest becomes margin. At 320 by 1000 the scale
    /// is 0.5, the picture is 480 high with 260 above it, and its lower right corner lies at
    /// 320,740.
    /// </summary>
    [Theory]
    [InlineData(640, 960, 0, 0, 0, 0)]
    [InlineData(1280, 960, 320, 0, 0, 0)]         // broad: centred
    [InlineData(320, 1000, 320, 740, 640, 960)]   // narrow: half the size
    public void TheWholePictureFitsInProportion(int width, int height, float x, float y, float canvasX, float canvasY)
        => Assert.Equal(new(canvasX, canvasY), Fit.Into(width, height).ToCanvas(new(x, y)));

    /// <summary>
    /// An absolute folder is enough without a display name, and an absolute display path is enough
    /// without a folder. A relative folder finds nothing, even with a name.
    /// </summary>
    [Theory]
    [InlineData(null, null, null, false)]              // a container, or ssh
    [InlineData("relative", "wayland-0", null, false)]
    [InlineData("/run/user/1000", null, null, true)]
    [InlineData(null, "/run/user/1000/wayland-0", null, true)]
    [InlineData(null, null, "12", true)]               // who starts the program hands it an open connection
    public void WaylandIsAskedWhereItCanBeFound(string? folder, string? display, string? socket, bool asked)
        => Assert.Equal(asked, Host.FindsWayland(folder, display, socket));

    [Fact]
    public void StripsShowWhatOneCanvasShows()
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.OrangeRed };
        using var font = new SKFont(SKTypeface.Default, 40);
        void Draw(SKCanvas canvas)
        {
            canvas.Clear(SKColors.DarkGreen);
            canvas.DrawCircle(300.5f, 480, 290, paint);
            // Text all the way down gives the strips letters to cut through, not just plain
            // ground.
            for (var y = 0; y < 960; y += 37) canvas.DrawText("Highmarch", y / 3f, y, SKTextAlign.Left, font, paint);
        }
        host.Show(Draw);
        using var expected = new SKBitmap(new SKImageInfo(1200, 1440, SKColorType.Bgra8888, SKAlphaType.Opaque));
        // The same Fit is used as for the window, so both pictures have the same scale and
        // margins.
        using (var canvas = new SKCanvas(expected)) host.Fit.Draw(canvas, Draw);
        var shown = Pixels();
        var right = expected.GetPixelSpan();
        var other = 0;
        for (var i = 0; i < right.Length; i++)
            if (Math.Abs(shown[i] - right[i]) > 8) other++;
        // Bytes are compared, four to a pixel: of 6,912,000 at most 6,912 may differ by more than
        // 8.
        Assert.InRange(other, 0, right.Length / 1000);   // curves are cut anew at the edge of a strip

        unsafe ReadOnlySpan<byte> Pixels()
        {
            var shown = SDL_GetWindowSurface(host.Window);
            // Points into SDL's own surface and copies nothing, so it must be read while the
            // window lives and keeps its size. Comparing by index needs rows without padding, 4800
            // bytes each.
            return new((void*)shown->pixels, shown->pitch * shown->h);
        }
    }

    /// <summary>Some desktops let a window be made as low as its frame.</summary>
    [Fact]
    public void AWindowOfFewLinesIsDrawn()
    {
        // Three lines may be fewer than there are strips to fill; the test passes if nothing
        // throws.
        using var low = new Host("test", 640, 3, Drawing.Cores);
        low.Show(static canvas => canvas.Clear(SKColors.OrangeRed));
    }

    [Fact]
    public void APressAndItsReleaseInOneFrameAreBothSeen()
    {
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 600, 720);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 600, 0);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 600, 0);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 600, 720);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 600, 720);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 600, 1440);
        // Six events become five: the two motions before the press are joined into one Move that
        // keeps the later place. Motions parted by a press or a release stay apart.
        Assert.Equal([GuiEventKind.Move, GuiEventKind.Down, GuiEventKind.Drag, GuiEventKind.Up, GuiEventKind.Move], input.Events.Select(e => e.Kind));
        Assert.Equal([0, 0, 480, 480, 960], input.Events.Select(e => e.Point.Y));
        // Pointer stays where the press was, not where the mouse went afterwards, so a quick click
        // still hits what it was aimed at.
        Assert.Equal(new Vector2(320, 0), input.Pointer);
        Assert.Equal((true, false, true), (input.Down(), input.Held(), input.Up()));
        // Ends the frame: presses, releases and events last no longer than that.
        input.Next();
        Assert.Equal((false, false, false, 0), (input.Down(), input.Held(), input.Up(), input.Events.Count));
    }

    /// <summary>
    /// A second click is dropped only if it is close in both time and place: 1 ms later on the same
    /// spot is dropped, 60 ms later or 100 pixels away it counts.
    /// </summary>
    [Theory]
    [InlineData(1, 600, 1)]
    [InlineData(60, 600, 2)]
    [InlineData(1, 700, 2)]
    public void AClickThatTheSystemTellsTwiceCountsOnce(int milliseconds, float x, int clicks)
    {
        for (var i = 0; i < 2; i++)
        {
            Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, i == 0 ? 600 : x, 720, milliseconds * i);
            Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, i == 0 ? 600 : x, 720, milliseconds * i);
        }
        // The release of a dropped press must go with it, or an Up without a Down would be left
        // over.
        Assert.Equal(Enumerable.Repeat<GuiEventKind[]>([GuiEventKind.Down, GuiEventKind.Up], clicks).SelectMany(click => click), input.Events.Select(e => e.Kind));
    }

    [Theory]
    [InlineData(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED, SDL_EventType.SDL_EVENT_WINDOW_RESTORED)]
    [InlineData(SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED, SDL_EventType.SDL_EVENT_WINDOW_EXPOSED)]       // on Wayland
    public void WhileMinimisedNoFrameRunsAndNoTimeIsMadeUp(SDL_EventType away, SDL_EventType back)
    {
        var desktop = new Desktop(host);
        var told = new List<string>();
        var longest = 0f;
        // The callback below uses loop, so the variable has to exist before the Loop that is
        // stored in it.
        Loop loop = null!;
        desktop.Paused += on =>
        {
            told.Add(on ? "paused" : "back");
            // No frame runs while the window is away, so the event that wakes the loop has to come
            // from another thread.
            if (on) Task.Delay(300).ContinueWith(_ => Push(back));
        };
        desktop.Quitting += () => told.Add("quitting");
        loop = new(host, desktop, input, (seconds, _) =>
        {
            longest = Math.Max(longest, seconds);
            if (loop.Frames == 2) Push(away);
            if (loop.Frames == 5) desktop.Quit();
        });
        loop.Run();
        Assert.Equal(["paused", "back", "quitting"], told);
        // The window is away for 300 ms, so a frame that was told of that time would exceed 0.25.
        Assert.InRange(longest, 0, 0.25);
    }

    static unsafe void Push(SDL_EventType type)
    {
        SDL_Event e = new() { type = (uint)type };
        // SDL copies the event into its queue and accepts it from other threads, so a local
        // variable will do.
        SDL_PushEvent(&e);
    }

    void Mouse(SDL_EventType type, float x, float y, int milliseconds = 0)
    {
        var down = type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN;
        SDL_Event e = default;
        e.type = (uint)type;
        if (type == SDL_EventType.SDL_EVENT_MOUSE_MOTION) (e.motion.x, e.motion.y) = (x, y);
        else (e.button.x, e.button.y, e.button.button, e.button.down, e.button.timestamp) = (x, y, 1, down, (ulong)milliseconds * 1_000_000);
        Assert.True(reader.Read(e));
    }

    [Theory]
    [InlineData(SDL_Keycode.SDLK_C, SDL_Keymod.SDL_KMOD_LCTRL, GuiKey.Copy)]
    [InlineData(SDL_Keycode.SDLK_C, SDL_Keymod.SDL_KMOD_NONE, null)]   // letters come as typed text
    [InlineData(SDL_Keycode.SDLK_KP_ENTER, SDL_Keymod.SDL_KMOD_NONE, GuiKey.Enter)]
    public void KeysWithAMeaningAreTold(SDL_Keycode key, SDL_Keymod held, GuiKey? told)
    {
        SDL_Event e = default;
        e.type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN;
        (e.key.key, e.key.mod) = (key, held);
        reader.Read(e);
        // A key without a meaning leaves no event at all, not one with an empty key.
        Assert.Equal(told == null ? [] : [told.Value], input.Events.Select(k => k.Key));
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/usr/bin/env", false)]
    public void OnlyWebAddressesAreOpened(string address, bool opened) => Assert.Equal(opened, Desktop.IsWebAddress(address));
}
