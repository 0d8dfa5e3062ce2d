namespace Highmarch.Client;

/// <summary>Tells something, until the player has read it.</summary>
public sealed class ActionShowDialog(NewFteDisplayData data) : StepAction(data)
{
    protected override void OnBeginDone() => Display.Dialog?.OnDoneDelegate = Done;
}

/// <summary>A step that does nothing but let some time pass.</summary>
public sealed class ActionTimeWait(NewFteDisplayData data) : StepAction(data)
{
    protected override float Wait => Data.waitTime;
    protected override void OnBeginDone() => Done();
}

/// <summary>Marks a tab, and leaves the whole screen to the player until he touches the mark.</summary>
public sealed class ActionShowTabFlag(NewFteDisplayData data) : StepAction(data)
{
    protected override bool IsMasked => false;
    protected override bool HasTarget => false;

    private NewFteFlagIcon? flag;

    public override bool HasLostTarget => flag is { Traced.It.Alive: false };

    public override bool Begin(int fteID, NewFteStep fteStep)
    {
        if (Find(Data.traceObjName) is not { It.visible: true } target) return false;
        flag = Display.CreateFlagIcon(target);
        flag.touchDoneDel = Done;
        return base.Begin(fteID, fteStep);
    }
}
