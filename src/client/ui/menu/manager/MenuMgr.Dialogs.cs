using Highmarch.Engine;

namespace Highmarch.Client;

// The standard dialogs.
public sealed partial class MenuMgr
{
    /// <summary>Made for the next question; who asks lays it out first.</summary>
    private ConfirmDialog? catch_confirmDialog;

    public ConfirmDialog getConfirmDialog()
    {
        if (catch_confirmDialog is { Alive: true }) return catch_confirmDialog;
        catch_confirmDialog = confirmDialog!.Object.Copy(Object).Get<ConfirmDialog>()!;
        catch_confirmDialog.Init();
        return catch_confirmDialog;
    }

    public void PushConfirmDialog(string? strContent, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc) =>
        PushConfirmDialog(strContent, titleContent, okFunc, cancelFunc, false);

    /// <summary>Asks yes or no. Without <paramref name="autoClose"/> the actions close the dialog themselves; a missing action only closes it.</summary>
    public void PushConfirmDialog(string? strContent, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc, bool autoClose) =>
        Ask(dialog => dialog.SetAction(strContent, titleContent, okFunc, cancelFunc, autoClose));

    /// <summary>With an item that the answer costs, and how many of it.</summary>
    public void PushConfirmDialog(string? strContent, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc, bool autoClose, int itemId, int itemCount) =>
        Ask(dialog => dialog.SetAction(strContent, titleContent, okFunc, cancelFunc, autoClose, itemId, itemCount));

    private void Ask(Action<ConfirmDialog> setAction)
    {
        if (NewFteMgr.Instance is { IsDoingFte: true }) return;   // a guide must not be interrupted
        var dialog = getConfirmDialog();
        catch_confirmDialog = null;
        GameMain.Instance.hideTileInfoPopup();
        setAction(dialog);
        dialog.BeginActive();
        Run(AskSteps(dialog));
    }

    private IEnumerator<Wait?> AskSteps(ConfirmDialog dialog)
    {
        if (IsRefused(dialog.menuName, true)) yield break;
        while (state != State.Idle) yield return null;
        PushHosted(dialog, null);
    }

    public EventDoneDialog? getEventDoneDialog() => EventDonePopup;

    /// <summary>Shows the dialog as a table of options tells; the one that shows already changes in its place.</summary>
    public void PushEventDoneDialog(object? param)
    {
        GameMain.Instance.hideTileInfoPopup();
        if (EventDonePopup != null) Run(EventDoneSteps(EventDonePopup, param));
    }

    private IEnumerator<Wait?> EventDoneSteps(EventDoneDialog dialog, object? param)
    {
        curMenu?.SetDisabled(true);
        while (state != State.Idle) yield return null;
        if (menuStack.Find(m => Is(m, dialog)) is { } open)
        {
            Tell(dialog, m => m.OnPush(param));
            curMenu?.SetDisabled(false);
        }
        else PushHosted(dialog, param);
    }
}
