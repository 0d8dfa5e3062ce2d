/*
 * Holds a private line as plain fields, so that it can be kept, and turns it into the ChatRow that
 * is shown. Both GetChatItemData methods fill a new line and finish it with Wear for the looks and
 * Date for the time. SingleConvData orders such lines by chatId and reads chatState to find what
 * is unread.
 */
namespace Highmarch.Client;

/// <summary>A line of a private conversation, in the form in which it is kept.</summary>
public sealed class ChatItemData
{
    public const int ChatStateHistory = 0, ChatStateReaded = 1, ChatStateUnread = 2;

    /// <summary>The line's id; 0 for one that has just been sent.</summary>
    public int chatId = -1;
    public string chatType = "";
    /// <summary>
    /// Neither GetChatItemData sets this, so a new line, the player's own too, starts as unread
    /// until it is marked otherwise, as MarkReaded in SingleConvData does.
    /// </summary>
    public int chatState = ChatStateUnread;
    public bool isIgnored;
    public int userId = -1;
    public string userName = "", msgContent = "";
    /// <summary>When the line was said, as the player reads it, and as ticks.</summary>
    public string msgDateTime = "";
    public long msgDateTimeHash = -1;
    public string allianceName = "";
    public int allianceId = -1, alliancePosition = -1;
    public string avatar = "", badge = "", avatarFrame = "", chatFrame = "";
    public int attachItemId = -1;
    public string transLate = "";
    /// <summary>Not empty when the message is a <see cref="SharedReport"/>.</summary>
    public string? shareReport;

    /// <summary>What another player wrote.</summary>
    public static ChatItemData GetChatItemData(int userId, string userName, string allianceName, string avatar,
        string badge, int chatId, string message, long time, string transLate, string? shareReport)
    {
        var made = new ChatItemData
        {
            chatType = Constant.ChatType.CHAT_PRIVATE_ONE2ONE, userId = userId, userName = userName,
            allianceName = allianceName, badge = badge, chatId = chatId, msgContent = message,
            transLate = transLate, shareReport = shareReport,
        };
        made.Wear(ChatFace.Read(avatar));
        made.Date(time);
        return made;
    }

    /// <summary>What the player writes himself.</summary>
    public static ChatItemData GetChatItemData(string message)
    {
        var made = new ChatItemData
        {
            chatId = 0, chatType = Constant.ChatType.CHAT_PRIVATE_ONE2ONE, userId = Datas.Instance.tvuid(),
            userName = ChatRow.OwnName, msgContent = message, badge = AvatarMgr.Instance.PlayerBadge,
            allianceId = Alliance.Instance.myAlliance?.allianceId ?? -1, allianceName = Alliance.Instance.myAlliance?.name ?? "",
        };
        made.Wear(ChatFace.Own);
        made.Date(GameMain.unixtime);
        return made;
    }

    /// <summary>
    /// The copy shares no changeable part with the other, as the fields are numbers, flags and
    /// strings. isIgnored is cleared because SingleConvData.Add keeps no ignored line.
    /// </summary>
    public static ChatItemData CopyFrom(ChatItemData other)
    {
        var copy = (ChatItemData)other.MemberwiseClone();
        copy.isIgnored = false;
        return copy;
    }

    /// <summary>
    /// A line that was never dated has ticks of -1 and hands on -1 as its time, rather than a
    /// conversion of that number.
    /// </summary>
    public ChatRow ToMessageItem() => new()
    {
        chatId = chatId, username = userName, userid = userId, message = msgContent, type = chatType,
        face = new(avatar, avatarFrame, chatFrame), badge = badge, transLan = transLate,
        time = msgDateTimeHash < 0 ? -1 : _Global.DateTimeTicksToUnixTimestamp(msgDateTimeHash),
        shareReport = !string.IsNullOrEmpty(shareReport), allianceID = allianceId, allianceName = allianceName,
    };

    private void Wear(ChatFace face) => (avatar, avatarFrame, chatFrame) = face;

    private void Date(long time)
    {
        msgDateTime = _Global.DateTimeChatFormat(time);
        // Ticks are read back from the written time, not from the number given, so both fields
        // tell the same moment, and what the format leaves out is missing from both.
        msgDateTimeHash = _Global.DateTimeChatToTicks(msgDateTime);
    }
}
