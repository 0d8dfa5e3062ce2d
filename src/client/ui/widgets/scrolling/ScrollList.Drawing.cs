using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

public partial class ScrollList
{
    private Vector2 scrollViewVector, mAbsoluteVector;
    private Action<ITouchable>? mActivated;
    private int mZOrder;

    public Vector2 getScrollViewVector() => scrollViewVector;
    public RectF GetAbsoluteRect() => new(mAbsoluteVector.X, mAbsoluteVector.Y, rect.Width, rect.Height);
    public int GetZOrder() => mZOrder;
    public void SetZOrder(int order) => mZOrder = order;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => mActivated = callback;
    public string GetName() => "";
    public bool IsVisible() => visible;

    /// <summary>Where the row of that element lies in the list. The element must be one that is shown.</summary>
    public RectF GetItemLocalPosition(int index)
    {
        var place = m_itemsList[Math.Clamp(index - m_startIndex, 0, m_itemsList.Count - 1)].rect;
        return Vertical ? place.Moved(new(0, -scrollViewVector.Y)) : place.Moved(new(-scrollViewVector.X, 0));
    }

    public override void Draw()
    {
        if (!visible) return;
        // Rows are not to be pressed while they move, nor by the finger that stopped them.
        if ((!IsIdle() || motion.Caught) && !IsPaint())
        {
            TakeWheel();
            return;
        }
        mActivated?.Invoke(this);
        var gui = Gui.Current;
        mAbsoluteVector = gui.ToPixels(rect.Position);
        var follows = !HoleScreenAct && bindActRectToRect;
        if (follows) MakeNeedScreenRectOnce();
        prot_calcScreenRect();
        if (follows) actRect = ScreenRect;
        scrollViewVector = Vertical ? new(windowRect.X, margin - motion.m_nOffSet) : new(margin - motion.m_nOffSet, windowRect.Y);
        if (Vertical && dataLen > 0) WYXMenu.TellListEnd(rect.Y + Math.Min(rect.Height, margin + Lines * Pitch - scrollViewVector.Y));
        gui.BeginGroup(rect);
        gui.BeginScroll(new(0, 0, rect.Width, rect.Height), scrollViewVector, windowRect);
        var any = DrawRows(gui);
        gui.EndScroll();
        gui.EndGroup();
        gui.BeginGroup(rect);
        if (any) DrawPages(gui);
        gui.EndGroup();
        TakeWheel();
    }

    private void TakeWheel()
    {
        if (updateable) motion.TakeWheel(rect);
    }

    private bool DrawRows(Gui gui)
    {
        var fading = State == Panel_State.PANEL_LISTITEM_FADEOUT && !hasMovedFadeoutItem;
        var i = 0;
        // A click may change data and rows.
        for (; i < m_itemsList.Count && m_startIndex + i < dataLen && (fading || prot_getDataCount() > 0); i++)
        {
            var color = gui.Color;
            if (fading && i == fadeoutItemIndex) gui.Color = color.WithAlpha(fadeoutAlpha);
            if (IsPaint()) m_itemsList[i].SetScrollPos((int)scrollViewVector.Y, (int)rect.Height);
            m_itemsList[i].DrawNow();
            gui.Color = color;
        }
        return i > 0;
    }

    private void DrawPages(Gui gui)
    {
        if (Vertical) scrollBar?.Draw();
        if (m_nMaxOffset > 1 && !HasReachedBottom()) btnNextPage?.Draw();
        if (motion.m_nOffSet < -1) btnPrevPage?.Draw();
        if (!drawPageNum || !IsPaint()) return;
        var at = pageNumRegion.Position;
        var lower = (int)((pointBig?.Size.Y ?? 0) - (point?.Size.Y ?? 0)) / 2;
        for (var i = 0; i < pageNum; i++)
        {
            if ((i == curPage ? point : pointBig) is not { } dot) continue;
            gui.Picture(new(at.X, at.Y - lower, dot.Size.X, dot.Size.Y), dot);
            at.X += dot.Size.X;
        }
    }
}
