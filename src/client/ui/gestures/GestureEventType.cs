/*
 * Tells a GestureReceiver which gesture, and which stage of it, OnGesture reports.
 */
namespace Highmarch.Client;

public enum GestureEventType
{
    LongPress, LongRelease, LongMove,
    Clicked, DoubleClicked, LargeAreaClicked, LargeAreaDoubleClicked,
    SlidePress, SlideMove, SlideOver,
}
