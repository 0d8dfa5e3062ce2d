using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The mouse: a click, a drag with the button held, the wheel.
public abstract partial class GestureController
{
    private const float mouseDragThreshold = 0.4f;
    /// <summary>A hand trembles: a press that never leaves so many pixels is a click, however long it lasts, though it has begun to drag.</summary>
    private const float Tremble = 4;

    private Gesture mouseState;
    private Vector2 mouseLastPos, mouseDownPos;
    /// <summary>The button went down on the scene: one that was pressed on a menu drags nothing.</summary>
    private bool mousePressed;
    private bool hasStrayed;

    private void MouseStep(MenuMgr menus)
    {
        var input = Stage.Current.Input;
        bool down = input.Down() && !menus.IsOneMoreOnScene(), up = input.Up(), held = input.Held(), turned = input.Wheel != 0;
        if (!turned && mouseState != Gesture.SCALE) SpringBack();
        if ((down || up || held || turned) && (!Reaches(input.Pointer) || menus.isHitUI(input.Pointer)))
        {
            if (mouseState == Gesture.MOVE) EndDrag();
            if (down || up) mousePressed = false;
            if (mouseState == Gesture.NONE) return;
            turned = false;
        }
        if (down)
        {
            mouseLastPos = mouseDownPos = input.Where(GuiEventKind.Down);
            (mousePressed, hasStrayed) = (true, false);
            GameMain.Instance.IsOnClick = false;            // no button has taken this one
            if (mouseState == Gesture.SCALE) mouseState = Gesture.NONE;
        }
        hasStrayed |= Vector2.Distance(mouseDownPos, up ? input.Where(GuiEventKind.Up) : input.Pointer) > Tremble;
        switch (mouseState)
        {
            case Gesture.NONE: Wait(input, down, up, held, turned); break;
            case Gesture.MOVE when held && !up:
                move(getInputMoveWorldDis());
                mouseLastPos = input.Pointer;
                break;
            case Gesture.MOVE:
                EndDrag();
                if (!hasStrayed) hit(mouseDownPos);
                break;
            // The zoom goes on until it has arrived where the wheel aims.
            case Gesture.SCALE when turned || Aims: scale(); break;
            case Gesture.SCALE: mouseState = Gesture.NONE; break;
        }
    }

    private void Wait(Input input, bool down, bool up, bool held, bool turned)
    {
        if (down) onTouchBegin(mouseLastPos);
        if (up && mousePressed)
        {
            mousePressed = false;
            if (hasStrayed) Flick(input);
            else hit(mouseLastPos);
        }
        else if (held && mousePressed && Vector2.Distance(mouseLastPos, input.Pointer) > mouseDragThreshold)
        {
            mouseState = Gesture.MOVE;
            onMoveBegin(default);
        }
        else if (turned)
        {
            (mouseState, desiredDistance) = (Gesture.SCALE, curScaleFactor);
            onScaleBegin(default, default);
            scale();
        }
    }

    /// <summary>A drag so quick that no frame saw it under way: it goes its way at once, and ends in the next frame.</summary>
    private void Flick(Input input)
    {
        var to = input.Where(GuiEventKind.Up);
        mouseState = Gesture.MOVE;
        onMoveBegin(default);
        move(getMoveWorldDis(mouseLastPos.X, mouseLastPos.Y, 1, to.X, to.Y, 1) with { Y = 0 });
    }

    private void EndDrag()
    {
        mouseState = Gesture.NONE;
        mousePressed = false;
        onMoveEnd(default);
    }
}
