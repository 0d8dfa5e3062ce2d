/*
 * Shows a yes-or-no question given as ComparedData and runs its action only after a yes. OnPush
 * stores text and action, and the confirm button closes the dialog before calling the action.
 */
namespace Highmarch.Client;

/// <summary>Asks, and acts after it has closed.</summary>
public sealed class MigrateComparedDialog : PopMenu
{
    public Label msgLabel = null!;
    public Button btnConfirm = null!, btnCancel = null!;

    private Action? callBack;

    public override void Init()
    {
        base.Init();
        (btnConfirm.txt, btnCancel.txt) = (Datas.getArString("paymentLabel.ok"), Datas.getArString("paymentLabel.cancel"));
        btnConfirm.OnClick = () =>
        {
            // Closing comes first, so that whatever the action opens does not meet this dialog
            // still open.
            close();
            callBack?.Invoke();
        };
        btnCancel.OnClick = close;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Any other parameter gives an empty text and no action, and a yes then merely closes.
        var question = param as ComparedData;
        (msgLabel.txt, callBack) = (question?.msgTxt ?? "", question?.callBack);
        center();
    }

    public override void DrawItem()
    {
        msgLabel.Draw();
        btnConfirm.Draw();
        btnCancel.Draw();
    }
}
