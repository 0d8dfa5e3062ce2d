using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// All that a guide puts on the screen: a mask that darkens it and takes its input, somebody who explains, and marks at widgets of the
/// open menu. What is traced shines through the mask, and alone answers the player.
/// </summary>
public sealed class NewFteDisplayMgr
{
    /// <summary>What shines through the mask, where it was painted last, and whether it may be pressed.</summary>
    private sealed class Trace(GuideTarget target)
    {
        public GuideTarget Target => target;
        public RectF Widget, Place;
        public bool Answers;
    }

    private readonly List<Trace> traced = [];
    private readonly List<NewFteMark> fteUIObjects = [];
    private NewFteBGMask? bgMask;
    private NewFteDragIndicator? dragIndicator;
    /// <summary>Where the last press began. Letting go leaves it as it is.</summary>
    private Vector2? pressed;

    public static NewFteDisplayMgr Instance => Stage.Current.One<NewFteDisplayMgr>();

    public NewFteDialog? Dialog { get; private set; }
    /// <summary>Finds what is under the pointer now: it lies above the mask.</summary>
    public Func<UIObject?>? Dragged { get; set; }

    public bool IsBGMaskVisible => bgMask is { visible: true };
    /// <summary>Something is shown that must not be disturbed. Flags leave the screen to the player.</summary>
    public bool IsUIObjsVisible => IsBGMaskVisible || Dialog is { visible: true } || dragIndicator is { visible: true } || traced.Count > 0;
    /// <summary>A press began in this frame.</summary>
    public static bool IsTouched => Stage.Current.Input.Down();

    /// <summary>The player presses where the mask lies, or did so last: menus must not take it for their own.</summary>
    public bool IsClickMenuForbidRect
    {
        get
        {
            if (bgMask == null || NewFteMgr.Instance.IsAllFteCompleted) return false;
            var at = _Global.TransCoordFromScrren(Stage.Current.Input.Pointer);
            if (IsTouched) pressed = at;
            return bgMask.visible && pressed is { } began && (bgMask.rect.Contains(at) || bgMask.rect.Contains(began));
        }
    }

    private static T Load<T>() where T : UIObject
    {
        var widget = TextureMgr.Instance.LoadPrefab("menu/NewFte/" + typeof(T).Name)!.Copy().Get<T>()!;
        widget.Init();
        return widget;
    }

    public void ShowBGMask(bool isShow)
    {
        if (isShow) (bgMask ??= Load<NewFteBGMask>()).SetVisible(true);
        else bgMask?.SetVisible(false);
    }

    public void ShowDialog(NewFteDisplayData data)
    {
        Dialog ??= Load<NewFteDialog>();
        Dialog.Tell(data);
        Dialog.SetVisible(true);
    }

    public void ShowDragIndicator(string text, GuideTarget from, GuideTarget to)
    {
        dragIndicator ??= Load<NewFteDragIndicator>();
        dragIndicator.SetIndicateText(text);
        dragIndicator.SetVisible(true);
        PositionAnimation.StartAnim(dragIndicator, from.Place.Center, to.Place.Center, null);
    }

    public void HideDragIndicator()
    {
        if (dragIndicator is not { visible: true }) return;
        PositionAnimation.StopAnim(dragIndicator, true);
        dragIndicator.SetVisible(false);
    }

    public void CreateGuideArrow(GuideTarget at, string layout)
    {
        if (NewFteGuideArrow.Knows(layout)) Mark<NewFteGuideArrow>(at).Point(layout);
    }

    public void CreateHighLightBorder(GuideTarget at) => Mark<NewFteHighlightBorder>(at);

    public NewFteFlagIcon CreateFlagIcon(GuideTarget at) => Mark<NewFteFlagIcon>(at);

    private T Mark<T>(GuideTarget at) where T : NewFteMark
    {
        var mark = Load<T>();
        mark.Traced = at;
        fteUIObjects.Add(mark);
        return mark;
    }

    /// <summary>Lets a target shine through the mask from now on.</summary>
    public void AddTraceUIObject(GuideTarget it) => traced.Add(new(it));

    /// <summary>Lets the player press a target that shines through the mask.</summary>
    public void LetAnswer(GuideTarget it) => traced.Find(trace => trace.Target == it)?.Answers = true;

    /// <summary>Takes the mask and all marks away: the screen is the player's again.</summary>
    public void Clear()
    {
        ShowBGMask(false);
        Dialog?.SetVisible(false);
        HideDragIndicator();
        Dragged = null;
        traced.Clear();
        foreach (var mark in fteUIObjects) UIObject.TryDestroy(mark);
        fteUIObjects.Clear();
    }

    public void Update()
    {
        Dialog?.Update();
        for (var i = 0; i < fteUIObjects.Count; i++) fteUIObjects[i].Update();   // a touched one takes all away
    }

    /// <summary>Draws mask and marks. To be called in each GUI pass, after all menus.</summary>
    public void Draw()
    {
        if (!IsUIObjsVisible && fteUIObjects.Count == 0) return;
        using var beside = Gui.Current.Beside();        // there may stand what a guide is about
        if (UIObject.IsPaint()) Paint();
        else if (!ErrorMgr.Instance.IsShowError()) Listen();
    }

    private void Paint()
    {
        bgMask?.Lit.Clear();
        foreach (var trace in traced)
        {
            (trace.Widget, trace.Place) = (trace.Target.Widget, trace.Target.Place);
            if (trace.Target.It is not Button) bgMask?.Lit.Add(trace.Place);
        }
        bgMask?.Draw();
        // Buttons are seldom square: a lit place would show the wood around them.
        foreach (var trace in traced)
            if (trace.Target.It is Button { Alive: true } button && trace.Widget.Width > 0) button.PaintAgain(trace.Widget);
        Dialog?.Draw();
        foreach (var mark in fteUIObjects)
        {
            if (mark.Traced is not { It.Alive: true, Place: { Width: > 0 } place }) continue;
            mark.GetTraceRect(place);
            mark.Draw();
        }
        if (Dragged?.Invoke() is { Alive: true } dragged) dragged.Draw();
        dragIndicator?.Draw();
    }

    /// <summary>The menus below get no input, so the widgets do here, at the place where they are seen.</summary>
    private void Listen()
    {
        var gui = Gui.Current;
        for (var i = 0; i < traced.Count && gui.Event.Kind != GuiEventKind.Used; i++)
        {
            var trace = traced[i];
            var it = trace.Target.It;
            if (!trace.Answers || !it.Alive || gui.Event.Kind == GuiEventKind.Down && !trace.Place.Contains(gui.Pointer)) continue;
            var rect = it.rect;
            it.rect = trace.Widget;
            it.Draw();
            it.rect = rect;
        }
        if (gui.Event.Kind != GuiEventKind.Used) Dialog?.Draw();
    }
}
