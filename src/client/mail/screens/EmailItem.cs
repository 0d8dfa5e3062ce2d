using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A mail or a report in its list. In edit mode its texts make room for a tick. It knows what it shows by id and box: places in the list change.</summary>
public sealed class EmailItem : ListItem
{
    private const float Slide = 50, SlideSpeed = 5;
    private const int AllianceInvite = 1, AllianceSys = 2;
    private static readonly Color g_originalColor = new(0.424f, 0.282f, 0.149f), g_clickColor = Color.White;

    public Label userName = null!, date = null!, subject = null!, reportMes = null!, reportSub = null!,
        iconGoto = null!, frame = null!, envelopeIcon = null!, bgClick = null!, bgUnread = null!;
    /// <summary>Something in the mail waits to be claimed.</summary>
    public Label gift = null!;
    public ToggleButton btnNewMultiSelect = null!;
    public Button clickBtn = null!;

    private EmailMenu menu = null!;
    private Label[] texts = [], moving = [];
    private string openEnvelope = "";
    private int messageType;
    private float moved;

    public bool isSysBox { get; private set; }
    public bool hasRead { get; private set; }
    public bool isClicked { get; private set; }
    public int id { get; private set; }

    public bool isSelect => btnNewMultiSelect.selected;

    private bool IsReport => messageType == Message.REPORT_TYPE;

    /// <summary>What an entry of a list is known by: mails of both boxes may have one number.</summary>
    public static (int Id, bool IsSys) KeyOf(int type, HashObject header) =>
        type == Message.REPORT_TYPE ? (_Global.INT32(header["rid"]), false) : (_Global.INT32(header["messageId"]), _Global.INT32(header["isSys"]) == 1);

    /// <summary>The name to show for who wrote a mail: an alliance speaks with its own.</summary>
    public static string SenderOf(HashObject header) => _Global.INT32(header["messageType"]) == AllianceSys && header["allianceName"]?.Value is string { Length: > 0 } alliance
        ? Datas.getArStringWithParams("Alliance.MessageSender", alliance) : _Global.GetString(header["displayName"]);

    public void resetData(EmailMenu menu, int type, HashObject header)
    {
        (this.menu, messageType, useGroupDraw) = (menu, type, false);
        (id, isSysBox) = KeyOf(type, header);
        clickBtn.OnClick = handleGoto;
        (texts, moving) = ([userName, date, subject, reportMes, reportSub], [envelopeIcon, userName, subject, reportMes, reportSub]);
        foreach (var text in texts) text.mystyle.RichText = false;      // others write into them
        hasRead = _Global.GetString(header["messageRead"]) == "1";
        foreach (var part in (Label[])[reportMes, reportSub]) part.visible = IsReport;
        foreach (var part in (Label[])[userName, subject, date]) part.visible = !IsReport;
        if (IsReport) ShowReport(header);
        else ShowMail(header);
        setClicked(false);
        gift.SetVisible(false);
    }

    private void ShowReport(HashObject header)
    {
        reportSub.txt = _Global.GetString(header["subject"]);
        reportMes.txt = _Global.GetString(header["date"]);
        var isWon = _Global.INT32(header["marchtype"]) is Constant.MarchType.COLLECT or Constant.MarchType.COLLECT_RESOURCE && _Global.INT32(header["defid"]) == 0
            || Message.Instance.IsSuccessReport(header, header["boxContent"] ?? new());
        envelopeIcon.setBackground(isWon ? "icon_reports_win" : "icon_reports_lose", TextureType.DECORATION);
    }

    private void ShowMail(HashObject header)
    {
        var invites = _Global.INT32(header["messageType"]) == AllianceInvite && messageType != Message.SENT_TYPE;
        openEnvelope = invites ? "Invitations_small2" : "fuction_icon_smallMail2";
        envelopeIcon.setBackground(hasRead ? openEnvelope : invites ? "Invitations_small1" : "fuction_icon_smallMail1", TextureType.DECORATION);
        (userName.txt, subject.txt) = (SenderOf(header), _Global.GetString(header["subject"]));
        date.txt = _Global.DateTime(_Global.INT64(header["unixTime"]));
    }

    public override void Update()
    {
        var way = SlideSpeed * Stage.Current.Clock.Beat * (menu.isEditable() ? 1 : -1);
        way = Math.Clamp(moved + way, 0, Slide) - moved;
        if (way == 0) return;
        moved += way;
        foreach (var part in moving) part.rect.X += way;
    }

    public override void DrawItem()
    {
        (hasRead ? frame : bgUnread).Draw();
        if (isClicked) bgClick.Draw();
        if (!menu.isEditable()) clickBtn.Draw();
        envelopeIcon.Draw();
        foreach (var text in texts) text.Draw();
        gift.Draw();
        if (moved >= Slide) btnNewMultiSelect.Draw();
        iconGoto.Draw();
    }

    /// <summary>Ticks the row, or takes the tick away. While all rows are selected the player can't do that himself.</summary>
    public void Tick(bool isAllSelected)
    {
        btnNewMultiSelect.SetSelected(isAllSelected);
        btnNewMultiSelect.SetDisabled(isAllSelected);
    }

    private void handleGoto()
    {
        if (Message.Instance.FindHeader(messageType, id, isSysBox) is < 0) return;
        setClicked(true);
        setReaded();
        var shown = new MailPage(messageType, id, isSysBox);
        if (IsReport) menu.clickReport(shown);
        else menu.clickInbox(shown);
    }

    public void setClicked(bool click)
    {
        isClicked = click;
        foreach (var text in texts) text.mystyle.Normal.TextColor = click ? g_clickColor : g_originalColor;
    }

    /// <summary>The envelope of a mail opens; a report keeps the picture of how it went.</summary>
    public void setReaded()
    {
        if (hasRead) return;
        hasRead = true;
        if (!IsReport) envelopeIcon.setBackground(openEnvelope, TextureType.DECORATION);
    }

    /// <summary>Marks the row as read, after the whole list was read at once.</summary>
    public void SetRead() => hasRead = true;
}
