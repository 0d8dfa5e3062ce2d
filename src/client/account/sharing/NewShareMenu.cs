/*
 * Shows the player's invitation code, copies the invitation to the clipboard, and settles what the
 * platform reports about sharing. OnPush asks the server for the code if there is none yet;
 * TakeCode stores it and ShowCode brings label and mail button into line. Apart from this,
 * handleNotification gets the platform's messages and reports logins and sent invitations to
 * share.php. Both requests end in shareResult, which credits the gems and items in the reply.
 */
using System.Collections;
using System.Globalization;

namespace Highmarch.Client;

/// <summary>The player's invitation: a code that brings gifts to whoever redeems it, and the ways on which it can be sent.</summary>
public sealed class NewShareMenu : HeadedMenu
{
    /// <summary>
    /// These numbers also stand at the front of the platform's messages, and ShareItem uses them as
    /// types, so they must agree everywhere.
    /// </summary>
    internal const int Facebook = 2, Email = 3, Sms = 4;

    public Label l_rect = null!, l_title1 = null!, l_title2 = null!;
    public Button btn_logInOut = null!, btn_help = null!, btn_fbPost = null!, btn_fbInvite = null!, btn_mail = null!, btn_sms = null!;
    public string inviteCodeDescKey = "", facebookPostButtonKey = "", facebookPostTitleKey = "", facebookPostContentKey = "", facebookPostActionKey = "";

    /// <summary>
    /// Set once share.php has answered; from then on shareLoginOk reports no further login until
    /// Init clears it.
    /// </summary>
    private bool fb_login_sended;
    private string inviteCode = "", serverName = "";

    public bool HasInviteCode => inviteCode != "";

