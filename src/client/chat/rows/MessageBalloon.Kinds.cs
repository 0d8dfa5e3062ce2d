/*
 * Dresses a balloon for the kind of line it holds: portrait, frame, name, tag, colours, sign and
 * button. Dress runs from SetRowData, after the optional parts have been hidden and Write has
 * filled in the words and isMatch, so a branch shows what its kind needs and leaves the rest
 * hidden. Request gives the common look of calls to others, Notice that of lines the realm says;
 * both may be refined by their branch afterwards. Dress may also change isMe and isMatch, and
 * SetRowData reads them next for the translate button and the layout, so it must stay between
 * Write and layout.
 */
using static Highmarch.Rules.Constant.ChatType;

namespace Highmarch.Client;

// How each kind of line looks.
public sealed partial class MessageBalloon
{
    private void Dress()
    {
        // The same balloon can be dressed again, as Renew does, so colours and italics left by the
        // former line are put back first; Request and Notice then tint over this.
        Tint(FontColor.Grey, FontColor.SmallTitle, false);
        switch (row.type)
        {
            case CHAT_GLOBLE:
                setAvatar();
                if (row.allianceName != "")
                {
                    Tag($"[{row.allianceName}]");
                    allianceLeagueIcon.SetVisible(row.allianceLeague > 0);
                    if (row.allianceLeague > 0) allianceLeagueIcon.setBackground("league_" + _Global.ToString(row.allianceLeague), TextureType.ICON);
                }
                if (isMe) Paint("blue");
                setBadge();
                ShowEmblem();
                break;
            case CHAT_WHISPER:
                setAvatar();
                ShowEmblem();
                Paint("green");
                whisper.SetVisible(true);
                whisper.txt = " " + T("Chat.Whispers");
                // An own whisper names the receiver instead of the speaker. PlaceNames puts the
                // whisper label before the name here and behind it otherwise, hence the space at
                // the end in this case and at the start in the other.
                if (isMe) (whisper.txt, username.txt) = (T("Common.WhisperTo") + " ", row.to);
                else setBadge();
                if (!isMe && row.allianceName != "") Tag($"[{row.allianceName}]");
                break;
            case CHAT_PRIVATE_ONE2ONE:
                setAvatar();
                Paint("green");
                // With no name, and whisper and alliance still hidden, layout reserves no line for
                // names.
                username.txt = "";
                break;
            case CHAT_ALLIANCE or CHAT_ALLIANCE_OFFICER:
                setAvatar();
                if (isMe) Paint("blue");
                changeIconForAlliance(row.title, row.isMVP);
                break;
            case CHAT_ALCRQANSWER:
                Request("", "yellow");
                break;
            case CHAT_ALCREQUEST:
                // A request that is null or of another type than 0 or 1 is tagged as a march
                // request.
                Request(row.request?.Type switch { 0 => "Alliance.ReinforceRequest", 1 => "Alliance.ResourceRequest", _ => "Alliance.MarchRequest" }, "yellow");
                if (!isMe) Offer(row.SendMarch);
                // Must follow Offer, which enables the button. Renew dresses the row anew, so a
                // request that has become complete turns grey here.
                if (row.request?.IsOver == true) enableButton(false);
                break;
            case HELP_FOUNDER_INITIATE:
                Request("Alliance.SpeedupRequest", "white");
                break;
            case HELP_HELPER_CONFIRM:
                Request("Alliance.SpeedupRequest", "yellow");
                // GiveHelp calls back once help is given, and also when the answer is that this
                // player has helped already; either way the button turns grey but stays in place.
                Offer(() => row.GiveHelp(() => enableButton(false)));
                break;
            case AVA_RALLY_ATTACK:
                Request("AVA.WarRoom_RallyAttack", "yellow");
                // Replaces the words that Write has put in.
                ShowRally();
                if (!isMe) Offer(JoinRally);
                break;
            case CHAT_RULE:
                Notice($"{T("Chat.ChatRules")}: {T("Chat.Rules")}");
                break;
            case CHAT_AWARD:
                Notice(row.message);
                item.SetVisible(true);
                item.mystyle.Normal.Background = row.ItemPicture;
                break;
            case CHAT_NOT_ONLINE or CHAT_NO_USER:
                // Cleared before Notice, which would otherwise keep the words already written;
                // with isMe false the row also stands on the left.
                isMe = isMatch = false;     // a place in what was said to him is not told here
                Notice($"{row.to} {T(row.type == CHAT_NO_USER ? "Chat.UserNotExist" : "Chat.NotOnline")}");
                break;
            case CHAT_EXCEPTION:
                isMe = false;
                Notice(row.message);
                break;
            default:
                // Kinds without a branch of their own are shown as the realm's words, without
                // button or tag.
                Notice(row.message);
                break;
        }
    }

