/*
 * Carries the war's talk between server, lists and overlay. getChat asks for what is newer than
 * curNewest, Know sorts the reply by channel, and Receive files each row, counts it on a closed
 * tab and passes it to the preview. SendChat puts the player's own row into the same lists before
 * the server answers. The overlay takes its lines from generateMesForMainChrom while
 * isNeedUpdateMes tells it that there is something new.
 */
namespace Highmarch.Client;

// What comes, what the player says, and what the war's overlay shows of it.
public sealed partial class AvaChatMenu
{
    private const int ToWorld = -3, MostPreviewed = 80, LinesShown = 3;

    /// <summary>
    /// Indexed by channel number, so the first entry stays unused. Each reply gives the marks that
    /// the next request sends.
    /// </summary>
    private readonly int[] curNewest = [-1, -1, -1];
    private readonly List<ChatRow> g_itemsAll = [];
    private SharedReport? pendingShare;

    public bool isNeedUpdateMes { get; private set; }

    public bool whetherGetChat(bool inChatMenu) => isReady && pace.IsDue(inChatMenu);

    public void getChat(bool isOut)
    {
        pace.Begin();
        VeskNet.reqAvaGetChat([curNewest[Global], curNewest[Members]], reply =>
        {
            pace.End();
            if (_Global.GetBoolean(reply["ok"])) Know(reply);
        }, error =>
        {
            // Only a failure that pace reports as true is told to the player, and then in both
            // lists.
            if (!pace.Fail(error)) return;
            foreach (var list in (ChatList[])[global, members]) list.Add(ChatRow.System(Constant.ChatType.CHAT_EXCEPTION, T("Chat.ExceptionMessage")));
        });
    }

    internal void Know(HashObject reply)
    {
        for (var channel = Global; channel <= Members; channel++)
        {
            var name = _Global.ToString(channel);
            // Rows of ignored users are dropped before Receive, so they raise no badge and reach
            // no preview; the mark below moves past them all the same.
            foreach (var (_, told) in reply.At("data", "newChats", name) ?? [])
                if (ChatNews.War(channel, told) is { } row && !UserSetting.Instance.isIgnoredUser(row.userid)) Receive(channel, row);
            curNewest[channel] = _Global.INT32(reply.At("data", "nextNewests", name));
        }
        pace.Succeed();
    }

    private void Receive(int channel, ChatRow row)
    {
        var tab = channel == Global ? SheetGlobal : SheetAlliance;
        if (tab != g_toolBar.selectedIndex && tab < notifyBugs.Length) notifyBugs[tab].SetCnt(notifyBugs[tab].GetCnt() + 1);
        (channel == Global ? global : members).Add(row);
        if (row.type != Constant.ChatType.CHAT_AWARD) Preview(row);
    }

    private void Preview(ChatRow row)
    {
        ChatList.Keep(g_itemsAll, row, MostPreviewed);
        isNeedUpdateMes = true;
    }

    /// <summary>As <see cref="ChatMenu.generateMesForMainChrom"/>; calls to a rally are not among them.</summary>
    public HashObject[] generateMesForMainChrom()
    {
        isNeedUpdateMes = false;
        g_itemsAll.RemoveAll(row => row.type == Constant.ChatType.AVA_RALLY_ATTACK);
        HashObject[] lines = [.. g_itemsAll.Take(LinesShown).Select(row => new HashObject { { "type", row.type }, { "message", MenuMgr.Instance.getChatMenu()?.LineOf(row) ?? row.message } })];
        // The window moves by one row per call. With rows A to D the calls give A B C, then B C D,
        // then C D; with fewer than three rows nothing is dropped and the flag stays down until a
        // new row comes.
        if (g_itemsAll.Count < LinesShown) return lines;
        g_itemsAll.RemoveAt(0);
        isNeedUpdateMes = true;
        return lines;
    }

    private void TrimPreview()
    {
        if (g_itemsAll.Count == 0) return;
        // Keeps the last three: of ten rows the first seven go, of two none.
        g_itemsAll.RemoveRange(0, Math.Max(0, g_itemsAll.Count - LinesShown));
        isNeedUpdateMes = true;
    }

    /// <summary>Beginners read only.</summary>
    private void CheckChatLimitStatus()
    {
        var needed = _Global.INT32(GameMain.Instance.getSeed()["chatLimitLevel"]);
        // Reaching the needed level is enough: with 5 needed, level 5 may speak, while level 4
        // gets a button without a handler and a hint that names the level.
        var may = GameMain.Instance.getPlayerLevel() >= needed;
        g_buttonSend.EnableBlueButton(may);
        g_buttonSend.OnClick = may ? () => SendChat(g_messageTxt.GetText()) : null;
        inputImply.txt = may ? T("Common.MaxCharacters") : Datas.getArStringWithParams("Error.err_1202", needed);
    }

    /// <summary>The player's next line shares a report of the war.</summary>
    private void Share(SharedReport report)
    {
        pendingShare = report;
        g_messageTxt.SetText(report.Stand);
    }

    public void SendChat(string message)
    {
        g_messageTxt.SetText("");
        message = message.Trim();
        var (share, channel) = (pendingShare, g_toolBar.selectedIndex == SheetGlobal ? Global : Members);
        // From here on the message has at least one character, which message[0] below relies on.
        if (message == "" || Current is not { } list) return;
        if (channel == Global && !GameMain.Instance.AvaGlobalChatEnabled())
        {
            list.Add(ChatRow.System(Constant.ChatType.CHAT_EXCEPTION, T("AVA.cannochatinglobal")));
            return;
        }
        pace.LastSent = GameMain.unixtime;
        if (message[0] is '@' or '/') return;
        // The report is given up only here, so a line that returned earlier leaves it pending for
        // the next one.
        pendingShare = null;
        // The report counts only while the line still begins with its Stand text. The player's own
        // row then shows the report's Text, but the server is sent the line as typed.
        if (share != null && !message.StartsWith(share.Stand, StringComparison.Ordinal)) share = null;
        var row = ChatRow.Own(channel == Global ? Constant.ChatType.CHAT_GLOBLE : Constant.ChatType.CHAT_ALLIANCE, share?.Text ?? message);
        (row.ava, row.AVAshareReport) = (true, share != null);
        list.Add(row);
        Preview(row);
        VeskNet.reqAvaSendChat([channel, ToWorld, message], reply =>
        {
            if (_Global.GetBoolean(reply["ok"]) && channel == Global) AvatarMgr.Instance.PlayerBadge = _Global.GetString(reply["badge"]);
        }, _ => list.Add(ChatRow.System(Constant.ChatType.CHAT_EXCEPTION, T("Chat.NotSent"))), "");
    }
}
