using System.Collections;

namespace Highmarch.Client;

// The conversations, and how they follow the server. A ruler is known by his id; by name only until the server has told it.
public sealed partial class PrivateChatSheet
{
    private const int ConvListToplimit = 20, One2OneMsgRecordCnt = 5;

    private List<SingleConvData> conversationDatas = [];

    public SingleConvData? GetSingleConvData(int userId) => userId < 0 ? null : conversationDatas.Find(one => one.targetId == userId);
    public SingleConvData? GetSingleConvData(string name) => name == "" ? null : conversationDatas.Find(one => one.targetName.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>The player has whispered to somebody.</summary>
    public void AddSingleConvData(string name, ChatItemData line)
    {
        if (name == "") return;
        if (GetSingleConvData(name) is not { } talk)
        {
            talk = new() { targetName = name };
            conversationDatas.Insert(0, talk);
        }
        talk.Add(line);
        TrimConvDatas();
        ShowConversations();
    }

    /// <summary>The server has told who bears the name, and the number of the line that went to him.</summary>
    public void UpdateSingleConvData(string name, int userId, int chatId)
    {
        if (GetSingleConvData(name) is not { } talk) return;
        if (talk.targetId < 0)
        {
            if (GetSingleConvData(userId) is { } same)
            {
                talk.Merge(same);
                conversationDatas.Remove(same);
            }
            talk.targetId = userId;
        }
        talk.UpdateSendNewChatId(chatId);
        SaveConvDatas();
        ShowConversations();
    }

    /// <summary>Nobody bears the name. What was said to somebody who bore it once stays.</summary>
    public void RemoveSingleConvData(string name)
    {
        if (GetSingleConvData(name) is { targetId: < 0 } talk) Forget([talk]);
    }

    private void RequestGetConvDatas()
    {
        pollTimer = 0;
        var fields = new Hashtable { ["type"] = "list", ["conversationCount"] = conversationDatas.Count };
        Name(fields, conversationDatas);
        VeskNet.reqGetConversationDatas(fields, GetConvDatasOk, _ => { });
    }

    private static void RequestDeleteConvDatas(IReadOnlyList<SingleConvData> gone)
    {
        var fields = new Hashtable { ["type"] = "delete", ["deleteCount"] = gone.Count };
        Name(fields, gone);
        if (gone.Count > 0) VeskNet.reqDeleteConversationDatas(fields, null, _ => { });
    }

    private static void Name(Hashtable fields, IReadOnlyList<SingleConvData> talks)
    {
        for (var i = 0; i < talks.Count; i++) (fields["recipient" + _Global.ToString(i)], fields["chatId" + _Global.ToString(i)]) = (talks[i].targetId, talks[i].newestChatId);
    }

    /// <summary>Takes over words that nobody has to ask for.</summary>
    internal void Know(HashObject reply) => GetConvDatasOk(reply);

    private void GetConvDatasOk(HashObject reply)
    {
        if (isInEdit) return;
        foreach (var (id, lines) in reply["data"] ?? [])
            if (reply.At("players", id) is { } player)
                Combine(_Global.INT32(id), _Global.GetString(player["playerName"]), _Global.GetString(player["allianceName"]), lines, ChatItemData.ChatStateUnread);
        TakeOver();
    }

    private void GetOne2OneChatOk(HashObject reply)
    {
        if (reply["data"] is { } lines)
            Combine(_Global.INT32(reply["userId"]), _Global.GetString(reply["displayName"]), _Global.GetString(reply["allianceName"]), lines, ChatItemData.ChatStateReaded);
        TakeOver();
    }

    private void TakeOver()
    {
        conversationDatas = [.. conversationDatas.OrderByDescending(one => one.Latest)];
        TrimConvDatas();
        SaveConvDatas();
        ShowConversations();
    }

    /// <summary>Each line is six texts: the words, the time, badge, face, language, and whether it shares a report. An odd one costs itself.</summary>
    private void Combine(int userId, string name, string alliance, HashObject lines, int state)
    {
        var (talk, isIgnored) = (GetSingleConvData(userId), UserSetting.Instance.isIgnoredUser(userId));
        if (userId == Datas.Instance.tvuid() || talk == null && isIgnored) return;
        if (talk == null) conversationDatas.Add(talk = new());
        foreach (var (chatId, told) in lines.OrderBy(line => _Global.INT32(line.Key)))
            try
            {
                var line = ChatItemData.GetChatItemData(userId, name, alliance, Text(3), Text(2), _Global.INT32(chatId), Text(0), _Global.INT64(told["a1"]), Text(4), Text(5));
                (line.chatState, line.isIgnored) = (state, isIgnored);
                talk.Add(line);

                string Text(int at) => _Global.GetString(told[JSONParse.ElementName(at)]);
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                _GlobalLog.LogWarning("A private line is odd: " + e.Message);
            }
        Shorten(talk);
    }

    /// <summary>Drops the oldest conversations when there are too many, for the server forgets them, too: none that the player hasn't read yet, or reads now.</summary>
    private void TrimConvDatas()
    {
        if (conversationDatas.Count <= ConvListToplimit || ShowsDetail) return;
        var gone = conversationDatas.OrderByDescending(one => one.Latest).Skip(ConvListToplimit)
            .Where(one => one.IsRead || UserSetting.Instance.isIgnoredUser(one.targetId)).ToList();
        RequestDeleteConvDatas(gone);
        conversationDatas.RemoveAll(gone.Contains);
    }

    private void Forget(IReadOnlyList<SingleConvData> gone)
    {
        RequestDeleteConvDatas([.. gone.Where(one => one.targetId >= 0)]);
        conversationDatas.RemoveAll(gone.Contains);
        SaveConvDatas();
        ShowConversations();
    }

    private void SaveConvDatas()
    {
        var kept = conversationDatas.FindAll(one => one.targetId >= 0);
        if (kept.Count > 0) ChatMsgDB.WriteData(kept, One2OneMsgRecordCnt);
        else ChatMsgDB.DeleteDBFile();
    }
}
