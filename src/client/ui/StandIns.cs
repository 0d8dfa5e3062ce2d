using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The open menus.</summary>
public sealed class MenuMgr
{
    public static MenuMgr Instance => Stage.Current.One<MenuMgr>();

    public string GetCurMenuName() => "";
    public object? getMenu(string menuClassName) => null;

    /// <summary>Covers the screen while a request waits.</summary>
    public bool netBlock;
    public void PushMenu(string menuClassName, object? param, string transName) { }
    public void PopMenu(string menuClassName, string transName) { }
    /// <summary>A toast.</summary>
    public void PushMessage(string msg) => Messages.Add(msg);
    internal List<string> Messages { get; } = [];
}

/// <summary>The dialog of failures.</summary>
public sealed class ErrorDialog
{
    private Action? _callBack, _clsoeCallBack;

    public Closer btnClose { get; } = new();
    public string Msg { get; private set; } = "";

    public static ErrorDialog Load() => new();
    public void Init() { }
    public void SetTip(string txt) { }
    public void SetMsg(string txt) => _GlobalLog.LogWarning("The player reads: " + (Msg = txt));
    public void SetDefault() => _callBack = _clsoeCallBack = null;
    public void setAction(string str, Action? func) => _callBack = func;
    public void SetCloseAction(Action? func) => _clsoeCallBack = func;
    public void setContentRect(RectF contentRect) { }
    public void SetVisible(bool visible) { }
    public void SetDisabled(bool disabled) { }
    public void OnPush(object? param) { }
    public void OnPop() { }
    public void Update() { }
    public void Draw() { }

    public void OnOkClick()
    {
        ErrorMgr.Instance.PopError();
        _callBack?.Invoke();
    }

    public void OnCloseClick()
    {
        ErrorMgr.Instance.PopError();
        _clsoeCallBack?.Invoke();
    }

    public sealed class Closer
    {
        public bool Visible { get; private set; }
        public void SetVisible(bool visible) => Visible = visible;
    }
}

/// <summary>Zooms and fades an error dialog.</summary>
public sealed class Transition_ZoomPop
{
    public void StartTrans(ErrorDialog? curMenu, ErrorDialog? nextMenu) { }
    public void FadeinUpdate() { }
    public void FadeoutUpdate() { }
    public void FadeOut2End() { }
    public bool IsFin() => true;
}

/// <summary>How widgets reach the menus.</summary>
public sealed class MenuAccessorImpl
{
    public static void Install() { }
}

/// <summary>Drives the motions of widgets.</summary>
public sealed class GUIAnimationManager
{
    public static GUIAnimationManager Instance => Stage.Current.One<GUIAnimationManager>();

    public void AddAnimByComponent(IAnimation anim) { }
    public void RemoveAnimByComponent(IAnimation anim) { }
    public void Update() { }
}
