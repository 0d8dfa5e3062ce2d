using System.Numerics;

namespace Highmarch.Engine;

public sealed partial class Gui
{
    float grabbed;   // from the thumb's left edge to the pointer that holds it
    Vector2 held;

    /// <summary>True in the event that releases a press inside which began inside.</summary>
    public bool Button(object id, RectF r, GuiContent content, GuiStyle style) => Press(id, 0, r, false, content, style);

    /// <summary>The flipped value after a click, else the value given. A widget that draws several tells them apart by their part.</summary>
    public bool Toggle(object id, RectF r, bool on, GuiContent content, GuiStyle style, int part = 0) => Press(id, part, r, on, content, style) ? !on : on;

    /// <summary>Cells of equal width, of which one is chosen: its index after a click, else the index given.</summary>
    public int ToolBar(object id, RectF r, int selected, IReadOnlyList<GuiContent> cells, GuiStyle style)
    {
        var chosen = selected;
        for (var i = 0; i < cells.Count; i++)
        {
            float from = r.X + r.Width * i / cells.Count, to = r.X + r.Width * (i + 1) / cells.Count;
            if (Press(id, i + 1, new(from, r.Y, to - from, r.Height), i == selected, cells[i], style)) chosen = i;
        }
        return chosen;
    }

    /// <summary>A horizontal slider. The value changes only while its thumb is held; in 64 bits, so that big counts stay exact.</summary>
    public double Slider(object id, RectF r, double value, double left, double right, GuiStyle track, GuiStyle thumb)
    {
        r = track.Fixed(r);
        var inner = track.Padding.Remove(r);
        var width = thumb.FixedWidth > 0 ? thumb.FixedWidth : thumb.Normal.Background?.Size.X ?? thumb.Padding.Horizontal;
        width = Math.Min(width, inner.Width);
        var height = thumb.FixedHeight > 0 ? thumb.FixedHeight : inner.Height;
        var way = inner.Width - width;
        var at = right == left ? 0 : (float)Math.Clamp((value - left) / (right - left), 0, 1);
        var knob = new RectF(inner.X + at * way, inner.Y + (inner.Height - height) / 2, width, height);
        switch (Event.Kind)
        {
            case GuiEventKind.Down:
                var onKnob = knob.Contains(Pointer);
                if (!onKnob && !r.Contains(Pointer) || !Take(id)) return value;
                grabbed = onKnob ? Pointer.X - knob.X : width / 2;
                return onKnob ? value : Held();
            case GuiEventKind.Drag when IsHot(id):
                Event.Use();
                return Held();
            case GuiEventKind.Up when Event.Button == 0 && IsHot(id):
                FreeHot();
                Event.Use();
                return value;
            case GuiEventKind.Repaint:
                var widget = Widget;
                Widget = id;
                Paint(r, GuiContent.None, track, StyleLook.Normal);
                Paint(knob, GuiContent.None, thumb, IsHot(id) ? StyleLook.Active | StyleLook.Hover : Look(id, 0, knob, false));
                Widget = widget;
                return value;
            default:
                return value;
        }

        double Held() => way <= 0 ? value : left + (right - left) * Math.Clamp((PointerAnywhere.X - grabbed - inner.X) / (double)way, 0, 1);
    }

    /// <summary>By how much a held handle wants to be moved: for windows, whose own group the handle lies in.</summary>
    public Vector2 Handle(object id, RectF r)
    {
        if (Event.Kind == GuiEventKind.Down && r.Contains(Pointer) && Take(id)) held = PointerAnywhere;
        if (Event.Kind != GuiEventKind.Drag || !IsHot(id)) return default;
        Event.Use();
        return PointerAnywhere - held;
    }

    bool Press(object id, int part, RectF r, bool on, GuiContent content, GuiStyle style)
    {
        r = style.Fixed(r);
        if (Event.Kind != GuiEventKind.Repaint) return Clicked(id, part, r);
        var widget = Widget;
        Widget = id;
        Paint(r, content, style, Look(id, part, r, on));
        Widget = widget;
        return false;
    }
}
