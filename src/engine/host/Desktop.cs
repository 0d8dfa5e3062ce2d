/*
 * Does through SDL what the engine asks of its surroundings: clipboard, text input, web addresses
 * and quitting. News goes the other way, as engine code calls the Raise methods and these fire the
 * public events. Reminders are only handed on, with the present time, to the Reminders object.
 */
using SDL;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>The surroundings of a real window.</summary>
public sealed unsafe class Desktop(Host host) : IDesktop
{
    public event Action<bool>? Paused;
    public event Action<bool>? Focused;
    public event Action? Quitting;

    internal void RaisePaused(bool on) => Paused?.Invoke(on);
    internal void RaiseFocused(bool on) => Focused?.Invoke(on);
    internal void RaiseQuitting() => Quitting?.Invoke();

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public bool Open(string address) => IsWebAddress(address) && SDL_OpenURL(address);

    /// <summary>Addresses come from servers: none of them may start a program or open a file.</summary>
    internal static bool IsWebAddress(string address)
        => Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>
    /// May be called again while text input is on: the area then moves, and input is not started
    /// twice.
    /// </summary>
    public void BeginText(RectF area)
    {
        var at = host.ToWindow(area);
        SDL_SetTextInputArea(host.Window, &at, 0);
        if (!SDL_TextInputActive(host.Window)) SDL_StartTextInput(host.Window);
    }

    public void EndText() => SDL_StopTextInput(host.Window);

    internal Reminders Reminders { get; } = new();

    public void Remind(IEnumerable<Reminder> reminders) => Reminders.Set(reminders, Reminders.Now);

    /// <summary>
    /// Ends nothing itself, but puts a quit event into SDL's queue for whoever reads it.
    /// </summary>
    public void Quit()
    {
        SDL_Event quit = new() { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
    }
}
