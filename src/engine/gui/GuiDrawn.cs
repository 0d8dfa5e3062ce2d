namespace Highmarch.Engine;

/// <summary>One thing that the last repaint painted: whose it is, its visible place on the screen, its text.</summary>
public readonly record struct GuiDrawn(object? Widget, RectF Area, string Text, bool Enabled);

public sealed partial class Gui
{
    readonly List<GuiDrawn> drawn = [];

    /// <summary>Asks for the record of what each repaint draws.</summary>
    public bool Recording { get; set; }

    /// <summary>What the last repaint drew, back to front, when <see cref="Recording"/> is on. What groups hide is not in it.</summary>
    public IReadOnlyList<GuiDrawn> Drawn => drawn;

    /// <summary>The widget whose drawing runs, told by widgets that paint themselves; controls tell it by their id.</summary>
    public object? Widget { get; set; }

    void Record(RectF r, string text)
    {
        if (!Recording) return;
        var area = Bounds(r.Moved(group.Origin)).Cut(group.Seen);
        if (area.Width > 0 && area.Height > 0) drawn.Add(new(Widget, area, text, Enabled));
    }
}
