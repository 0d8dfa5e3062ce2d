/*
 * Sorts each gesture by what lies under the pointer and hands it to the list, the knight's area, a
 * cell or a dragged piece. OnGesture walks the touchables in order; the skill button, the sort
 * button and the arc control end the walk, the others let it go on to OnAction. Slides drive the
 * transition between knights, while long presses and moves drive a dragged piece. Both depend on
 * mDragedItem, since a knight must not be turned while a piece is in hand.
 */
namespace Highmarch.Client;

// What the pointer does, by what lies under it.
public sealed partial class GearEquipment
{
    private const float GlideSeconds = 4;

    /// <summary>Cells can be picked up: the list stands still.</summary>
    private bool canItem = true;
    /// <summary>
    /// Seconds since the last gesture that reached this page; Update adds to it and compares it
    /// with LeftOver.
    /// </summary>
    private double eventTime;

    /// <summary>Gestures count only while no light flashes: after it another choice is shown.</summary>
    private bool IsGestureValid() => !flash.isVisible();

    public void OnGesture(GestureEventType type, List<ITouchable> touchables, object? arg)
    {
        if (MenuMgr.Instance.GetCurMenuName() != "GearMenu" || !visible) return;
        eventTime = 0;
        if (type == GestureEventType.SlideOver) canItem = true;         // wherever it ends
        // The flash stops a gesture only here, after eventTime and canItem are set. A slide that
        // ends during the flash therefore still frees the cells.
        if (!IsGestureValid()) return;
        // True when nothing but the page, or the page and the knight's area, is touched. Two
        // touchables with "ocupied" among them count, the list and the page do not.
        var isOnlyWindow = touchables.Count == 1 || touchables.Count == 2 && touchables.Exists(it => it.GetName() == "ocupied");
        for (var at = 0; at < touchables.Count; at++)
        {
            var it = touchables[at];
            switch (it.GetName())
            {
                // Returning keeps the gesture from the page below, so Carry must pass on moves and
                // releases here, or a dragged piece would stick when it crosses the button.
                case "skillbutton":
                    if (type == GestureEventType.Clicked && gearTip.IsShowTip()) HideTip();         // it covers the button
                    else Carry(type);
                    return;
                case "seq":
                    HideTip();
                    Slide(type);
                    Carry(type);
                    return;
                // This break leaves the switch and not the loop, so the touchables after the arrow
                // still get the click.
                case "forwardButton" or "backwardButton" when type == GestureEventType.Clicked && gearTip.IsShowTip(): HideTip(); break;
            }
            if (it == arcSelectControl)
            {
                HideTip();
                Slide(type);
                Carry(type);
                return;
            }
            // A cell gets the gesture only when it comes first in the list of touchables.
            if (at == 0 && it is GearScrollViewItem cell) OnItem(type, cell);
            if (it == this) OnWindow(type, isOnlyWindow);
            else if (it == weaponsView) OnScroll(type, at == 0);
            else if (it == ocupied) OnOcupied(type);
        }
        OnAction(type);
    }

    private void OnItem(GestureEventType type, GearScrollViewItem cell)
    {
        switch (type)
        {
            case GestureEventType.LongPress: OnLongPress(cell); break;
            case GestureEventType.LongRelease: OnLongRelease(cell); break;
            case GestureEventType.Clicked: OnShortPressed(cell); break;
            case GestureEventType.DoubleClicked: OnDoubleClick(cell); break;
        }
    }

    /// <summary>
    /// HideTip can close either the tip of a piece or the notice. Over the bare page any gesture
    /// closes the tip, but only a click or double click closes the notice when no tip is open.
    /// </summary>
    private void OnWindow(GestureEventType type, bool isOnly)
    {
        // A notice about the piece stays while the pointer goes on.
        if (isOnly && (gearTip.IsShowTip() || type is GestureEventType.Clicked or GestureEventType.DoubleClicked)) HideTip();
        if (type == GestureEventType.LongRelease && !GestureManager.IsInPicture) OnScrollRelease();     // nobody drags a piece there to put it on
        else if (type == GestureEventType.LongRelease) OnOnlyWindowRelease();
        else if (type == GestureEventType.LongMove) OnLongMove();
        else Slide(type);
    }

    private void OnScroll(GestureEventType type, bool isEmptyPlace)
    {
        switch (type)
        {
            case GestureEventType.LongRelease: OnScrollRelease(); break;
            case GestureEventType.LongMove: OnLongMove(); break;
            case GestureEventType.Clicked when isEmptyPlace && gearTip.IsShowTip(): HideTip(); break;
            // Once a slide has begun the list may scroll and its cells can't be picked up;
            // OnGesture frees them at SlideOver.
            case GestureEventType.SlidePress or GestureEventType.SlideMove:
                canItem = false;
                weaponsView.updateable = !NewFteMgr.Instance.IsDoingFte;
                break;
        }
    }

    /// <summary>The knights are paged where their picture is.</summary>
    private void OnOcupied(GestureEventType type)
    {
        // Only a press on the knight's area starts a transition by hand; Begin itself refuses when
        // a tip is open or a piece is held.
        if (type == GestureEventType.SlidePress) Begin();
        else Slide(type);
    }

    private void OnAction(GestureEventType type)
    {
        Slide(type);
        // The list goes on updating for GlideSeconds after the slide, then Update switches it off
        // if it is idle.
        if (type == GestureEventType.SlideOver) gliding = GlideSeconds;
    }

    private void Slide(GestureEventType type)
    {
        // A slide with a piece in hand ends the transition instead of feeding it, so the knight
        // doesn't turn during a drag.
        if (type == GestureEventType.SlideOver || type == GestureEventType.SlideMove && mDragedItem != null) transition.Finish();
        else if (type == GestureEventType.SlideMove) transition.InputCurrent();
    }

    private void Carry(GestureEventType type)
    {
        // Without a piece in hand the long gestures mean nothing here.
        if (mDragedItem == null) return;
        if (type == GestureEventType.LongRelease) OnOnlyWindowRelease();
        else if (type == GestureEventType.LongMove) OnLongMove();
    }

    /// <summary>The first click closes what is open, the next one tells all about a piece.</summary>
    public void OnShortPressed(GearScrollViewItem? cell)
    {
        if (cell == null || cell.tagItem.type == GearScrollViewItem.ItemType.Blank || transition.IsTransiting || isAnimated) return;
        // HideTip returns true when it closed something, and then this click is used up. With the
        // tip of one piece open, a click on another only closes it; a second click opens the new
        // tip.
        if (!HideTip() && cell != showItem) ShowTip(cell);
    }

    /// <summary>
    /// Plays a whole drag at once with the same three handlers, in the order press, move, release,
    /// so both ways of moving a piece share their rules. A piece already in hand stops it, so that
    /// the drag under way isn't replaced.
    /// </summary>
    public void OnDoubleClick(GearScrollViewItem cell)
    {
        HideTip();
        if (mDragedItem != null) return;
        OnLongPress(cell);
        OnLongMove();
        OnOnlyWindowRelease();
    }
}
