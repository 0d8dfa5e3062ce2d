namespace Highmarch.Engine;

public sealed partial class Gui
{
    // One control at a time holds the press. It is known by its widget, for rows and overlays come and go meanwhile.
    object? hot;
    int hotPart;

    /// <summary>The widget that holds the press.</summary>
    public object? Hot => hot;

    /// <summary>Forgets the pressed control, so that its release clicks nothing.</summary>
    public void FreeHot() => hot = null;

    bool IsHot(object id, int part = 0) => hot != null && hotPart == part && (ReferenceEquals(hot, id) || hot.Equals(id));

    bool Take(object id, int part = 0)
    {
        if (hot != null || !Enabled || Event.Button != 0) return false;
        hot = id;
        hotPart = part;
        Event.Use();
        return true;
    }

    /// <summary>Follows one press from down to up; true when it was released inside.</summary>
    bool Clicked(object id, int part, RectF r)
    {
        switch (Event.Kind)
        {
            case GuiEventKind.Down when Hits(r):
                Take(id, part);
                return false;
            case GuiEventKind.Drag when IsHot(id, part):
                Event.Use();
                return false;
            case GuiEventKind.Up when Event.Button == 0 && IsHot(id, part):
                FreeHot();
                Event.Use();
                return Enabled && Hits(r);
            default:
                return false;
        }
    }

    /// <summary>What lies over the picture's whole width and half its height covers the window: it also hears clicks left and right of the picture.</summary>
    bool Hits(RectF r) => r.Contains(Pointer) || group.Flanked && reached >= covering && CoversWindow(Bounds(r.Moved(group.Origin)));

    static bool CoversWindow(RectF onCanvas) => onCanvas.Cut(Canvas) is { Width: Fit.Width, Height: >= Fit.Height / 2 };

    StyleLook Look(object id, int part, RectF r, bool on)
    {
        var look = on ? StyleLook.On : StyleLook.Normal;
        if (!Enabled || !r.Contains(Pointer)) return look;
        if (hot == null) return look | StyleLook.Hover;
        return IsHot(id, part) ? look | StyleLook.Hover | StyleLook.Active : look;
    }
}
