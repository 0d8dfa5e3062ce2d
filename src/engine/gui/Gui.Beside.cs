using System.Numerics;

namespace Highmarch.Engine;

public sealed partial class Gui
{
    static readonly RectF Canvas = new(0, 0, Fit.Width, Fit.Height);

    bool beside;

    /// <summary>Where something may stand now, in canvas units: in the game picture, or in the window's whole width while <see cref="Beside"/> lasts.</summary>
    public RectF Room => beside ? Sides.Whole : Canvas;

    /// <summary>
    /// Until the result is disposed, what is drawn may stand left and right of the game picture, and hears clicks there. It lies over all that was laid there
    /// before, and no group that is open cuts it; places are reckoned as before. In a window that is no wider nothing changes.
    /// Groups that are still open then are closed.
    /// </summary>
    public Reach Beside() => new(this);

    public readonly ref struct Reach
    {
        readonly Gui gui;
        readonly bool widens;
        readonly int open;

        internal Reach(Gui gui)
        {
            this.gui = gui;
            widens = gui.Sides.IsWide && !gui.beside;
            if (widens) gui.Widen();
            open = gui.groups.Count;
        }

        public void Dispose()
        {
            gui.EndGroups(open);
            if (widens) gui.Narrow();
        }
    }

    /// <summary>Clips only grow narrower, so those of the groups and of the picture are taken away for a while.</summary>
    void Widen()
    {
        beside = true;
        if (Event.Kind == GuiEventKind.Repaint)
        {
            for (var i = 0; i <= groups.Count; i++) painter.PopClip();
            Sides.Flush(painter);
            painter.PushClip(Room);
        }
        groups.Add(group);
        group = group with { Pointed = true, Seen = Whole.Seen };
    }

    void Narrow()
    {
        beside = false;
        group = groups[^1];
        groups.RemoveAt(groups.Count - 1);
        if (Event.Kind != GuiEventKind.Repaint) return;
        painter.PopClip();
        painter.Matrix = Matrix3x2.Identity;
        painter.PushClip(Canvas);
        for (var i = 1; i <= groups.Count; i++)
        {
            var open = i < groups.Count ? groups[i] : group;
            painter.Matrix = open.Under;
            painter.PushClip(open.Cut);
        }
    }
}
