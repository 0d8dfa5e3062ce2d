using Highmarch.Engine;

namespace Highmarch.Client;

public partial class ScrollList
{
    [Live]
    public Panel_State State { get => (Panel_State)motion.State; set => SetScrollState(value); }

    public void SetScrollState(Panel_State state) => motion.Enter((int)state);
    public void SetStateIdle() => motion.Stop();
    public bool IsIdle() => motion.State == PanelMotion.Idle;
    public bool IsTouched() => motion.m_bTouch;
    public bool IsMoved() => motion.m_bTouch;
    public bool bIsMoveRight() => motion.m_bMoveRight;

    /// <summary>How flat, in degrees, a drag may be for a vertical list to leave it alone.</summary>
    public void SetResposeAngle(float angle) => motion.responseAngle = angle;

    public float GetOffset() => motion.m_nOffSet;
    public bool HasReachedBottom() => motion.m_nOffSet <= -m_nMaxOffset;
    public int GetListHeight() => rowNum * rowDist;
    public int CurrentPage() => curPage;
    public int PageNum() => pageNum;

    public void MoveToTop() => motion.m_nOffSet = 0;

    /// <summary>Other data are seen from their start, and stand still.</summary>
    public void ResetPos()
    {
        if (State == Panel_State.PANEL_SLIDE) motion.Rest();
        SetOffSet(0);
    }

    public void SetToPage(int page) => SetOffSet(-Extent * page);

    public void SetOffSet(float offset)
    {
        EndRemoval();
        motion.m_nOffSet = offset;
        AutoLayout();
        Bind(0, m_itemsList.Count);
    }

    public void onNavigatorUp()
    {
        if (IsIdle()) MoveToPrevPage();
    }

    public void onNavigatorDown()
    {
        if (IsIdle()) MoveToNextPage();
    }

    public void MoveToPrevPage() => motion.MovePages(-1);
    public void MoveToNextPage() => motion.MovePages(1);

    public void SmoothMoveToBottom()
    {
        if (IsIdle()) State = Panel_State.PANEL_MOVE;
    }

    public override void Update()
    {
        if (updateable) ForceUpdate();
        else if (updateableItem) UpdateRows();
    }

    /// <summary>Moves on by one frame, even if the list is not updateable.</summary>
    public void ForceUpdate()
    {
        if (State != Panel_State.PANEL_LISTITEM_FADEOUT) FollowData();
        if (Lines < 1) return;
        var input = Stage.Current.Input;
        motion.m_bTouch = (input.Held() || input.Down()) && (HoleScreenAct || actRect.Contains(PanelMotion.GetTouchPos()));
        if (State == Panel_State.PANEL_LISTITEM_FADEOUT) FadeOut();
        else if (State == Panel_State.PANEL_MOVE) Descend();
        else
        {
            var dragged = State == Panel_State.PANEL_DRAG;
            motion.Step();
            if (dragged) onDragFnished?.Invoke();
        }
        if (Vertical) motion.PlaceBar(rect, rect.Height * rect.Height / (Lines * Pitch), true);
        scrollBar?.UpdateData();
        UpdateItems();
        UpdateRows();
        curPage = (int)MathF.Round(-motion.m_nOffSet / Extent);
    }

    private void UpdateRows() => ForEachItem(static row =>
    {
        row.Update();
        return true;
    });

    /// <summary>Ends any writing: whoever scrolls has finished with it.</summary>
    private static void OnStateTransition()
    {
        InputText.closeActiveInput();
        InputText.GetActiveTarget()?.setDone();
    }

    private void Descend()
    {
        if (motion.Descend(gap, multiple * speed) && !HasReachedBottom()) return;
        motion.m_nOffSet = -m_nMaxOffset;
        motion.Stop();
    }
}
