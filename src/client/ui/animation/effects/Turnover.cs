using System.Numerics;

namespace Highmarch.Client;

/// <summary>Flips a card from its front to its back. Either side may be missing: then the other grows or shrinks alone.</summary>
public sealed class Turnover : MotionEffect
{
    private const float speed = 30, half_PI = MathF.PI / 2, Aside = 0.05f, Thinnest = 0.01f;

    private UIObject? frontalPanel, reversePanel;
    private Vector2 pivotPoint, scale = Vector2.One;
    private bool isVertical;
    /// <summary>From 0, the front in full, to half a turn, the back in full.</summary>
    private float curCounter;

    /// <summary>Takes the two sides of the card. A vertical card turns about a level axis.</summary>
    public void init(UIObject? frontalPanel, UIObject? reversePanel, bool isVertical)
    {
        (this.frontalPanel, this.reversePanel, this.isVertical, curObject) = (frontalPanel, reversePanel, isVertical, frontalPanel);
        setPivotPointType(EffectConstant.PivotPosition.MIDDLE_CENTER);
    }

    public void setPivotPoint(float x, float y) => pivotPoint = new(x, y);

    /// <summary>The middle or the left or right end of the card's middle line.</summary>
    public void setPivotPointType(EffectConstant.PivotPosition type)
    {
        if ((frontalPanel ?? reversePanel)?.rect is not { } rect) return;
        pivotPoint = type switch
        {
            EffectConstant.PivotPosition.LEFT_CENTER => new(rect.X, rect.Center.Y),
            EffectConstant.PivotPosition.RIGHT_CENTER => new(rect.Right, rect.Center.Y),
            EffectConstant.PivotPosition.MIDDLE_CENTER => rect.Center,
            _ => pivotPoint,
        };
    }

    public override void playEffect()
    {
        if (curState != Motion.STOP || oldState == Motion.FORWARD) return;
        BeginForward(true);
        Enter(Motion.FORWARD);
    }

    public override void revertEffect()
    {
        if (curState != Motion.STOP || oldState != Motion.FORWARD) return;
        BeginBackward(true);
        Enter(Motion.BACKWARD);
    }

    public override void pauseEffect() { }

    public override void resetEffectState(EffectConstant.EffectState state)
    {
        if (state == EffectConstant.EffectState.END_STATE)
        {
            BeginBackward(true);
            Enter(curState, Motion.FORWARD);
        }
        else
        {
            BeginForward(true);
            Enter(curState, Motion.BACKWARD);
        }
    }

    protected override void BeginForward(bool fromRest) => (curObject, curCounter) = (frontalPanel, frontalPanel != null ? 0 : half_PI - Aside);
    protected override void BeginBackward(bool fromRest) => (curObject, curCounter) = (reversePanel, reversePanel != null ? MathF.PI : half_PI + Aside);

    public override void updateEffect()
    {
        if (curState is not (Motion.FORWARD or Motion.BACKWARD)) return;
        var (forward, before) = (curState == Motion.FORWARD, curCounter);
        var (next, end) = forward ? (reversePanel, MathF.PI) : (frontalPanel, 0);
        curCounter += Frame * (forward ? speed : -speed);
        if (forward ? before < half_PI && curCounter >= half_PI : before > half_PI && curCounter <= half_PI)
        {
            curObject = next;
            curCounter = next == null ? end : half_PI;   // a frame shows the card from its edge
        }
        if (forward ? curCounter >= end : curCounter <= end)
        {
            curCounter = end;
            Enter(Motion.STOP);
        }
        var thin = MathF.Abs(MathF.Cos(curCounter)) + Thinnest;
        scale = isVertical ? new(1, thin) : new(thin, 1);
    }

    public override bool isFinish() => IsAtRest;

    public override void drawItems()
    {
        if (curState == Motion.STOP) curObject?.Draw();
        else DrawThrough(Matrix3x2.CreateScale(scale, Pivot(pivotPoint)));
    }
}
