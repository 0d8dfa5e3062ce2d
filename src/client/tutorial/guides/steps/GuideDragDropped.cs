namespace Highmarch.Client;

/// <summary>The player drags a thing to a place.</summary>
public sealed class GuideDragDropped(NewFteDisplayData data) : StepAction(data)
{
    private GuideTarget? dropTarget;

    protected override bool HasTarget => true;
    public override bool HasLostTarget => base.HasLostTarget || dropTarget is { It.Alive: false };

    public override bool Begin(int fteID, NewFteStep fteStep)
    {
        dropTarget = Find(Data.dragDroppedTargetName);
        if (dropTarget == null || !base.Begin(fteID, fteStep)) return false;
        Display.AddTraceUIObject(dropTarget);
        Display.CreateHighLightBorder(dropTarget);
        return true;
    }

    protected override void OnBeginDone() => ShowWay();

    private void ShowWay() => Display.ShowDragIndicator(Data.indicateText, Target!, dropTarget!);

    /// <summary>What was dragged went back, or to a wrong place: the hand shows the way again.</summary>
    public override void Update()
    {
        base.Update();
        if (Display.Dragged is not { } find || find() is { Alive: true }) return;
        Display.Dragged = null;
        ShowWay();
    }

    /// <summary>It is the thing that the step points at, or a copy of it.</summary>
    public bool IsMatch(UIObject? thing) =>
        thing is IDraggedThing dragged && TraceUIObj is IDraggedThing wanted && dragged.GetType() == wanted.GetType() && dragged.ThingId == wanted.ThingId;

    /// <summary>The copy under the pointer shines through the mask, wherever it goes.</summary>
    public void OnDragDroppedBegin(string memberName, object holder)
    {
        Display.Dragged = () => UtilityTools.GetClassMemberObject(holder, memberName) switch { UIObject it => it, { } drag => UtilityTools.GetClassMemberObject(drag, "dragedItem") as UIObject, _ => null };
        Display.HideDragIndicator();
    }

    public void OnDragDroppedDone(UIObject? thing, string target)
    {
        if (IsMatch(thing) && Fits(Data.dragTraceTargetType, target) && Fits(Data.dragTraceSourceType, ((IDraggedThing)thing!).SourceType)) Done();

        static bool Fits(string wanted, string told) => wanted == "" || wanted == told;
    }
}
