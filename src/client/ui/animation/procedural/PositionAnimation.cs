/*
 * Slides a widget along a straight line by adding a fixed speed to its position at each update.
 * StartAnim stores both points, then Reckon turns them and moveSpeed into realSpeed, which Update
 * and HasArrived read. On arrival Update places the widget exactly on endPos, and then goes back
 * to startPos or stops.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>Moves a widget from one point to another, over and over.</summary>
public sealed class PositionAnimation : IAnimation
{
    /// <summary>The points are those of the widget's middle, not of its corner.</summary>
    public bool isCenter = true;

    private Vector2 startPos, endPos, currPos, realSpeed;
    private float moveSpeed = 200;
    private UIObject? uiObject;

    /// <summary>Units a second along the longer side; both sides arrive together.</summary>
    [Engine.Live]
    public float MoveSpeed
    {
        get => moveSpeed;
        set
        {
            moveSpeed = value;
            Reckon();
        }
    }

    public static PositionAnimation StartAnim(UIObject obj, Vector2 startPos, Vector2 endPos, Action? endDel)
    {
        var it = Of<PositionAnimation>(obj);
        it.PlayAnim(true, endDel);
        (it.startPos, it.endPos, it.currPos, it.uiObject) = (startPos, endPos, startPos, obj);
        it.Reckon();
        return it;
    }

    public static void StopAnim(UIObject? obj, bool destroy) => Stop<PositionAnimation>(obj, destroy);

    private void Reckon()
    {
        var way = endPos - startPos;
        var longer = Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y));
        // From (0, 0) to (300, -150) at 200, longer is 300 and realSpeed (200, -100): both sides
        // take 1.5 seconds. Equal points give zero speed, which HasArrived counts as arrived.
        realSpeed = longer > 0 ? way / longer * moveSpeed : Vector2.Zero;
    }

    /// <summary>
    /// Distance left times speed is positive on the way, and zero or negative at the end or past
    /// it.
    /// </summary>
    private bool HasArrived => realSpeed.X != 0 ? (endPos.X - currPos.X) * realSpeed.X <= 0 : (endPos.Y - currPos.Y) * realSpeed.Y <= 0;

    public override void Update()
    {
        if (uiObject is not { Alive: true } widget) return;
        var arrived = HasArrived;
        currPos = arrived ? endPos : currPos + realSpeed * Frame;
        var corner = isCenter ? currPos - widget.rect.Size / 2 : currPos;
        widget.setXY(corner.X, corner.Y);
        if (!arrived) return;
        if (isLoop) currPos = startPos;
        else StopAnim(true);
    }
}
