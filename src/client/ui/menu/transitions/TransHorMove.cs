using static System.Math;

namespace Highmarch.Client;

/// <summary>Slides in from the right while the covered panel leaves to the left. Pages use it too, one object for all their slides.</summary>
public sealed class TransHorMove : Transition
{
    private const int Width = 640;

    /// <summary>Seconds since the start.</summary>
    private float m_sumTime;

    public override void StartTrans(UIObject? curMenu, UIObject? nextMenu)
    {
        base.StartTrans(curMenu, nextMenu);
        offSet = Width;
        m_sumTime = 0;
        nextMenu?.rect.X = Width;
    }

    /// <summary>The next steps are as long as the way, even while no time passes.</summary>
    public void Hurry() => m_sumTime = Width;

    protected override bool Come(UIObject menu)
    {
        var u = Min(m_sumTime * fadeinSpeed * 8 / Width, 1);
        offSet -= (int)(Width * (3 * u * u - 2 * u * u * u) * Stride);
        menu.rect.X = offSet;
        m_curMenu?.rect.X = offSet - Width;
        m_sumTime += TimeStep;
        return offSet <= rectNextMenu.X;
    }

    protected override void Arrive(UIObject? covered, UIObject? arrived)
    {
        arrived?.rect.X = rectNextMenu.X;
        covered?.rect.X = rectCurMenu.X;
    }

    protected override bool Leave(UIObject menu)
    {
        offSet -= (int)(fadeinSpeed * Stride);
        menu.rect.X = rectCurMenu.X + Width - offSet;
        m_nextMenu?.rect.X = rectNextMenu.X - offSet;
        return menu.rect.X >= Width;
    }

    protected override void Uncover(UIObject? gone, UIObject? uncovered)
    {
        if (gone != null)
        {
            gone.rect.X = rectCurMenu.X;
            gone.SetVisible(false);
            (gone as WYXMenu)?.OnPopOver();
        }
        if (uncovered == null) return;
        uncovered.SetDisabled(false);
        uncovered.rect = rectNextMenu;
    }

    /// <summary>Ends a running slide at once and leaves the touch block to the transition of the menu around it.</summary>
    public void instantFinishTrans(bool isFadeIn)
    {
        if (m_curMenu is not { Alive: true } current || m_nextMenu is not { Alive: true } next) return;
        (m_curMenu, m_nextMenu, m_bFin) = (null, null, true);
        if (isFadeIn) Arrive(current, next);
        else Uncover(current, next);
    }
}
