/*
 * Moves an offset between two points and draws the target shifted by it, on top of where the
 * target draws itself. Playing or reverting sets desPos, and updateEffect closes in on it until
 * the distance falls below Near. A wrapped effect is stepped each time, even while this one rests
 * or is paused.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>Glides from one place to another, slower towards the end.</summary>
public sealed class Move : MotionEffect
{
    private const float Near = 2;

    private Vector2 startPos, endPos, curPos, desPos;

    /// <summary>
    /// Unlike the base rule, this also holds after init, before any play.
    /// </summary>
    protected override bool IsAtRest => curState == Motion.STOP && oldState != Motion.PAUSE;

    public void init(UIObject obj, Vector2 startPos, Vector2 endPos) => Init(obj, null, startPos, endPos);
    public void init(BaseEffect effect, Vector2 startPos, Vector2 endPos) => Init(null, effect, startPos, endPos);

    private void Init(UIObject? widget, BaseEffect? effect, Vector2 startPos, Vector2 endPos)
    {
        Take(widget, effect);
        (this.startPos, this.endPos) = (startPos, endPos);
        Enter(Motion.STOP, Motion.STOP);
        resetEffectState(EffectConstant.EffectState.START_STATE);
    }

    public override void resetEffectState(EffectConstant.EffectState state) =>
        (curPos, desPos) = state == EffectConstant.EffectState.START_STATE ? (startPos, endPos) : (endPos, startPos);

    protected override void BeginForward(bool fromRest) => (curPos, desPos) = (fromRest ? startPos : curPos, endPos);
    protected override void BeginBackward(bool fromRest) => (curPos, desPos) = (fromRest ? endPos : curPos, startPos);

    public override void updateEffect()
    {
        subEffect?.updateEffect();
        if (curState is not (Motion.FORWARD or Motion.BACKWARD)) return;
        // Covers the share Frame of what is left, so 100 units become 98 in a frame of 0.02
        // seconds. The steps keep shrinking, which is why Near has to end the way.
        curPos = Vector2.Lerp(curPos, desPos, Math.Clamp(Frame, 0, 1));
        if (Vector2.Distance(curPos, desPos) >= Near) return;
        curPos = desPos;
        Enter(Motion.STOP);
    }

    public override void drawItems() => DrawThrough(Matrix3x2.CreateTranslation(curPos));
}
