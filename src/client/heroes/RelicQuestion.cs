namespace Highmarch.Client;

/// <summary>The small dialog of the relic screens: it tells something, or asks.</summary>
internal static class RelicQuestion
{
    /// <summary>A question stays open until its action, or the player, closes it.</summary>
    public static void Ask(string text, Action? yes, bool isChoice)
    {
        var dialog = MenuMgr.Instance.getConfirmDialog();
        dialog.setDefaultButtonText();
        dialog.setLayout(580, 320);
        dialog.setContentRect(70, 80, 0, 100);
        dialog.SetCancelAble(isChoice);
        MenuMgr.Instance.PushConfirmDialog(Datas.getArString(text), "", yes == null ? null : _ => yes(), null);
        dialog.SetCloseAble(isChoice);
    }
}