    public override void Init()
    {
        base.Init();
        fb_login_sended = false;
        foreach (var (button, text) in ((Button, string)[])[
            (btn_fbInvite, "Share.Btn_Facebook"), (btn_mail, "Share.Btn_Mail"),
            (btn_sms, "Share.Btn_SMS"), (btn_fbPost, facebookPostButtonKey)])
        {
            button.txt = Datas.getArString(text);
            // All start disabled. ShowCode, at the end of Init, enables the mail button if a code
            // is there.
            button.EnableBlueButton(false);
        }
        // Only phones have these.
        foreach (var button in (Button[])[btn_logInOut, btn_fbInvite, btn_sms]) button.SetVisible(NativeCaller.Platform.IsAndroid);
        btn_mail.OnClick = CopyInvitation;
        btn_help.setNorAndActBG("icon_i", "icon_i");
        btn_help.OnClick = () => MenuMgr.Instance.PushMenu("InGameHelp",
            new InGameHelpSetting { name = Datas.getArString("IngameHelp.FBInvite_Title"), type = "", key = "FBInvite" },
            "trans_horiz");
        l_rect.setBackground("square_blackorg", TextureType.DECORATION);
        l_title1.txt = Datas.getArString("Share.ShareTitle1");
        // Init does not clear the code, so one that has come before is shown again at once.
        ShowCode();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString("Common.Share"));
        // Asked only while the code is missing, so opening the menu again costs no request.
        if (!HasInviteCode) ReqInviteCode();
    }

    /// <summary>
    /// On failure the text without a code is shown, and the next opening asks again.
    /// </summary>
    private void ReqInviteCode() => VeskNet.reqWWW("inviteCode.php", new() { ["op"] = "get_invite_code" }, TakeCode, _ => ShowCode());

    internal void TakeCode(HashObject reply)
    {
        (inviteCode, serverName) = (_Global.GetString(reply["invite_code"]), _Global.GetString(reply["world_name"]));
        ShowCode();
    }

    private void ShowCode()
    {
        // The code is put in by plain replacement, so other braces in the text do no harm.
        l_title2.txt = HasInviteCode ? Datas.getArString(inviteCodeDescKey).Replace("{0}", inviteCode, StringComparison.Ordinal) : Datas.getArString("Share.ShareTitle2");
        btn_mail.EnableBlueButton(HasInviteCode);
    }

    /// <summary>Copies the invitation, ready to be put into a letter.</summary>
    private void CopyInvitation()
    {
        // The text gets the world's name first and the code second. The button is enabled only
        // with a code.
        ClipboardHelper.Copy(Datas.GetFormattedString(facebookPostContentKey, serverName, inviteCode));
        MenuMgr.Instance.PushMessage(Datas.getArString("Share.Copied"));
    }

    public override void handleNotification(string? type, object? body)
    {
        // A body that is no string becomes empty text, which the handlers below drop for lack of a
        // separator.
        var text = body as string ?? "";
        switch (type)
        {
            case Constant.Notice.ShareLogInOK: shareLoginOk(text); break;
            case Constant.Notice.ShareSendInvite: shareSendInvite(text); break;
            // A failed login is told only while the menu is open; otherwise the message falls
            // through and nothing happens.
            case Constant.Notice.ShareLogInFailed when IsOpen: ErrorMgr.Instance.PushError("", Datas.getArString("Share.LoginFailed_Content")); break;
            case Constant.Notice.ShareSendFBPostOK or Constant.Notice.ShareSendFBPostFailed: _GlobalLog.Log($"[NewShareMenu {type}] returned string: {text}"); break;
        }
    }

    private static bool IsOpen => MenuMgr.Instance.hasMenuByName("ShareMenu");

    /// <summary>"2:{...}": the channel, and what its service tells of the player.</summary>
    private void shareLoginOk(string text)
    {
        // Split into two at most, because the JSON has colons of its own: only the first one parts
        // channel and answer. Text without a colon, or from another channel, is dropped.
        if (!IsOpen || fb_login_sended || text.Split(':', 2) is not [var channel, var told] || _Global.INT32(channel) != Facebook) return;
        var fields = new Hashtable { ["type"] = "fb", ["action"] = "login" };
        // Each value is sent as text. An answer that parses to null adds nothing, and the login is
        // still reported.
        foreach (var (key, value) in JSONParse.defaultInst().Parse(told) ?? []) fields[key] = _Global.GetString(value);
        VeskNet.reqWWW("share.php", fields, shareResult, null);
    }

    /// <summary>Counts an invitation that was sent. The text tells the channel and who was invited: "2,id,id".</summary>
    private void shareSendInvite(string text)
    {
        _GlobalLog.Log("result:" + text);
        // "2,7,9" gives channel "2" and two invited, 7 and 9. A channel with nobody behind it is
        // dropped.
        if (text.Split(',') is not [var channel, .. { Length: > 0 } invited]) return;
        var type = _Global.INT32(channel) switch { Facebook => "fb", Email => "email", Sms => "sms", _ => "" };
        if (type == "") return;
        VeskNet.reqWWW("share.php", new() { ["type"] = type, ["action"] = "invite", ["invites"] = invited.Length, ["inviteIds"] = string.Join(',', invited) }, shareResult, null);
        // Counted as soon as the request is made, whatever the server answers.
        ShareCounts.Add(invited.Length);
    }

    private void shareResult(HashObject reply)
    {
        fb_login_sended = true;
        // Only a number above 0 is credited and told.
        if (_Global.INT32(reply["gems"]) is > 0 and var gems)
        {
            Payment.Instance.AddGems(gems);
            MenuMgr.Instance.PushMessage(Datas.getArString("Share.Get_Gems"));
        }
        var got = false;
        // The number is read from the sixth character on, so a key of seven characters ending in
        // 42 gives item 42. Shorter keys, signs or spaces in the number, and counts of 0 or less
        // are passed over, and the loop goes on with the next entry.
        foreach (var (key, told) in reply["items"] ?? [])
        {
            // Five letters, then the item's number.
            if (key.Length <= 5 || !int.TryParse(key.AsSpan(5), NumberStyles.None, CultureInfo.InvariantCulture, out var item) || _Global.INT32(told) is not (> 0 and var count))
                continue;
            MyItems.Instance.AddItem(item, count);
            got = true;
        }
        // One message, however many items came.
        if (got) MenuMgr.Instance.PushMessage(Datas.getArString("Share.Get_Gifts"));
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[l_rect, l_title1, l_title2, btn_logInOut, btn_fbInvite, btn_mail, btn_sms, btn_help]) part.Draw();
    }
}
