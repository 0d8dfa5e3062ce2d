using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The shared confirm dialog, laid out as the alliance's screens need it.</summary>
internal static class AllianceDialogs
{
    private const int Width = 600, Margin = 70, TitleY = 60;

    /// <summary>Asks before something is done; the texts are keys.</summary>
    public static void Ask(string text, int height, int textHeight, string title, string confirm, Action then) =>
        Push(Datas.getArString(text), height, textHeight, 140, Datas.getArString(title), confirm, then);

    /// <summary>Tells something that can only be closed.</summary>
    public static void Tell(string text, int height, int textHeight)
    {
        var menus = MenuMgr.Instance;
        if (menus.getConfirmDialog() is not { } dialog) return;
        dialog.setLayout(Width, height);
        dialog.setContentRect(Margin, 85, 0, textHeight);
        menus.PushConfirmDialog(text, "", null, null, true);
        dialog.SetCancelAble(false);
    }

    /// <param name="then">Null where there is nothing to choose.</param>
    public static void Push(string text, int height, int textHeight, int textY, string title, string confirm, Action? then)
    {
        var menus = MenuMgr.Instance;
        if (menus.getConfirmDialog() is not { } dialog) return;
        dialog.setLayout(Width, height);
        dialog.setTitleY(TitleY);
        dialog.setContentRect(Margin, textY, 0, textHeight);
        menus.PushConfirmDialog(text, title, _ => then?.Invoke(), null, true);
        dialog.setButtonText(Datas.getArString(confirm), Datas.getArString("Common.Cancel"));
        dialog.SetCancelAble(then != null);
    }
}
