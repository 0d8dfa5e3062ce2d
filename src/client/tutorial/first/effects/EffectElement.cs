/*
 * Base for elements that keep their own clock. Init leaves them idle and startEffect sets them
 * running; FixedUpdate then adds up time and, from startTime on, passes it to doEffect until the
 * phase is Done.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An element that changes for a while by itself.</summary>
public abstract class EffectElement : UIElement
{
    protected enum Phase { Idle, Running, Done }

    public float startTime, endTime, totalTime, curTime;
    protected Phase flag;

    public virtual void Init(ElementVO record) => flag = Phase.Idle;

    public void startEffect() => (curTime, flag) = (0, Phase.Running);

    public void endEffect() => doEffect(1, 1);

    public void doEffect(float ctime, float totalTime)
    {
        // Compares the field, which the parameter hides, with the whole time since the start, the
        // delay included. With startTime 1 and totalTime 3 the last fraction is therefore about (3
        // - 1) / 3 = 0.67.
        if (this.totalTime <= curTime) flag = Phase.Done;
        doEffect(ctime / totalTime);
    }

    public abstract void doEffect(float percent);

    public override void FixedUpdate()
    {
        if (flag != Phase.Running) return;
        curTime += Clock.FixedStep * Stage.Current.Clock.Stride;
        if (curTime >= startTime) doEffect(curTime - startTime, totalTime);
    }
}
