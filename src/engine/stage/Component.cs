namespace Highmarch.Engine;

/// <summary>Behaviour of a scene object. A hook that is not overridden costs nothing.</summary>
public abstract partial class Component
{
    /// <summary>After so many faults, one soon after the other, a component is switched off.</summary>
    const int MostFaults = 30;
    const long Soon = 10;

    SceneObject? owner;
    bool enabled = true, created, freed, gone, tired, begunBadly;
    int faults;
    long lastFault;

    public SceneObject Object => owner ?? throw new InvalidOperationException($"This {GetType().Name} hangs on no object yet.");
    /// <summary>Whether the component hangs on an object, and neither is destroyed.</summary>
    public bool Alive => owner is { Alive: true } && !gone;
    internal bool Hangs => owner != null;
    internal Hooks Hooks { get; private set; }
    /// <summary>Created, switched on, and its object is visible.</summary>
    internal bool On { get; private set; }
    /// <summary>Whether its first-frame hook has run, or it has none.</summary>
    internal bool Started { get; set; }
    /// <summary>When the component was created, counted over all of its stage.</summary>
    internal long Age { get; private set; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            (enabled, tired) = (value, false);
            Refresh();
        }
    }

    /// <summary>Once, also when hidden, as soon as the whole file or copy stands; children first.</summary>
    protected virtual void OnCreate() { }
    /// <summary>Called each time that the component becomes visible, at once.</summary>
    protected virtual void OnEnable() { }
    /// <summary>Once, before its first OnFixedStep or OnFrame.</summary>
    protected virtual void OnStart() { }
    protected virtual void OnFixedStep() { }
    protected virtual void OnFrame() { }
    /// <summary>Once for each GUI event, ordered by <see cref="GuiDepth"/>: 0 is in front, painted last and asked first for input.</summary>
    protected virtual void OnGui() { }
    public virtual int GuiDepth => 0;
    /// <summary>The game is nothing without it: it is never switched off, and when a repeated hook of it fails, the game has to begin anew.</summary>
    protected virtual bool IsVital => false;
    protected virtual void OnDisable() { }
    /// <summary>Once, at the end of the frame in which it or its object was destroyed.</summary>
    protected virtual void OnDestroy() { }
    protected virtual bool OnMessage(string message, object? value) => false;

    /// <summary>Takes the component off its object, which stays. From now on nobody finds it.</summary>
    public void Destroy()
    {
        if (!Alive) return;
        gone = true;
        Object.Drop(this);
        StopRoutines();
        Cancel();
        Refresh();
        Object.Stage.DeadParts.Add(this);
    }

    internal void Join(SceneObject to)
    {
        owner = to;
        Hooks = HookTable.Of(GetType());
    }

    internal void Create()
    {
        if (created || !Alive) return;
        created = true;
        Started = (Hooks & Hooks.Start) == 0;
        Age = Object.Stage.Enlist(this);
        using var step = FrameLog.Begin("OnCreate of", this);
        try
        {
            OnCreate();
        }
        catch (Exception e)
        {
            Object.Stage.Report(e, IsVital);
        }
        Refresh();
    }

    internal void Refresh()
    {
        // What a fault has switched off is tried again when its scene next comes to the front.
        if (tired && owner is { Visible: false }) (enabled, tired, Started, begunBadly) = (true, false, Started && !begunBadly, false);
        var now = created && enabled && !gone && owner is { Visible: true };
        if (now == On) return;
        On = now;
        var stage = Object.Stage;
        if (now && !Started) stage.Expect(this);
        try
        {
            if (now) OnEnable();
            else OnDisable();
        }
        catch (Exception e)
        {
            stage.Report(e);
        }
    }

    internal void Free()
    {
        if (freed) return;
        freed = true;
        StopRoutines();
        Cancel();
        if (!created) return;
        try
        {
            OnDestroy();
        }
        catch (Exception e)
        {
            Object.Stage.Report(e);
        }
    }

    /// <summary>Runs a repeated hook, if the component is on. An error ends only this run; who fails in every frame is switched off until it is next shown.</summary>
    internal void Call(Hooks hook)
    {
        if (!On || !Started || !Alive) return;
        using var step = FrameLog.Begin(HookTable.Word(hook), this);
        try
        {
            switch (hook)
            {
                case Hooks.Start: OnStart(); break;
                case Hooks.FixedStep: OnFixedStep(); break;
                case Hooks.Frame: OnFrame(); break;
                case Hooks.Gui: OnGui(); break;
            }
        }
        catch (Exception e)
        {
            begunBadly |= hook == Hooks.Start;
            Fail(e);
        }
    }

    void Fail(Exception e)
    {
        var stage = Object.Stage;
        stage.Report(e, IsVital);
        faults = stage.Clock.Frame - lastFault <= Soon ? faults + 1 : 1;
        lastFault = stage.Clock.Frame;
        if (faults < MostFaults || IsVital || !enabled) return;
        faults = 0;
        stage.Services.Log.Write(LogKind.Error, $"{GetType().Name} on \"{Object.Name}\" is switched off: it fails again and again.");
        Enabled = false;
        tired = true;
    }

    internal bool Tell(string message, object? value)
    {
        try
        {
            return OnMessage(message, value);
        }
        catch (Exception e)
        {
            Object.Stage.Report(e);
            return true;
        }
    }
}
