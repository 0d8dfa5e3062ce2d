using Highmarch.Engine;

namespace Highmarch.Client;

// Fingers: a tap, a drag with one, a pinch with two.
public abstract partial class GestureController
{
    private enum Gesture { NONE, MOVE, HIT, SCALE, SCALE_NONE }

    /// <summary>Pixels in one frame that make a drag.</summary>
    private const float DragThreshold = 0.1f;

    private Gesture gestureState;
    private bool oneTouchBegin;
    /// <summary>Seconds since the single touch began.</summary>
    private float recordTime;

    /// <summary>Forgets a gesture that was under way when the scene went to the back.</summary>
    public void ResetState()
    {
        (gestureState, mouseState) = (Gesture.NONE, Gesture.NONE);
        oneTouchBegin = mousePressed = false;
    }

    /// <summary>What has opened by itself ends a drag that is under way.</summary>
    private void Interrupt()
    {
        if (mouseState == Gesture.MOVE) EndDrag();
        if (!Stage.Current.Input.Held()) mousePressed = false;      // it was released on what lies above
        if (gestureState != Gesture.MOVE) return;
        gestureState = Gesture.NONE;
        oneTouchBegin = false;
        onMoveEnd(default);
    }

    private void TouchStep(MenuMgr menus)
    {
        var touches = Stage.Current.Input.Touches;
        if (touches.Count <= 1) SpringBack();
        if (touches.Count is 0 or > 2)
        {
            GameInput.Forget();
            gestureState = Gesture.NONE;
            desiredDistance = curScaleFactor;
            return;
        }
        // Once a gesture runs, touches anywhere count.
        if (gestureState == Gesture.NONE)
            foreach (var touch in touches)
                if (!Reaches(touch.At) || menus.isHitUI(touch.At)) return;
        if (touches.Count == 1) OneFinger(touches[0]);
        else TwoFingers(touches[0], touches[1]);
        Act(touches[0]);
        if (oneTouchBegin) recordTime += Stage.Current.Clock.Delta;
    }

    private void OneFinger(Touch touch)
    {
        var ended = touch.Phase is TouchPhase.Ended or TouchPhase.Canceled;
        if (touch.Phase == TouchPhase.Began) (oneTouchBegin, recordTime) = (true, 0);
        switch (gestureState)
        {
            case Gesture.SCALE or Gesture.SCALE_NONE: gestureState = Gesture.NONE; break;
            case Gesture.MOVE when ended:
                onMoveEnd(touch);
                gestureState = Gesture.NONE;
                break;
            case Gesture.NONE when touch.Phase == TouchPhase.Began: onTouchBegin(touch.At); break;
            case Gesture.NONE when touch.Phase == TouchPhase.Moved && touch.Moved.Length() > DragThreshold:
                onMoveBegin(touch);
                gestureState = Gesture.MOVE;
                break;
            case Gesture.NONE when touch.Phase == TouchPhase.Ended && oneTouchBegin: gestureState = Gesture.HIT; break;
        }
        if (ended) oneTouchBegin = false;
    }

    private void TwoFingers(Touch first, Touch second)
    {
        if (gestureState is not (Gesture.SCALE or Gesture.SCALE_NONE)) onScaleBegin(first, second);
        gestureState = first.Phase == TouchPhase.Moved || second.Phase == TouchPhase.Moved ? Gesture.SCALE : Gesture.SCALE_NONE;
    }

    private void Act(Touch first)
    {
        switch (gestureState)
        {
            case Gesture.SCALE: scale(); break;
            case Gesture.MOVE: move(getInputMoveWorldDis()); break;
            case Gesture.HIT:
                hit(first.At);
                gestureState = Gesture.NONE;
                break;
        }
    }
}
