/*
 * Runs the page of one opened mail, received or sent. ShowHeader derives the page's state from
 * g_header, fills inboxObject with it and then sets the buttons, so a change of g_header has to be
 * followed by that call. Claim and Fetch send requests whose replies first check that the same
 * mail is still open before they redraw it. Delete removes a mail, leaves the page if it still
 * shows that mail, and notifies the rest of the client.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>A mail: what it says, what came with it, and what can be done about it.</summary>
public sealed partial class SubEmailInbox : BaseSubEmail
{
    private const int InvitationLifetime = 259200;      // three days

    public InboxObj inboxObject = null!;
    public Button btnClaim = null!, refreshBtn = null!;
    public Label subEmailBgBottom = null!;

    private MessageDAO.PrizeItems? prizeItems;
    private bool g_isSystemUser, isOutTime, hasAskedTip;
    private string _giftCode = "";

    private int Id => _Global.INT32(g_header?["messageId"]);

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        inboxObject.Init();
        btnClaim.txt = Datas.getArString("EventCenter.ClaimBtn");
        refreshBtn.txt = Datas.getArString("Settings.ClearCache");
        (btnClaim.OnClick, refreshBtn.OnClick) = (Claim, Fetch);
        // The flag is set before the reply comes, so the tip is asked for once for this object,
        // however often Init runs and even if the request fails.
        if (hasAskedTip) return;
        hasAskedTip = true;
        VeskNet.reqLoadingTips(reply => inboxObject.SetMailTip(_Global.INT32(reply["mailTips"]) == 1 ? Datas.getArString("Mail.Tips") : ""), _ => { });
    }

    protected override void ShowHeader()
    {
        var header = g_header!;
        var isSent = g_type == Message.SENT_TYPE;
        // The other party: the receiver of a sent mail, the sender of a received one.
        g_userId = _Global.INT32(header[isSent ? "toUserId" : "fromUserId"]);
        g_isSystemUser = _Global.INT32(header["isSys"]) == 1;
        _MessageType = isSent ? 0 : _Global.INT32(header["messageType"]);
        _giftCode = _Global.GetString(header["giftCode"]);
        // Reads g_isSystemUser, so it must come after that is set. Sent mails have no gifts to
        // claim.
        prizeItems = isSent ? null : Message.Instance.GetPrizeInMail(Id, g_isSystemUser);
        // An invitation exactly 259200 seconds old can still be answered; one second later it
        // can't.
        isOutTime = _MessageType == AllianceInvite && GameMain.unixtime - _Global.INT64(header["unixTime"]) > InvitationLifetime;
        inboxObject.setData(g_type, header, g_userId, prizeItems);
        UpdateButtonState();
        ShowClaim();
    }

    /// <summary>
    /// False for null too, so a mail without gifts shows the usual buttons.
    /// </summary>
    private bool IsClaimable => prizeItems is { claimed: false, HasExpired: false };

    private void ShowClaim()
    {
        btnClaim.SetVisible(IsClaimable);
        // The claim button takes the place of the others: while gifts wait, the mail can't be
        // deleted, forwarded or answered with them.
        foreach (var button in (Button?[])[btnFwd, btnReply, btnDelete, btnBlock]) button?.SetVisible(!IsClaimable);
        refreshBtn.SetVisible(g_type != Message.SENT_TYPE);
    }

    public override void UpdateButtonState()
    {
        base.UpdateButtonState();
        var isPlain = _giftCode == "" && prizeItems == null;
        // A gift code or any gifts, even claimed ones, rule out replying, blocking and forwarding.
        // A plain system mail can still be forwarded.
        var isFromRuler = isPlain && _MessageType != AllianceSys && !g_isSystemUser && g_userId != 0;
        btnReply?.EnableBlueButton(isFromRuler);
        btnBlock.EnableBlueButton(isFromRuler && g_type != Message.SENT_TYPE);
        btnFwd?.EnableBlueButton(isPlain);
        // Comes after the base call, so that an expired invitation stays disabled whatever the
        // base has set.
        if (!isOutTime) return;
        btnAccept?.EnableBlueButton(false);
        btnRefuse?.EnableBlueButton(false);
    }

    private void Claim()
    {
        if (prizeItems is not { } prize) return;
        // Keeps a second click from sending another claim while the first is under way.
        btnClaim.SetDisabled(true);
        Message.Instance.ReqClaimRewards(prize, g_isSystemUser, _ =>
        {
            btnClaim.SetDisabled(false);
            if (prize == prizeItems) ShowHeader();
        });
    }

    /// <summary>Fetches the mail anew: its text may have changed. A reply of the other box changes nothing.</summary>
    private void Fetch()
    {
        if (g_header is not { } asked || g_type == Message.SENT_TYPE) return;
        // Copied now, because by the time of the reply the fields may belong to another mail.
        var (id, isSys) = (Id.ToString(CultureInfo.InvariantCulture), g_isSystemUser);
        Message.DownOneEmailData(isSys ? MessageCacheType.sysbox : MessageCacheType.inbox, id, reply =>
        {
            // The reply must be ok, hold the mail under its id within "message", and be taken into
            // the cache; otherwise nothing changes and no message appears.
            if (!_Global.GetBoolean(reply["ok"]) || reply.At("message", id) is not { } mail || !Message.Instance.UpdateEmailMessageCache(mail, isSys)) return;
            if (g_header == asked)
            {
                g_header = mail;
                ShowHeader();
            }
            // Told even when another mail is open by now, since the cache has been renewed all the
            // same.
            MenuMgr.Instance.PushMessage(Datas.getArString("Settings.ClearCacheSuccess"));
        }, errors =>
        {
            MenuMgr.Instance.PushMessage(Datas.getArString("Error.err_1719"));
            _GlobalLog.Log("req one message error !" + errors.ElementAtOrDefault(0));
        });
    }

    public override void handleReplyBtn()
    {
        if (g_isSystemUser) ErrorMgr.Instance.PushError("", Datas.getArString("MessagesModal.ActionNotAllowed"));
        else base.handleReplyBtn();
    }

    public override void handleBlock()
    {
        if (g_isSystemUser) ErrorMgr.Instance.PushError("", Datas.getArString("MessagesModal.ActionNotAllowed"));
        else base.handleBlock();
    }

    public override void Forward() => Screen.clickCompose(
        new LetterDraft("", After("MessagesModal.FWD"), Datas.getArString("MessagesModal.ForwardedMessage") + "\n" + GetDetailContent()));

    public override string GetDetailContent() => inboxObject.content;

    public override void handleDelete()
    {
        if (g_header is { } header) Delete(header);
    }

    private void Delete(HashObject header)
    {
        var (id, isSys) = EmailItem.KeyOf(g_type, header);
        if (g_type == Message.SENT_TYPE) Message.Instance.DeleteMessageOutbox(id, null);
        else Message.Instance.DeleteMessageInbox(id, isSys, null);
        // A delete can come late, after an accepted invitation's reply. The check keeps it from
        // closing another mail or a page opened on top.
        if (g_header == header && Screen.GetTopSubMenu() == this) Screen.PopSubMenu();
        sendNotification(Constant.Notice.DELETE_FUNC_ACTION, header);
    }

    public override void Update() => inboxObject.Update();

    public override void DrawItem()
    {
        subEmailBgBottom.Draw();
        base.DrawItem();
        inboxObject.Draw();
        btnClaim.Draw();
        refreshBtn.Draw();
    }
}
