namespace Highmarch.Client;

/// <summary>What a step shows, and how it finds out that the player has done it.</summary>
public abstract class StepAction(NewFteDisplayData displayData)
{
    /// <summary>A hand that is still clicking away the step before must not finish this one.</summary>
    private const float DeafSeconds = 0.5f;

    private readonly List<UIObject> held = [];
    private TimerSimulator? timer;

    protected static NewFteDisplayMgr Display => NewFteDisplayMgr.Instance;
    protected NewFteDisplayData Data => displayData;
    /// <summary>Whether all but the target is dark, and doesn't answer.</summary>
    protected virtual bool IsMasked => true;
    protected virtual bool HasTarget => displayData.hasArrow || displayData.hasHighlight;
    protected virtual float Wait => DeafSeconds;

    protected GuideTarget? Target { get; private set; }
    /// <summary>What the step points at.</summary>
    public UIObject? TraceUIObj => Target?.It;
    /// <summary>Whether the target is gone, because its row or screen was made anew.</summary>
    public virtual bool HasLostTarget => TraceUIObj is { Alive: false };
    public Action? DoneDelegate { get; set; }

    /// <summary>False when what it is about does not show. Whoever began it lets it <see cref="Leave"/>.</summary>
    public virtual bool Begin(int fteID, NewFteStep fteStep)
    {
        if (HasTarget && (Target = Find(displayData.traceObjName)) is not { It.visible: true }) return false;
        Display.ShowBGMask(IsMasked);
        if (displayData.hasDialog) Display.ShowDialog(displayData);
        if (Target is { } target)
        {
            Display.AddTraceUIObject(target);
            if (displayData.hasHighlight) Display.CreateHighLightBorder(target);
            if (displayData.hasArrow) Display.CreateGuideArrow(target, displayData.arrowLayout);
        }
        timer = new(Wait, OnBeginDone);
        return true;
    }

    /// <summary>Lists on the way stand still until the step is over.</summary>
    protected GuideTarget? Find(string path)
    {
        var lists = new List<UIObject>();
        var found = NewFteMgr.GetMenuMemberObject(path, lists);
        if (found == null) return null;
        foreach (var list in lists) Hold(list, true);
        held.AddRange(lists);
        return new(found, found is ToolBar ? UtilityTools.GetNumberInt(path[(path.LastIndexOf('.') + 1)..]) : GuideTarget.Whole);
    }

    private static void Hold(UIObject it, bool still)
    {
        if (it is ScrollList list) list.updateable = !still;
        else if (it is ScrollView view) view.scrollAble = !still;
    }

    /// <summary>Called when the player may act.</summary>
    protected virtual void OnBeginDone() { }

    public virtual void Update() => timer?.Update();

    /// <summary>Takes back all that it has put on the screen, and into it.</summary>
    public virtual void Leave()
    {
        timer = null;
        foreach (var list in held)
            if (list.Alive) Hold(list, false);
        held.Clear();
        Display.Clear();
    }

    protected void Done()
    {
        Leave();
        DoneDelegate?.Invoke();
    }
}
