/*
 * Scales a menu about its centre while fading it, and keeps the progress in alpha and m_scale.
 * SetStartPos resets both before a menu comes in; Come then overshoots to at least 1.1 and shrinks
 * back to exactly 1. Leave runs both values down from wherever they stand, without reading
 * m_state.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Grows past its full size and settles, fading in.</summary>
public sealed class Transition_BlowUp : Transition
{
    private float alpha, m_scale;
    private Color m_curMenuColor, m_nextMenuColor;
    private TRANSITON_STATE m_state;

    public enum TRANSITON_STATE { NONE, BLOW_UP, REDUCE, OVER }

    /// <summary>
    /// Colours are taken once, so each step replaces the alpha of the same base colour; white
    /// stands in for a missing menu.
    /// </summary>
    public override void StartTrans(UIObject? curMenu, UIObject? nextMenu)
    {
        base.StartTrans(curMenu, nextMenu);
        (m_curMenuColor, m_nextMenuColor) = (curMenu?.GetColor() ?? Color.White, nextMenu?.GetColor() ?? Color.White);
    }

    public override void SetStartPos(Vector2 position) => (alpha, m_scale, m_state) = (0, 0.0001f, TRANSITON_STATE.BLOW_UP);

    protected override bool Come(UIObject menu)
    {
        // Alpha counts to 255 and is divided in Show. With a Stride of 1 it is full at step 9,
        // while the scale turns at step 16 (about 1.12) and settles at step 18.
        alpha = Math.Min(alpha + 30 * Stride, 255);
        if (m_state == TRANSITON_STATE.BLOW_UP)
        {
            m_scale += 0.07f * Stride;
            if (m_scale >= 1.1f) m_state = TRANSITON_STATE.REDUCE;
        }
        else if ((m_scale -= 0.07f * Stride) <= 1) (m_scale, m_state) = (1, TRANSITON_STATE.OVER);
        Show(menu, m_nextMenuColor, rectNextMenu);
        return m_state == TRANSITON_STATE.OVER;
    }

    protected override void Arrive(UIObject? covered, UIObject? arrived) => arrived?.SetDisabled(false);

    protected override bool Leave(UIObject menu)
    {
        alpha = Math.Max(alpha - 30 * Stride, 0);
        m_scale -= 0.1f * Stride;
        var gone = m_scale <= 0;
        // The last picture is drawn at a tiny scale instead of zero or less.
        if (gone) m_scale = 0.001f;
        Show(menu, m_curMenuColor, rectCurMenu);
        return gone;
    }

    protected override void Uncover(UIObject? gone, UIObject? uncovered)
    {
        base.Uncover(gone, uncovered);
        MakeWhole(gone, m_curMenuColor);
    }

    private void Show(UIObject menu, Color color, RectF place)
    {
        menu.SetColor(color.WithAlpha(alpha / 255));
        ScaleAboutCenter(menu, place, m_scale);
    }
}