    /// <summary>Somebody wants something of the others.</summary>
    private void Request(string tag, string color)
    {
        // Tint comes after the portrait and balloon and overrides the grey set at the start of
        // Dress. An empty tag leaves the alliance label hidden.
        setAvatar();
        Paint(color);
        Tint(FontColor.Dark_Red, FontColor.Dark_Red, true);
        if (tag != "") Tag(T(tag));
        changeIconForAlliance(row.title, row.isMVP);
    }

    /// <summary>Shows the line as one that the realm says.</summary>
    private void Notice(string text)
    {
        avatar.mystyle.Normal.Background = TextureMgr.Instance.FindPicture("log_rally");
        username.txt = T("Chat.ExceptionName");
        Tint(FontColor.Grey, FontColor.Grey, true);
        // With a marked place, the text from Write stays, since it holds the markup and the
        // coordinates a tap goes to; the given text is then dropped.
        if (!isMatch) Say(text, false);
    }

    private void Tint(FontColor name, FontColor text, bool isItalic)
    {
        // The alliance label takes the colour of the words, not that of the name, and is not
        // slanted with them.
        username.SetNormalTxtColor(name);
        message.SetNormalTxtColor(text);
        alliance.SetNormalTxtColor(text);
        username.mystyle.Italic = message.mystyle.Italic = isItalic;
    }

    private void Tag(string text)
    {
        alliance.SetVisible(true);
        alliance.txt = text;
    }

    private void Offer(Action help)
    {
        // Being visible is what makes layout narrow the words to make room for the button.
        // Enabling it undoes the grey state an earlier line may have left.
        btnHelp.SetVisible(true);
        btnHelp.OnClick = help;
        enableButton(true);
    }

    private void enableButton(bool on)
    {
        btnHelp.SetDisabled(!on);
        btnHelp.setNorAndActBG($"button_ChatHelp_{(on ? "Brown" : "Gray")}_normal", $"button_ChatHelp_{(on ? "Brown" : "Gray")}_down");
    }

    private void setAvatar()
    {
        avatar.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(AvatarMgr.Instance.GetAvatarTextureName(row.face.Avatar));
        // An empty frame and NoFrame both mean none, and no picture is looked up for them.
        var hasFrame = row.face.AvatarFrame is not ("" or ChatFace.NoFrame);
        avatarFrame.SetVisible(hasFrame);
        if (hasFrame) avatarFrame.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(row.face.AvatarFrame);
    }

    private void setBadge()
    {
        // The badge label is shared with the MVP sign of changeIconForAlliance; a kind of line
        // uses one or the other, as the later call would win.
        badge.SetVisible(row.badge != "");
        if (row.badge != "") badge.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(row.badge);
    }

    private void ShowEmblem()
    {
        alliEmblem.Data = row.allianceEmblem;
        alliEmblem.SetVisible(row.allianceEmblem is { IsEmpty: false });
    }

    /// <summary>The sign of an office hangs on the portrait.</summary>
    public void changeIconForAlliance(int title, bool isMVP)
    {
        badge.SetVisible(isMVP);
        if (isMVP) badge.setBackground("mvp", TextureType.ICON);
        // Offices 1 and 2 have their own sign and 3 to 5 share the officer's; 0 and 6 show none.
        corner.SetVisible(title is >= 1 and <= 5);
        if (corner.visible) corner.setBackground(title switch { 1 => "icon_chief", 2 => "icon_deputy_chief", _ => "icon_officer" }, TextureType.ICON);
    }

    /// <summary>The kind of a tile, its place, and how many seconds the others have: three of the parts that "#" divides.</summary>
    private void ShowRally()
    {
        const string Mark = "<color=#00A0E9>", End = "</color>";
        // Counted from 0, part 7 is the tile's kind, 8 and 9 its place and 10 the seconds, turned
        // into whole minutes: 300 gives 5, 90 gives 1. TrimStart removes the colon and spaces left
        // in front by the empty name. Rich text is switched on for the colour marks.
        var parts = row.activity_log.Split('#');
        // The text begins with the name of who calls; that stands above the line already, so it is left empty.
        Say(
            Datas.getArStringWithParams("AVA.WarRoom_StartRallyAttackLog", "",
                $"{Mark}{T(AvaUtility.GetTileNameKey(Part(7)))}{End}", $"{Mark}({Part(8)},{Part(9)}){End}", Part(10) / 60).TrimStart(':', ' '),
            true);

        // A part that is missing, no number or too large for an int counts as 0.
        int Part(int at) => int.TryParse(parts.ElementAtOrDefault(at), System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
