namespace Highmarch.Client;

/// <summary>The player drags a thing to a place.</summary>
public sealed class GuideDragDropped(NewFteDisplayData data) : StepAction(data)
{
    private const int Nothing = -1;

    private GuideTarget? dropTarget;
    /// <summary>The last one of its kind leaves an empty cell behind while it is carried.</summary>
    private int wanted = Nothing;

    protected override bool HasTarget => true;
    public override bool HasLostTarget => base.HasLostTarget || dropTarget is { It.Alive: false };

    public override bool Begin(int fteID, NewFteStep fteStep)
    {
        dropTarget = Find(Data.dragDroppedTargetName);
        if (dropTarget == null || !base.Begin(fteID, fteStep) || TraceUIObj is not IDraggedThing { ThingId: not Nothing and var id }) return false;
        wanted = id;
        // He who can't do it now, for his knight is on the march, must get out of here.
        if (Find(Data.traceObjName.Split('.')[0] + ".mMenuHead.btn_back") is { } back)
        {
            Display.AddTraceUIObject(back);
            Display.LetAnswer(back);
        }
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

    /// <summary>Whether the dragged thing is the one that the step points at, or a copy of it.</summary>
    public bool IsMatch(UIObject? thing) =>
        thing is IDraggedThing dragged && dragged.GetType() == TraceUIObj?.GetType() && dragged.ThingId == wanted;

    /// <summary>The copy under the pointer shines through the mask, wherever it goes.</summary>
    public void OnDragDroppedBegin(string memberName, object holder)
    {
        Display.Dragged = () => UtilityTools.GetClassMemberObject(holder, memberName) switch
        {
            UIObject it => it,
            { } drag => UtilityTools.GetClassMemberObject(drag, "dragedItem") as UIObject,
            _ => null
        };
        Display.HideDragIndicator();
    }

    public void OnDragDroppedDone(UIObject? thing, string target)
    {
        if (IsMatch(thing) && Fits(Data.dragTraceTargetType, target) && Fits(Data.dragTraceSourceType, ((IDraggedThing)thing!).SourceType)) Done();

        static bool Fits(string wanted, string told) => wanted == "" || wanted == told;
    }
}
