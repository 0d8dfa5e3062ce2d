/*
 * Fills and draws the view of one opened mail. setData writes the header at once, asks Message for
 * the body, which ShowBody receives through a callback, and rebuilds the scrolling list from head,
 * text, gifts and code. Init has to run first, since it groups the labels and buttons into the
 * parts that setData adds to the list. The header kept from the last setData later decides where
 * the action button leads. The tip is drawn outside the scroll view, which gives up height for it.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The sheet of a mail: from whom and when, what it says, where it leads, what came with it.</summary>
public sealed partial class InboxObj : UIObject
{
    private const int AllianceInvite = 1, AllianceChangePosition = 3, AllianceRequestJoin = 4;
    /// <summary>
    /// Height of the scroll view while no tip is shown. ShowTip takes the tip's height off it: a
    /// background 60 high would leave 641.
    /// </summary>
    private const int Whole = 701;
    private const string urlPrefix = "url:";

    public Label labelDate = null!, iconEnvelope = null!, messageToOrFrom = null!, messageSubject = null!, messageBody = null!, divideline1 = null!;
    public Button userName = null!, actionBtn = null!, giftCodeCopyBtn = null!;
    public Linker linker = null!;
    public ScrollView scrollView = null!;
    /// <summary>The parts that scroll, one below the other.</summary>
    public ComposedUIObj head = null!, messageComponent = null!, giftCodeComponent = null!;
    public Label rewardsSplitLine = null!, rewardsStatusLabel = null!, rewardsHeaderLabel = null!;
    public NewSubItemPair rewardsItemPairTemplate = null!;
    public Label giftCodeTitle = null!, giftCodeDesc = null!, mailTipBg = null!, mailTipIcon = null!, mailTip = null!;

    private string cachedTipMessage = "";
    private HashObject header = new();
    private int g_userId;

    /// <summary>The text, as it is forwarded.</summary>
    public string content { get; private set; } = "";

    public override void Init()
    {
        base.Init();
        scrollView.Init();
        head.component = [iconEnvelope, messageToOrFrom, userName, labelDate, messageSubject, divideline1];
        messageComponent.component = [messageBody, actionBtn, linker];
        giftCodeComponent.component = [giftCodeTitle, giftCodeDesc, giftCodeCopyBtn];
        foreach (var part in (UIObject[])[head, messageComponent, giftCodeComponent, rewardsSplitLine, rewardsStatusLabel, rewardsHeaderLabel]) part.Init();
        foreach (var text in (SimpleUIObj[])[userName, messageSubject, messageBody, giftCodeDesc]) text.mystyle.RichText = false;      // others write into them
        (giftCodeTitle.txt, giftCodeCopyBtn.txt) = (Datas.getArString("Giftcode.Title"), Datas.getArString("Giftcode.Copy"));
        (userName.OnClick, giftCodeCopyBtn.OnClick, actionBtn.OnClick) = (ShowSender, CopyCode, Act);
    }

    /// <summary>
    /// Only stores the text. A mail already on show gets it with its next setData, where ShowTip
    /// reads it.
    /// </summary>
    public void SetMailTip(string text) => cachedTipMessage = text;

    public void setData(int type, HashObject header, int userId, MessageDAO.PrizeItems? prizeItems)
    {
        (this.header, g_userId) = (header, userId);
        var (isSent, kind) = (type == Message.SENT_TYPE, _Global.INT32(header["messageType"]));
        iconEnvelope.setBackground(kind == AllianceInvite && !isSent ? "Invitations_icon" : "fuction_icon_Mail2_big", TextureType.DECORATION);
        messageToOrFrom.txt = Datas.getArString(isSent ? "Common.To" : "Common.From") + ":  ";
        (labelDate.txt, messageSubject.txt) = (_Global.DateTime(_Global.INT64(header["unixTime"])), _Global.GetString(header["subject"]));
        ShowName(isKnown: userId != 0 && _Global.INT32(header["isSys"]) != 1);
        // Emptied before the body is asked for, so that a mail forwarded before its text has come
        // does not carry the text of the mail shown before.
        content = "";
        // A sent mail hands on kind 0, so its type can't bring up the action button; only
        // isInvitation in the body still can.
        Message.Instance.view(type switch { Message.INBOX_TYPE => "inbox", Message.INBOX_TYPE2 => "sysInbox", _ => "outbox" }, _Global.INT32(header["messageId"]),
            body => ShowBody(body, isSent ? 0 : kind), _Global.INT32(header["isSys"]) == 1);

        scrollView.clearUIObject();
        scrollView.addUIObject(head);
        scrollView.addUIObject(messageComponent);
        AddGifts(prizeItems);
        var code = _Global.GetString(header["giftCode"]);
        giftCodeDesc.txt = code;
        if (code != "") scrollView.addUIObject(giftCodeComponent);
        // The tip needs a mail with neither code nor gifts, and a text that has been set.
        ShowTip(code == "" && prizeItems == null && cachedTipMessage != "");
        scrollView.MoveToTop();
        scrollView.AutoLayout();
    }

    private void ShowName(bool isKnown)
    {
        userName.txt = EmailItem.SenderOf(header);
        userName.SetNormalTxtColor(isKnown ? FontColor.New_PopUp_Title_Green : FontColor.TabNormal);
        // A click leads to the sender's page only for a player: user id 0 and system mails leave
        // the name disabled.
        userName.SetDisabled(!isKnown);
        // The name starts where the caption before it ends, and that width changes with the
        // language. The caption's text must therefore be set before this runs, as setData does.
        userName.rect.X = messageToOrFrom.rect.X + messageToOrFrom.GetWidth();
    }

    private void ShowBody(HashObject body, int kind)
    {
        messageBody.txt = content = _Global.GetString(body["messageBody"]);
        // The height must follow the new text before anything is placed by
        // messageBody.rect.Bottom. With neither button nor link, the part ends at the text;
        // otherwise Below makes it longer.
        messageBody.rect.Height = messageBody.GetTxtHeight();
        messageComponent.rect.Height = messageBody.rect.Bottom;
        // Kinds 1 and 4 always get the button, kind 3 only when MyOfficerType() is above 0, and
        // other kinds only when the body sets isInvitation. The button wins over a link when a
        // mail has both.
        var isAction = _Global.INT32(body["isInvitation"]) != 0 || kind is AllianceInvite or AllianceRequestJoin
            || kind == AllianceChangePosition && Alliance.Instance.MyOfficerType() > 0;
        var target = _Global.GetString(body["destination"]);
        actionBtn.SetVisible(isAction);
        linker.SetVisible(!isAction && target != "");
        if (isAction)
        {
            actionBtn.txt = Datas.getArString(kind == AllianceInvite ? "Alliance.InviteSettings" : "Common.ClickToAction");
            actionBtn.SetFont();
            actionBtn.rect.Width = _Global.GUICalcWidth(actionBtn.mystyle, actionBtn.txt) + 30;
            Below(actionBtn, 20);
        }
        else if (target != "")
        {
            var caption = _Global.GetString(body["displayTxt"]);
            // "url:abc" passes "abc" to setUrlLinker, while "shop" goes whole to setInnerLinker.
            // The prefix is compared with case, so "URL:abc" counts as an inner target.
            if (target.StartsWith(urlPrefix, StringComparison.Ordinal)) linker.setUrlLinker(caption, target[urlPrefix.Length..]);
            else linker.setInnerLinker(caption, target);
            Below(linker, 30);
        }
    }

    /// <summary>
    /// Places a part under the text and stretches messageComponent to hold it: with the text ending
    /// at 200, a gap of 20 and a part 40 high, Y is 220 and the component's height 260.
    /// </summary>
    private void Below(UIObject part, float gap)
    {
        part.rect.Y = messageBody.rect.Bottom + gap;
        messageComponent.rect.Height = part.rect.Bottom;
    }

    /// <summary>Invitations lead to who may send them, all else to the alliance.</summary>
    private void Act()
    {
        if (_Global.INT32(header["messageType"]) == AllianceInvite) MenuMgr.Instance.PushMenu("UserSettingMenu", 0);
        else MenuMgr.Instance.mainChrom?.openAlliance(null);
    }

    private void AddGifts(MessageDAO.PrizeItems? prize)
    {
        if (prize == null) return;
        // Gifts that were claimed or have expired are still listed, but covered, with a status
        // line in place of the header. Claimed comes before expired when both hold.
        var isGone = prize.claimed || prize.HasExpired;
        rewardsStatusLabel.txt = Datas.getArString(prize.claimed ? "MessageReward.Claimed" : "MessageReward.Expired");
        rewardsHeaderLabel.txt = Datas.getArString("MessageReward.RewardTitle");
        scrollView.addUIObject(rewardsSplitLine);
        scrollView.addUIObject(isGone ? rewardsStatusLabel : rewardsHeaderLabel);
        var (items, counts) = (prize.items, prize.itemsCount);
        // Two items share a row: three items give the pairs 0 and 1, then 2 and null. Each index
        // is read from counts too, so itemsCount must be at least as long as items.
        for (var i = 0; i < items.Length; i += 2)
        {
            var pair = Copies.Of(rewardsItemPairTemplate);
            pair.Init();
            pair.SetVisible(true);
            pair.SetData(Gift(i), i + 1 < items.Length ? Gift(i + 1) : null);
            scrollView.addUIObject(pair);
        }

        Hashtable Gift(int at) => new() { ["InventoryInfo"] = new InventoryInfo { id = items[at], quant = counts[at] }, ["ShouldCover"] = isGone };
    }

    private void ShowTip(bool isShown)
    {
        foreach (var part in (Label[])[mailTipBg, mailTipIcon, mailTip]) part.SetVisible(isShown);
        mailTip.txt = cachedTipMessage;
        scrollView.rect.Height = isShown ? Whole - mailTipBg.rect.Height : Whole;
    }

    private void CopyCode()
    {
        ClipboardHelper.Copy(giftCodeDesc.txt);
        MenuMgr.Instance.PushMessage(Datas.getArString("Giftcode.CopyTips"));
    }

    public override void Update() => scrollView.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        scrollView.Draw();
        // Drawn after the list and outside it, so that the tip stays in place while the mail
        // scrolls.
        mailTipBg.Draw();
        mailTipIcon.Draw();
        mailTip.Draw();
        Gui.Current.EndGroup();
    }
}
