using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How one kind of server message is shown.</summary>
public abstract class BaseTemplate
{
    protected PopupInfor infor { get; private set; } = new();

    public virtual void openWindow(PopupInfor infor) => this.infor = infor;
    public virtual void closeWindow() { }

    /// <summary>The store's page, in the browser. Nothing but web addresses is opened.</summary>
    protected void OpenPage() => Stage.Current.Services.Desktop.Open(infor.URL);
}

/// <summary>Counts down to the end of the ban, then begins the game anew.</summary>
public sealed class BanUser : BaseTemplate
{
    public override void openWindow(PopupInfor infor)
    {
        base.openWindow(infor);
        ErrorMgr.Instance.ForcePushError("", Datas.getArString("PopUpInfor.BannedUser"));
        var dialog = ErrorMgr.Instance.m_errorDialog;
        dialog.setAction("", () =>
        {
            PopupMgr.Instance.EndBan();
            GameMain.Instance.restartGame();
        });
        if (GameMain.unixtime == 0) GameMain.unixtime = DateTimeOffset.UtcNow.ToUnixTimeSeconds();      // the very first answer told of the ban, and no time
        dialog.lockScreen(true, infor.endTime);
    }
}

/// <summary>Leads to the chat of those who wait.</summary>
public sealed class Maintenance : BaseTemplate
{
    public override void openWindow(PopupInfor infor)
    {
        base.openWindow(infor);
        ErrorMgr.Instance.PushError("", Datas.getArString("MaintenanceChat.GoToChatPrompt"), false, Datas.getArString("Common.OK_Button"), GoToChat);
    }

    private static void GoToChat()
    {
        Datas.Instance.init();
        var bundles = AssetBundleManager.Instance;
        bundles.Init($"{GameMain.GetApplicationDataSavePath()}/ota/{Datas.Instance.getGameTheme()}");
        bundles.LoadResourceListFromLocal();
        bundles.LoadAllAssetBundles();
        TextureMgr.Instance.ReInitSpt();
        PopupMgr.Instance.clearCurPopInfor();
        MenuMgr.Instance.PushMenu("MaintainanceChatMenu", null);
    }
}

/// <summary>This version is too old: the only way on leads to the new one.</summary>
public sealed class HardUpdate : BaseTemplate
{
    public override void openWindow(PopupInfor infor)
    {
        base.openWindow(infor);
        ErrorMgr.Instance.ForcePushError("", Datas.getArString("PopUpInfor.HardUpdate"));
        var dialog = ErrorMgr.Instance.m_errorDialog;
        dialog.setAction(Datas.getArString("PopUpInfor.ButtonUpdate"), null);
        dialog.btnConfirm?.OnClick = OpenPage;
        dialog.btnClose?.SetVisible(false);
    }
}

/// <summary>There is a newer version, which nobody needs to take.</summary>
public sealed class NormalUpdate : BaseTemplate
{
    public override void openWindow(PopupInfor infor)
    {
        base.openWindow(infor);
        if (NewFteMgr.Instance.IsDoingFte)
        {
            PopupMgr.Instance.Postpone(infor);      // a guide lets no dialog in
            return;
        }
        var dialog = MenuMgr.Instance.getConfirmDialog();
        dialog.setLayout(600, 320);
        dialog.setContentRect(70, 80, 0, 140);
        dialog.setButtonText(Datas.getArString("PopUpInfor.ButtonView"), Datas.getArString("PopUpInfor.ButtonIgnore"));
        MenuMgr.Instance.PushConfirmDialog(Datas.getArString("PopUpInfor.NormalUpdate"), "", _ =>
        {
            OpenPage();
            PopupMgr.Instance.forceCloseCurWindow();
        }, _ => PopupMgr.Instance.forceCloseCurWindow(), true);
        dialog.SetCloseAble(false);
    }
}

/// <summary>News for everybody.</summary>
public sealed class PopupMessage : BaseTemplate
{
    public override void openWindow(PopupInfor infor)
    {
        base.openWindow(infor);
        ErrorMgr.Instance.PushError("", infor.message, false, "", PopupMgr.Instance.forceCloseCurWindow);
    }

    public override void closeWindow() => ErrorMgr.Instance.PopError();
}
