using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Shows failures in one dialog in front of everything, one after the other. What asks for a decision waits for its turn; a plain
/// message that comes while another one is read is dropped.
/// </summary>
public sealed class ErrorMgr
{
    private enum Phase { Idle, FadingIn, FadingOut, Shown }

    private sealed record Error(string title, string errorMsg, bool closeAble, string btnName, Action? action, Action? clsoeAction, RectF rect)
    {
        public (string Name, Action Do)? Other { get; init; }
    }

    private readonly Queue<Error> errorQueue = new();
    private readonly Transition_ZoomPop transition = new();
    private Phase state;
    private bool m_bShow;
    /// <summary>What is done once more when the player wants it; null when he is not asked.</summary>
    private List<Action>? again;

    public static ErrorMgr Instance => Stage.Current.One<ErrorMgr>();

    /// <summary>The one dialog. Who pushed an error may still change it.</summary>
    public ErrorDialog m_errorDialog { get; private set; } = null!;

    public ErrorMgr() => Init();

    /// <summary>Begins anew, with nothing to show.</summary>
    public void Init()
    {
        if (m_errorDialog == null)
        {
            m_errorDialog = ErrorDialog.Load();
            m_errorDialog.Init();
        }
        m_bShow = false;
        state = Phase.Idle;
        errorQueue.Clear();
        again = null;
    }

    public bool IsShowError() => m_bShow;
    public bool IsShow() => m_bShow;

    public void PushError(string title, string errorMsg, bool closeAble = true) => PushError(title, errorMsg, closeAble, "", null);

    /// <summary>Shows an error. With an action the dialog has a button of that name for it; without a name it says "OK".</summary>
    public void PushError(string title, string errorMsg, bool closeAble, string btnName, Action? action, Action? clsoeAction = null, RectF contentRect = default) =>
        Push(new(title, errorMsg, closeAble, btnName, action, clsoeAction, contentRect));

    /// <summary>Lets the player choose between two ways on; there is no third.</summary>
    public void PushChoice(string errorMsg, string btnName, Action action, string otherName, Action other) =>
        Push(new("", errorMsg, false, btnName, action, null, default) { Other = (otherName, other) });

    /// <summary>Offers to do once more what failed. What fails while that question stands goes with it.</summary>
    public void PushRetry(string errorMsg, string btnName, Action retry)
    {
        if (again != null)
        {
            again.Add(retry);
            return;
        }
        var all = again = [retry];
        PushError("", errorMsg, true, btnName, () => all.ForEach(static one => one()));
    }

    private void Push(Error error)
    {
        if (!m_bShow && errorQueue.Count == 0) Show(error);
        else if (error.action != null) errorQueue.Enqueue(error);
    }

    public void PushErrorWithAction(string title, string errorMsg, bool closeAble, string btnName, Action? action, Action? clsoeAction = null) =>
        PushError(title, errorMsg, closeAble, btnName, action, clsoeAction);

    /// <summary>Shows this at once, in place of all that is shown or waits.</summary>
    public void ForcePushError(string title, string errorMsg)
    {
        errorQueue.Clear();
        again = null;
        if (m_bShow)
        {
            if (state != Phase.FadingOut) transition.StartTrans(m_errorDialog, null);
            transition.FadeOut2End();
            m_bShow = false;
            state = Phase.Idle;
            m_errorDialog.OnPop();
        }
        PushError(title, errorMsg);
    }

    /// <summary>Takes the dialog away; the next error follows when it is gone.</summary>
    public void PopError()
    {
        if (!m_bShow || state == Phase.FadingOut) return;
        transition.StartTrans(m_errorDialog, null);
        Stage.Current.Has<MenuMgr>()?.NoteLeaving();
        state = Phase.FadingOut;
        again = null;
    }

    public void FixedUpdate()
    {
        if (state == Phase.FadingOut)
        {
            transition.FadeoutUpdate();
            if (transition.IsFin())
            {
                state = Phase.Shown;
                m_bShow = false;
                m_errorDialog.OnPop();
                if (errorQueue.TryDequeue(out var next)) Show(next);
            }
        }
        else if (state == Phase.FadingIn)
        {
            transition.FadeinUpdate();
            if (transition.IsFin()) state = Phase.Shown;
        }
        if (m_bShow) m_errorDialog.Update();
    }

    /// <summary>Draws the error. To be called in every GUI pass, after all menus.</summary>
    public void Draw()
    {
        if (!m_bShow) return;
        Gui.Current.Depth = 0;
        m_errorDialog.Draw();
    }

    public void OpenNoMoneyDialog(int needMoney) => PushError(Datas.getArString("Error.NeedCash_Title "), Datas.getArString("Error.NeedCash"));

    private void Show(Error error)
    {
        Stage.Current.Has<MenuMgr>()?.NoteComing();
        Stage.Current.Has<GameMain>()?.hideTileInfoPopup();
        m_errorDialog.SetTip(error.title);
        m_errorDialog.SetMsg(error.errorMsg);
        m_errorDialog.SetDefault();
        m_errorDialog.FitMsg();
        m_errorDialog.btnClose?.SetVisible(error.closeAble);
        m_errorDialog.OnPush(null);
        m_errorDialog.SetVisible(true);
        m_errorDialog.SetDisabled(false);
        if (error.rect.Width > 0) m_errorDialog.setContentRect(error.rect);
        if (error.action != null) m_errorDialog.setAction(error.btnName, error.action);
        if (error.Other is { } other) m_errorDialog.SetOther(other.Name, other.Do);
        if (error.clsoeAction != null) m_errorDialog.SetCloseAction(error.clsoeAction);
        state = Phase.FadingIn;
        m_bShow = true;
        transition.StartTrans(null, m_errorDialog);
        transition.FadeinUpdate();
        MenuMgr.HideKeyboard();
    }
}
