/*
 * Turns the entries of a chat answer into ChatRow objects. Of takes the officers and the MVPs from
 * the reply once, and Read then uses them for its lines. Requests for help have named fields and
 * go to Request; lines of the other channels have numbered ones and go to Line, which passes
 * special cases to Notice, Rally or Call. War reads the war's chats through the same Line and then
 * corrects the fields that lie elsewhere there.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Reads the lines of the server's answers. An odd one costs itself: it reads as null.</summary>
internal sealed class ChatNews(HashObject? officers, HashSet<int> mvps, bool isWar = false)
{
    private const int OrdinaryMember = 6, LongestMessage = 1000, MostLines = 20;

    /// <summary>
    /// Line looks its channel up here, so it may be called with these four only. Another one throws
    /// KeyNotFoundException, which the catches of Read and War let through. Help requests take
    /// their type in Request instead.
    /// </summary>
    private static readonly Dictionary<int, string> kinds = new()
    {
        [ChatMenu.ChatDataTypeGlobal] = Constant.ChatType.CHAT_GLOBLE, [ChatMenu.ChatDataTypeAlliance] = Constant.ChatType.CHAT_ALLIANCE,
        [ChatMenu.ChatDataTypePrivate] = Constant.ChatType.CHAT_WHISPER, [ChatMenu.ChatDataTypeAllianceOfficer] = Constant.ChatType.CHAT_ALLIANCE_OFFICER,
    };

    public static ChatNews Of(HashObject reply)
    {
        var data = reply["data"];
        return new(data?["allianceOfficer"], [.. (data?.At("mvp", "dat") ?? []).Select(entry => _Global.INT32(entry.Value))]);
    }

    /// <summary>The office of a speaker: 1 to 5, or 6 for a member.</summary>
    public static int getTitleOfOfficer(string userId, HashObject? officers) =>
        _Global.INT32(officers?[userId]) is >= 1 and <= OrdinaryMember and var title ? title : OrdinaryMember;

    /// <summary>
    /// Null doesn't have to mean an odd line: Call also gives it for the player's own call for
    /// help.
    /// </summary>
    public ChatRow? Read(int channel, HashObject told)
    {
        try
        {
            return channel == ChatMenu.ChatDataTypeAllianceHelp ? Request(told) : Line(channel, told);
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            _GlobalLog.LogWarning("A line of the chat is odd: " + e.Message);
            return null;
        }
    }

    /// <summary>A line of the war's chats: there the language stands one place earlier, and a shared report after it.</summary>
    public static ChatRow? War(int channel, HashObject told)
    {
        try
        {
            // No officers or MVPs are given, so in the war's alliance chats title comes out as 6
            // and isMVP as false. isWar keeps allianceLeague from being read and makes a call a
            // Rally.
            var row = new ChatNews(null, [], isWar: true).Line(channel, told);
            if (row == null) return null;
            (row.ava, row.AVAshareReport, row.shareReport) = (true, told["a16"] != null && Text(told, 16) != "", false);
            // Line has read position 16 as the language, but here that is the shared report, so
            // the value is replaced.
            row.transLan = Text(told, 15);
            return row;
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            _GlobalLog.LogWarning("A line of the war's chat is odd: " + e.Message);
            return null;
        }
    }

    private ChatRow? Line(int channel, HashObject told)
    {
        var row = new ChatRow
        {
            type = kinds[channel], username = Text(told, 0), message = Cut(Text(told, 3)),
            userid = _Global.INT32(told["a4"]), chatId = _Global.INT32(told["a6"]),
            time = _Global.INT64(told["a7"]),
            allianceID = _Global.INT32(told["a8"]), allianceName = Text(told, 9), badge = Text(told, 12), face = ChatFace.Read(Text(told, 13)), transLan = Text(told, 16),
            shareReport = told["a17"] != null, allianceEmblem = told["a14"] is { HasChildren: true } emblem ? AllianceEmblemData.Of(emblem) : null,
        };
        switch (channel)
        {
            case ChatMenu.ChatDataTypeGlobal:
                if (!isWar) row.allianceLeague = _Global.INT32(told["a15"]);
                // Speaker 0 together with an a5 of 1 or more marks a message of the realm; in the
                // other channels this isn't looked at.
                return row.userid == 0 && _Global.INT32(told["a5"]) >= 1 ? Notice(told, row) : row;
            case ChatMenu.ChatDataTypePrivate:
                row.to = Datas.getArString("Common.You");
                return row;
            default:
                (row.title, row.isMVP, row.additionalInfo) = (getTitleOfOfficer(Text(told, 4), officers), mvps.Contains(row.userid), Text(told, 11));
                if (row.additionalInfo == Constant.ChatType.CHAT_ALCRQANSWER && channel == ChatMenu.ChatDataTypeAlliance) row.type = Constant.ChatType.CHAT_ALCRQANSWER;
                // An a10 of 1 marks a call. In the war it is a Rally; elsewhere Call reads it and
                // may drop the line.
                return _Global.INT32(told["a10"]) != 1 ? row : isWar ? Rally(row) : Call(row);
        }
    }

    /// <summary>The realm tells of a monster, a boss or an award. Its message is a list of parts, and the last one names the text.</summary>
    private static ChatRow Notice(HashObject told, ChatRow row)
    {
        const string Won = "Chat.WonDI";
        var parts = row.message.Split(':');
        var kind = Text(told, 10);
        row.type = Constant.ChatType.CHAT_MONSTER;
        // ChatList orders by time, so a notice without one would go before all the dated lines
        // that wait.
        if (row.time <= 0) row.time = GameMain.unixtime;
        if (kind is "monster" or "worldBoss") row.username = Datas.getArString(row.username);
        // With monster, three parts fill the text that the fourth names, or Chat.WonDI if there is
        // no fourth. With worldBoss, "a:b:key" fills key with a and b, a single part is itself the
        // key, and two parts give an empty message. Otherwise "Ann:12:key" gives itemId 12 and
        // fills key with Ann and the name found under itemName.i12.
        switch (kind)
        {
            case "monster": row.message = Filled(parts.Length > 3 ? parts[3] : Won, parts.Take(3)); break;
            case "worldBoss": row.message = parts.Length switch { 1 => Datas.getArString(parts[0]), 2 => "", _ => Filled(parts[^1], parts.SkipLast(1)) }; break;
            default:
                (row.type, row.itemId) = (Constant.ChatType.CHAT_AWARD, _Global.INT32(parts.ElementAtOrDefault(1)));
                row.message = Filled(parts.Length > 2 ? parts[2] : Won, [parts[0], Datas.getArString("itemName.i" + _Global.ToString(row.itemId))]);
                break;
        }
        return row;
    }

    private static string Filled(string key, IEnumerable<string> parts) => Datas.GetFormattedString(key, [.. parts]);

    /// <summary>Somebody calls the alliance to a rally.</summary>
    private static ChatRow Rally(ChatRow row)
    {
        (row.type, row.activity_log) = (Constant.ChatType.AVA_RALLY_ATTACK, row.additionalInfo);
        return row;
    }

    /// <summary>Somebody asks for help with his work. The player's own call stands in his chat already.</summary>
    private static ChatRow? Call(ChatRow row)
    {
        // The exception ends in Read, which logs it and gives null for this line alone.
        if (HelpCall.Read(row.message) is not { } call) throw new FormatException("it asks for help, but not with what");
        if (call.InviterId == Datas.Instance.tvuid()) return null;
        (row.type, row.help, row.username, row.message) = (Constant.ChatType.HELP_HELPER_CONFIRM, call, call.InviterName, call.Text);
        return row;
    }

    /// <summary>A member asks for troops or goods.</summary>
    private ChatRow Request(HashObject told)
    {
        // The order fixes the places in Res: gold at 0, then the four resources at 1 to 4.
        string[] amounts = ["gold", "resource1", "resource2", "resource3", "resource4"];
        var request = new AllianceRequest
        {
            Id = _Global.INT32(told["id"]), Type = _Global.INT32(told["requestType"]), Res = [.. amounts.Select(key => _Global.INT64(told[key]))],
            city = new() {
                cityId = _Global.INT32(told["fromCityId"]), cityName = Word("fromCityName"),
                x = _Global.INT32(told["fromCityXCoord"]), y = _Global.INT32(told["fromCityYCoord"]) },
        };
        var user = _Global.INT32(told["fromUserId"]);
        return new()
        {
            type = Constant.ChatType.CHAT_ALCREQUEST, chatId = request.Id, userid = user, username = Word("fromUserName"),
            time = _Global.INT64(told["requestTime"]), message = request.ToString(), request = request,
            face = ChatFace.Read(Word("portraitname")), badge = Word("badge"), title = getTitleOfOfficer(_Global.ToString(user), officers), isMVP = mvps.Contains(user),
        };

        string Word(string key) => _Global.GetString(told[key]);
    }

    private static string Text(HashObject told, int position) => _Global.GetString(told[JSONParse.ElementName(position)]);

    /// <summary>A thousand breaks would make a line as high as a tower.</summary>
    private static string Cut(string text)
    {
        // Length is cut first, so Split works on a shortened text. A text of 25 lines then keeps
        // its first 20; one of exactly 20 stays whole.
        text = RichText.Cut(text, LongestMessage, false);
        var lines = text.Split('\n');
        return lines.Length <= MostLines ? text : string.Join('\n', lines.Take(MostLines));
    }
}
