using Highmarch.Engine;

namespace Highmarch.Client;

// The standard dialogs.
public sealed partial class MenuMgr
{
    /// <summary>Made for the next question.</summary>
    private ConfirmDialog? catch_confirmDialog;

    public ConfirmDialog getConfirmDialog()
    {
        if (catch_confirmDialog is { Alive: true }) return catch_confirmDialog;
        catch_confirmDialog = confirmDialog!.Object.Copy(Object).Get<ConfirmDialog>()!;
        catch_confirmDialog.Init();
        return catch_confirmDialog;
    }

    /// <summary>The way to ask the player something. The dialog comes when other menus have settled; a guide lets none in.</summary>
    /// <returns>For what only one question needs.</returns>
    public ConfirmDialog Ask(Question question)
    {
        var dialog = getConfirmDialog();
        dialog.Show(question);
        dialog.menuName = question.Name;
        dialog.SetCancelAble(question.IsChoice);
        dialog.SetCloseAble(question.CanClose);
        var (yes, no) = (Taking(question.Yes), Taking(question.No));
        if (question.Item is (var item, var count)) PushConfirmDialog(question.Text, question.Title, yes, no, !question.StaysOpen, item, count);
        else PushConfirmDialog(question.Text, question.Title, yes, no, !question.StaysOpen);
        if (catch_confirmDialog == dialog) UIObject.TryDestroy(dialog);   // refused: what was set for this question is not for the next
        return dialog;

        static Action<object?>? Taking(Action? action) => action == null ? null : _ => action();
    }

    public void PushConfirmDialog(string? strContent, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc) =>
        PushConfirmDialog(strContent, titleContent, okFunc, cancelFunc, false);

    /// <summary>Asks yes or no. Without <paramref name="autoClose"/> the actions close the dialog themselves; a missing action only closes it.</summary>
    public void PushConfirmDialog(string? strContent, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc, bool autoClose) =>
        Push(dialog => dialog.SetAction(strContent, titleContent, okFunc, cancelFunc, autoClose));

    /// <summary>Asks a question whose answer takes items, and shows which and how many.</summary>
    public void PushConfirmDialog(string? strContent, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc, bool autoClose, int itemId, int itemCount) =>
        Push(dialog => dialog.SetAction(strContent, titleContent, okFunc, cancelFunc, autoClose, itemId, itemCount));

    private void Push(Action<ConfirmDialog> setAction)
    {
        if (NewFteMgr.Instance is { IsDoingFte: true }) return;   // a guide must not be interrupted
        var dialog = getConfirmDialog();
        catch_confirmDialog = null;
        GameMain.Instance.hideTileInfoPopup();
        setAction(dialog);
        dialog.BeginActive();
        Run(PushSteps(dialog));
    }

    private IEnumerator<Wait?> PushSteps(ConfirmDialog dialog)
    {
        if (IsRefused(dialog.menuName, true)) yield break;
        while (state != State.Idle) yield return null;
        PushHosted(dialog, null);
    }

    public EventDoneDialog? getEventDoneDialog() => EventDonePopup;

    /// <summary>Tells that something is done; the notice that shows already changes in its place.</summary>
    public void PushEventDoneDialog(DoneNotice? notice)
    {
        GameMain.Instance.hideTileInfoPopup();
        if (EventDonePopup != null) Run(EventDoneSteps(EventDonePopup, notice));
    }

    private IEnumerator<Wait?> EventDoneSteps(EventDoneDialog dialog, DoneNotice? notice)
    {
        curMenu?.SetDisabled(true);
        while (state != State.Idle) yield return null;
        if (notice?.Shape is { } shape) dialog.LayOut(shape);
        if (menuStack.Find(m => Is(m, dialog)) is { } open)
        {
            Tell(dialog, m => m.OnPush(notice));
            curMenu?.SetDisabled(false);
        }
        else PushHosted(dialog, notice);
    }
}
