using System.Numerics;

namespace Highmarch.Engine;

public sealed partial class Gui
{
    /// <summary>What the pointer is told where a group cuts it away: outside of every rectangle.</summary>
    static readonly Vector2 Nowhere = new(-100000, -100000);

    /// <summary>
    /// Its clip, and the matrix under which that was laid, are kept for <see cref="Beside"/>. It is flanked by a pointer left or right of the picture when
    /// it covers the window, as do all around it.
    /// </summary>
    readonly record struct Group(Vector2 Origin, bool Pointed, RectF Seen, RectF Cut = default, Matrix3x2 Under = default, bool Flanked = false);

    static readonly Group Whole = new(Vector2.Zero, true, new RectF(-1e6f, -1e6f, 2e6f, 2e6f));

    readonly List<Group> groups = [];
    Group group = Whole;

    /// <summary>The pointer in the units of the current group; far away where the group cuts it off, or a press falls on a <see cref="Cover"/>.</summary>
    public Vector2 Pointer => group.Pointed && reached >= covering ? PointerAnywhere : Nowhere;

    /// <summary>The pointer in the units of the current group, beyond its edges too: for what was grabbed inside.</summary>
    public Vector2 PointerAnywhere => Vector2.Transform(Event.Point, inverse) - group.Origin;

    /// <summary>A point of the current group in canvas units, before the matrix: for pivots and touch rectangles.</summary>
    public Vector2 ToCanvas(Vector2 local) => group.Origin + local;

    /// <summary>A point of the current group in units of the screen, after the matrix.</summary>
    public Vector2 ToPixels(Vector2 local) => Vector2.Transform(group.Origin + local, matrix);

    /// <summary>Moves the origin to the rectangle's corner and cuts at its edges until <see cref="EndGroup"/>.</summary>
    public void BeginGroup(RectF r) => Open(r, r.Position);

    public void EndGroup()
    {
        if (groups.Count == 0) throw new InvalidOperationException("EndGroup without BeginGroup.");
        if (Event.Kind == GuiEventKind.Repaint) Painter.PopClip();
        group = groups[^1];
        groups.RemoveAt(groups.Count - 1);
    }

    /// <summary>How many groups are open.</summary>
    public int GroupCount => groups.Count;

    /// <summary>Closes all groups above a count: also those that a fault left open.</summary>
    public void EndGroups(int count)
    {
        while (groups.Count > count) EndGroup();
    }

    /// <summary>A group whose content is moved by the scroll position; it draws no bars.</summary>
    public void BeginScroll(RectF view, Vector2 scroll, RectF content) => Open(view, view.Position - scroll - content.Position);

    public void EndScroll() => EndGroup();

    void Open(RectF r, Vector2 origin)
    {
        var area = r.Moved(group.Origin);
        var pointed = group.Pointed && r.Contains(PointerAnywhere);
        if (Event.Kind == GuiEventKind.Repaint) Painter.PushClip(area);
        var seen = Recording ? group.Seen.Cut(Bounds(area)) : group.Seen;
        groups.Add(group);
        group = new(group.Origin + origin, pointed, seen, area, matrix, group.Flanked && CoversWindow(Bounds(area)));
    }

    /// <summary>The smallest upright rectangle on the screen around a rectangle in canvas units.</summary>
    RectF Bounds(RectF r)
    {
        Vector2 a = Vector2.Transform(new(r.X, r.Y), matrix), b = Vector2.Transform(new(r.Right, r.Y), matrix),
                c = Vector2.Transform(new(r.X, r.Bottom), matrix), d = Vector2.Transform(new(r.Right, r.Bottom), matrix);
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var size = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) - low;
        return new(low.X, low.Y, size.X, size.Y);
    }
}
