using System.Numerics;

namespace Highmarch.Engine;

/// <summary>
/// The immediate-mode GUI: all logic, no window and no canvas of its own. Everything is drawn once for each event;
/// a widget reads the event, acts on it, and paints when it is the repaint event.
/// </summary>
public sealed partial class Gui(IPainter painter)
{
    [ThreadStatic] static Gui? current;

    static readonly GuiEvent Idle = new(GuiEventKind.Used);

    readonly GuiEvent repaint = new(GuiEventKind.Repaint);
    Matrix3x2 matrix = Matrix3x2.Identity, inverse = Matrix3x2.Identity;

    public static Gui Current
    {
        get => current ?? throw new InvalidOperationException("There is no GUI on this thread: set Gui.Current first.");
        set => current = value;
    }

    /// <summary>The GUI that draws now; null on a thread without one.</summary>
    public static Gui? Here => current;

    /// <summary>Under the GUI's own matrix, on which the width of letters depends too.</summary>
    public IPainter Painter
    {
        get
        {
            painter.Matrix = matrix;
            return painter;
        }
    }
    /// <summary>What lies beside the game picture in a wide window.</summary>
    public Sides Sides { get; } = new();
    /// <summary>What the running pass is about; a used event outside of a pass.</summary>
    public GuiEvent Event { get; private set; } = Idle;
    /// <summary>From canvas units to units of the screen, as it is at the moment of each draw call.</summary>
    public Matrix3x2 Matrix
    {
        get => matrix;
        set
        {
            if (matrix == value) return;
            matrix = value;
            Matrix3x2.Invert(value, out inverse);   // NaN for a flat one: then the pointer is nowhere
        }
    }
    /// <summary>The colour by which every picture and text is multiplied.</summary>
    public Color Color { get; set; } = Color.White;
    public int Depth { get; set; }
    /// <summary>What an input method is composing for the caret.</summary>
    public string Composing { get; set; } = "";
    /// <summary>Whether controls take input.</summary>
    public bool Enabled { get; set; } = true;
    /// <summary>Default styles; whoever draws with others puts them in first.</summary>
    public Skin Skin { get; set; } = Skin.Warm();
    /// <summary>The tip of the control under the pointer, set while repainting.</summary>
    public string Tip { get; set; } = "";

    /// <summary>Draws everything once for one event.</summary>
    public void Pass(GuiEvent e, Action draw)
    {
        Event = e;
        var released = e.Kind == GuiEventKind.Up && e.Button == 0;
        if (e.Kind == GuiEventKind.Repaint)
        {
            Tip = "";
            drawn.Clear();
        }
        Reset();
        BeginCovers();
        TakeKeys();
        try
        {
            draw();
        }
        finally
        {
            Reset();
            // Whoever held the press may not have been drawn: a stuck slot would kill every button.
            if (released) FreeHot();
            Event = Idle;
        }
    }

    /// <summary>The repaint pass of a frame, with the pointer where it rests. It allocates nothing.</summary>
    public void Repaint(Vector2 pointer, Action draw)
    {
        repaint.Renew(pointer);
        Pass(repaint, draw);
    }

    /// <summary>Within a repaint: asks for the pictures of what nobody sees yet. Whether all are there.</summary>
    public bool AskFor(float density, Action draw)
    {
        var (real, asking, shown) = (painter, new AskingPainter(painter, density), drawn.Count);
        painter = asking;
        try
        {
            Sides.Apart(asking, draw);
        }
        finally
        {
            painter = real;
            drawn.RemoveRange(shown, drawn.Count - shown);
        }
        return asking.IsWhole;
    }

    /// <summary>Closes groups left open and sets matrix, colour and flags back: each host of a pass starts with this.</summary>
    public void Reset()
    {
        EndGroups(0);
        // What waits beside the picture for its time to slide in can't be pressed there.
        group = Whole with
        {
            Pointed = Event.Kind is not (GuiEventKind.Down or GuiEventKind.Wheel) || Canvas.Contains(Event.Point),
            Flanked = Event.Point.X is < 0 or >= Fit.Width,
        };
        Matrix = Matrix3x2.Identity;
        Color = Color.White;
        Depth = 0;
        Enabled = true;
        Widget = null;
    }
}
