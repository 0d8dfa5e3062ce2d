using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Drives one value through a motion: its owner begins it, updates it once a frame and reads <see cref="data"/>. Classes that
/// derive from it tell when the motion proper ends; the rest runs down by itself, a phase a frame.
/// </summary>
public class IScreenplay
{
    public enum State { Start = 1, Acc, Des, Finish, Idle, None }

    /// <summary>Value, speed and acceleration, a second each, and the value's last step.</summary>
    public sealed class MoveData
    {
        public float V, A, S, deltaS;
    }

    /// <summary>The widget that the value moves; null when the creator doesn't tell.</summary>
    public UIObject? myObject;
    public Action? OnFinish, OnWillFinish;
    public Action<IScreenplay>? OnBegin, OnPlayFinish;
    public MoveData data = new();

    private const float LongestStep = 0.1f;

    private readonly Dictionary<string, object?> values = [];

    protected State mState { get; set; } = State.None;
    /// <summary>A frame's seconds. After a halt the motion goes on from where it was: in one long step it would fly past its end, or back.</summary>
    protected static float Frame => Math.Min(Stage.Current.Clock.Delta, LongestStep);

    public virtual void Init() { }

    public virtual void Begin(float s, float v, float a)
    {
        (data.S, data.V, data.A) = (s, v, a);
        ReSet();
        OnBegin?.Invoke(this);
    }

    public void ReSet() => (mState, data.deltaS) = (State.Start, 0);

    /// <summary>Ends the motion here; the next update would begin it anew.</summary>
    public void Stop()
    {
        OnFinish?.Invoke();
        OnPlayFinish?.Invoke(this);
        ReSet();
    }

    /// <summary>Moves on by one frame. The value goes on moving after the end while it has speed.</summary>
    public virtual void Update()
    {
        UpdateData();
        switch (mState)
        {
            case State.Start: UpdateStart(); break;
            case State.Acc: UpdateAcc(); break;
            case State.Idle: UpdateIdle(); break;
            case State.Des: UpdateDes(); break;
            case State.Finish: UpdateFinish(); break;
            default: UpdateNone(); break;
        }
    }

    public virtual bool IsValid() => data != null;
    public virtual State GetState() => mState;
    public void SetState(State state) => mState = state;

    /// <summary>Keeps a value for the owner, who can ask for it by the same name.</summary>
    public virtual void SetValue(string name, object? o) => values[name] = o;
    public object? GetValue(string name) => values.GetValueOrDefault(name);

    protected virtual void UpdateData()
    {
        data.V += data.A * Frame;
        data.S += data.deltaS = data.V * Frame;
    }

    protected virtual void UpdateStart() => mState = State.Acc;
    protected virtual void UpdateAcc() => mState = State.Idle;
    protected virtual void UpdateIdle() => mState = State.Des;

    protected virtual void UpdateDes()
    {
        OnWillFinish?.Invoke();
        mState = State.Finish;
    }

    protected virtual void UpdateFinish()
    {
        mState = State.None;
        OnFinish?.Invoke();
        OnPlayFinish?.Invoke(this);
    }

    protected virtual void UpdateNone() { }

    protected void Rest() => data.V = data.A = 0;

    /// <summary>The value has come to 1 and stays there.</summary>
    protected bool HasArrived()
    {
        if (data.S < 1) return false;
        data.S = 1;
        Rest();
        return true;
    }
}
