using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Pages from one knight, or piece, to the next: the widget is shown three times, follows the pointer, and comes to rest on a page.</summary>
public sealed class KnightTransition
{
    private const float Speed = 2, Faster = 5;
    private const int Page = 640;

    private readonly HorizontalTransition transition = new();
    private readonly ArcOutScreenplay transcreenplay = new();
    private float originX, distance, startposition, transitiondestination;
    private bool isAutoTrans;

    /// <summary>Told is the page: -1 for the one before, 0 for the same, 1 for the next.</summary>
    public Action<float>? OnTransitionFinish;

    public bool IsTransiting { get; private set; }

    private static float Pointer => Stage.Current.Input.Pointer.X;

    public void Init()
    {
        transition.Init();
        transcreenplay.Init();
        transcreenplay.OnFinish = OnFinish;
        isAutoTrans = IsTransiting = false;
    }

    /// <summary>Takes what is shown before, now and next; null where there is nothing. Ignored while one runs.</summary>
    public void Begin(UIObject widget, object?[] data)
    {
        if (IsTransiting) return;
        IsTransiting = true;
        transition.Current = 0;
        transition.Begin(widget, Page, data);
        originX = Pointer;
    }

    /// <summary>The hand may go on beyond the page: the neighbour stays in place then.</summary>
    public void InputCurrent()
    {
        if (IsTransiting && !isAutoTrans) transition.Current = Math.Clamp((originX - Pointer) / Page, -1, 1);
    }

    /// <summary>Lets a page that was dragged go on by itself to the nearest place of rest.</summary>
    public void Finish()
    {
        if (IsTransiting && !isAutoTrans) GoTo(transition.CalculateDestination(transition.Current));
    }

    public void Finish(float destination)
    {
        if (destination is >= -1 and <= 1 && IsTransiting) GoTo(destination);
    }

    /// <summary>Ends a turning that runs by itself: who clicks on is ahead of it.</summary>
    public void Hurry()
    {
        if (isAutoTrans) OnFinish();
    }

    public void ForceStop() => Finish(0);

    private void GoTo(float destination)
    {
        isAutoTrans = true;
        (startposition, transitiondestination) = (transition.Current, destination);
        distance = destination - startposition;
        transcreenplay.Begin(0, Speed, Faster);
    }

    public void Update()
    {
        if (!IsTransiting) return;
        if (isAutoTrans)
        {
            transcreenplay.Update();
            if (isAutoTrans) transition.Current = startposition + distance * transcreenplay.data.S;
        }
        transition.Update();
    }

    private void OnFinish()
    {
        (isAutoTrans, IsTransiting) = (false, false);
        transition.Current = 0;
        transition.Finish();
        OnTransitionFinish?.Invoke(transitiondestination);
    }

    public void Draw() => transition.Draw();
    public void OnPopOver() => transition.OnPopOver();
}
