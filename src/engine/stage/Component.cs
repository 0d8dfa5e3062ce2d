namespace Highmarch.Engine;

/// <summary>Behaviour of a scene object. A hook that is not overridden costs nothing.</summary>
public abstract partial class Component
{
    public SceneObject Object => throw new NotImplementedException();
    public bool Enabled { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Once, also when hidden, as soon as the whole file or copy stands; children first.</summary>
    protected internal virtual void OnCreate() { }
    /// <summary>Each time it becomes visible, at once.</summary>
    protected internal virtual void OnEnable() { }
    /// <summary>Once, before its first OnFixedStep or OnFrame.</summary>
    protected internal virtual void OnStart() { }
    protected internal virtual void OnFixedStep() { }
    protected internal virtual void OnFrame() { }
    /// <summary>Once for each GUI event, ordered by <see cref="GuiDepth"/>: 0 is in front, painted last and asked first for input.</summary>
    protected internal virtual void OnGui() { }
    public virtual int GuiDepth => 0;
    protected internal virtual void OnDisable() { }
    protected internal virtual void OnDestroy() { }
    protected internal virtual bool OnMessage(string message, object? value) => false;

    /// <summary>Calls go on while the object is hidden, and end with it.</summary>
    public void After(float seconds, Action call) => throw new NotImplementedException();
    /// <summary>Late repeats are made up, one call each.</summary>
    public void Every(float first, float interval, Action call) => throw new NotImplementedException();
    public bool Pending(Action call) => throw new NotImplementedException();
    /// <summary>Cancels all calls of one operation, or all.</summary>
    public void Cancel(Action? call = null) => throw new NotImplementedException();
    /// <summary>Runs to the first wait inside this call, then on in each frame; ends when the object is hidden.</summary>
    public Routine Run(IEnumerator<Wait?> steps) => throw new NotImplementedException();
    public void StopRoutines() => throw new NotImplementedException();
}
