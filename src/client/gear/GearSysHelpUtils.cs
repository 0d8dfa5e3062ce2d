using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the screens of gear share.</summary>
public static class GearSysHelpUtils
{
    private sealed class Rates { public float Items = 1, Tools = 1; }

    /// <summary>By how much the forge multiplies the gems for missing materials, and for hammers.</summary>
    public static float UseItemRate { get => Stage.Current.One<Rates>().Items; set => Stage.Current.One<Rates>().Items = value; }
    public static float UseToolsRate { get => Stage.Current.One<Rates>().Tools; set => Stage.Current.One<Rates>().Tools = value; }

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
