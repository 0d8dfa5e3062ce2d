namespace Highmarch.Client;

/// <summary>Swings a hammer about the end of its handle: three jerks down, each faster, and three back. Its screen draws it by <see cref="Draw"/>.</summary>
public sealed class HammerProceduralAnim : IAnimation
{
    private const float Pace = 50, Near = 1;

    public float beginAngle = 20, endAngle = 320, accelerateRate = 1.4f;
    public int phaseCount = 3;

    private Rotate? rotate;
    private float anglePerPhase, phaseTargetAngle;
    private int phaseIndex;
    private bool isForward, isDone;

    internal override int StepsAFrame => 1;

    public static HammerProceduralAnim StartAnim(UIObject obj, bool isLoop, Action? endDel)
    {
        var it = Of<HammerProceduralAnim>(obj);
        it.PlayAnim(isLoop, endDel);
        it.Begin();
        return it;
    }

    public static void StopAnim(UIObject? obj, bool destroy) => Stop<HammerProceduralAnim>(obj, destroy);

    private void Begin()
    {
        var way = beginAngle - endAngle;
        anglePerPhase = (way < 0 ? way + 360 : way) / phaseCount;
        isDone = false;
        rotate = null;
        if (Object.Get<Label>() is not { } hammer) return;
        rotate = new();
        rotate.init(hammer, EffectConstant.RotateType.ROTATE_ANGLE, Rotate.RotateDirection.ANTI_CLOCKWISE, beginAngle, anglePerPhase);
        rotate.createPivotPoint(EffectConstant.PivotPosition.BottomCenter);
        Swing(true);
    }

    /// <summary>Swings the hammer down from its first angle, or back from its last one.</summary>
    private void Swing(bool forward)
    {
        (isForward, phaseIndex) = (forward, 0);
        var from = forward ? beginAngle : endAngle;
        phaseTargetAngle = from + Way;
        rotate!.setRotateDirection(forward ? Rotate.RotateDirection.ANTI_CLOCKWISE : Rotate.RotateDirection.CLOCKWISE);
        rotate.setBeginAndRotateAngle(from, anglePerPhase);
        rotate.resetEffectState(EffectConstant.EffectState.START_STATE);
        rotate.playEffect();
        rotate.rotateMultiple = Pace;
    }

    private float Way => isForward ? -anglePerPhase : anglePerPhase;

    public override void Update()
    {
        if (rotate == null || isDone || !Object.Visible) return;
        if (MathF.Abs(rotate.currentAngle - phaseTargetAngle) <= Near && !NextPhase()) return;
        rotate.updateEffect();
    }

    /// <summary>False when a single swing is over: then the hammer stays where it is.</summary>
    private bool NextPhase()
    {
        if (++phaseIndex < phaseCount)
        {
            rotate!.rotateMultiple *= accelerateRate;
            rotate.setBeginAndRotateAngle(rotate.currentAngle, anglePerPhase);
            phaseTargetAngle += Way;
        }
        else if (isLoop) Swing(!isForward);
        else isDone = true;
        return !isDone;
    }

    public void Draw() => rotate?.drawItems();
}
