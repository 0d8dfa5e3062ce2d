/*
 * Grows a widget from nothing to the rect it had when StartAnim ran. Update enlarges it about that
 * rect's centre and ends on the remembered rect exactly. StopAnim and a restart first hand that
 * rect back through GiveBack.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets a widget grow out of its middle to its own size.</summary>
public sealed class BothwayExtendAnim : IAnimation
{
    public enum ExtendStyle { UpDown, LeftRight, FourWay }

    private ExtendStyle style;
    private UIObject? uiObject;
    private RectF origRect, last;
    private Vector2 moveSpeed;

    public static BothwayExtendAnim StartAnim(UIObject obj, ExtendStyle style, float duration, Action? endDel)
    {
        var it = Of<BothwayExtendAnim>(obj);
        // Comes before obj.rect is read below, or a restart in mid-growth would take the
        // half-grown rect for the widget's own.
        it.GiveBack();
        it.PlayAnim(false, endDel);
        (it.style, it.uiObject, it.origRect) = (style, obj, obj.rect);
        // A width of 200 over 0.5 seconds grows by 400 a second; Max keeps a duration of 0 from
        // dividing by zero.
        it.moveSpeed = obj.rect.Size / Math.Max(duration, 0.001f);
        (obj.rect.Width, obj.rect.Height) = (0, 0);
        it.last = obj.rect;
        return it;
    }

    public static void StopAnim(UIObject? obj, bool destroy) => Stop<BothwayExtendAnim>(obj, destroy);

    public override void StopAnim(bool destroy)
    {
        GiveBack();
        base.StopAnim(destroy);
    }

    /// <summary>Cut short, the widget has its own size at once, or it would be smaller each time; unless somebody gave it another place.</summary>
    private void GiveBack()
    {
        if (!isFinish && uiObject is { Alive: true } widget && widget.rect == last) widget.rect = origRect;
    }

    public override void Update()
    {
        if (uiObject is not { Alive: true } widget) return;
        var size = widget.rect.Size + Frame * moveSpeed;
        // The side that does not grow is full from the first update on, so the test below waits
        // for the other alone.
        if (style == ExtendStyle.UpDown) size.X = origRect.Width;
        if (style == ExtendStyle.LeftRight) size.Y = origRect.Height;
        if (size.X >= origRect.Width && size.Y >= origRect.Height)
        {
            widget.rect = origRect;
            OnFinish();
            return;
        }
        var corner = origRect.Center - size / 2;
        widget.rect = last = new(corner.X, corner.Y, size.X, size.Y);
    }
}
