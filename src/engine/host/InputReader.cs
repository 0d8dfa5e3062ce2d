using System.Numerics;
using SDL;

namespace Highmarch.Engine;

/// <summary>Turns the window's events into a stage's input.</summary>
internal sealed class InputReader(Host host, Input input)
{
    /// <summary>Nanoseconds after a release within which no finger presses again.</summary>
    const ulong Echo = 5_000_000;

    (Vector2 At, SDLButton Which, ulong Time) released = (new(float.NaN), default, 0);
    bool echoes;

    /// <summary>Takes over an event of the system's. False when it was none of a player's.</summary>
    public bool Read(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Move(host.ToCanvas(e.motion.x, e.motion.y));
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (!IsEcho(e.button)) Press(host.ToCanvas(e.button.x, e.button.y), e.button.Button, e.button.down, e.button.clicks);
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Turn(host.ToCanvas(e.wheel.mouse_x, e.wheel.mouse_y), new(e.wheel.x, -e.wheel.y));
                return true;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                if (Keys.Of(e.key.key, e.key.mod) is var key and not GuiKey.None) Key(key, "", e.key.repeat, (e.key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0);
                return true;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Composing = "";
                Key(GuiKey.Letter, e.text.GetText() ?? "", false);
                return true;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                input.Composing = e.edit.GetText() ?? "";
                return true;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Touch(e.Type, e.tfinger);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Turns a point with y downwards into one with y upwards, and back.</summary>
    static Vector2 Upwards(Vector2 at) => new(at.X, Fit.Height - at.Y);

    void Move(Vector2 at)
    {
        input.Pointer = Upwards(at);
        // What was dragged before a release counts, also when the pointer has gone on in the same frame.
        if (input.Events is [.., { Kind: GuiEventKind.Move or GuiEventKind.Drag }]) input.Events.RemoveAt(input.Events.Count - 1);
        input.Events.Add(new(input.Held() ? GuiEventKind.Drag : GuiEventKind.Move, at));
    }

    /// <summary>Under X11 a tap that is over within a frame may come twice: a switch that it turned would turn back.</summary>
    bool IsEcho(in SDL_MouseButtonEvent e)
    {
        var at = new Vector2(e.x, e.y);
        if (e.down) return echoes = released.At == at && released.Which == e.Button && e.timestamp - released.Time < Echo;
        released = (at, e.Button, e.timestamp);
        return echoes;
    }

    void Press(Vector2 at, SDLButton which, bool down, int clicks)
    {
        var button = which switch { SDLButton.SDL_BUTTON_LEFT => 0, SDLButton.SDL_BUTTON_RIGHT => 1, SDLButton.SDL_BUTTON_MIDDLE => 2, _ => -1 };
        if (button < 0) return;
        input.Pointer = Upwards(at);
        if (down) (input.DownBits, input.HeldBits) = (input.DownBits | 1 << button, input.HeldBits | 1 << button);
        else (input.UpBits, input.HeldBits) = (input.UpBits | 1 << button, input.HeldBits & ~(1 << button));
        input.Events.Add(new(down ? GuiEventKind.Down : GuiEventKind.Up, at, button) { Clicks = clicks });
    }

    void Turn(Vector2 at, Vector2 notches)
    {
        input.Pointer = Upwards(at);
        input.Wheel -= notches.Y;
        input.Events.Add(new(GuiEventKind.Wheel, at) { Wheel = notches });
    }

    void Key(GuiKey key, string letter, bool again, bool shift = false)
    {
        if (!again) input.KeysDown.Add(key);
        input.Events.Add(new(GuiEventKind.Key, Upwards(input.Pointer)) { Key = key, Letter = letter, Shift = shift, Again = again });
    }

    void Touch(SDL_EventType kind, SDL_TouchFingerEvent finger)
    {
        var at = Upwards(host.Fit.ToCanvas(new(finger.x * host.PixelWidth, finger.y * host.PixelHeight)));
        var id = (int)finger.fingerID;
        var i = input.Touches.FindIndex(t => t.Id == id);
        var moved = i < 0 ? default : input.Touches[i].Moved + at - input.Touches[i].At;
        var phase = kind switch
        {
            SDL_EventType.SDL_EVENT_FINGER_DOWN => TouchPhase.Began,
            SDL_EventType.SDL_EVENT_FINGER_UP => TouchPhase.Ended,
            SDL_EventType.SDL_EVENT_FINGER_CANCELED => TouchPhase.Canceled,
            // A touch that began and moved within one frame has still begun in it.
            _ => i >= 0 && input.Touches[i].Phase == TouchPhase.Began ? TouchPhase.Began : TouchPhase.Moved,
        };
        if (i < 0) input.Touches.Add(new(id, phase, at, moved));
        else input.Touches[i] = new(id, phase, at, moved);
    }
}
