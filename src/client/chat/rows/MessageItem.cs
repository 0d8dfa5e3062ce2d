/*
 * Shows a chat line as a plain row, in one of two forms that share no parts. SetRowData resets
 * what an earlier line may have left, then either ShowNotice lays out rules and awards, or Dress
 * chooses colours, sign and buttons and Place measures the result. Dress must come before Place,
 * because the texts, widths and visibility it sets decide the positions and the height. The flag
 * isNotice tells Draw which set of parts to draw, and hasProfile tells handleClick whether a tap
 * opens the speaker's profile.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant.ChatType;

namespace Highmarch.Client;

/// <summary>A line of a chat without a balloon: the sign of its channel, name and time, and the words below. Lists whose row template is one show their lines so.</summary>
public sealed class MessageItem : ListItem
{
    /// <summary>
    /// Ordinary words run from 70 to 555. A request ends at 490 and a line that can be helped at
    /// 400, which leaves room for their buttons.
    /// </summary>
    private const float TextLeft = 70, HelpLeft = 100, TextWidth = 485, RequestWidth = 420,
        HelpWidth = 300, NameWidth = 280, WhisperWidth = 440, Gap = 10, BelowName = 15, LeastHelp = 70;

    private static readonly Color colorSelfName = new(0, 0.337f, 0.129f), colorSelfMessage = new(0.286f, 0.416f, 0.004f), colorWhisperName = new(0.929f, 0.322f, 0),
        colorWhisperMessage = new(0.929f, 0.459f, 0.122f), colorOtherName = new(0.51f, 0.263f, 0),
        colorOtherMessage = new(0.505f, 0.317f, 0.11f), colorNoUser = new(0.49f, 0.49f, 0.49f);

    /// <summary>
    /// These are used without a null check, so they must be assigned before SetRowData is called.
    /// </summary>
    public Label userName = null!, message = null!, time = null!, iconType = null!, alliance = null!, helpBg = null!;
    public Button helpBtn = null!, answerBtn = null!, btnUserInfo = null!, btnBackground = null!;
    /// <summary>The parts of lines that tell the chat's rules, and of awards.</summary>
    public Label iconRules = null!, chatRules = null!, bgChatRules = null!;
    /// <summary>
    /// The alliance's picture is also the sign of kinds that choose no other.
    /// </summary>
    public ITexture? picGlobal, picAlliance, picWhisper;
    /// <summary>
    /// Colours name and words of an exception, and the words of an award.
    /// </summary>
    public Color colorException;

    private ChatRow row = new();
    private bool isNotice, hasProfile;
    /// <summary>
    /// The tail that names a whisper's receiver. Dress sets it and Place joins it to the clipped
    /// name; it is emptied for each new line.
    /// </summary>
    private string whisperTo = "";

    /// <summary>
    /// The kind the row is shown as, which can differ from the type of its ChatRow.
    /// </summary>
    public string type { get; private set; } = "";
    public int uid => row.userid;

    public override void SetRowData(object? data)
    {
        // Null or data of another class leaves the row as it was.
        if (data is not ChatRow told) return;
        row = told;
        // A line marked as an answer in additionalInfo is shown as one, whatever its own type
        // says.
        type = row.additionalInfo == CHAT_ALCRQANSWER ? CHAT_ALCRQANSWER : row.type;
        (isNotice, whisperTo) = (type is CHAT_RULE or CHAT_AWARD, "");
        foreach (var text in (Label[])[userName, message, alliance, chatRules]) text.mystyle.RichText = false;      // others wrote it
        foreach (var part in (UIObject[])[helpBtn, helpBg, answerBtn]) part.SetVisible(false);
        helpBg.setBackground("chat_help_DialogBox", TextureType.DECORATION);
        btnUserInfo.OnClick = btnBackground.OnClick = handleClick;
        (userName.txt, message.txt, time.txt, alliance.txt) = (row.username, row.message, row.time < 0 ? "" : _Global.DateTimeChatFormat(row.time), row.allianceName);
        alliance.SetVisible(row.allianceName != "");
        (message.rect.X, message.rect.Width) = (TextLeft, TextWidth);
        iconType.SetVisible(type != CHAT_EXCEPTION);
        // A first guess that Dress may overrule: Request sets it to true, Help and Silence to
        // false.
        hasProfile = row.userid != Datas.Instance.tvuid();
        if (isNotice) ShowNotice();
        else
        {
            Dress();
            Place();
        }
    }

    private void Dress()
    {
        var isOwn = row.userid == Datas.Instance.tvuid();
        Tint(isOwn ? colorSelfName : colorOtherName, isOwn ? colorSelfMessage : colorOtherMessage);
        // Set before the switch, so kinds without a branch keep this sign and the colours above.
        iconType.Background = picAlliance;
        switch (type)
        {
            case CHAT_GLOBLE: iconType.Background = picGlobal; break;
            case CHAT_PRIVATE_ONE2ONE: iconType.Background = picWhisper; break;
            case CHAT_ALLIANCE or CHAT_ALLIANCE_OFFICER:
                changeIconForAlliance(row.title, row.isMVP);
                // Among members the alliance's name would be the same on each line, so it is
                // hidden; SetRowData has shown it if there was one.
                alliance.SetVisible(false);
                break;
            case CHAT_ALCRQANSWER:
                Request(isOwn);
                // The answer is shown under the alliance's title instead of the speaker's name,
                // though a tap still opens the speaker's profile.
                userName.txt = T("Common.Alliance");
                alliance.SetVisible(false);
                break;
            case CHAT_ALCREQUEST:
                Request(isOwn);
                // Narrowed here, before Place measures how high the words are.
                message.rect.Width = RequestWidth;
                alliance.SetVisible(true);
                // The label for the alliance's name tells the kind of request instead; a null
                // request or a type other than 0 and 1 reads as a march request.
                alliance.txt = T(row.request?.Type switch { 0 => "Alliance.ReinforceRequest", 1 => "Alliance.ResourceRequest", _ => "Alliance.MarchRequest" });
                answerBtn.SetVisible(true);
                answerBtn.OnClick = row.SendMarch;
                break;
            case HELP_FOUNDER_INITIATE or HELP_HELPER_CONFIRM:
                Help(type == HELP_HELPER_CONFIRM);
                break;
            case CHAT_WHISPER:
                whisperTo = $" [{T("Common.WhisperTo")} {row.to}]";
                iconType.Background = picWhisper;
                Tint(colorWhisperName, colorWhisperMessage);
                break;
            case CHAT_NOT_ONLINE or CHAT_NO_USER:
                (time.txt, message.txt) = ("", $"{row.to} {T(type == CHAT_NO_USER ? "Chat.UserNotExist" : "Chat.NotOnline")}");
                iconType.Background = picWhisper;
                Tint(colorNoUser, colorNoUser);
                Silence();
                break;
            case CHAT_EXCEPTION:
                Tint(colorException, colorException);
                Silence();
                break;
        }
    }

    /// <summary>Leaves out the profile, for lines that no ruler has said.</summary>
    private void Silence()
    {
        // Runs after SetRowData has set both from the line's speaker and alliance, and overrides
        // them.
        hasProfile = false;
        alliance.SetVisible(false);
    }

    private void Request(bool isOwn)
    {
        // Overrides the rule that own lines open no profile, and the colours below replace those
        // Dress has just set.
        hasProfile = true;
        changeIconForAlliance(row.title, row.isMVP);
        if (isOwn) changeTextColor("#005621ff", "#736a01ff");
        else changeTextColor("#842828ff", "#842828ff");
    }

    private void Help(bool canHelp)
    {
        hasProfile = false;
        helpBg.SetVisible(true);
        // The box and the indent are for both kinds of help line. One that cannot be helped
        // returns early and so keeps the full width and a hidden button.
        message.rect.X = HelpLeft;
        message.mystyle.Normal.TextColor = colorSelfMessage;
        if (!canHelp) return;
        message.rect.Width = HelpWidth;
        helpBtn.SetVisible(true);
        helpBtn.OnClick = () => row.GiveHelp(() => SetHelpButtonEnabled(false));
        // The button may still be disabled from the line shown before; it is greyed again when
        // GiveHelp reports that there is nothing more to do.
        SetHelpButtonEnabled(true);
    }

    public void SetHelpButtonEnabled(bool on)
    {
        helpBtn.SetDisabled(!on);
        helpBtn.setNorAndActBG($"button_ChatHelp_{(on ? "Brown" : "Gray")}_normal", $"button_ChatHelp_{(on ? "Brown" : "Gray")}_down");
    }

    public void changeIconForAlliance(int title, bool isMVP)
    {
        // MVP goes before office, and offices other than 1 and 2 get the alliance's picture. The
        // sign uses iconType itself, so the channel's picture is replaced.
        if (!isMVP && title is not (1 or 2)) iconType.Background = picAlliance;
        else iconType.setBackground(isMVP ? "mvp" : title == 1 ? "icon_Chancellors" : "icon_Vice_Chancellors", TextureType.ICON);
    }

    /// <summary>Takes both colours as "#" and six hexadecimal digits.</summary>
    public void changeTextColor(string name, string text) => Tint(Constant.ColorValue.FromHTMLHexString(name), Constant.ColorValue.FromHTMLHexString(text));

    /// <summary>
    /// The time has the colour of the name.
    /// </summary>
    private void Tint(Color name, Color text) => (userName.mystyle.Normal.TextColor, time.mystyle.Normal.TextColor, message.mystyle.Normal.TextColor) = (name, name, text);

    /// <summary>The name gives way to the alliance, and a whisper still tells whom it was for. The words decide how high the row is.</summary>
    private void Place()
    {
        // A whisper may use the wide column only when no alliance stands to the right. The name is
        // clipped before the alliance is placed, as its final width is needed there.
        userName.rect.Width = whisperTo != "" && !alliance.visible ? WhisperWidth : NameWidth;
        userName.txt = _Global.GUIClipToWidth(userName.mystyle, userName.txt, userName.rect.Width, "...", whisperTo);
        if (alliance.visible)
        {
            // The alliance ends just before the time and gets at most what the name leaves free.
            // With the time's right edge at 560 and width 100, and a name 200 wide from 70, 180 is
            // free: a label of 150 becomes 158 wide at 300, one of 250 becomes 188 at 270, where
            // the name ends.
            var width = Math.Min(alliance.GetWidth(), time.rect.Right - time.GetWidth() - Gap - userName.rect.X - userName.GetWidth()) + 8;
            alliance.rect = alliance.rect with { X = time.rect.Right - time.GetWidth() - width - 2, Width = width };
        }
        message.rect.Y = userName.rect.Bottom + BelowName;
        // Words 40 high give 50, or 70 beside a help button, so that the button fits.
        message.rect.Height = Math.Max(message.GetTxtHeight() + 10, helpBtn.visible ? LeastHelp : 0);
        // The box starts 10 above the words and ends level with them; the row adds 10 below it
        // when it is visible.
        helpBg.rect = helpBg.rect with { Y = message.rect.Y - 10, Height = message.rect.Height + 10 };
        helpBtn.rect.Y = answerBtn.rect.Y = message.rect.Y;
        rect.Height = Math.Max(message.rect.Bottom + (helpBg.visible ? 10 : 0), answerBtn.visible ? answerBtn.rect.Bottom : 0);
        // The background takes the taps, so it must grow with the row.
        btnBackground.rect.Height = rect.Height;
    }

    /// <summary>A picture with words beside it; the lower of them stands in the middle.</summary>
    private void ShowNotice()
    {
        var isAward = type == CHAT_AWARD;
        // Set anew each time, because long words move the picture down below.
        iconRules.rect = isAward ? new(38, 5, 100, 100) : new(30, 0, 118, 119);
        iconRules.Background = isAward ? row.ItemPicture : TextureMgr.Instance.FindPicture("ui_chat_npc");
        chatRules.txt = isAward ? row.message : $"{T("Chat.ChatRules")}: {T("Chat.Rules")}";
        chatRules.mystyle.Normal.TextColor = isAward ? colorException : colorOtherName;
        // An award's picture is 100 high: words of 40 start at 30 and the row is 110, the extra 10
        // making room for the picture's offset of 5. Words of 160 start at 0, the picture moves to
        // 30 and the row is 160.
        var (words, picture) = (chatRules.GetTxtHeight(), iconRules.rect.Height);
        chatRules.rect.Height = words;
        chatRules.rect.Y = Math.Max(0, (picture - words) / 2);
        if (words > picture) iconRules.rect.Y = (words - picture) / 2;
        rect.Height = bgChatRules.rect.Height = Math.Max(words, picture) + (isAward && words <= picture ? 10 : 0);
    }

    private void handleClick()
    {
        // OpenProfile has its own check as well and does nothing for ids below 1 or lines from the
        // war's chat.
        if (hasProfile) row.OpenProfile();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        if (isNotice) foreach (var part in (ReadOnlySpan<UIObject>)[bgChatRules, iconRules, chatRules]) part.Draw();
        else
        {
            // The help box comes before the words so that it lies behind them. With an answer
            // button, btnUserInfo takes the taps for the profile instead of the background, which
            // spans the row's height; both run handleClick.
            foreach (var part in (ReadOnlySpan<UIObject>)[alliance, helpBg, helpBtn, userName, time, message, answerBtn, answerBtn.visible ? btnUserInfo : btnBackground, iconType])
                part.Draw();
        }
        Gui.Current.EndGroup();
    }
}
