/*
 * Moves the alpha of one sheet towards endAlpha or back to 0, in steps scaled by time. Set the
 * object and the end alpha, call StartTrans, then call one of the updates until m_bFin is set.
 * curAlpha outlives a run, so fading out begins where fading in stopped.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Fades the dim sheet behind a hosted pop-up.</summary>
public sealed class Transition_Fade : Transition
{
    private float endAlpha, curAlpha;
    /// <summary>By how much the sheet's alpha changes in a second.</summary>
    public int fadeSpeed = 3;

    public void SetFadeObject(UIObject obj) => m_curMenu = obj;
    public void SetEndAlpha(float endAlpha) => this.endAlpha = endAlpha;

    public void StartTrans()
    {
        Block(true);
        m_bFin = false;
    }

    public override void FadeinUpdate()
    {
        if (m_bFin) return;
        Fade(Math.Min(endAlpha, curAlpha + TimeStep * fadeSpeed));
        // Min returns endAlpha itself at the end, so this comparison is sure to be met; an
        // endAlpha of 0.6 at speed 3 takes 0.2 seconds.
        if (curAlpha < endAlpha) return;
        m_curMenu?.SetDisabled(false);
        End();
    }

    public override void FadeoutUpdate()
    {
        if (m_bFin) return;
        Fade(Math.Max(0, curAlpha - TimeStep * fadeSpeed));
        if (curAlpha > 0) return;
        m_curMenu?.SetVisible(false);
        // The sheet is let go once hidden, so SetFadeObject is needed before the next fade.
        m_curMenu = null;
        End();
    }

    private void Fade(float alpha)
    {
        curAlpha = alpha;
        m_curMenu?.SetColor(Color.White.WithAlpha(alpha));
    }

    private void End()
    {
        Block(false);
        m_bFin = true;
    }
}
