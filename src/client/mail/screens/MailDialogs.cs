namespace Highmarch.Client;

/// <summary>The questions and refusals of the mailbox.</summary>
internal static class MailDialogs
{
    public static void Ask(string text, int height, int textHeight, Action agreed) => Ask(text, "", height, textHeight, "Common.OK_Button", "Common.Cancel", _ => agreed(), true);

    /// <summary>A dialog that does not close by itself stays until its action closes it.</summary>
    public static ConfirmDialog Ask(string text, string title, int height, int textHeight, string yes, string no, Action<object?> agreed, bool closes)
    {
        var dialog = MenuMgr.Instance.getConfirmDialog();
        dialog.setLayout(600, height);
        dialog.setTitleY(60);
        dialog.setContentRect(70, 140, 0, textHeight);
        dialog.setButtonText(Datas.getArString(yes), Datas.getArString(no));
        MenuMgr.Instance.PushConfirmDialog(text, title, agreed, null, closes);
        return dialog;
    }

    public static void Refuse(string key) => ErrorMgr.Instance.PushError("", Datas.getArString(key));
}
