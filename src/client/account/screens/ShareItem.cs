/*
 * Shows one row in the list of ways to share. SetRowData takes the row's table and calls an Init
 * overload. That finds the player's name, fills the title and icon, and ends in setStatus, which
 * picks the buttons. A click comes back to buttonHandler with the task as text and is passed to
 * NativeCaller for the type that setStatus stored. The name is also kept in the settings under a
 * key for each type, so that it is there when the platform reports no login.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A way on which a phone sends invitations, with the buttons to sign in there and out.</summary>
public sealed class ShareItem : ListItem
{
    private const int OtherNetwork = 1;

    /// <summary>
    /// The type is the index, so the order must follow the channel numbers; place 0 is empty
    /// because the channels start at 1.
    /// </summary>
    private static readonly string[] ICONS = ["", "share_tt", "share_fb", "share_e", "share_sms"];

    public Button btn_logout = null!, btn_share = null!, btn_login = null!;
    public Label l_title = null!, l_content = null!, l_img = null!, l_bg = null!;
    public int share_type;
    public string loginName = "";

    private sealed class Message : IKept { public string? Text; }

    /// <summary>What is sent; it stays in the language in which it was first asked for.</summary>
    private static string msg4Send => Stage.Current.One<Message>().Text ??= Datas.getArString("Share.Default_Msg");

    private static ISettings Store => Stage.Current.Services.Settings;
    private static string KeptName(int type) => "Share_LoginName_" + _Global.GetString(type);

    public void Init(int type, string loginName)
    {
        this.loginName = loginName;
        // Stored before the other overload runs, since that one reads this key when it has no
        // name.
        Store.Set(KeptName(type), loginName);
        Init(type);
    }

    public void Init(int type)
    {
        base.Init();
        var login = NativeCaller.IsShareLogin(type);
        // A name from the platform goes before the one already held, and the stored one is used
        // only when both are empty.
        if (login) loginName = NativeCaller.GetShareLoginName(type) ?? "";
        if (loginName == "") loginName = Store.Get(KeptName(type), "");
        l_title.SetFont(FontSize.Font_20, FontType.TREBUC);
        l_title.txt = Datas.getArString("Share.Share_Title_" + _Global.GetString(type));
        l_img.useTile = true;
        l_img.tile = TextureMgr.Instance.IconSpt.GetTile(ICONS[type]);
        setStatus(login, type);
        foreach (var (button, task) in ((Button, string)[])[(btn_login, "LOGIN"), (btn_share, "SHARE"), (btn_logout, "LOGOUT")])
            (button.clickParam, button.OnClickWithParam) = (task, buttonHandler);
    }

    /// <summary>Shows the buttons for one way to share. Letters and messages need no account.</summary>
    public void setStatus(bool login, int type)
    {
        share_type = type;
        // A type outside 1 to 4 is remembered, but leaves buttons and texts as they were.
        if (type is < OtherNetwork or > NewShareMenu.Sms) return;
        // Types 1 and 2 need an account. Type 2 without a login shows only the login button; type
        // 3 shows only the share button, whatever login says.
        var needsAccount = type <= NewShareMenu.Facebook;
        btn_share.SetVisible(login || !needsAccount);
        btn_logout.SetVisible(login && needsAccount);
        btn_login.SetVisible(!login && needsAccount);
        (btn_share.txt, btn_logout.txt, btn_login.txt) = (Datas.getArString("Common.Share"), Datas.getArString("Common.Logout"), Datas.getArString("Share.Btn_Login"));
        l_content.txt = login && needsAccount ? Datas.GetFormattedString("Share.LoginAs", loginName) : Datas.getArString("Share.Share_Content_" + _Global.GetString(type));
    }

    public void buttonHandler(object? param)
    {
        switch (param)
        {
            case "LOGIN" or "SHARE": NativeCaller.SendShareStatus(msg4Send, share_type); break;
            case "LOGOUT":
                NativeCaller.LogoutShare(share_type);
                // The row turns to signed out at once, without waiting for an answer. The name in
                // the settings stays.
                setStatus(false, share_type);
                break;
        }
    }

    /// <summary>A table of "type" and, where it is known, "loginName".</summary>
    public override void SetRowData(object? data)
    {
        if (data is not Hashtable row) return;
        var type = _Global.INT32(row["type"]);
        if (row["loginName"] is string name) Init(type, name);
        else Init(type);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // The background comes first, so that the rest is drawn over it.
        foreach (var part in (ReadOnlySpan<UIObject>)[l_bg, l_title, l_content, l_img, btn_logout, btn_login, btn_share]) part.Draw();
        Gui.Current.EndGroup();
    }
}
