/*
 * Carries what the player typed to the server and deals with the answer. Speak picks the route: an
 * open private conversation hands the text to privateChatSheet, all else goes through Say, to the
 * channel in front or to the name behind a leading mark. Say shows the player's own row first and
 * sends the request afterwards; Answered or Refused then works with the lists noted at sending, so
 * a change of tab meanwhile doesn't lead the outcome astray. An alliance answer may change
 * userTitle, which later rows carry.
 */
namespace Highmarch.Client;

// What the player says: to the channel in front, or to one ruler by "/name text".
public sealed partial class ChatMenu
{
    private const int ToWorld = -3, ToNamed = -5;      // as VeskNet.reqSendChat takes them

    private static readonly char[] WhisperMarks = ['/', '@'];

    /// <summary>A name that was filled in for the player counts as a whole, whatever stands in it.</summary>
    private string filledName = "";

    private void Whisper(string name)
    {
        // Kept beside the box because a name may hold spaces: with "Red Fox" here, Addressed reads
        // "/Red Fox hello" as that name and "hello"; a split at the first space would give "Red"
        // and "Fox hello".
        filledName = name;
        g_messageTxt.SetText($"/{name} ");
    }

    private protected override void Speak(string text)
    {
        Celebrate(text);
        if (ShowsPrivate)
        {
            var share = TakeShare(text, ofWar: false);
            var to = Listeners;
            // SendChat gives false when the ruler's id isn't known yet, and the line then goes out
            // as a whisper by name. With no conversation open it gives true, and nothing is said.
            if (!privateChatSheet.SendChat(text, share, () => GiveBack(to, text))) Say(ChatDataTypePrivate, privateChatSheet.OpenName, text, share);
            return;
        }
        pace.LastSent = GameMain.unixtime;
        if (!WhisperMarks.Contains(text[0]))
            Say(ShowsOfficers ? ChatDataTypeAllianceOfficer : ShowsAlliance ? ChatDataTypeAlliance : ChatDataTypeGlobal, "", text, TakeShare(text, ofWar: false));
        else if (Addressed(text) is var (name, words))
            Say(name switch { "a" => ChatDataTypeAlliance, "g" => ChatDataTypeGlobal, _ => ChatDataTypePrivate }, name, words, TakeShare(words, ofWar: false));
    }

    /// <summary>Parts a whisper into the name and the words; null where one of them is missing.</summary>
    private (string Name, string Words)? Addressed(string text)
    {
        var name = filledName != "" && text.AsSpan(1).StartsWith(filledName + " ", StringComparison.Ordinal) ? filledName : text[1..].Split(' ')[0];
        var words = text[(1 + name.Length)..].Trim();
        // "/Bob" and "/ hello" both give null, and Speak then sends nothing.
        return name != "" && words != "" ? (name, words) : null;
    }

    private void Say(int channel, string to, string text, SharedReport? share)
    {
        chatType = to == "" ? channel : ChatDataTypePrivate;
        var row = ChatRow.Own(channel switch
        {
            ChatDataTypeGlobal => Constant.ChatType.CHAT_GLOBLE,
            ChatDataTypeAlliance => Constant.ChatType.CHAT_ALLIANCE,
            ChatDataTypeAllianceOfficer => Constant.ChatType.CHAT_ALLIANCE_OFFICER,
            _ => Constant.ChatType.CHAT_WHISPER,
        }, share?.Text ?? text);
        (row.shareReport, row.to) = (share != null, to);
        if (channel is ChatDataTypeAlliance or ChatDataTypeAllianceOfficer) (row.title, row.isMVP) = (userTitle, Alliance.Instance.MyIsMVP);
        // Taken now because the callbacks below run later. The value in written is what the player
        // would have to type again: the bare words in the private tab or without a name, else
        // "/Bob hello" with its address.
        var (lists, listeners, written) = (ListsOf(channel), Listeners, to == "" || ShowsPrivate ? text : $"/{to} {text}");
        Tell(row, lists);
        if (channel == ChatDataTypePrivate)
        {
            if (!ShowsPrivate && g_messageTxt.GetText() == "") Whisper(to);     // else he goes on with what he had begun before
            // Must come before the request: Arrived can only give an id to a conversation, or
            // remove it, once Keep has stored it under the name.
            if (!IsOwnName(to)) Keep(to, row);
        }
        else filledName = "";
        // Only a global line without a name takes the shorter form. The rest carry the name in two
        // places, so "/g hi" goes out as channel 1 with ToNamed and "g".
        VeskNet.reqSendChat(to == "" && channel == ChatDataTypeGlobal
            ? [channel, ToWorld, text, 1, "", Datas.Instance.worldid()]
            : [channel, ToNamed, to, text, 1, to, Datas.Instance.worldid()],
            reply => Answered(reply, channel, to, text, lists), error => Refused(error, listeners, written, lists));
    }

