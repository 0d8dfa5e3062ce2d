using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Zooms and fades about the middle of the menu: how error dialogs come and go.</summary>
public sealed class Transition_ZoomPop : Transition
{
    private const int Most = 255;

    private int alpha;
    /// <summary>The menu's present size, in 1/256 of the full one.</summary>
    private float m_scale;
    private Color m_curMenuColor, m_nextMenuColor;

    public override void StartTrans(UIObject? curMenu, UIObject? nextMenu)
    {
        base.StartTrans(curMenu, nextMenu);
        (m_curMenuColor, m_nextMenuColor) = (curMenu?.GetColor() ?? Color.White, nextMenu?.GetColor() ?? Color.White);
        (alpha, m_scale) = (0, 1);
    }

    protected override bool Come(UIObject menu)
    {
        m_scale = alpha + 31;
        alpha += (int)(30 * Stride);
        var full = alpha >= Most;
        if (full) (alpha, m_scale) = (Most, Most + 1);
        menu.SetColor(m_nextMenuColor.WithAlpha(alpha / (float)Most));
        ScaleAboutCenter(menu, rectNextMenu, m_scale / (Most + 1));
        return full;
    }

    protected override void Arrive(UIObject? covered, UIObject? arrived) => arrived?.SetDisabled(false);

    public override void FadeoutUpdate()
    {
        if (m_bFin) return;
        alpha += (int)(30 * Stride);
        FadeoutPercent(alpha);
    }

    /// <summary>Shows the leaving menu as it is at a part (0 to 255) of its way out; at 255 it is gone.</summary>
    public void FadeoutPercent(int alpha)
    {
        if (m_bFin) return;
        m_scale = Math.Min(alpha, Most);
        if (m_curMenu is { Alive: true } menu)
        {
            menu.SetColor(m_curMenuColor.WithAlpha(1 - m_scale / Most));
            ScaleAboutCenter(menu, rectCurMenu, 1 - m_scale / (Most + 1));
        }
        if (alpha >= Most) EndPop();
    }

    public void FadeOut2End() => FadeoutPercent(Most);

    protected override void Uncover(UIObject? gone, UIObject? uncovered)
    {
        base.Uncover(gone, uncovered);
        MakeWhole(gone, m_curMenuColor);
    }
}
