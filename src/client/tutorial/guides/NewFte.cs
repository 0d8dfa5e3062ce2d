using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A running guide. It goes from step to step, and rests while its screen is not on top.</summary>
public sealed class NewFte(NewFteData fteData)
{
    /// <summary>Seconds that a step may wait for what it points at.</summary>
    private const float Patience = 3;

    private readonly NewFteStep[] fteSteps = [.. fteData.StepDatas.Select(data => new NewFteStep(data))];
    private int currStepIndex;
    private float waited;

    public NewFteData FteData => fteData;
    public bool IsActive { get; private set; }
    /// <summary>The present step; null when the guide is over.</summary>
    public NewFteStep? CurrStep => fteSteps.ElementAtOrDefault(currStepIndex);
    public NewFteStepData? CurrStepData => CurrStep?.StepData;

    /// <summary>Whether the player is still to drag something.</summary>
    public bool HasDragAhead => fteSteps.Skip(currStepIndex).Any(static step => step.StepData.guideAction == NewFteConstants.FteActionOp.GuideDragDrop);

    public void Begin() => ForceActive(true);

    /// <summary>Switched on again, the current step begins afresh.</summary>
    public void ForceActive(bool active)
    {
        if (active == IsActive || CurrStep is not { } step) return;
        IsActive = active;
        if (!active) step.Leave();
        else
        {
            for (var at = currStepIndex - 1; at >= 0 && !fteSteps[at].Prepare(fteData.id);) at--;
            BeginStep();
        }
    }

    private bool BeginStep()
    {
        waited = 0;
        return CurrStep!.Begin(fteData.id, OnStepDone);
    }

    /// <summary>Each frame: what a step points at may come later, or be made anew.</summary>
    public void Update()
    {
        if (!IsActive || CurrStep is not { } step) return;
        if (step.Action is { HasLostTarget: true }) step.Leave();
        if (step.Action is { } action) action.Update();
        else if (!step.Begin(fteData.id, OnStepDone) && (waited += Stage.Current.Clock.Delta) > Patience) NewFteMgr.Instance.GiveUp(this);
        // The mask holds the menus still, but some steps need one that moves.
        if (fteData.updateMenu != "" && NewFteMgr.Instance.IsForbidMenuEvent) MenuMgr.Instance.getMenu(fteData.updateMenu)?.Update();
    }

    /// <summary>Ends the guide as if the player had done all of it.</summary>
    public void ForceComplete() => ForceGotoStep(fteSteps.Length);

    /// <summary>Lets all steps before that one count as done.</summary>
    public void ForceCompleteStep(int stepId)
    {
        var at = Array.FindIndex(fteSteps, step => step.StepData.id >= stepId);
        ForceGotoStep(at < 0 ? fteSteps.Length : at);
    }

    public void ForceGotoStep(int index)
    {
        while (currStepIndex < index && CurrStep is { } step)
        {
            step.Leave();
            OnStepDone();
        }
    }

    private void OnStepDone()
    {
        var (guides, id) = (NewFteMgr.Instance, fteData.id);
        guides.VeskNetReqFteStepFinish(id, CurrStepData!.id);
        currStepIndex++;
        if (CurrStep == null)
        {
            IsActive = false;
            guides.OnFteDone(this);
            guides.VeskNetReqFteFinish(id);
        }
        else if (IsActive) BeginStep();
    }
}
