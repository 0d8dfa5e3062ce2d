namespace Highmarch.Client;

// News from the server: which lines are new, and whom they concern.
public sealed partial class ChatMenu
{
    private const int Channels = 5;

    /// <summary>The highest number that has come of each channel; -1 for none.</summary>
    private readonly int[] curNewest = [.. Enumerable.Repeat(-1, Channels + 1)];
    private int chatType = ChatDataTypeGlobal;

    public override void getChat(bool isOut)
    {
        pace.Begin();
        var alliance = Alliance.Instance.MyAllianceId();
        VeskNet.reqGetChat([chatType, 1, curNewest[1], curNewest[2], curNewest[3], curNewest[5], Datas.Instance.worldid()], reply =>
        {
            pace.End();
            if (!_Global.GetBoolean(reply["ok"])) return;
            GameMain.adjustUnixtime(reply);
            Take(reply, alliance == Alliance.Instance.MyAllianceId());
            pace.Succeed();
        }, error =>
        {
            if (pace.Fail(error)) Tell(ChatRow.System(Constant.ChatType.CHAT_EXCEPTION, Datas.getArString("Chat.ExceptionMessage")), global, members, officers);
        });
    }

    /// <summary>Takes over news that nobody has to ask for.</summary>
    internal void Know(HashObject reply) => Take(reply, true);

    /// <summary>Takes over an answer. A player who has changed his alliance meanwhile gets nothing of the old one.</summary>
    private void Take(HashObject reply, bool isSameAlliance)
    {
        var (data, news, all) = (reply["data"], ChatNews.Of(reply), new List<ChatRow>());
        for (var channel = 1; channel <= Channels; channel++)
        {
            if (channel is not (ChatDataTypeGlobal or ChatDataTypePrivate) && !isSameAlliance) continue;
            var name = _Global.ToString(channel);
            var rows = (data?.At("newChats", name) ?? [])
                .Select(entry => news.Read(channel, entry.Value))
                .OfType<ChatRow>()
                .Where(row => !UserSetting.Instance.isIgnoredUser(row.userid))
                .ToList();
            var begins = curNewest[channel] < 0;
            foreach (var row in rows) Receive(channel, row, isNews: !(begins && HasHeard(channel, row)));
            all.AddRange(rows);
            curNewest[channel] = _Global.INT32(data?.At("nextNewests", name));
        }
        foreach (var row in all.Where(row => row.type != Constant.ChatType.CHAT_AWARD).OrderBy(row => row.chatId)) Preview(row);
        if (isSameAlliance)
            foreach (var (_, told) in data?["changedRequests"] ?? [])
                if (news.Read(ChatDataTypeAllianceHelp, told)?.request is { } request) members.Renew(request);
        TakeHelp(data);
    }

    /// <summary>The first answer of each run brings the alliance's last lines again. Those that the player had in front then, and his own, are no news.</summary>
    private static bool HasHeard(int channel, ChatRow row) => row.userid == Datas.Instance.tvuid()
        || row.chatId <= Settings.Get(HeardKey(channel == ChatDataTypeAllianceOfficer ? SheetAllianceOfficer : SheetAllianceMember), 0);

    /// <summary>He sees the chat: lines that came while it was closed are unread, whichever tab is in front.</summary>
    protected override void OnSecond()
    {
        if (!ShowsAlliance || !IsInAlliance) return;
        var (tab, newest) = ShowsOfficers ? (SheetAllianceOfficer, curNewest[ChatDataTypeAllianceOfficer]) : (SheetAllianceMember, curNewest[ChatDataTypeAlliance]);
        if (newest > 0) Settings.Set(HeardKey(tab), newest);
    }

    private static Engine.ISettings Settings => Engine.Stage.Current.Services.Settings;
    private static string HeardKey(int tab) => $"ALLIANCE_CHAT_HEARD{_Global.GetString(tab)}_{_Global.GetString(Datas.Instance.tvuid())}_{_Global.GetString(Datas.Instance.worldid())}";

    private void Receive(int channel, ChatRow row, bool isNews)
    {
        switch (channel)
        {
            case ChatDataTypeGlobal:
                incNotifyBug(SheetGlobal);
                global.Add(row);
                break;
            case ChatDataTypePrivate:
                incNotifyBug(SheetPrivate);
                global.Add(row);
                if (IsInAlliance) members.Add(row);
                privateChatSheet.LookSoon();
                break;
            default:
                var isOfficers = channel == ChatDataTypeAllianceOfficer;
                if (IsInAlliance && isNews)
                {
                    incNotifyBug(SheetAlliance);
                    incAllianceNotifyBug(isOfficers ? SheetAllianceOfficer : SheetAllianceMember);
                }
                (isOfficers ? officers : members).Add(row);
                break;
        }
    }

    private void incAllianceNotifyBug(int tab)
    {
        if (tab < allianceNotifyBugs.Length && tab != allianceChatToolbar.selectedIndex) allianceNotifyBugs[tab].SetCnt(allianceNotifyBugs[tab].GetCnt() + 1);
    }

    /// <summary>The player has left his alliance.</summary>
    public void ClearAllianceChatInfo()
    {
        if (!IsReady) return;
        members.Clear();
        officers.Clear();
        ForgetPreview(row => ChatLines.IsOfAlliance(row.type));
        foreach (var badge in (NotifyBug[])[notifyBugs[SheetAlliance], .. allianceNotifyBugs]) badge.SetCnt(0);
        curNewest[ChatDataTypeAlliance] = curNewest[ChatDataTypeAllianceHelp] = curNewest[ChatDataTypeAllianceOfficer] = -1;
    }

    /// <inheritdoc cref="ClearAllianceChatInfo"/>
    public void clearAllianceChat() => ClearAllianceChatInfo();
}
