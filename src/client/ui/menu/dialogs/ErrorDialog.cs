using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Shows errors, the server's notices and what blocks the game, in front of all menus. <see cref="ErrorMgr"/> owns the only one,
/// sets it up anew for each message, and steps and draws it.
/// </summary>
public sealed partial class ErrorDialog : PopMenu
{
    public Label? l_bg, tip, errorMsg, timerLabel, timerMsgLabel, headImage;
    public Button? btnConfirm;
    /// <summary>Above the other, only where there is a choice.</summary>
    public Button? btnOther;
    public BGMenu? bgMenu;

    private const int MostLetters = 700;
    private const float TextTop = 116, TopWithoutTitle = 90, LeastText = 64, Gap = 20, ButtonFoot = 110, ButtonStep = 90, Frame = 15, TimerFoot = 118, TimerTextFoot = 68;

    private Action? _callBack, _clsoeCallBack, otherCall;

    /// <summary>Makes a new dialog from its file and puts it into the scene.</summary>
    public static ErrorDialog Load() => TextureMgr.Instance.LoadPrefab("menu/ErrorDialog")!.Copy().Get<ErrorDialog>()!;

    public override void Init()
    {
        base.Init();
        bgMenu?.Init();
        bgMenu?.SetColor(new(1, 1, 1, 0.8f));
        bgMenu?.SetVisible(true);
        btnConfirm?.OnClick = OnOkClick;
        btnClose?.OnClick = OnCloseClick;
        btnOther?.OnClick = () => Leave(otherCall);
        foreach (var button in (Button?[])[btnConfirm, btnClose, btnOther]) button?.isAlwaysOn = true;
        isDisplayTimer = false;
        ShowPortrait();
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
    }

    public void SetDefault()
    {
        btnClose?.SetVisible(true);
        btnConfirm?.SetVisible(true);
        timerMsgLabel?.txt = Datas.getArString("PopUpInfor.AccessGame");
        setButtonName(Datas.IsExistString("Common.OK_Button") ? Datas.getArString("Common.OK_Button") : "OK");    // it may come before any texts
        _callBack = _clsoeCallBack = null;
        SetOther("", null);
        resetLayout();
    }

    /// <summary>
    /// Makes the sheet as high as its text and its buttons; what finds no room even then is left out. The adviser stands on the
    /// lower frame.
    /// </summary>
    public void FitMsg()
    {
        if (errorMsg == null) return;
        var foot = ButtonFoot + (btnOther is { visible: true } ? ButtonStep : 0) + Gap;
        errorMsg.rect.Y = string.IsNullOrEmpty(tip?.txt) ? TopWithoutTitle : TextTop;
        var room = Stage.Current.Screen.Y - errorMsg.rect.Y - foot;
        var text = errorMsg.txt ?? "";
        for (var letters = MostLetters; text.Length > letters || High() > room; letters -= 20) errorMsg.txt = text = RichText.Cut(text, letters);
        errorMsg.rect.Height = Math.Max(High(), LeastText);
        rect.Height = errorMsg.rect.Bottom + foot;
        btnConfirm?.rect.Y = rect.Height - ButtonFoot;
        btnOther?.rect.Y = rect.Height - ButtonFoot - ButtonStep;
        headImage?.rect.Y = rect.Height - Frame - headImage.rect.Height;
        timerLabel?.rect.Y = rect.Height - TimerFoot;
        timerMsgLabel?.rect.Y = rect.Height - TimerTextFoot;
        center();
        resetLayout();

        float High() => _Global.CalcTextHeight(errorMsg.mystyle, text, errorMsg.rect.Width);
    }

    public void SetTip(string? txt) => tip?.txt = txt ?? "";
    public void SetMsg(string? txt) => errorMsg?.txt = txt ?? "";
    public void setButtonName(string? str) => btnConfirm?.txt = str ?? "";

    /// <summary>Sets the button's name and what it does. An empty text keeps the name.</summary>
    public void setAction(string? str, Action? func)
    {
        if (!string.IsNullOrEmpty(str)) setButtonName(str);
        _callBack = func;
    }

    /// <summary>A second way on, above the first; with no action there is only one.</summary>
    public void SetOther(string name, Action? func)
    {
        otherCall = func;
        btnOther?.txt = name;
        btnOther?.SetVisible(func != null);
        btnConfirm?.takesReturn = func == null;
        if (func != null) FitMsg();
    }

    public void SetCloseAction(Action? func) => _clsoeCallBack = func;

    public void setTitleY(int y) => title?.rect.Y = y;

    /// <summary>Places the text. A width of 0 leaves as much room on its right as on its left.</summary>
    public void setContentRect(RectF contentRect)
    {
        if (contentRect.Width == 0) contentRect.Width = rect.Width - 2 * contentRect.X;
        errorMsg?.rect = contentRect;
        resetLayout();
    }

    /// <summary>The size of the dialog, which stands in the middle; a width of 0 keeps the one it has.</summary>
    public void setLayout(float wid, float hgt)
    {
        if (wid > 0) rect.Width = wid;
        rect.Height = hgt;
        if (l_bg != null) (l_bg.rect.Width, l_bg.rect.Height) = (rect.Width - 2 * l_bg.rect.X, rect.Height - 2 * l_bg.rect.Y);
        center();
        layout();
    }

    public void layout()
    {
        btnClose?.rect.X = rect.Width - btnClose.rect.Width - 15;
        btnConfirm?.setXY((rect.Width - btnConfirm.rect.Width) * 0.5f, rect.Height - btnConfirm.rect.Height - 30);
    }

    public bool IsCloseVisible() => btnClose is { visible: true };

    public void OnOkClick() => Leave(_callBack);
    public void OnCloseClick() => Leave(_clsoeCallBack);

    private static void Leave(Action? then)
    {
        ErrorMgr.Instance.PopError();
        then?.Invoke();
        Stage.Current.Has<GameMain>()?.SeeWhatCame();
    }

    public override void OnPush(object? param)
    {
        ShowPortrait();
        center();
        LoadingTimeTracker.Instance.OnInterrupt();
        if (TextureMgr.Instance.IconSpt == null) return;
        DrawFrameByTile("popup1_transparent");
        l_bg?.setBackground("ui_fte_bottom", TextureType.FTE);
    }

    private void ShowPortrait() => headImage?.setBackground("character_Sorceress", TextureType.FTE);

    public override void Draw()
    {
        bgMenu?.Draw();
        base.Draw();
    }

    public override void DrawItem()
    {
        headImage?.Draw();
        tip?.Draw();
        errorMsg?.Draw();
        btnClose?.Draw();
        btnOther?.Draw();
        btnConfirm?.Draw();
        if (!isDisplayTimer) return;
        timerLabel?.Draw();
        timerMsgLabel?.Draw();
    }
}
