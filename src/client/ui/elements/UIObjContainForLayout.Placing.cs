/*
 * Lays the frame out in two passes. PrevCalcAreaSize works out the bounds the frame asks for, from
 * the declared area, the inner frame and the locked elements; AfterCalcAreaSize then receives the
 * final rectangle, takes the border off and writes each element's rect. That rect is input as well
 * as output: locked sides are read from it, and LockRadio takes its proportions from it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class UIObjContainForLayout
{
    public override bool PrevCalcAreaSize()
    {
        // Starts afresh, or minima that Reserve raised in an earlier pass would remain after an
        // element has shrunk.
        Area.Copy(TargetArea);
        if (m_chrFrame != null)
        {
            if (!m_chrFrame.PrevCalcAreaSize()) return false;
            Area.Cover(m_chrFrame.Area);
        }
        foreach (var item in m_uiObjs)
        {
            if (item.lockType is LockType.LockWidth or LockType.LockSize) Reserve(Width, item.uiObj.rect.Width);
            if (item.lockType is LockType.LockHeight or LockType.LockSize) Reserve(Height, item.uiObj.rect.Height);
        }
        AddBorder();
        return true;
    }

    public override void AfterCalcAreaSize(uint x, uint y, uint width, uint height)
    {
        (x, y) = (More(x, (int)Border.Left), More(y, (int)Border.Top));
        (width, height) = (More(width, -(int)Border.Horizontal), More(height, -(int)Border.Vertical));
        m_chrFrame?.AfterCalcAreaSize(x, y, width, height);
        var inner = new RectF(x, y, width, height);
        foreach (var item in m_uiObjs) item.uiObj.rect = item.lockType == LockType.LockRadio ? KeepRatio(item, inner) : Place(item, inner);
    }

    private static void Reserve(UISize size, float length) => size.Min = Math.Max(size.Min, (uint)length);

    private RectF Place(UIObjInfo item, RectF inner)
    {
        var own = item.uiObj.rect;
        var width = item.lockType is LockType.LockWidth or LockType.LockSize ? own.Width : Bound(inner.Width, TargetArea.Width);
        var height = item.lockType is LockType.LockHeight or LockType.LockSize ? own.Height : Bound(inner.Height, TargetArea.Height);
        // A locked side longer than the frame makes the free length negative: 140 in 100, centred,
        // begins 20 before the frame.
        return new(Dock(inner.X, inner.Width - width, (int)item.hFill), Dock(inner.Y, inner.Height - height, (int)item.vFill), width, height);
    }

    /// <summary>The largest place in the frame that keeps the element's proportions; what fills is centred.</summary>
    private RectF KeepRatio(UIObjInfo item, RectF inner)
    {
        var (own, place) = (item.uiObj.rect, Place(item, inner));
        // A pass without room writes zero sizes into rect, so only a size with both sides above 0
        // is remembered.
        if (own.Width > 0 && own.Height > 0) item.Proportions = own.Size;
        if (place.Height == 0) return new(own.X, own.Y, 0, 0);
        // With proportions of 200 by 100 the ratio is 2: a place of 300 by 100 becomes 200 wide,
        // one of 100 by 100 becomes 50 high.
        var ratio = item.Proportions.X / item.Proportions.Y;
        if (place.Width / place.Height > ratio)
        {
            place.Width = ratio * place.Height;
            place.X = Dock(inner.X, inner.Width - place.Width, item.hFill == FillHorizon.Fill ? (int)FillHorizon.Center : (int)item.hFill);
        }
        else
        {
            place.Height = place.Width / ratio;
            place.Y = Dock(inner.Y, inner.Height - place.Height, item.vFill == FillVertical.Fill ? (int)FillVertical.Center : (int)item.vFill);
        }
        return place;
    }

    /// <summary>
    /// The maximum is applied last, so it wins over a larger minimum.
    /// </summary>
    private static float Bound(float length, UISize bounds) => Math.Min(Math.Max(length, bounds.Min), bounds.Max);

    /// <summary>Where an element begins in its frame. Both enumerations of docking count alike: fill, near edge, far edge, centre.</summary>
    private static float Dock(float from, float free, int fill) => fill switch
    {
        (int)FillHorizon.DockRight => from + free,
        (int)FillHorizon.Center => from + free / 2,
        _ => from,
    };
}