    /// <summary>A whisper stands in the global chat and in the alliance's page in front.</summary>
    private ChatList[] ListsOf(int channel) => channel switch
    {
        ChatDataTypeGlobal => [global],
        ChatDataTypeAlliance => [members],
        ChatDataTypeAllianceOfficer => [officers],
        _ => [global, ShowsOfficers ? officers : members],
    };

    private void Answered(HashObject reply, int channel, string to, string text, ChatList[] lists)
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        switch (channel)
        {
            case ChatDataTypeGlobal:
                AvatarMgr.Instance.PlayerBadge = _Global.GetString(reply["badge"]);
                break;
            case ChatDataTypePrivate:
                Arrived(reply["data"], to, text, lists);
                break;
            default:
                TakeTitle(
                    ChatNews.getTitleOfOfficer(_Global.ToString(Datas.Instance.tvuid()), reply["allianceOfficer"]),
                    _Global.INT32(reply.At("allianceOfficer", "mvp")) != 0, lists[0]);
                break;
        }
        isNeedUpdateMes = true;
    }

    private static bool IsOwnName(string name) => name.Equals(ChatRow.OwnName, StringComparison.OrdinalIgnoreCase);

    /// <summary>A whisper stands in the private conversation, too.</summary>
    private void Keep(string to, ChatRow row)
    {
        // Marked as read because ConversationItem judges by the last line: an unread one would
        // make the name flash for the player's own words.
        var line = ChatItemData.GetChatItemData(row.message);
        (line.chatState, line.shareReport) = (ChatItemData.ChatStateReaded, row.shareReport ? "shareReport" : null);
        privateChatSheet.AddSingleConvData(to, line);
    }

    /// <summary>The whisper's reader isn't here now, or there is none of that name.</summary>
    private void Arrived(HashObject? data, string to, string text, ChatList[] lists)
    {
        if (data?["recipientId"] is not { } recipient || IsOwnName(to)) return;
        if (_Global.INT32(recipient) != 0) privateChatSheet.UpdateSingleConvData(to, _Global.INT32(recipient), _Global.INT32(data["newChatId"]));
        if (_Global.INT32(recipient) == 0)
        {
            privateChatSheet.RemoveSingleConvData(to);
            foreach (var list in lists) list.Add(ChatRow.System(Constant.ChatType.CHAT_NO_USER, text, to));
            // Empties the box only if it holds nothing but the address; words begun since then
            // stay.
            if (g_messageTxt.GetText() == $"/{to} ") g_messageTxt.SetText("");
        }
        else if (_Global.INT32(data["online"]) == 0)
            foreach (var list in lists) list.Add(ChatRow.System(Constant.ChatType.CHAT_NOT_ONLINE, text, to));
    }

    /// <summary>The player has another office now: his lines show it.</summary>
    private void TakeTitle(int title, bool isMVP, ChatList list)
    {
        if (title == userTitle) return;
        userTitle = title;
        var me = Datas.Instance.tvuid();
        foreach (var balloon in list.Balloons)
            if (balloon.uid == me) balloon.changeIconForAlliance(title, isMVP);
        // Rows still waiting have no balloon to change, so their title is set here; those with
        // title 0 stay as they are.
        foreach (var row in list.Waiting)
            if (row.userid == me && row.title != 0) row.title = title;
    }
}
