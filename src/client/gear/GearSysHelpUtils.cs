namespace Highmarch.Client;

/// <summary>What the screens of gear share.</summary>
public static class GearSysHelpUtils
{
    /// <summary>Tells something; the player can only agree.</summary>
    public static ConfirmDialog PopupDefaultDialog(string title, string content, bool withCancel)
    {
        var dialog = MenuMgr.Instance.getConfirmDialog();
        dialog.setLayout(600, 380);
        dialog.setTitleY(60);
        dialog.setContentRect(70, 140, 0, 100);
        dialog.SetCancelAble(withCancel);
        MenuMgr.Instance.PushConfirmDialog(content, title, null, null);
        dialog.setDefaultButtonText();
        return dialog;
    }
}
