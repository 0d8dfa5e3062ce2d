using System.Diagnostics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>
/// Runs frames (seconds since the one before, canvas), 60 a second, until the window closes. When nobody plays it makes only as many as a small share of one
/// core pays for, and while nobody can see the window it stands still.
/// </summary>
public sealed unsafe class Loop(Host host, Desktop desktop, Input input, Action<float, SKCanvas> frame)
{
    const double Beat = 1 / 60.0, CalmAfter = 20, CalmWithoutFocusAfter = 5, CalmShare = 0.025, SlowestBeat = 0.25, Settled = 0.5;

    readonly InputReader reader = new(host, input);
    double touched;
    double cost;
    bool focused = true, calm;
    bool minimised, hidden;
    double moved = double.PositiveInfinity;     // when the window last changed
    bool over;

    /// <summary>How many frames have been shown.</summary>
    public long Frames { get; private set; }
    /// <summary>Full speed without a player: for pictures and measuring.</summary>
    public bool Restless { get; init; }
    /// <summary>Raised after each frame was shown.</summary>
    public event Action? Shown;
    /// <summary>Raised between two frames when nobody has played for a while: whatever takes long disturbs least now.</summary>
    public event Action? Calmed;

    /// <summary>Ends the loop after this frame. Any thread may ask.</summary>
    public void Stop()
    {
        Volatile.Write(ref over, true);
        SDL_Event wake = new() { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&wake);
    }

    public void Run()
    {
        double now = Now(), last = now - Beat;
        var delta = 0f;
        Action<SKCanvas> draw = canvas => frame(delta, canvas);
        touched = now;
        while (!Volatile.Read(ref over))
        {
            input.Next();
            Read();
            if (over) break;
            if (IsUnseen)
            {
                Sleep();
                last = Now() - Beat;
                continue;
            }
            now = Now();
            if (now - moved > Settled) NotePlace();
            var used = Environment.CpuUsage.TotalTime;
            delta = (float)(now - last);
            host.Show(draw);
            last = now;
            cost += ((Environment.CpuUsage.TotalTime - used).TotalSeconds - cost) / 16;
            Frames++;
            Shown?.Invoke();
            Rest(now);
        }
        NotePlace();
        Leave();
    }

    void NotePlace()
    {
        moved = double.PositiveInfinity;
        host.NotePlace();
    }

    /// <summary>Tells the game that no frame comes any more.</summary>
    public void Leave() => desktop.RaiseQuitting();

    internal static double Now() => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    void Read()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e)) Take(e);
    }

    /// <summary>On Wayland a minimised window is only told to be hidden.</summary>
    bool IsUnseen => minimised || hidden;

    void Take(in SDL_Event e)
    {
        if (e.Type is >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST) moved = Now();
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: over = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: host.Resize(); break;   // the old pixels are gone
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED: host.PutRight(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED: minimised = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED: minimised = false; break;
            case SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED: hidden = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED: hidden = false; break;
            case SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN: host.LeaveFullScreen(); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key == SDL_Keycode.SDLK_F11 && !e.key.repeat: host.TurnFullScreen(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: desktop.RaiseFocused(focused = true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: desktop.RaiseFocused(focused = false); break;
            default: if (reader.Read(e)) touched = Now(); break;
        }
    }

    void Sleep()
    {
        var title = SDL_GetWindowTitle(host.Window);
        desktop.RaisePaused(true);
        while (IsUnseen && !over)
        {
            SDL_Event e;
            if (SDL_WaitEventTimeout(&e, desktop.Reminders.Wait(Reminders.Now))) Take(e);
            if (desktop.Reminders.Take(Reminders.Now) is not { } news) continue;
            SDL_SetWindowTitle(host.Window, news);
            SDL_FlashWindow(host.Window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        }
        desktop.Remind([]);
        SDL_SetWindowTitle(host.Window, title);
        desktop.RaisePaused(false);
    }

    void Rest(double begun)
    {
        var before = calm;
        calm = !Restless && begun - touched > (focused ? CalmAfter : CalmWithoutFocusAfter);
        if (calm)
        {
            if (!before) Calmed?.Invoke();
            var beat = Math.Clamp(cost / CalmShare, Beat, SlowestBeat);
            var left = begun + beat - Now();
            if (left > 0.001) SDL_WaitEventTimeout(null, (int)(left * 1000));   // input ends the calm at once
            return;
        }
        // A synced frame has waited already; the slack keeps faster screens from skipping one more picture.
        var wait = begun + Beat - Now() - (host.Synced ? 0.004 : 0);
        if (wait > 0) SDL_DelayPrecise((ulong)(wait * 1e9));
    }
}
