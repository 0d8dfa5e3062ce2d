using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A line of a chat as a balloon beside the speaker's portrait: the player's own stand on the right. The kind of line tells its colour and its button.</summary>
public sealed partial class MessageBalloon : ListItem
{
    public Label leftLine = null!, rightLine = null!, time = null!, avatar = null!, avatarFrame = null!, corner = null!, balloon = null!, badge = null!;
    public Label username = null!, whisper = null!, alliance = null!, allianceLeagueIcon = null!, message = null!, item = null!;
    public Button balloonCopy = null!, btnHelp = null!, btnInfo = null!, transBtn = null!;
    public ReportShareItem reportShareItem = null!;
    /// <summary>The flag of the speaker's alliance, where others than its members read him.</summary>
    public AllianceEmblem alliEmblem = null!;

    private ChatRow row = new();
    private bool isMe, isMatch;
    private int march_x, march_y;
    private SharedReport? report;

    /// <summary>The row has another height now; its list is told.</summary>
    public Action? Resized { get; set; }

    public int uid => row.userid;
    public long timestamp => row.time;
    public bool isTimeSeparatorVisible { get; private set; }

    public void SetRowData(ChatRow told)
    {
        row = told;
        isMe = row.isMe ?? row.userid == Datas.Instance.tvuid();
        report = row.shareReport || row.AVAshareReport ? SharedReport.Read(row.message) : null;
        (balloonCopy.OnClick, btnInfo.OnClick) = (MoveMarch, playerProfile);
        btnHelp.txt = "";
        transBtn.OnClick = TransMessgae;
        foreach (var text in (Label[])[username, alliance, whisper]) text.mystyle.RichText = false;       // others chose these names
        foreach (var part in (UIObject[])[corner, badge, whisper, alliance, allianceLeagueIcon, item, btnHelp, avatarFrame, reportShareItem]) part.SetVisible(false);
        alliEmblem.SetVisible(false);
        (username.txt, alliance.txt) = (row.username, "");
        Paint("white");
        Write();
        Dress();
        (isHaveTrans, isTranIng, transBtn.txt) = (false, false, T("Chat.Translate_Text1"));
        transBtn.SetVisible(!isMe && report == null && !isMatch && row.userid > 0 && GameMain.Instance.IsTrans());
        layout();
    }

    /// <inheritdoc cref="ChatRow.Renew"/>
    public void Renew(AllianceRequest told)
    {
        if (row.Renew(told)) SetRowData(row);
    }

    /// <summary>A place on the map is marked, and can be tapped. What looks like markup in the line itself stays as it was written.</summary>
    private void Write()
    {
        isMatch = false;
        var text = row.message;
        if (report != null)
        {
            Say("", false);
            reportShareItem.SetVisible(true);
            reportShareItem.SetData(report.Attacker, report.Defender, report.HasAttackerWon);
            return;
        }
        if (GameMain.Instance.getScenceLevel() != GameMain.AVA_MINIMAP_LEVEL)
            _Global.GetPositionFromString(_Global.Plain(row.message), ref text!, ref isMatch, ref march_x, ref march_y);
        Say(isMatch ? text : row.message, isMatch);
    }

    private void Say(string text, bool isMarked) => (message.txt, message.mystyle.RichText) = (text, isMarked);

    /// <summary>A speaker's own frame takes the place of the colour.</summary>
    private void Paint(string color) => balloon.mystyle.Normal.Background = Bubble(row.face.ChatFrame, color);

    internal static ITexture? Bubble(string frame, string color) =>
        (frame is "" or ChatFace.NoFrame ? null : TextureMgr.Instance.FindPicture(frame)) ?? TextureMgr.Instance.LoadTexture("ui_chat_" + color, TextureType.DECORATION);

    /// <summary>Shows or hides the time above the row.</summary>
    public void SetTimeSeparatorVisible(bool v)
    {
        if (v == isTimeSeparatorVisible || v && row.time < 0) return;
        isTimeSeparatorVisible = v;
        if (v) time.txt = _Global.DateTimeChatFormat(row.time);
        layout();
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        if (isTimeSeparatorVisible)
        {
            leftLine.Draw();
            time.Draw();
            rightLine.Draw();
        }
        foreach (var part in Parts) part.Draw();
        alliEmblem.Draw();
        if (!isMe) btnInfo.Draw();
        btnHelp.Draw();
        transBtn.Draw();
        balloonCopy.Draw();
        gui.EndGroup();
    }

    // PERF: made once, not in each pass.
    private UIObject[] Parts => parts ??= [avatar, avatarFrame, corner, balloon, badge, username, whisper, alliance, allianceLeagueIcon, message, reportShareItem, item];
    private UIObject[]? parts;
}
