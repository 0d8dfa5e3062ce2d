namespace Highmarch.Engine;

public sealed partial class Gui
{
    // What is drawn first hears first, so a press must know from the last painting what lies above.
    readonly List<RectF> covers = [];
    int reached, covering;

    /// <summary>Lies over all that was drawn before: a press in the rectangle is heard only by what is drawn after this call.</summary>
    public void Cover(RectF r)
    {
        if (Event.Kind == GuiEventKind.Repaint) covers.Add(Bounds(r.Moved(group.Origin)));
        reached++;
    }

    void BeginCovers()
    {
        (reached, covering) = (0, Event.Kind == GuiEventKind.Down ? covers.FindLastIndex(r => r.Contains(Event.Point) || group.Flanked && CoversWindow(r)) + 1 : 0);
        if (Event.Kind == GuiEventKind.Repaint) covers.Clear();
    }
}
