using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The pages of a screen: each new one slides in over the last. The screen hands its drawing and steps on to it.
/// While a slide runs, pushes and pops are ignored.
/// </summary>
public sealed class NavigatorController
{
    private const int Normal = 0, Pushing = 1, Popping = 2;

    private readonly List<UIObject> _stack = [];
    private readonly TransHorMove trans = new();
    private int _state;
    private UIObject? prevUI, nextUI;

    /// <summary>A pop slide has ended; told with the page that left.</summary>
    public Action<NavigatorController, UIObject?>? popedFunc;
    /// <summary>A push slide has ended; told with the page that is covered now.</summary>
    public Action<NavigatorController, UIObject?>? pushedFunc;
    /// <summary>Called when a page begins to slide in.</summary>
    public Action? pushFunc;
    public bool soundOn = true;

    public bool isNormaState => _state == Normal;
    public int uiNumbers => _stack.Count;
    public UIObject? topUI => nextUI;

    public void Init() => _state = Normal;

    public void push(UIObject ui)
    {
        if (ui == nextUI || !isNormaState) return;
        pushFunc?.Invoke();
        nextUI = ui;
        if (_stack.Count == 0)
        {
            _stack.Add(ui);
            ui.SetVisible(true);
            return;
        }
        prevUI = _stack[^1];
        _stack.Add(ui);
        Slide(Pushing);
        if (soundOn) SoundMgr.Instance.PlayEffect("modal_open", TextureType.AUDIO);
        InputText.closeActiveInput();
    }

    /// <summary>Slides the top page out. The root page never leaves.</summary>
    public void pop()
    {
        if (_stack.Count <= 1 || !isNormaState) return;
        prevUI = _stack[^1];
        _stack.RemoveAt(_stack.Count - 1);
        nextUI = _stack[^1];
        Slide(Popping);
        InputText.closeActiveInput();
    }

    /// <summary>Slides the page out, if it is the one on top.</summary>
    public void pop(UIObject ui)
    {
        if (ui == nextUI) pop();
    }

    /// <summary>Slides one page out, unless the given one is on top already.</summary>
    public void pop2UI(UIObject ui)
    {
        if (ui != nextUI) pop();
    }

    /// <summary>Drops all pages but the root at once, even in the middle of a slide. Menus call it when they leave: else the slide would keep all touches away.</summary>
    public void pop2Root()
    {
        EndSlide();
        prevUI = null;
        if (_stack.Count == 0) return;
        _stack.RemoveRange(1, _stack.Count - 1);
        nextUI = _stack[0];
        nextUI.SetVisible(true);
        InputText.closeActiveInput();
    }

    public void pop3Root() => pop2Root();

    /// <summary>Ends the slide that runs anywhere. Who leaves its tab would leave it unmoved, and all touches without effect.</summary>
    public static void FinishSlides() => Stage.Current.One<Last>().Sliding?.FinishSlide();

    /// <summary>The page arrives at once, and those who wait for that hear of it.</summary>
    public void FinishSlide()
    {
        if (isNormaState) return;
        var ended = _state == Popping ? popedFunc : pushedFunc;
        EndSlide();
        nextUI?.SetVisible(true);
        ended?.Invoke(this, prevUI);
    }

    /// <summary>Puts the pages in their places, from which they slide the next time, and tells nobody.</summary>
    private void EndSlide()
    {
        if (isNormaState) return;
        trans.instantFinishTrans(_state == Pushing);
        GameMain.Instance.TouchForbidden = false;
        _state = Normal;
    }

    public void switchRootUI(UIObject ui)
    {
        if (_stack.Count == 0) _stack.Add(ui);
        else _stack[0] = ui;
        if (_stack.Count != 1) return;
        nextUI = ui;
        InputText.closeActiveInput();
    }

    public void clear()
    {
        EndSlide();
        _stack.Clear();
        prevUI = nextUI = null;
    }

    /// <summary>Counted from the root; a negative index counts from the top.</summary>
    public UIObject? getUIAtIndex(int index)
    {
        if (index < 0) index += _stack.Count;
        return index >= 0 && index < _stack.Count ? _stack[index] : null;
    }

    public void DrawItems()
    {
        if (!isNormaState) prevUI?.Draw();
        nextUI?.DrawNow();
    }

    public void u_Update()
    {
        if (isNormaState) nextUI?.Update();
    }

    public void u_FixedUpdate()
    {
        if (isNormaState) nextUI?.FixedStep();
        if (isNormaState) return;   // the page may have begun a slide: its first step belongs to this one
        nextUI?.SetVisible(true);
        if (_state == Popping) trans.FadeoutUpdate();
        else trans.FadeinUpdate();
        if (trans.IsFin()) FinishSlide();
    }

    private void Slide(int state)
    {
        trans.StartTrans(prevUI, nextUI);
        _state = state;
        Stage.Current.One<Last>().Sliding = this;
        nextUI?.SetVisible(false);   // until the first step has put it beside the canvas
    }

    private sealed class Last
    {
        public NavigatorController? Sliding;
    }
}
