/*
 * Draws a widget, or another effect, through a scale matrix whose factor runs between two bounds.
 * Either init stores the bounds, puts the factor at the starting one and takes the pivot. The
 * motion state then decides whether updateEffect moves the factor, and drawItems only reads it.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>Grows or shrinks about the widget's middle.</summary>
public sealed class Scale : MotionEffect
{
    private const float speed = 1;

    private float minScale, maxScale, curScale;
    private bool isZoomin;
    /// <summary>
    /// Taken from the widget's rect when createPivotPoint runs; it does not follow a widget that
    /// moves later until that is called again.
    /// </summary>
    private Vector2 pivotPoint;

    public void init(UIObject obj, bool isZoomin, float minScale, float maxScale) => Init(obj, null, isZoomin, minScale, maxScale);
    public void init(BaseEffect effect, bool isZoomin, float minScale, float maxScale) => Init(null, effect, isZoomin, minScale, maxScale);

    private void Init(UIObject? widget, BaseEffect? effect, bool isZoomin, float minScale, float maxScale)
    {
        Take(widget, effect);
        (this.isZoomin, this.minScale, this.maxScale) = (isZoomin, minScale, maxScale);
        Enter(Motion.STOP, Motion.STOP);
        resetEffectState(EffectConstant.EffectState.START_STATE);
        createPivotPoint(EffectConstant.PivotPosition.MIDDLE_CENTER);
    }

    /// <summary>Sets the point about which the widget grows. Only its middle can be chosen.</summary>
    public void createPivotPoint(EffectConstant.PivotPosition position)
    {
        if (position == EffectConstant.PivotPosition.MIDDLE_CENTER && getUIObject() is { } widget) pivotPoint = widget.rect.Center;
    }

    /// <summary>
    /// Zooming in between 0.5 and 1 starts at 0.5 and ends at 1; otherwise it starts at 1 and ends
    /// at 0.5.
    /// </summary>
    private float Bound(bool atStart) => atStart == isZoomin ? minScale : maxScale;

    public override void resetEffectState(EffectConstant.EffectState state) => curScale = Bound(state == EffectConstant.EffectState.START_STATE);

    protected override void BeginForward(bool fromRest) => curScale = fromRest ? Bound(true) : curScale;
    protected override void BeginBackward(bool fromRest) => curScale = fromRest ? Bound(false) : curScale;

    /// <summary>Moves on by one frame. The effect comes to rest with the update after the one that reached the bound.</summary>
    public override void updateEffect()
    {
        if (curState is Motion.FORWARD or Motion.BACKWARD)
        {
            var bound = Bound(curState == Motion.BACKWARD);
            // Min and Max cut the last step to the bound itself, so exact equality is enough: from
            // 0.95 a step of 0.1 gives 1, not 1.05.
            if (curScale == bound) Enter(Motion.STOP);
            else curScale = bound > curScale ? Math.Min(curScale + Frame * speed, bound) : Math.Max(curScale - Frame * speed, bound);
        }
        subEffect?.updateEffect();
    }

    public override void drawItems() => DrawThrough(Matrix3x2.CreateScale(curScale, Pivot(pivotPoint)));
}
