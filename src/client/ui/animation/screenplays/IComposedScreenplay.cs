namespace Highmarch.Client;

/// <summary>
/// Plays screenplays one after the other; the same one may come several times. Its <see cref="IScreenplay.data"/> is that of
/// the one that plays.
/// </summary>
public sealed class IComposedScreenplay : IScreenplay
{
    private readonly List<IScreenplay> screenplays = [];
    /// <summary>What each screenplay was to call at its end before this one took that place.</summary>
    private readonly Dictionary<IScreenplay, Action<IScreenplay>?> finishes = [];
    private int current = -1;
    private float[]? s, v, a;
    private float sd, vd, ad;

    public IComposedScreenplay(UIObject? widget) => myObject = widget;

    /// <summary>Whether the screenplay that plays now begins again and again.</summary>
    public bool IsLoop { get; set; }
    public int Count => screenplays.Count;

    private IScreenplay? Current => current >= 0 && current < Count ? screenplays[current] : null;

    public void Add(IScreenplay? screenplay)
    {
        if (screenplay == null) return;
        screenplays.Add(screenplay);
        finishes[screenplay] = screenplay.OnPlayFinish;
        screenplay.OnPlayFinish = Next;
    }

    public void Clear()
    {
        screenplays.Clear();
        finishes.Clear();
    }

    /// <summary>Begins with the first screenplay; each gets the same value, speed and acceleration.</summary>
    public override void Begin(float s, float v, float a)
    {
        (sd, vd, ad) = (s, v, a);
        this.s = this.v = this.a = null;
        BeginFirst();
    }

    public void Begin(float s, float v, float a, bool isLoop)
    {
        IsLoop = isLoop;
        Begin(s, v, a);
    }

    /// <summary>Begins with the first screenplay; each gets a value, a speed and an acceleration of its own.</summary>
    public void Begin(float[]? s, float[]? v, float[]? a)
    {
        if (s == null || v == null || a == null) return;
        (this.s, this.v, this.a) = (s, v, a);
        BeginFirst();
    }

    public override void Update() => Current?.Update();
    public override State GetState() => Current == null ? State.None : mState;

    public void SetCurrentValue(string name, object? o)
    {
        Current?.SetValue(name, o);
        SetValue(name, o);
    }

    public object? GetCurrentValue(string name) => (Current ?? this).GetValue(name);

    private void BeginFirst()
    {
        current = 0;
        if (!BeginCurrent()) return;
        OnBegin?.Invoke(this);
    }

    private bool BeginCurrent()
    {
        if (Current is not { } next) return false;
        if (s?.Length > current && v?.Length > current && a?.Length > current) next.Begin(s[current], v[current], a[current]);
        else next.Begin(sd, vd, ad);
        data = next.data;
        return true;
    }

    private void Next(IScreenplay finished)
    {
        if (finishes.GetValueOrDefault(finished) is { } waiting && waiting != Next) waiting(finished);
        if (!IsLoop) current++;
        if (BeginCurrent()) return;
        OnPlayFinish?.Invoke(this);
        OnFinish?.Invoke();
    }
}
