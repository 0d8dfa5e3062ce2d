/*
 * Extends Slider with a callback for each new value during a drag. Draw does all the work, as it
 * handles the pointer event and the painting in one method: it notes whether the slider is held,
 * reads the new value into candidate, and then tells the listeners.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A slider for amounts that tells each step while it is held, and the choice when it is let go.</summary>
public sealed class ResourceBar : Slider
{
    public Action<long>? valueChangingFunc;

    /// <summary>
    /// The value last read or set, which may be ahead of the slider's own value until Draw stores
    /// it.
    /// </summary>
    private long candidate;
    private bool held;

    public override void SetCurValue(long v)
    {
        base.SetCurValue(v);
        // Keeps the two in step; otherwise the next Draw would put the old candidate back.
        candidate = v;
    }

    public override void Draw()
    {
        var gui = Gui.Current;
        var inside = actRect.Contains(gui.Pointer);
        // A drag starts only inside the bar but ends wherever the pointer is let go.
        if (gui.Event.Kind == GuiEventKind.Down && rect.Contains(gui.Pointer)) held = true;
        else if (gui.Event.Kind == GuiEventKind.Up) held = false;
        var paint = IsPaint();
        var chosen = (long)gui.Slider(this, rect, GetCurValue(), m_min, MaxValue, sliderStyle, thumbStyle);
        if (inside) candidate = chosen;
        // Comes on each pass that does not paint while the bar is not held, so the listener may
        // get the same value many times.
        if (!held && !paint) valueChangedFunc?.Invoke(candidate);
        if (!paint && !(held && inside)) return;
        // Called before the value is stored. If the listener calls SetCurValue, candidate changes
        // with it, and the line below stores the corrected value.
        if (candidate != GetCurValue()) valueChangingFunc?.Invoke(candidate);
        base.SetCurValue(candidate);
    }
}
