/*
 * Turns a ConfirmDialog into an offer to get more gems. Its texts and action are set after
 * base.OnPush on each push, and OKfunction closes the dialog before it opens the payment menu.
 */
namespace Highmarch.Client;

/// <summary>The player has too few gems, and can get more.</summary>
public sealed class NoGemDialog : ConfirmDialog
{
    private const int FromDialog = 2;

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        m_msg?.rect.Height = 110;
        setButtonText(Datas.getArString("Common.GetMore"), Datas.getArString("Common.NotNow"));
        SetAction(Datas.getArString("Error.NeedCash"), "", OKfunction, null);
    }

    private void OKfunction(object? _)
    {
        close();
        MenuMgr.Instance.PushPaymentMenu(FromDialog);
    }
}
