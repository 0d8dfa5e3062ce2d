/*
 * Adds up frame time from StartAnim on, and stops itself with StopAnim(true) once stayTime is
 * reached.
 */
namespace Highmarch.Client;

/// <summary>Waits beside a widget.</summary>
public sealed class TimeStayAnimation : IAnimation
{
    private float stayTime, currTiming;

    public static TimeStayAnimation StartAnim(UIObject obj, float stayTime, Action? endDel)
    {
        var it = Of<TimeStayAnimation>(obj);
        it.PlayAnim(false, endDel);
        (it.stayTime, it.currTiming) = (stayTime, 0);
        return it;
    }

    public static void StopAnim(UIObject? obj, bool destroy) => Stop<TimeStayAnimation>(obj, destroy);

    public override void Update()
    {
        currTiming += Frame;
        // A stayTime of zero or less ends the wait at the first update that does not run
        // backwards.
        if (currTiming < stayTime) return;
        currTiming = 0;
        StopAnim(true);
    }
}
