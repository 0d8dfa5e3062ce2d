/*
 * Finishes a step when the player uses the traced button or tool bar, by putting its own handler
 * in place of the control's. Begin accepts only these two kinds, and the swap waits until
 * OnBeginDone. The replacement puts the old handler back, runs it and then calls Done; Leave also
 * puts it back if the step ends early.
 */
namespace Highmarch.Client;

/// <summary>The player presses a button, or turns to another tab. The control does its own work first.</summary>
public sealed class GuideControlValueChanged(NewFteDisplayData data) : StepAction(data)
{
    private Action? click;
    private Action<int>? turn;
    private bool isWrapped;

    protected override bool HasTarget => true;

    public override bool Begin(int fteID, NewFteStep fteStep) => base.Begin(fteID, fteStep) && TraceUIObj is Button or ToolBar;

    protected override void OnBeginDone()
    {
        Wrap();
        Display.LetAnswer(Target!);
    }

    private void Wrap()
    {
        isWrapped = true;
        // The right side is read before anything is assigned, so the field gets the old handler
        // and the control the new one.
        if (TraceUIObj is Button button) (click, button.OnClick) = (button.OnClick, ReplaceBtnOnClick);
        else if (TraceUIObj is ToolBar bar) (turn, bar.indexChangedFunc) = (bar.indexChangedFunc, ReplaceToolbarTabChanged);
    }

    /// <summary>Screens that renew themselves give their buttons new actions.</summary>
    public override void Update()
    {
        base.Update();
        // Delegates compare by target and method, so this differs only when someone else has set
        // OnClick; that newer action is then kept as the one to run.
        if (isWrapped && TraceUIObj is Button { OnClick: var now } && now != ReplaceBtnOnClick) Wrap();
    }

    private void ReplaceBtnOnClick()
    {
        var button = (Button)TraceUIObj!;
        // Restored before the button's own action runs, so a handler which that action sets is not
        // overwritten: the PutBack in Leave then finds isWrapped false.
        PutBack();
        if (button.OnClick is { } own) own();
        else button.ClickWithParam(button.clickParam);
        Done();
    }

    private void ReplaceToolbarTabChanged(int index)
    {
        var bar = (ToolBar)TraceUIObj!;
        PutBack();
        bar.indexChangedFunc?.Invoke(index);
        Done();
    }

    private void PutBack()
    {
        if (!isWrapped) return;
        isWrapped = false;
        if (TraceUIObj is Button button) button.OnClick = click;
        else if (TraceUIObj is ToolBar bar) bar.indexChangedFunc = turn;
    }

    public override void Leave()
    {
        PutBack();
        base.Leave();
    }
}
