using Highmarch.Engine;

namespace Highmarch.Client;

// What a mouse wheel does: it moves the content by some lines, or by a page.
internal sealed partial class PanelMotion
{
    private const float Notch = 100;

    /// <summary>Pages turn with whole notches, while fine wheels tell parts of one.</summary>
    private float turned;

    /// <summary>
    /// Takes a turn of the wheel over the panel, when nothing inside has taken it. Content that fits its panel leaves it to what lies
    /// around it. To be called in the group in which the panel lies.
    /// </summary>
    public void TakeWheel(RectF panel)
    {
        var gui = Gui.Current;
        if (gui.Event.Kind != GuiEventKind.Wheel || m_nMaxOffset <= 1 || !panel.Contains(gui.Pointer)) return;
        var wheel = gui.Event.Wheel;
        gui.Event.Use();
        if (State is Idle or Slide && !m_bTouch) Turn(Vertical || wheel.X == 0 ? wheel.Y : wheel.X);
    }

    private void Turn(float notches)
    {
        var from = State == Slide && m_bJudge ? m_nSlideDest : m_nOffSet;
        var way = -notches * Notch;
        if (autoArrange)
        {
            turned += notches;
            if (Math.Abs(turned) < 1) return;
            (way, turned) = (-Math.Sign(turned) * Extent, 0);
        }
        var to = Math.Clamp(from + way, -m_nMaxOffset, 0);
        if (to == m_nOffSet) return;
        m_bMoveDown = m_bMoveRight = to > m_nOffSet;
        Bar?.Show();
        SlideTo(to);
    }
}
