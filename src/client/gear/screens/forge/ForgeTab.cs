using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A page of the forge. It shows the piece that is worked on, and turns to the next one with arrows or a slide over the page. What it
/// registers for gestures is withdrawn with it.
/// </summary>
public abstract class ForgeTab : TabContentUIObject, ITouchable, GestureReceiver, IArmListener
{
    private const float Faint = 0.2f;
    private const double LeftOver = 1;

    public Button? forwardButton, backwardButton;

    private readonly KnightTransition turning = new();
    private readonly List<ITouchable> touched = [];
    private Action<ITouchable>? touchable;
    private Action<GestureReceiver>? receiver;
    /// <summary>Seconds since the page has heard of the pointer. While that is held, it hears in each event.</summary>
    private double quiet;

    protected static GearManager Gear => GearManager.Instance;
    protected static Arm? Current => GearData.Instance.CurrentArm;
    protected static bool IsOnTop => MenuMgr.Instance.GetCurMenuName() == nameof(ArmMenu);
    protected bool IsTurning => turning.IsTransiting;

    /// <summary>What slides away when the page turns; neighbours are shown by copies of it.</summary>
    protected abstract UIObject? Leaf { get; }
    /// <summary>False while something goes on that belongs to this piece.</summary>
    protected virtual bool MayTurn => true;
    /// <summary>What the sliding leaf, a copy of this page's, is told to show for a piece.</summary>
    protected virtual object? OnLeaf(Arm? arm) => arm;
    /// <summary>Shows a piece: another one is worked on, or the page was opened.</summary>
    protected abstract void Show(Arm arm);
    /// <summary>Draws the page, but for the arrows and for what slides.</summary>
    protected abstract void DrawPage();
    /// <summary>What lies over all that: things under the pointer, tips.</summary>
    protected virtual void DrawAbove() { }

    public override void Init()
    {
        base.Init();
        turning.Init();
        turning.OnTransitionFinish = Turned;
        InitArrow(forwardButton, "gear_button_flip_right", 1);
        InitArrow(backwardButton, "gear_button_flip_left", -1);
        GearData.Instance.AddArmListener(this);
        GestureManager.Instance.RegistReceiver(this);
        Touch<ITouchable>(this);
    }

    private void InitArrow(Button? arrow, string picture, int side)
    {
        arrow?.Init();
        arrow?.setNorAndActBG(picture + "_normal", picture + "_down");
        arrow?.alphaEnable = true;
        arrow?.OnClick = () => Page(side);
        arrow?.isStep = true;
    }

    /// <summary>Gestures find the area from now on until the page is gone.</summary>
    protected T Touch<T>(T area) where T : ITouchable
    {
        GestureManager.Instance.RegistTouchable(area);
        touched.Add(area);
        return area;
    }

    public override void OnSelect()
    {
        base.OnSelect();
        OnCurrentArmChanged(Current, Current);
    }

    /// <summary>Pages that nobody sees show the piece when they are opened.</summary>
    public virtual void OnCurrentArmChanged(Arm? old, Arm? now)
    {
        if (now == null || !visible) return;
        forwardButton?.alpha = GearData.Instance.NextArm != null ? 1 : Faint;
        backwardButton?.alpha = GearData.Instance.PreviousArm != null ? 1 : Faint;
        OnSetTitle?.Invoke(Gear.GetArmName(now) ?? "");
        Show(now);
    }

    /// <summary>To the piece before with -1, to the next one with 1.</summary>
    protected void Page(int side)
    {
        turning.Hurry();
        if ((side < 0 ? GearData.Instance.PreviousArm : GearData.Instance.NextArm) != null && BeginTurning()) turning.Finish(side);
    }

    private bool BeginTurning()
    {
        if (!MayTurn || IsTurning || NewFteMgr.Instance.IsForbidMenuEvent || Leaf is not { } leaf) return false;
        var data = GearData.Instance;
        turning.Begin(leaf, [OnLeaf(data.PreviousArm), OnLeaf(data.CurrentArm), OnLeaf(data.NextArm)]);
        return true;
    }

    private void Turned(float side)
    {
        if (side == 1) GearData.Instance.ShiftNextArm();
        else if (side == -1) GearData.Instance.ShiftPreviousArm();
    }

    public void OnGesture(GestureEventType type, List<ITouchable> touchables, object? arg)
    {
        if (!IsOnTop || !visible) return;
        quiet = 0;
        OnGesture(type, touchables);
    }

    /// <summary>The areas are those under the pointer, the nearest first.</summary>
    protected virtual void OnGesture(GestureEventType type, List<ITouchable> touchables)
    {
        if (touchables.Contains(this)) Slide(type);
    }

    protected void Slide(GestureEventType type)
    {
        switch (type)
        {
            case GestureEventType.SlidePress when GestureManager.IsInPicture: BeginTurning(); break;
            case GestureEventType.SlideMove: turning.InputCurrent(); break;
            case GestureEventType.SlideOver: turning.Finish(); break;
        }
    }

    /// <summary>What the pointer carries goes back: nobody holds it any more.</summary>
    protected virtual void GoBack() { }

    public override void Update()
    {
        if ((quiet += Stage.Current.Clock.Delta) > LeftOver)        // another page lay over this one when it was let go
        {
            GoBack();
            turning.Finish();
        }
        turning.Update();
        forwardButton?.Update();
        backwardButton?.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        touchable?.Invoke(this);
        receiver?.Invoke(this);
        DrawPage();
        turning.Draw();
        backwardButton?.Draw();
        forwardButton?.Draw();
        DrawAbove();
    }

    public override void OnPopOver()
    {
        turning.OnPopOver();
        foreach (var area in touched) GestureManager.Instance.RemoveTouchable(area);
        touched.Clear();
        GestureManager.Instance.RemoveReceiver(this);
        GearData.Instance.RemoveArmListener(this);
    }

    public virtual RectF GetAbsoluteRect() => GestureManager.Everywhere;
    public int GetZOrder() => 0;
    public string GetName() => "";
    public bool IsVisible() => visible;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => touchable = callback;
    public void SetReceiverActiveFunction(Action<GestureReceiver>? callback) => receiver = callback;
}
