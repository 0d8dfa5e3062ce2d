namespace Highmarch.Client;

/// <summary>Changes a widget as a screenplay tells. <see cref="GUIAnimationManager"/> makes and drives it.</summary>
public class IGUIAnimation
{
    public Action<IGUIAnimation>? OnFinish, OnStart;
    /// <summary>What the owner wants to be called at the end.</summary>
    internal Action? Told;

    public IScreenplay? Screenplay
    {
        get;
        set
        {
            field = value;
            value?.OnFinish = OnAnimationFinish;
        }
    }

    public UIObject? TheObject { protected get; set; }
    public bool Enable { protected get; set; }
    /// <summary>Whether the widget that is animated has been destroyed.</summary>
    internal bool IsOrphan => TheObject is { Alive: false };
    protected bool isDefault { get; private set; }

    /// <summary>The classes that derive from it take their usual screenplay.</summary>
    public virtual void SetDefault(bool isDefault) => this.isDefault = isDefault;
    public virtual void Init() { }
    public virtual void OnUpdate() { }
    public virtual bool IsValid() => Enable && TheObject is { Alive: true } && Screenplay != null;

    public void Start(float s, float v, float a)
    {
        Screenplay?.Begin(s, v, a);
        OnStart?.Invoke(this);
    }

    public void Update()
    {
        if (!IsValid()) return;
        Screenplay!.Update();
        OnUpdate();
    }

    private void OnAnimationFinish() => OnFinish?.Invoke(this);
}
