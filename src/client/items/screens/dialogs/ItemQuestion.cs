namespace Highmarch.Client;

/// <summary>Asks before something is done that can't be taken back.</summary>
internal static class ItemQuestion
{
    public static void Ask(string text, Action yes)
    {
        var dialog = MenuMgr.Instance.getConfirmDialog();
        dialog.setLayout(600, 380);
        dialog.setTitleY(120);
        dialog.setButtonText(Datas.getArString("Common.OK_Button"), Datas.getArString("Common.Cancel"));
        MenuMgr.Instance.PushConfirmDialog(text, "", _ => yes(), null, true);
    }
}
