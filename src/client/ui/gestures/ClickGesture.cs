using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells clicks from double clicks: a click is told only when no other has followed it.</summary>
public sealed class ClickGesture
{
    public Action<ClickGesture>? OnClicked, OnDoubleClicked;
    /// <summary>Tells on which thing a click is, if on any: of two on different things the second is no double click.</summary>
    public Func<object?>? Thing;
    /// <summary>Seconds: how long a press may last, and how long a second one is waited for.</summary>
    public double ReleaseTime, doubleClickTimeSpan;
    /// <summary>How far the pointer may stray on each axis for a click.</summary>
    public double clickDistance = 50;

    private readonly LongPressGesture longPressGuesture = new();
    private double doubleClickTime, releaseTime;
    private double diff;
    private bool pressed, shouldClick;
    private Vector2 origin;
    private object? clicked;

    /// <summary>Switches the telling of clicks on, by any value above 0.</summary>
    public double Diff { set => diff = value; }

    public bool Enable
    {
        get;
        set => field = longPressGuesture.Enable = value;
    } = true;

    /// <summary>Begins anew, for clicks in that area; an empty one stands for the whole screen.</summary>
    public void Init(RectF area)
    {
        (diff, clickDistance, pressed, shouldClick) = (0, 10, false, false);
        // The first click of all has none before it.
        doubleClickTime = double.PositiveInfinity;
        longPressGuesture.Init();
        longPressGuesture.area = area;
        longPressGuesture.OnLongPress = (_, _) => (pressed, origin, releaseTime) = (true, Pointer, 0);
        longPressGuesture.OnLongPressRelease = (_, _) => Release();
    }

    /// <summary>In each GUI event, with the time since the last one.</summary>
    public void Update(float time)
    {
        if (!Enable) return;
        doubleClickTime += time;
        releaseTime += time;
        longPressGuesture.Update(time);
        if (!shouldClick || doubleClickTime <= doubleClickTimeSpan) return;
        shouldClick = false;
        if (IsNear(origin)) OnClicked?.Invoke(this);
    }

    /// <summary>Forgets the last click, which was meant for something else: no second one makes it a double click.</summary>
    public void Forget() => (pressed, shouldClick, doubleClickTime) = (false, false, double.PositiveInfinity);

    private void Release()
    {
        if (!pressed) return;
        pressed = false;
        if (releaseTime <= ReleaseTime && IsNear(origin))
        {
            var before = clicked;
            clicked = Thing?.Invoke();
            shouldClick = doubleClickTime > doubleClickTimeSpan || !Equals(clicked, before);
            if (!shouldClick) OnDoubleClicked?.Invoke(this);
        }
        doubleClickTime = 0;
    }

    private bool IsNear(Vector2 point)
    {
        var way = Vector2.Abs(Pointer - point);
        return diff > 0 && way.X <= clickDistance && way.Y <= clickDistance;
    }

    private static Vector2 Pointer => Stage.Current.Input.Pointer;
}
