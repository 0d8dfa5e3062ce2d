namespace Highmarch.Client;

/// <summary>A conversation with one other ruler: who he is, what was said, and how far it was read.</summary>
public sealed class SingleConvData
{
    /// <summary>The most lines that an open conversation keeps.</summary>
    public const int ChatingMsgCacheTopLimit = 50;

    /// <summary>The other player's id; -1 while only his name is known.</summary>
    public int targetId = -1;
    public string targetName = "";
    public int targetAllianceId = -1;
    public string targetAllianceName = "", targetAvatar = "", targetAvatarFrame = ChatFace.NoFrame, targetChatFrame = ChatFace.NoFrame, targetBadge = "";
    /// <summary>The highest numbers of the other one's lines that were read, and that have come at all. What the player says himself tells nothing about these.</summary>
    public int lastestReadedChatId = -1, newestChatId = -1;

    public List<ChatItemData> chatDatas { get; } = [];

    public bool HasUnreadMsg => chatDatas.Exists(line => line.chatState == ChatItemData.ChatStateUnread);

    /// <summary>Whether the player has seen all that the other one has said, also before the last start.</summary>
    internal bool IsRead => lastestReadedChatId >= newestChatId;

    /// <summary>For order and room: what the player has just said counts, too.</summary>
    internal int Latest => Math.Max(newestChatId, chatDatas.Count == 0 ? -1 : chatDatas[^1].chatId == 0 ? int.MaxValue : chatDatas.Max(line => line.chatId));

    /// <summary>What the other one says tells how he looks now. A line that came before stays once.</summary>
    public void Add(ChatItemData line)
    {
        var isOwn = line.userId == Datas.Instance.tvuid();
        if (!isOwn)
        {
            (targetId, targetName, targetAllianceId, targetAllianceName) = (line.userId, line.userName, line.allianceId, line.allianceName);
            (targetAvatar, targetBadge, targetAvatarFrame, targetChatFrame) = (line.avatar, line.badge, Frame(line.avatarFrame), Frame(line.chatFrame));
        }
        if (!isOwn)
        {
            if (line.chatState != ChatItemData.ChatStateUnread) lastestReadedChatId = Math.Max(lastestReadedChatId, line.chatId);
            newestChatId = Math.Max(newestChatId, line.chatId);
        }
        if (line.isIgnored || !isOwn && chatDatas.Exists(known => known.chatId == line.chatId)) return;
        chatDatas.Add(line);
        Sort();

        static string Frame(string name) => name == "" ? ChatFace.NoFrame : name;
    }

    /// <summary>The server has given the player's last line its number.</summary>
    public void UpdateSendNewChatId(int chatId)
    {
        if (chatDatas.FindLast(line => line.chatId == 0 && line.userId == Datas.Instance.tvuid()) is not { } sent) return;
        sent.chatId = chatId;
        Sort();
    }

    /// <summary>By number; what has none yet, or was never sent, stays behind the line before it.</summary>
    private void Sort()
    {
        var at = 0;
        var lines = chatDatas.Select(line => (Line: line, At: at = line.chatId == 0 ? at : line.chatId)).OrderBy(one => one.At).Select(one => one.Line).ToList();
        chatDatas.Clear();
        chatDatas.AddRange(lines);
    }

    public void MarkReaded()
    {
        foreach (var line in chatDatas)
        {
            line.chatState = ChatItemData.ChatStateReaded;
            if (line.userId != Datas.Instance.tvuid()) lastestReadedChatId = Math.Max(lastestReadedChatId, line.chatId);
        }
    }

    /// <summary>Takes over the lines of another conversation that has turned out to be with the same ruler.</summary>
    public void Merge(SingleConvData other)
    {
        chatDatas.InsertRange(0, other.chatDatas);
        Sort();
        (lastestReadedChatId, newestChatId) = (Math.Max(lastestReadedChatId, other.lastestReadedChatId), Math.Max(newestChatId, other.newestChatId));
    }
}
