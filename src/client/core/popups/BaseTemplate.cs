using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How one kind of server message is shown.</summary>
public abstract class BaseTemplate
{
    protected PopupInfor infor { get; private set; } = new();

    public virtual void openWindow(PopupInfor infor) => this.infor = infor;
    public virtual void closeWindow() { }

    /// <summary>Puts a notice in front of all others, whose only button begins the game anew.</summary>
    protected static void ForceNotice(string text)
    {
        ErrorMgr.Instance.ForcePushError("", Datas.getArString(text));
        var dialog = ErrorMgr.Instance.m_errorDialog;
        dialog.setAction(Datas.getArString("FTE.Retry"), PopupMgr.Instance.TryAgain);
        dialog.btnClose?.SetVisible(false);
    }

    /// <summary>The store's page, in the browser. Nothing but web addresses is opened.</summary>
    protected void OpenPage() => Stage.Current.Services.Desktop.Open(infor.URL);
}

/// <summary>Counts down to the end of the ban, then begins the game anew. When no end is told, the player asks himself.</summary>
public sealed class BanUser : BaseTemplate
{
    public override void openWindow(PopupInfor infor)
    {
        base.openWindow(infor);
        ForceNotice("PopUpInfor.BannedUser");
        if (!infor.locks) return;
        if (GameMain.unixtime == 0) GameMain.unixtime = DateTimeOffset.UtcNow.ToUnixTimeSeconds();      // the very first answer told of the ban, and no time
        ErrorMgr.Instance.m_errorDialog.lockScreen(true, infor.endTime);
    }
}

/// <summary>Lets the player ask whether it is over, and leads to the chat of those who wait.</summary>
public sealed class Maintenance : BaseTemplate
{
    private const string Chat = "MaintainanceChatMenu";

    public override void openWindow(PopupInfor infor)
    {
        base.openWindow(infor);
        var again = Datas.getArString("FTE.Retry");
        ErrorMgr.Instance.PushChoice(Datas.getArString("MaintenanceChat.GoToChatPrompt"), Datas.getArString("Common.OK_Button"), GoToChat, again, PopupMgr.Instance.TryAgain);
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
        MenuMgr.Instance.PushMenu(Chat, null);
    }
}

/// <summary>This version is too old: the only way on leads to the new one.</summary>
public sealed class HardUpdate : BaseTemplate
{
    public override void openWindow(PopupInfor infor)
    {
        base.openWindow(infor);
        ForceNotice("PopUpInfor.HardUpdate");
        if (!infor.locks) return;       // no page is told
        var dialog = ErrorMgr.Instance.m_errorDialog;
        dialog.setAction(Datas.getArString("PopUpInfor.ButtonUpdate"), null);
        dialog.btnConfirm?.OnClick = OpenPage;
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
        MenuMgr.Instance.Ask(new(Datas.getArString("PopUpInfor.NormalUpdate"), () =>
        {
            OpenPage();
            PopupMgr.Instance.forceCloseCurWindow();
        }, PopupMgr.Instance.forceCloseCurWindow)
        {
            Confirm = "PopUpInfor.ButtonView", Cancel = "PopUpInfor.ButtonIgnore", CanClose = false, Shape = new(320, 80),
        });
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
