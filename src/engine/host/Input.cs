using System.Numerics;

namespace Highmarch.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }

public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 At, Vector2 Moved);

/// <summary>This frame's pointer, keys and touches. Points are canvas units with y from the bottom. Tests set them.</summary>
public sealed partial class Input
{
    readonly HashSet<GuiKey> keysDown = [];

    public Vector2 Pointer { get; set; }
    /// <summary>The button went down in this frame (0 primary, 1 secondary, 2 middle).</summary>
    public bool Down(int button = 0) => (DownBits & 1 << button) != 0;
    public bool Held(int button = 0) => (HeldBits & 1 << button) != 0;
    public bool Up(int button = 0) => (UpBits & 1 << button) != 0;
    /// <summary>Where the primary button went down or up in this frame; the pointer may have come from elsewhere, or gone on.</summary>
    public Vector2 Where(GuiEventKind kind)
    {
        var last = Events.FindLastIndex(e => e.Kind == kind && e.Button == 0);
        return last < 0 ? Pointer : new(Events[last].Point.X, Fit.Height - Events[last].Point.Y);
    }
    /// <summary>How many notches the wheel was turned up in this frame; below 0 for down.</summary>
    public float Wheel { get; set; }
    public List<Touch> Touches { get; } = [];
    public bool KeyDown(GuiKey key) => keysDown.Contains(key);
    public ISet<GuiKey> KeysDown => keysDown;

    /// <summary>
    /// This frame's input as the GUI takes it, in order, y downwards; of motions that follow one another only the last.
    /// Typed text comes as Key events with <see cref="GuiKey.Letter"/>; a wheel notch towards the player is Wheel.Y 1.
    /// </summary>
    public List<GuiEvent> Events { get; } = [];
    /// <summary>What an input method is still composing; it is drawn underlined at the caret and is no part of the text yet.</summary>
    public string Composing { get; set; } = "";

    /// <summary>Forgets what happened in the frame before. What is held stays held.</summary>
    public void Next()
    {
        DownBits = UpBits = 0;
        Wheel = 0;
        keysDown.Clear();
        Events.Clear();
        Touches.RemoveAll(t => t.Phase is TouchPhase.Ended or TouchPhase.Canceled);
        for (var i = 0; i < Touches.Count; i++) Touches[i] = Touches[i] with { Phase = TouchPhase.Stationary, Moved = default };
    }

    public int DownBits { get; set; }
    public int HeldBits { get; set; }
    public int UpBits { get; set; }
}
