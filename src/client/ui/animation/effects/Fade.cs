/*
 * Drives one alpha value up or down and draws the target through it. Playing and reverting pick a
 * direction, updateEffect moves alpha by speed times frame, and Arrive ends the way, or turns it
 * round for a blink. A wrapped effect is stepped and drawn along, but a reset does not reach it.
 * Clicks are switched for the whole chain, on reset and on arrival, except for a blink.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets a widget appear, vanish or blink. One that has vanished takes no clicks.</summary>
public sealed class Fade : MotionEffect
{
    private const Motion FADING_IN = Motion.FORWARD, FADING_OUT = Motion.BACKWARD;

    private EffectConstant.FadeType fadeType;
    private float minAlpha, maxAlpha, alphaValue, speed = 5;

    /// <summary>
    /// Motion here means the way alpha goes, not the way of the effect: FADE_OUT and BLINK run
    /// forwards as BACKWARD, from maxAlpha down.
    /// </summary>
    private Motion Forward => fadeType == EffectConstant.FadeType.FADE_IN ? FADING_IN : FADING_OUT;
    private bool IsBlink => fadeType == EffectConstant.FadeType.BLINK;

    public void init(UIObject uiObject, EffectConstant.FadeType fadeType, float minAlpha = 0, float maxAlpha = 1) => Init(uiObject, null, fadeType, minAlpha, maxAlpha);
    public void init(BaseEffect effect, EffectConstant.FadeType fadeType, float minAlpha = 0, float maxAlpha = 1) => Init(null, effect, fadeType, minAlpha, maxAlpha);

    private void Init(UIObject? widget, BaseEffect? effect, EffectConstant.FadeType fadeType, float minAlpha, float maxAlpha)
    {
        Take(widget, effect);
        (this.fadeType, this.minAlpha, this.maxAlpha) = (fadeType, minAlpha, maxAlpha);
        // Comes last, since it reads the type, the limits and the chain; a FADE_IN disables its
        // widget right here.
        resetEffectState(EffectConstant.EffectState.START_STATE);
    }

    /// <summary>Sets by how much alpha changes in a second.</summary>
    public void setFadeSpeed(float speed) => this.speed = speed;

    public override void resetEffectState(EffectConstant.EffectState state)
    {
        var atEnd = state == EffectConstant.EffectState.END_STATE;
        // Groups as (type is FADE_IN) == atEnd: at the start a FADE_IN gives true == false and is
        // unseen, a FADE_OUT gives false == false and is seen.
        var seen = IsBlink || fadeType == EffectConstant.FadeType.FADE_IN == atEnd;
        alphaValue = seen ? maxAlpha : minAlpha;
        if (!IsBlink) setUIObjectDisable(!seen);
        Enter(Motion.STOP, !atEnd ? Motion.STOP : IsBlink ? FADING_IN : Forward);
    }

    protected override void BeginForward(bool fromRest) => alphaValue = !fromRest ? alphaValue : Forward == FADING_IN ? minAlpha : maxAlpha;
    protected override void BeginBackward(bool fromRest) => alphaValue = !fromRest ? alphaValue : Forward == FADING_IN ? maxAlpha : minAlpha;

    protected override void PlayOwn()
    {
        if (curState == Motion.PAUSE) Enter(oldState);
        else if (curState != Forward && !(IsBlink && (curState != Motion.STOP || oldState != Motion.STOP)))
        {
            BeginForward(curState == Motion.STOP);
            Enter(Forward);
        }
    }

    protected override void RevertOwn()
    {
        if (IsBlink) return;
        switch (curState)
        {
            case Motion.STOP when oldState == Forward:
                BeginBackward(true);
                Enter(Forward == FADING_IN ? FADING_OUT : FADING_IN);
                break;
            case FADING_IN: Enter(FADING_OUT); break;
            case Motion.PAUSE when oldState == FADING_IN && Forward == FADING_IN: Enter(FADING_OUT); break;
            case Motion.PAUSE when oldState == FADING_IN: Enter(FADING_IN, FADING_OUT); break;
        }
    }

    public override void updateEffect()
    {
        subEffect?.updateEffect();
        switch (curState)
        {
            // The guard itself moves alpha, and the body runs only once the limit is passed: at
            // speed 5 a frame of 0.02 seconds takes off 0.1.
            case FADING_OUT when (alphaValue -= Frame * speed) < minAlpha:
                alphaValue = minAlpha;
                Arrive(FADING_IN);
                break;
            case FADING_IN when (alphaValue += Frame * speed) > maxAlpha:
                alphaValue = maxAlpha;
                Arrive(FADING_OUT);
                break;
        }
    }

    private void Arrive(Motion other)
    {
        // Read before Enter changes curState.
        var gone = curState == FADING_OUT;
        Enter(IsBlink ? other : Motion.STOP);
        if (!IsBlink) setUIObjectDisable(gone);
    }

    /// <summary>The GUI's colour is white afterwards, with the caller's alpha.</summary>
    public override void drawItems()
    {
        var gui = Gui.Current;
        var alpha = gui.Color.A;
        // Multiplying lets nested fades combine: 0.5 within 0.5 draws at 0.25.
        gui.Color = Color.White.WithAlpha(alphaValue * alpha);
        DrawTarget();
        gui.Color = Color.White.WithAlpha(alpha);
    }
}
