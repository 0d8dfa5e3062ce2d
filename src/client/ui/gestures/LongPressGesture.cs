using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells of a press that is held for a while, then of each event until its release.</summary>
public sealed class LongPressGesture
{
    /// <summary>Called with the seconds that the press has lasted.</summary>
    public Action<LongPressGesture, float>? OnLongPress, OnLongPressRelease, OnMove;
    /// <summary>Where the press has to be; nothing: anywhere.</summary>
    public RectF area;
    /// <summary>How many seconds make a press a long one.</summary>
    public double timeSpan;

    private float mTime;
    private bool mIsReleased, mPressedDown;

    public bool Enable { get; set; } = true;

    public void Init() => (mTime, mIsReleased, mPressedDown) = (0, true, false);

    /// <summary>In each GUI event, with the time since the last one.</summary>
    public void Update(float time)
    {
        if (!Enable) return;
        var gui = Gui.Current;
        if (gui.Event.Kind == GuiEventKind.Repaint && !Stage.Current.Input.Held()) Init();      // let go while nobody listened, as a page came over this one
        var inside = area == default || area.Contains(gui.Pointer);
        if (inside && gui.Event is { Kind: GuiEventKind.Down, Button: 0 }) mPressedDown = true;
        if (mPressedDown && inside)
        {
            mTime += time;
            if (mTime >= timeSpan && mIsReleased)
            {
                OnLongPress?.Invoke(this, mTime);
                mIsReleased = false;
            }
        }
        else mTime = 0;
        if (!mIsReleased) OnMove?.Invoke(this, mTime);
        if (gui.Event is not { Kind: GuiEventKind.Up, Button: 0 }) return;
        if (!mIsReleased) OnLongPressRelease?.Invoke(this, mTime);
        Init();
    }
}
