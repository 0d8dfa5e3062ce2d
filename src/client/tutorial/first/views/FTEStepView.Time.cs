/*
 * Moves a step through its Status, from fading in through waiting to fading out. startFadeIn and
 * startFadeOut set etime to 0 and run the first fade step at once; FixedUpdate carries the fade
 * on. dtime is not reset by a fade, so time2Next includes the fading in. Update looks for taps
 * only in ST_FADEIN_END.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// How a step comes, waits and goes.
public partial class FTEStepView
{
    public virtual void startFadeIn()
    {
        (etime, status) = (0, Status.ST_FADEIN);
        mask?.startFadeInToAlpha(Marks ? Dusk : stepVO.maskAlpha);
        fadeInStep(0, stepVO.fadeInTime);
    }

    /// <summary>A step that has not quite come stays until another takes its place.</summary>
    public virtual void startFadeOut()
    {
        if (status != Status.ST_FADEIN_END) return;
        (etime, status) = (0, Status.ST_FADEOUT);
        fadeOutStep(0, stepVO.fadeOutTime);
    }

    protected void fadeInStep(float cur, float total)
    {
        fadeInEffect?.doEffect(cur, total);
        // With a total of 0 the fade ends within startFadeIn, since 0 < 0 is false.
        if (cur < total || status != Status.ST_FADEIN) return;
        status = Status.ST_FADEIN_END;
        eventHandler?.handleItemAction(FTEConstant.Action.FadeIn_End, this);
        typingText?.startTyping();
        fend?.startPlay();
    }

    protected virtual void fadeOutStep(float cur, float total)
    {
        fadeOutEffect?.doEffect(cur, total);
        if (cur < total || status != Status.ST_FADEOUT) return;
        status = Status.ST_FADEOUT_END;
        // Passes the view, not its StepVO, so the dialog's check for outdated steps lets it
        // through.
        eventHandler?.handleItemAction(FTEConstant.Action.FadeOut_End, this);
    }

    public override void Update()
    {
        for (var i = 0; i < simpleUIList.Count; i++) simpleUIList[i].Update();
        if (npcView is { visible: false }) skip?.visible = false;
        LeavePlotFree();      // after a restart the city comes later than the step
        if (status == Status.ST_FADEIN_END) checkTouch();
    }

    public override void FixedUpdate()
    {
        dtime += Clock.FixedStep * Stage.Current.Clock.Stride;
        etime += Clock.FixedStep * Stage.Current.Clock.Stride;
        if (waitsToGoOn && dtime >= stepVO.time2Next)
        {
            // Cleared before the call, so that Next is told once.
            waitsToGoOn = false;
            time2Next();
        }
        if (status == Status.ST_FADEOUT) fadeOutStep(etime, stepVO.fadeOutTime);
        else if (status == Status.ST_FADEIN) fadeInStep(etime, stepVO.fadeInTime);
        for (var i = 0; i < simpleUIList.Count; i++) simpleUIList[i].FixedUpdate();
        mask?.FixedUpdate();
    }

    /// <summary>A tap anywhere shows the whole text, or goes on where that is enough.</summary>
    private void checkTouch()
    {
        var types = typingText is { canEndType: true };
        // HasLostTarget also counts the time, so it is asked before isTouched; the other way round
        // only frames with a tap would count.
        if (!types && !stepVO.touchNext && !HasLostTarget() || !isTouched()) return;
        if (types) typingText!.endTyping();
        else touch2Next();
    }

    private static bool isTouched() => Stage.Current.Input.Down();
}
