/*
 * Shows the account that was passed to OnPush and asks for a last word. Confirming closes the menu
 * and sends the account's world through MergeServerManager.RequestChoice; cancelling just closes
 * it. The answer goes to the manager, which stores the saved choice and notifies the menus, so
 * nothing is changed here.
 */
namespace Highmarch.Client;

/// <summary>The ruler who shall live on, once more, before his player's word is sent.</summary>
public sealed class ServerMergeConfirmMenu : PopMenu
{
    public Label l_Name = null!, l_Level = null!, l_Might = null!, l_City = null!, l_Gem = null!, l_Warning = null!;
    public Label? l_Line, l_Bg, l_Circle, l_Light, l_Pic;
    public Button btn_Confirm = null!, btn_Cancel = null!;

    /// <summary>
    /// Null when the menu was pushed with anything but an account; then the texts stay as they were
    /// and confirming sends nothing.
    /// </summary>
    private FromServerDetail? m_Data;

    public override void Init()
    {
        base.Init();
        var textures = TextureMgr.Instance;
        l_Line?.setBackground("between line", TextureType.DECORATION);
        l_Bg?.setBackground("report-cup-bg", TextureType.DECORATION);
        l_Circle?.setBackground("Round_CheckBox", TextureType.DECORATION);
        l_Light?.setBackground("light_box", TextureType.DECORATION);
        l_Pic?.Background = textures.loadBuildingTextureFromSprite("f1_0_1_1");
        btn_Confirm.changeToBlueNew();
        btn_Cancel.changeToBlueNew();
        title?.txt = Datas.getArString("MergeServer.Confirm_Title");
        (btn_Confirm.txt, btn_Cancel.txt) = (Datas.getArString("Common.Confirm"), Datas.getArString("Common.Cancel"));
        btn_Confirm.OnClick = OnConfirm;
        btn_Cancel.OnClick = close;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        m_Data = param as FromServerDetail;
        if (m_Data is not { } account) return;
        var merge = MergeServerManager.Instance.MyServerMergeDetail;
        (l_Name.txt, l_Level.txt) = (account.serverName, Datas.getArString("Common.Level") + ": " + _Global.GetString(account.level));
        l_Might.txt = Datas.GetFormattedString("MergeServer.ServerData_Might", _Global.NumFormat(account.might));
        l_City.txt = Datas.GetFormattedString("MergeServer.ServerData_City", _Global.GetString(account.cityCount));
        // Unlike the row in the list, which shows the account's own gems, this is the sum for the
        // accounts given up. If they would return 100, 250 and 40 and the first is kept, it shows
        // 290. The sum leaves out the marked account, so the one passed in must be the one that is
        // marked.
        l_Gem.txt = Datas.GetFormattedString("MergeServer.ServerData_Gem", _Global.NumFormat(merge?.GetTotalReturnGems() ?? 0));
        l_Warning.txt = Datas.GetFormattedString("MergeServer.Confirm_Notice", account.serverName, merge?.TargetServerName ?? "");
    }

    private void OnConfirm()
    {
        close();
        if (m_Data is { } account) MergeServerManager.Instance.RequestChoice(account.serverId);
    }

    public override void DrawItem()
    {
        // Later parts are painted over earlier ones, so the backgrounds come before the texts and
        // buttons.
        foreach (var part in (ReadOnlySpan<UIObject?>)[l_Line, l_Bg, l_Light, l_Circle, l_Pic, l_Name, l_Level, l_Might, l_City, l_Gem, l_Warning, btn_Confirm, btn_Cancel])
            part?.Draw();
    }
}
