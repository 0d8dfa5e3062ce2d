using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells of a press that moves far and fast enough, then of its way until the release.</summary>
public sealed class SlideGesture
{
    private const float Far = 10, Fast = 50;

    /// <summary>The way from the press and the mean speed since then; and both since the event before. Y points upwards.</summary>
    public sealed class Data
    {
        public Vector2 S, V, lastS, lastV;
    }

    public Action<SlideGesture, Data>? OnSlidePress, OnSlide, OnSlideOver;

    private readonly LongPressGesture gesture = new();
    private readonly Data data = new();
    private Vector2 S, V, lastS, lastV, origin, lastPosition;
    private float T;
    private bool isBegin;

    public bool Enable
    {
        get;
        set => field = gesture.Enable = value;
    } = true;

    public void Init()
    {
        isBegin = false;
        gesture.Init();
        gesture.OnLongPress = (_, _) =>
        {
            origin = lastPosition = Stage.Current.Input.Pointer;
            (T, isBegin) = (0, false);
            S = V = lastV = default;
        };
        gesture.OnMove = (_, _) => Move(Stage.Current.Input.Pointer);
        gesture.OnLongPressRelease = (_, _) =>
        {
            if (isBegin) OnSlideOver?.Invoke(this, data);
            isBegin = false;
        };
    }

    /// <summary>In each GUI event, with the time since the last one.</summary>
    public void Update(float time)
    {
        if (!Enable) return;
        T += time;
        gesture.Update(time);
    }

    private void Move(Vector2 pointer)
    {
        (S, lastS) = (pointer - origin, pointer - lastPosition);
        if (T > 0) V = S / T;
        if (lastPosition == default) lastV = default;
        else if (T > 0) lastV = lastS / T;
        if (isBegin) OnSlide?.Invoke(this, data);
        else if (Exceeds(S, Far) && Exceeds(V, Fast) && Exceeds(lastV, Fast))
        {
            OnSlidePress?.Invoke(this, data);
            isBegin = true;
        }
        lastPosition = pointer;
        (data.S, data.V, data.lastS, data.lastV) = (S, V, lastS, lastV);
    }

    private static bool Exceeds(Vector2 way, float least) => Math.Abs(way.X) >= least || Math.Abs(way.Y) >= least;
}
