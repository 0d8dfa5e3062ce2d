/*
 * Draws a titled panel, runs the caller's content in a group at the panel's place, and then lets
 * the pointer drag the whole. The control helpers belong inside that content, where coordinates
 * count from the window's corner. They key each control by this window and the given id, so two
 * windows may use the same id, but one window needs different ids for its controls.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>A plain window that can be dragged, for builds for ourselves. Its content is drawn in its own coordinates.</summary>
internal sealed class DebugWindow(string title, RectF place)
{
    private readonly GuiStyle panel = Style(Solid(0, 0, 0, 200), Align.UpperCenter);
    private readonly GuiStyle button = Style(Solid(90, 90, 90, 255), Align.MiddleCenter);
    private readonly GuiStyle thumb = new() { FixedWidth = 60, Normal = { Background = Solid(200, 200, 200, 255) } };
    private readonly GuiStyle text = Style(null, Align.UpperLeft);
    private RectF place = place;
    private Vector2 grabbed;

    /// <summary>
    /// Changes the size alone, so a caller may set it before each drawing without undoing a drag.
    /// </summary>
    public Vector2 Size { set => (place.Width, place.Height) = (value.X, value.Y); }

    /// <summary>Draws in the same units as all screens, and leaves the matrix as it was.</summary>
    public void Draw(Action content)
    {
        var gui = Gui.Current;
        var matrix = gui.Matrix;
        _Global.setGUIMatrix();
        gui.Label(place, new(title), panel);
        gui.BeginGroup(place);
        content();
        gui.EndGroup();
        // Follows EndGroup because place is measured outside the group, and follows the content so
        // that its controls get the event first.
        Drag(gui);
        gui.Matrix = matrix;
    }

    public void Label(RectF r, string line) => Gui.Current.Label(r, new(line), text);

    public bool Button(string id, RectF r, string caption) => Gui.Current.Button((this, id), r, new(caption), button);

    public bool Toggle(string id, RectF r, bool on, string caption) => Gui.Current.Toggle((this, id), r, on, new((on ? "[x] " : "[ ] ") + caption), text);

    public string TextField(string id, RectF r, string value, bool secret = false) => Gui.Current.TextField((this, id), r, value, 100, button, false, secret);

    public float Slider(string id, RectF r, float value, float most) => (float)Gui.Current.Slider((this, id), r, value, 0, most, panel, thumb);

    /// <summary>What the content has not used moves the window.</summary>
    private void Drag(Gui gui)
    {
        if (gui.Event.Kind == GuiEventKind.Repaint) return;
        // Keeps the distance from the window's corner: a press at (130, 60) on a window at (100,
        // 50) stores (30, 10), and a drag to (200, 100) then puts the window at (170, 90).
        if (gui.Event.Kind == GuiEventKind.Down) grabbed = gui.Pointer - place.Position;
        if (gui.Event.Kind == GuiEventKind.Drag && gui.Hot == this) (place.X, place.Y) = (gui.Pointer.X - grabbed.X, gui.Pointer.Y - grabbed.Y);
        // The result is not needed; the control lets this window become the hot one, which the
        // drag test above asks for.
        gui.Button(this, place, new(), text);
    }

    private static DrawnPicture Solid(byte red, byte green, byte blue, byte alpha) => new(1, 1, canvas => canvas.Clear(new SKColor(red, green, blue, alpha)));

    private static GuiStyle Style(ITexture? background, Align alignment) =>
        new() { Alignment = alignment, FontSize = 16, Padding = new(4, 4, 2, 2), Normal = { Background = background, TextColor = Color.White } };
}
