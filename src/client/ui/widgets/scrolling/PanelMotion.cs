using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Moves a panel's content along one axis as fingers do. It follows a drag, against resistance beyond its ends, and rolls on when
/// it is let go; then it swings back from beyond an end, or settles on a page. The area is the panel's own on the canvas.
/// </summary>
internal sealed partial class PanelMotion(Func<RectF> area)
{
    /// <summary>The states that all panels have, under the same numbers. Others are the panel's own affair.</summary>
    public const int Idle = 0, Drag = 1, Slide = 2;

    /// <summary>A hand that clicks moves a little: what it holds is let go only when it has moved so far.</summary>
    private const int HeldThreshold = 8;
    private const float Resistance = 0.4f, FullSpeed = 1500, BeyondStart = 100;
    private const double LateRelease = 0.2;

    public bool Vertical = true;
    /// <summary>Whether the panel comes to rest on whole pages only.</summary>
    public bool autoArrange;
    public int moveThreshold;
    /// <summary>Degrees: a vertical panel leaves drags alone that are as flat as this.</summary>
    public float responseAngle;
    public float smoothTime = 0.1f, s_fAcceloration, s_slideDist = 200;
    /// <summary>How far a roll may carry the content beyond its end.</summary>
    public float BeyondEnd = 100;
    /// <summary>A page turn stops at the ends; otherwise it bounces there.</summary>
    public bool KeepsPages;

    public ScrollBar? Bar;
    /// <summary>The content begins to move, or moves in another way.</summary>
    public Action? Moving;

    /// <summary>0 at the start, minus <see cref="m_nMaxOffset"/> at the end.</summary>
    public float m_nOffSet;
    public float m_nMaxOffset;
    public bool m_bMoveDown, m_bMoveRight;

    private Vector2 m_nStart, m_nLast;
    private float m_nLastTouch, m_nSlideDest, m_fSpeed, m_fAcceloration;
    private bool m_bFirstTouch, m_bJudge;
    private double touchTime;
    private Smooth spring;

    public int State { get; private set; }

    /// <summary>Whether a finger is on the panel.</summary>
    public bool m_bTouch
    {
        get;
        set
        {
            field = value;
            if (!value) Caught = false;
        }
    }

    /// <summary>The finger on the panel stopped a slide, and so presses nothing that lies under it.</summary>
    public bool Caught { get; private set; }

    public bool TowardsStart => Vertical ? m_bMoveDown : m_bMoveRight;

    private float Extent => Vertical ? area().Height : area().Width;

    /// <summary>The finger's place on the canvas.</summary>
    public static Vector2 GetTouchPos() => _Global.TransCoordFromScrren(Stage.Current.Input.Pointer);

    /// <summary>Brings the panel to rest at once, as if nothing had moved.</summary>
    public void Stop() => (State, spring.Speed) = (Idle, 0);

    public void Enter(int state)
    {
        if (state == State) return;
        var rested = State == Idle;
        State = state;
        if (state == Idle) return;
        // What was pressed inside moves away under the finger: letting it go must not click.
        if (rested && (state != Drag || area().Contains(m_nStart))) Stage.Current.Gui?.FreeHot();
        Moving?.Invoke();
    }

    /// <summary>Moves on by one frame.</summary>
    public void Step()
    {
        var time = Stage.Current.Clock.Delta;
        if (State == Idle) UpdateIdl(GetTouchPos(), time);
        else if (State == Drag && m_bTouch) Follow(GetTouchPos(), time);
        else if (State == Drag) LetGo();
        else if (State == Slide) UpdateSlide(time);
    }

    /// <summary>While the panel rests: waits for a finger to move far enough.</summary>
    private void UpdateIdl(Vector2 touch, float time)
    {
        var now = Stage.Current.Clock.Real;
        if (!m_bFirstTouch)
        {
            if (!m_bTouch) return;
            (m_bFirstTouch, m_nStart, m_nLast, m_nLastTouch, touchTime) = (true, touch, touch, Along(touch), now);
            return;
        }
        // A quick flick is over before the next frame, and still counts; the pointer's way after it does not.
        if (!m_bTouch && (now - touchTime > LateRelease || !FindRelease(ref touch)))
        {
            m_bFirstTouch = false;
            return;
        }
        touchTime = now;
        var way = Along(touch - m_nStart);
        var held = Stage.Current.Gui?.Hot;
        if (held is Slider || held is InputText && held == InputText.GetActiveTarget()) return;      // it follows the hand by itself
        if (Math.Abs(way) > (held is Button ? Math.Max(HeldThreshold, moveThreshold) : moveThreshold) && (!Vertical || IsSteep(touch - m_nStart)))
        {
            Enter(Drag);
            m_nOffSet += way;   // the content catches up with the finger
            Bar?.Show();
            m_bFirstTouch = false;
            if (Vertical) m_bMoveDown = way > 0;
            else m_bMoveRight = way > 0;
        }
        m_fSpeed = SpeedOf(Along(touch) - m_nLastTouch, time);
        m_nLastTouch = Along(touch);
        if (!m_bTouch) m_bFirstTouch = false;
    }

    /// <summary>Where the press ended in this frame, or the pointer that holds it left the panel. False: it had ended before.</summary>
    private static bool FindRelease(ref Vector2 touch)
    {
        var input = Stage.Current.Input;
        if (input.Held()) return true;
        if (input.Events.FindLast(static e => e is { Kind: GuiEventKind.Up, Button: 0 }) is not { } up) return false;
        touch = _Global.TransCoordFromScrren(new(up.Point.X, Stage.Current.Screen.Y - up.Point.Y));
        return true;
    }

    private void Follow(Vector2 touch, float time)
    {
        if (touch.Y != m_nLast.Y) m_bMoveDown = touch.Y > m_nLast.Y;
        if (touch.X != m_nLast.X) m_bMoveRight = touch.X > m_nLast.X;
        m_nLast = touch;
        var way = Along(touch) - m_nLastTouch;
        if (m_nOffSet > 0) m_nOffSet += Resistance * way;
        else if (m_nOffSet >= -m_nMaxOffset) m_nOffSet = Pulled(m_nOffSet + way);
        else
        {
            // Only the part of the way that lies beyond the end meets resistance.
            var inside = way + (m_nOffSet + m_nMaxOffset) / Resistance;
            m_nOffSet = inside > 0 ? Pulled(inside - m_nMaxOffset) : m_nOffSet + Resistance * way;
        }
        m_fSpeed = Math.Min(FullSpeed, SpeedOf(way, time));
        m_nLastTouch = Along(touch);
    }

    private float Pulled(float to) =>
        to < -m_nMaxOffset ? Resistance * (to + m_nMaxOffset) - m_nMaxOffset : to > 0 ? Resistance * to : to;

    private float Along(Vector2 point) => Vertical ? point.Y : point.X;

    private bool IsSteep(Vector2 way)
    {
        var angle = MathF.Atan2(way.Y, way.X);
        if (angle < 0) angle += MathF.PI;
        var flat = float.DegreesToRadians(responseAngle);
        return angle > flat && angle < MathF.PI - flat;
    }

    private static float SpeedOf(float way, float time) => time > 0 ? Math.Abs(way) / time : 0;
}
