using System.Numerics;

namespace Highmarch.Engine;

public enum GuiEventKind { Used, Down, Up, Drag, Move, Wheel, Key, Repaint }

public enum GuiKey { None, Letter, Enter, Escape, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, Copy, Cut, Paste, SelectAll, WordLeft, WordRight }

/// <summary>What one GUI pass is about. Whoever acts on it uses it up, so that nobody behind acts too.</summary>
public sealed class GuiEvent(GuiEventKind kind, Vector2 point = default, int button = 0)
{
    public GuiEventKind Kind { get; private set; } = kind;
    /// <summary>Where the pointer is, in canvas units, y downwards.</summary>
    public Vector2 Point { get; private set; } = point;
    public int Button { get; } = button;
    /// <summary>Of presses in quick succession at one place, the how manieth it is.</summary>
    public int Clicks { get; init; }
    public Vector2 Wheel { get; init; }
    public GuiKey Key { get; init; }
    /// <summary>Whether Shift is held: then moving the caret selects.</summary>
    public bool Shift { get; init; }
    /// <summary>Whether the key has been held down since an earlier event.</summary>
    public bool Again { get; init; }
    /// <summary>The typed text, where the event carries some.</summary>
    public string Letter { get; init; } = "";

    /// <summary>A repaint cannot be used up: everything is to be seen.</summary>
    public void Use()
    {
        if (Kind != GuiEventKind.Repaint) Kind = GuiEventKind.Used;
    }

    /// <summary>Makes one object serve every frame's repaint.</summary>
    internal void Renew(Vector2 pointer) => (Kind, Point) = (GuiEventKind.Repaint, pointer);
}
