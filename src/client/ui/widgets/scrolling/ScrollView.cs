using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A container that shows its children, one behind the other, through a window and moves them with the finger. Its owner lays it
/// out with <see cref="AutoLayout"/> when the children have changed.
/// </summary>
public partial class ScrollView : ComposedUIObj, ITouchable
{
    public enum ORIENTATION { HORIZONTAL, VERTICAL }

    public enum Panel_State { PANEL_IDL, PANEL_DRAG, PANEL_SLIDE, PANEL_REBOUND, PANEL_MOVE, PANEL_DELETE_ITEM, PANEL_STATE_NUM }

    public bool IsDebug;
    public ScrollBar? scrollBar;
    /// <summary>Turns at the lower edge while a pull beyond the end is being answered.</summary>
    public Label? LoadingIcon;
    public float rotateSpeed = 720;
    /// <summary>Fingers move the view from everywhere; false: only from <see cref="ActRect"/>, which follows the view when it is bound.</summary>
    public bool HoleScreenAct = true, bindActRectToRect = true;
    /// <summary>Whether the view scrolls; otherwise it stands still and hears no finger.</summary>
    public bool scrollAble = true;
    /// <summary>The pace of <see cref="SmoothMoveToBottom"/>.</summary>
    public int multiple = 100, speed = 6;
    public float gap = 0.01f;

    private readonly PanelMotion motion;
    private Vector2 scrollViewVector, mAbsoluteVector;
    private Action<ITouchable>? mActivated;
    private int mZOrder;
    private bool IsDragDown;

    public ScrollView() => motion = new(GetAbsoluteRect) { moveThreshold = 3, s_fAcceloration = 1000, BeyondEnd = 200, KeepsPages = true };

    public RectF ActRect { get; set; }

    public ORIENTATION orientation
    {
        get => motion.Vertical ? ORIENTATION.VERTICAL : ORIENTATION.HORIZONTAL;
        set => motion.Vertical = value == ORIENTATION.VERTICAL;
    }

    public bool autoArrange { get => motion.autoArrange; set => motion.autoArrange = value; }
    public int moveThreshold { get => motion.moveThreshold; set => motion.moveThreshold = value; }
    public float smoothTime { get => motion.smoothTime; set => motion.smoothTime = value; }
    public float s_fAcceloration { get => motion.s_fAcceloration; set => motion.s_fAcceloration = value; }
    public float s_slideDist { get => motion.s_slideDist; set => motion.s_slideDist = value; }

    /// <summary>Whether there is more before what shows, and behind it.</summary>
    public (bool Before, bool Behind) More => (motion.m_nOffSet < -1, motion.m_nOffSet > 1 - motion.m_nMaxOffset);

    private Panel_State State => (Panel_State)motion.State;
    private float Extent => motion.Vertical ? rect.Height : rect.Width;

    public override void Init()
    {
        base.Init();
        clearUIObject();
        InitCache();
        margin = (int)rect.Height;
        SetMaxOffset((int)windowRect.Height);
        (motion.Bar, motion.responseAngle) = (scrollBar, 0);
        scrollBar?.Init();
        ScrollBarFlash();
        ResetActRect();
        scrollAble = true;
        LoadingIcon?.SetVisible(false);
    }

    public override void Update()
    {
        LoadingIcon?.rotateAngle = (LoadingIcon.rotateAngle + rotateSpeed * Stage.Current.Clock.Delta) % 360;
        if (!scrollAble) return;
        Move();
        UpdateCacheList();
        newComponent?.Update();
        scrollBar?.UpdateData();
        if (!IsDragDown) return;
        IsDragDown = false;
        AutoLayout();
        motion.m_nOffSet = Math.Max(motion.m_nOffSet, -motion.m_nMaxOffset);
    }

    /// <summary>Follows the finger, or goes on moving by itself.</summary>
    protected void Move()
    {
        motion.m_bTouch = IsHeld();
        if (State is Panel_State.PANEL_DRAG or Panel_State.PANEL_SLIDE && motion.m_nOffSet < -15 - motion.m_nMaxOffset) DropDown();
        if (State == Panel_State.PANEL_MOVE) Glide();
        else motion.Step();
        motion.PlaceBar(rect, rect.Height * rect.Height / Math.Max(1, windowRect.Height), false);
    }

    /// <summary>A press counts that began on the view, until it ends or leaves the view.</summary>
    private bool IsHeld()
    {
        var input = Stage.Current.Input;
        var inside = HoleScreenAct || ActRect.Contains(PanelMotion.GetTouchPos());
        return inside && (input.Down() || motion.m_bTouch && input.Held());
    }

    private void Glide()
    {
        if (!motion.m_bTouch && motion.m_nMaxOffset != 1 && motion.Descend(gap, multiple * speed)) return;
        motion.Stop();
        ComeBack();   // its last step was too long, or children have gone meanwhile
    }

    public override void Draw()
    {
        if (!visible) return;
        // Children are not to be pressed while they move, nor by the finger that stopped them.
        if ((!IsIdle || motion.Caught) && !IsPaint())
        {
            TakeWheel();
            return;
        }
        if (!HoleScreenAct && bindActRectToRect)
        {
            MakeNeedScreenRectOnce();
            prot_calcScreenRect();
            ActRect = ScreenRect;
        }
        var gui = Gui.Current;
        var start = margin - motion.m_nOffSet;
        scrollViewVector = motion.Vertical ? new(windowRect.X, start) : new(start, windowRect.Y);
        UpdateAbsoluteVector();
        gui.BeginScroll(rect, scrollViewVector, windowRect);
        DrawInterface();
        foreach (var child in component) DrawChild(child);
        newComponent?.Walk(drawSeen ??= DrawSeen);
        gui.EndScroll();
        gui.BeginGroup(rect);
        if (motion.Vertical) scrollBar?.Draw();
        LoadingIcon?.rect.Y = rect.Height - 70;
        LoadingIcon?.Draw();
        gui.EndGroup();
        TakeWheel();
    }

    private void TakeWheel()
    {
        if (scrollAble) motion.TakeWheel(rect);
    }

    private Action<UIObject>? drawSeen;

    private void DrawSeen(UIObject child)
    {
        var (at, size, from) = motion.Vertical ? (child.rect.Y, child.rect.Height, scrollViewVector.Y) : (child.rect.X, child.rect.Width, scrollViewVector.X);
        if (at >= from - size && at <= from + Extent) DrawChild(child);
    }

    private void DrawChild(UIObject? child)
    {
        (child as ListItem)?.SetScrollPos((int)scrollViewVector.Y, (int)rect.Height);
        child?.DrawNow();
    }

    public RectF GetAbsoluteRect() => new(mAbsoluteVector.X, mAbsoluteVector.Y, rect.Width, rect.Height);
    public int GetZOrder() => mZOrder;
    public void SetZOrder(int order) => mZOrder = order;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => mActivated = callback;
    public string GetName() => "";
    public bool IsVisible() => visible;
    public void UpdateAbsoluteVector() => mAbsoluteVector = Gui.Current.ToPixels(rect.Position);
    /// <summary>Tells the gestures that the view is being drawn.</summary>
    public void DrawInterface() => mActivated?.Invoke(this);

    void ITouchable.Draw() { }
}
