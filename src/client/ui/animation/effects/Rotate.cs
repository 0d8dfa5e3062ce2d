using System.Numerics;

namespace Highmarch.Client;

/// <summary>Turns a widget: without end, by an angle, or at once. It turns whenever it is updated, played or not.</summary>
public sealed class Rotate : MotionEffect
{
    public enum RotateDirection { CLOCKWISE, ANTI_CLOCKWISE }

    /// <summary>Seconds between two steps; degrees a second are <see cref="rotateMultiple"/> times the other.</summary>
    private const float gap = 0.1f, speed1 = 3;

    private EffectConstant.RotateType rotateType;
    private RotateDirection rotateDir;
    private float beginAngle, endAngle, moveCounter;
    private int curDir = 1;
    private Vector2 pivotPoint;

    /// <summary>A third of the degrees a second; 0 holds the picture still.</summary>
    public float rotateMultiple { get; set; } = 100;
    /// <summary>How far the widget is turned now, in degrees, clockwise.</summary>
    public float currentAngle { get; private set; }

    private int Forward => rotateDir == RotateDirection.CLOCKWISE ? 1 : -1;

    public void init(UIObject obj, EffectConstant.RotateType rotateType, RotateDirection rotateDir, float beginAngle, float rotateAngle) =>
        Init(obj, null, rotateType, rotateDir, beginAngle, rotateAngle);

    public void init(BaseEffect effect, EffectConstant.RotateType rotateType, RotateDirection rotateDir, float beginAngle, float rotateAngle) =>
        Init(null, effect, rotateType, rotateDir, beginAngle, rotateAngle);

    private void Init(UIObject? widget, BaseEffect? effect, EffectConstant.RotateType rotateType, RotateDirection rotateDir, float beginAngle, float rotateAngle)
    {
        Take(widget, effect);
        (this.rotateType, this.rotateDir) = (rotateType, rotateDir);
        setBeginAndRotateAngle(beginAngle, rotateAngle);
        Enter(Motion.STOP, Motion.STOP);
        resetEffectState(EffectConstant.EffectState.START_STATE);
        createPivotPoint(EffectConstant.PivotPosition.MIDDLE_CENTER);
    }

    /// <summary>Other bounds; a rotation that rests there goes on to them.</summary>
    public void setBeginAndRotateAngle(float beginAngle, float rotateAngle)
    {
        this.beginAngle = beginAngle;
        endAngle = beginAngle + Forward * rotateAngle;
    }

    /// <summary>Sets in which direction it turns. The bounds stay as they are until they are set again.</summary>
    public void setRotateDirection(RotateDirection rotateDir) => this.rotateDir = rotateDir;

    /// <summary>The point of the widget about which it turns: its middle or a place on its lower edge.</summary>
    public void createPivotPoint(EffectConstant.PivotPosition position)
    {
        if (getUIObject()?.rect is not { } rect) return;
        pivotPoint = position switch
        {
            EffectConstant.PivotPosition.MIDDLE_CENTER => rect.Center,
            EffectConstant.PivotPosition.BottomLeft => new(rect.X, rect.Bottom),
            EffectConstant.PivotPosition.BottomRight => new(rect.Right, rect.Bottom),
            EffectConstant.PivotPosition.BottomCenter => new(rect.Center.X, rect.Bottom),
            _ => pivotPoint,
        };
    }

    public override void resetEffectState(EffectConstant.EffectState state)
    {
        if (rotateType == EffectConstant.RotateType.LOOP) return;
        var atStart = state == EffectConstant.EffectState.START_STATE;
        currentAngle = atStart ? beginAngle : endAngle;
        if (rotateType == EffectConstant.RotateType.ROTATE_ANGLE) curDir = atStart ? Forward : -Forward;
    }

    protected override void BeginForward(bool fromRest) => (currentAngle, curDir) = (fromRest ? beginAngle : currentAngle, Forward);
    protected override void BeginBackward(bool fromRest) => curDir = -Forward;

    protected override void PlayOwn()
    {
        if (rotateType != EffectConstant.RotateType.ROTATE_INSTANT) base.PlayOwn();
        else JumpTo(endAngle);
    }

    protected override void RevertOwn()
    {
        switch (rotateType)
        {
            case EffectConstant.RotateType.ROTATE_INSTANT: JumpTo(beginAngle); break;
            case EffectConstant.RotateType.ROTATE_ANGLE when curState == Motion.PAUSE && oldState != Motion.FORWARD: Enter(oldState); break;
            case EffectConstant.RotateType.ROTATE_ANGLE when curState != Motion.BACKWARD:
                BeginBackward(false);
                Enter(Motion.BACKWARD);
                break;
        }
    }

    private void JumpTo(float angle)
    {
        currentAngle = angle;
        Enter(Motion.STOP, Motion.FORWARD);
    }

    public override void updateEffect()
    {
        if (rotateType != EffectConstant.RotateType.ROTATE_INSTANT) Turn();
        subEffect?.updateEffect();
    }

    private void Turn()
    {
        moveCounter += Frame;
        if (moveCounter > gap)
        {
            currentAngle += moveCounter * rotateMultiple * speed1 * curDir;
            moveCounter = 0;
        }
        if (rotateType == EffectConstant.RotateType.ROTATE_ANGLE) Hold();
        else currentAngle %= 360;
    }

    private void Hold()
    {
        var held = Math.Clamp(currentAngle, Math.Min(beginAngle, endAngle), Math.Max(beginAngle, endAngle));
        if (held != currentAngle) JumpTo(held);
    }

    public override void drawItems() => DrawThrough(Matrix3x2.CreateRotation(float.DegreesToRadians(currentAngle), Pivot(pivotPoint)));
}
