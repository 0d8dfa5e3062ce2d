using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The rows of running jobs. It opens and closes by its height, and lets a row go when its job has ended.</summary>
public sealed class ProgressList : UIList, IHasGaps
{
    public enum ProgressState { STOP, ANIMATION_SHOW, ANIMATION_HIDE }

    private const float smoothTime = 0.05f, Near = 5;

    private ProgressState curState, oldState;
    private Smooth height;
    private RectF tarRect;
    private float lessFloatPart;
    private bool isHide = true;

    /// <summary>Hears of each time that rows have gone.</summary>
    [Live] public Action<ProgressList>? OnProgressListRemove { private get; set; }

    public void Init(UIObject parent)
    {
        base.Init();
        Stop(true);
    }

    /// <summary>Rows without a first button begin further to the right.</summary>
    public bool Covers(Vector2 point) =>
        items?.Exists(item => item is ProgressSlot row ? row.Covers(point - new Vector2(rect.X, rect.Y)) : item.rect.Contains(point - new Vector2(rect.X, rect.Y))) == true;

    public bool IsHide() => isHide;
    public bool isFinish() => curState == ProgressState.STOP;

    /// <summary>Makes the present place the one from which the list opens.</summary>
    public void ResetFixedRect() => rectFixed = rect;

    public void ShowAll()
    {
        RefreshPos();
        Stop(false);
    }

    public void Hide()
    {
        rect = rectFixed;
        Stop(true);
    }

    private void Stop(bool hidden) => (isHide, curState, oldState) = (hidden, ProgressState.STOP, ProgressState.STOP);

    public void showAllWithAnimation()
    {
        if (curState != ProgressState.STOP || oldState == ProgressState.ANIMATION_SHOW) return;
        (curState, oldState, isHide) = (ProgressState.ANIMATION_SHOW, ProgressState.STOP, false);
        RefreshPos();
        tarRect = rect;
        rect = rectFixed;
    }

    public void hideAllWithAnimation()
    {
        if (curState != ProgressState.STOP || oldState == ProgressState.ANIMATION_HIDE) return;
        (curState, oldState, isHide, tarRect) = (ProgressState.ANIMATION_HIDE, ProgressState.STOP, true, rectFixed);
    }

    /// <summary>One frame of opening or closing; the rows' clip follows the height.</summary>
    public override void Update()
    {
        base.Update();
        if (curState == ProgressState.STOP) return;
        height.Value = rect.Height;
        var next = height.Step(tarRect.Height, smoothTime, Stage.Current.Clock.Delta) + lessFloatPart;
        rect.Height = MathF.Floor(next);
        lessFloatPart = next - rect.Height;
        if (Math.Abs(rect.Height - tarRect.Height) >= Near) return;
        rect.Height = tarRect.Height;
        (oldState, curState, height.Speed, lessFloatPart) = (curState, ProgressState.STOP, 0, 0);
    }

    /// <summary>Once a frame: rows whose jobs have ended go, the others are written anew.</summary>
    public override void UpdateData()
    {
        if (items is not { Count: > 0 }) return;
        var gone = false;
        for (var i = items.Count - 1; i >= 0; i--)
        {
            if (items[i] is not ListItem row) continue;
            if (!row.willBeRemoved()) row.UpdateData();
            else
            {
                items.RemoveAt(i);
                (row as ProgressSlot)?.clearElement();
                gone = true;
            }
        }
        if (!gone) return;
        RefreshPos();
        foreach (var row in items.OfType<ListItem>()) row.ComesUnderTheHand();
        OnProgressListRemove?.Invoke(this);
    }
}
