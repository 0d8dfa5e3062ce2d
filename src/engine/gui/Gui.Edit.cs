using System.Numerics;

namespace Highmarch.Engine;

public sealed partial class Gui
{
    static readonly Color Selection = new(0.95f, 0.72f, 0.22f, 0.5f);

    readonly DrawnPicture white = new(1, 1, c => c.Clear(SkiaSharp.SKColors.White));
    readonly GuiContent resting = new();
    GuiStyle? line;
    object? writer;
    bool byWord;

    /// <summary>Fills a rectangle with a colour.</summary>
    public void Fill(RectF r, Color color)
    {
        if (Event.Kind != GuiEventKind.Repaint) return;
        Painter.Picture(r.Moved(group.Origin), white, WholePicture, default, Color * color, null);
    }

    /// <summary>
    /// A field with its text. A press inside starts writing, one elsewhere ends it; the text comes back as it is written.
    /// </summary>
    public string TextField(object id, RectF r, string text, int max, GuiStyle style, bool multiLine = false, bool secret = false)
    {
        r = style.Fixed(r);
        var mine = writer != null && writer.Equals(id) && Keyboard is { Active: true };
        if (Event.Kind == GuiEventKind.Down && Enabled)
        {
            var inside = r.Contains(Pointer);
            if (!inside && mine) Keyboard!.Active = mine = false;
            if (inside && !mine && hot == null)
            {
                OpenKeyboard(text, multiLine: multiLine, secure: secret).Editor.Max = max;
                writer = id;
                mine = true;
            }
        }
        if (!mine)
        {
            if (Event.Kind != GuiEventKind.Repaint) return text;
            resting.Text = secret ? new('*', text.Length) : text;
            Paint(r, resting, style, Look(id, 0, r, false));
            return text;
        }
        var keyboard = Keyboard!;
        if (Event.Kind == GuiEventKind.Repaint) Paint(r, GuiContent.None, style, StyleLook.Focus);
        Edit(id, r, keyboard, style);
        return keyboard.Text;
    }

    /// <summary>
    /// Paints what a keyboard writes into a field, with selection, caret and what is being composed, and keeps the caret
    /// in view. The pointer places the caret and selects.
    /// </summary>
    public void Edit(object id, RectF r, Keyboard keyboard, GuiStyle style)
    {
        var inner = style.Padding.Remove(r);
        var composing = keyboard.Secure ? "" : Composing;
        var shown = keyboard.Shown(composing);
        var editor = keyboard.Editor;
        var plain = Line(style, keyboard.MultiLine);
        var caret = editor.Caret + (editor.Caret > editor.Start ? 0 : composing.Length);
        // The text keeps its place while it fits; a longer one is moved so that the caret is seen.
        var size = Vector2.Max(Painter.Measure(shown, plain, inner.Width), inner.Size);
        var all = new RectF(0, 0, keyboard.MultiLine ? inner.Width : size.X, size.Y);
        var at = Painter.Caret(all, shown, plain, caret);
        var row = Painter.LineHeight(plain);
        var shift = Vector2.Clamp(at + new Vector2(2, row) - inner.Size, Vector2.Zero, Vector2.Max(Vector2.Zero, size - inner.Size + new Vector2(2, 0)));
        if (keyboard.MultiLine && Event is { Kind: GuiEventKind.Key, Key: GuiKey.Up or GuiKey.Down } key)
        {
            var letter = Painter.Letter(all, shown, plain, at + new Vector2(0, row * (key.Key == GuiKey.Up ? -0.5f : 1.5f)));
            editor.Select(key.Shift ? editor.Anchor : letter, letter);
            key.Use();
        }
        BeginGroup(inner);
        all = all.Moved(-shift);
        Point(id, new(0, 0, inner.Width, inner.Height), all, shown, plain, editor);
        if (Event.Kind == GuiEventKind.Repaint)
        {
            if (editor.Start < editor.End) Mark(all, shown, plain, editor.Start, editor.End, 0, row, Selection);
            Painter.Text(all.Moved(group.Origin), shown, plain, Color * style.TextColor(StyleLook.Focus));
            var ink = style.TextColor(StyleLook.Focus);
            if (composing.Length > 0) Mark(all, shown, plain, editor.Start, editor.Start + composing.Length, row - 2, 1.5f, ink);
            Fill(new(at.X - shift.X, at.Y - shift.Y + row * 0.1f, 2, row * 0.8f), ink);
            Write(Bounds(new RectF(at.X - shift.X, at.Y - shift.Y, 2, row).Moved(group.Origin)));
        }
        EndGroup();
    }

    void Point(object id, RectF r, RectF all, string shown, GuiStyle plain, TextEditor editor)
    {
        var pressed = Event.Kind == GuiEventKind.Down && r.Contains(Pointer) && Take(id);
        if (!pressed && !(Event.Kind == GuiEventKind.Drag && IsHot(id))) return;
        var letter = Painter.Letter(all, shown, plain, PointerAnywhere);
        if (pressed) byWord = Event.Clicks == 2;
        if (pressed && byWord) editor.SelectWord(letter);
        else if (!byWord || letter < editor.Start || letter > editor.End) editor.Select(pressed ? letter : editor.Anchor, letter);     // a hand trembles
        Event.Use();
    }

    /// <summary>Fills a stretch of the text with a colour, line by line, behind the letters or as a line under them.</summary>
    void Mark(RectF all, string shown, GuiStyle plain, int start, int end, float down, float height, Color color)
    {
        Vector2 from = Painter.Caret(all, shown, plain, start), to = Painter.Caret(all, shown, plain, end);
        for (var y = from.Y; y <= to.Y; y += Painter.LineHeight(plain))
        {
            float left = y == from.Y ? from.X : all.X, right = y == to.Y ? to.X : all.Right;
            Fill(new(left, y + down, right - left, height), color);
        }
    }

    /// <summary>The style's font and place alone: no tags, no wrapping in a single line.</summary>
    GuiStyle Line(GuiStyle style, bool wrap)
    {
        line ??= new() { RichText = false };
        (line.Font, line.FontSize, line.Bold, line.Italic, line.Alignment, line.WordWrap) = (style.Font, style.FontSize, style.Bold, style.Italic, style.Alignment, wrap);
        return line;
    }
}
