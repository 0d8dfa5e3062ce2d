using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Where the children lie, and how far the view goes.
public partial class ScrollView
{
    /// <summary>A blank window's length before the first child and after the last, into which they can be pulled.</summary>
    public bool hasMargin = true;
    /// <summary>What a vertical view has left below its last child.</summary>
    public int windowHeightOffset = 10;

    private RectF windowRect;
    private float margin, currOffset;
    private int m_intervalSize;
    private bool mRunAutoLayout;

    /// <summary>What all children take, as they were laid out last.</summary>
    public float ContentHeight => windowRect.Height - 2 * margin;

    private bool IsIdle => State == Panel_State.PANEL_IDL;

    /// <summary>The gap between children.</summary>
    public int IntervalSize
    {
        get => m_intervalSize;
        set
        {
            m_intervalSize = value;
            AutoLayout();
        }
    }

    public override void AutoLayout()
    {
        margin = hasMargin ? Extent : 0;
        var end = margin;
        foreach (var child in component) Put(child, ref end);
        if (newComponent != null)
            foreach (var child in newComponent) Put(child, ref end);
        end += margin - IntervalSize;
        if (motion.Vertical) windowRect.Height = end += windowHeightOffset;
        else windowRect.Width = end;
        SetMaxOffset(Math.Max(0, end - 2 * margin - Extent));
        // Fewer children than before must not leave an empty window.
        if (IsIdle) ComeBack();
    }

    private void ComeBack() => motion.m_nOffSet = Math.Clamp(motion.m_nOffSet, motion.m_nMaxOffset == 1 ? 0 : -motion.m_nMaxOffset, 0);

    private void Put(UIObject? child, ref float end)
    {
        if (child is not { visible: true }) return;
        if (motion.Vertical) child.rect.Y = end;
        else child.rect.X = end;
        end += IntervalSize + (motion.Vertical ? child.rect.Height : child.rect.Width);
    }

    public void SetMaxOffset(float offset)
    {
        if (offset != 0 && offset != motion.m_nMaxOffset) currOffset = offset - motion.m_nMaxOffset;
        motion.m_nMaxOffset = offset == 0 ? 1 : offset;
    }

    /// <summary>Lays out once what was added and removed has been taken over.</summary>
    public void RunAutoLayoutAfterCache() => mRunAutoLayout = true;

    public override void UpdateCacheList()
    {
        base.UpdateCacheList();
        if (!mRunAutoLayout) return;
        mRunAutoLayout = false;
        AutoLayout();
    }

    public void MoveToTop() => motion.m_nOffSet = 0;
    public void MoveToBottom() => motion.m_nOffSet = -motion.m_nMaxOffset;

    public void SmoothMoveToBottom()
    {
        if (IsIdle) SetScrollState(Panel_State.PANEL_MOVE);
    }

    public void SetScrollState(Panel_State state) => motion.Enter((int)state);

    /// <summary>Lays out with the next update, and comes back from beyond the end.</summary>
    public void DragOnce() => IsDragDown = true;

    public float getCurOffSet() => motion.m_nOffSet;
    public bool IsMoveDown() => motion.m_bMoveDown;
    public bool IsTouched() => motion.m_bTouch;
    public bool IsMoved() => motion.m_bTouch;

    /// <summary>The player had scrolled away from the end before the content last grew.</summary>
    public bool IsOutScorllView() => motion.m_nMaxOffset != 1 && currOffset < motion.m_nMaxOffset + motion.m_nOffSet;

    /// <summary>Fingers count on the view's own place, unless that is followed anyway.</summary>
    public void ResetActRect()
    {
        if (!bindActRectToRect) ActRect = rect;
    }

    public void ScrollBarFlash()
    {
        scrollBar?.Show();
        scrollBar?.Hide();
    }

    public void onNavigatorUp() { }
    public void onNavigatorDown() { }
    public Vector2 GetTouchPos() => PanelMotion.GetTouchPos();
    public Touch? GetTouch() => Stage.Current.Input.Touches is [var first, ..] ? first : null;

    public Vector2 GetScrollViewScale()
    {
        var scale = GetScreenScale();
        if (lockHeightInAspect) scale.X = Math.Clamp(scale.X, 0.7f, 1.2f);
        else scale.Y = Math.Clamp(scale.Y, 0.7f, 1.2f);
        return scale;
    }

    /// <summary>Gives a row the view's own way with screens of another shape.</summary>
    public void SetItemAutoScale(ListItem listItem)
    {
        if (!inScreenAspect) return;
        (listItem.inScreenAspect, listItem.lockWidthInAspect, listItem.lockHeightInAspect, listItem.useDrawrect) = (true, lockWidthInAspect, lockHeightInAspect, true);
        var (scale, pitch) = (GetScrollViewScale(), listItem.Pitch);
        (listItem.rect.Width, listItem.rect.Height) = lockHeightInAspect
            ? (scale.X * pitch.X, pitch.Y)
            : (pitch.X, scale.Y * pitch.Y);
    }
}
