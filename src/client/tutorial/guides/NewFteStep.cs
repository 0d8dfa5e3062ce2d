namespace Highmarch.Client;

/// <summary>A step of a running guide. Each time it begins it does so afresh.</summary>
public sealed class NewFteStep(NewFteStepData stepData)
{
    private static readonly Dictionary<string, Func<NewFteDisplayData, StepAction>> Kinds = new()
    {
        [NewFteConstants.FteActionOp.ShowDialog] = data => new ActionShowDialog(data),
        [NewFteConstants.FteActionOp.GuideButton] = data => new GuideControlValueChanged(data),
        [NewFteConstants.FteActionOp.GuideDragDrop] = data => new GuideDragDropped(data),
        [NewFteConstants.FteActionOp.ShowTabFlag] = data => new ActionShowTabFlag(data),
        ["GearUpgradeInit"] = data => new NewFteStep_UpgradeDataInit(data),
        ["GearEnhanceInit"] = data => new NewFteStep_EnhanceDataInit(data),
        ["GearLevelupInit"] = data => new NewFteStep_LevelupDataInit(data),
        ["GearItemsClear"] = data => new NewFteStep_CearItemsClear(data),
        ["ClearFakeDatas"] = data => new NewFteStep_ClearFakeDatas(data),
        ["WaitTime"] = data => new ActionTimeWait(data),
    };

    public NewFteStepData StepData => stepData;
    /// <summary>What the step does; null while it is off.</summary>
    public StepAction? Action { get; private set; }

    public static bool Knows(string guideAction) => Kinds.ContainsKey(guideAction);

    /// <summary>Lays its things out without being the current step. False for one that has none.</summary>
    public bool Prepare(int fteID) =>
        Kinds.TryGetValue(stepData.guideAction, out var make) && make(stepData.displayData) is LessonStep lesson && lesson.Prepare(fteID, stepData.OrgData);

    /// <summary>Begins the step. False when what it is about does not show.</summary>
    public bool Begin(int fteID, Action done)
    {
        if (!Kinds.TryGetValue(stepData.guideAction, out var make)) return false;
        var action = make(stepData.displayData);
        action.DoneDelegate = done;
        if (action.Begin(fteID, this)) Action = action;
        else action.Leave();
        return Action != null;
    }

    /// <summary>Ends the step and takes all its marks away.</summary>
    public void Leave()
    {
        Action?.Leave();
        Action = null;
    }
}
