using Highmarch.Engine;

namespace Highmarch.Client;

// What the player writes, and the last lines as the overlays show them.
public abstract partial class ChannelChat
{
    private const int MostPreviewed = 80, LinesShown = 3, LinesKept = 2, Firework = 3;

    private readonly List<ChatRow> g_itemsAll = [];
    /// <summary>Lines that were begun and not sent, by who would hear them; and who hears what is written now.</summary>
    private readonly Dictionary<object, Stack<string>> begun = [];
    private object listeners = "";
    /// <summary>The line with which the player came to share something.</summary>
    private string brought = "";
    private SharedReport? pendingShare;
    private bool maySpeak;

    /// <summary>Whether there are other lines than those that the overlay has asked for last.</summary>
    public bool isNeedUpdateMes { get; private protected set; }

    /// <summary>The room that the overlay has for a line, and how it looks there.</summary>
    public float MainChromChatTextWidth { get; set; } = 480;
    public GuiStyle? MainChromChatTextGUIStyle { get; set; }

    /// <summary>Lets the player write once he has the level for it; until then he can only read.</summary>
    public void CheckChatLimitStatus()
    {
        var needed = _Global.INT32(GameMain.Instance.getSeed()["chatLimitLevel"]);
        maySpeak = GameMain.Instance.getPlayerLevel() >= needed;
        g_buttonSend.EnableBlueButton(maySpeak);
        g_buttonSend.OnClick = maySpeak ? handleBtnSend : null;
        inputImply.txt = maySpeak ? T("Common.MaxCharacters") : Datas.getArStringWithParams("Error.err_1202", needed);
    }

    /// <summary>Who hears what is written in front: a channel's name, or a conversation.</summary>
    private protected virtual object Listeners => g_toolBar.selectedIndex;

    /// <summary>What was begun for some waits until the player comes back to them: it may not be for others. What he came to share goes with him.</summary>
    private void KeepBegun()
    {
        if (Listeners is var now && now.Equals(listeners)) return;
        var text = g_messageTxt.GetText();
        var isBrought = text != "" && text == brought;
        if (!isBrought) PutAside(text);
        listeners = now;
        if (!isBrought) g_messageTxt.SetText(TakeBegun());
    }

    private string TakeBegun() => begun.GetValueOrDefault(listeners)?.TryPop(out var text) == true ? text : "";

    /// <summary>Fills in what the player came to share. What he had begun there is back when that is said.</summary>
    private protected void Bring(string text)
    {
        if (g_messageTxt.GetText() is var half && half != brought) PutAside(half);
        brought = text;
        g_messageTxt.SetText(text);
    }

    /// <summary>It is back when the next line there is said. A whisper of which only the name stands there is none yet.</summary>
    private protected void PutAside(string half)
    {
        if (half != "" && !(half[0] == '/' && half.IndexOf(' ', StringComparison.Ordinal) == half.Length - 1)) PutAside(listeners, half);
    }

    private void PutAside(object whose, string text)
    {
        if (!begun.TryGetValue(whose, out var lines)) begun[whose] = lines = [];
        lines.Push(text);
    }

    /// <summary>Tells in the lists why nobody has heard it. Where others have changed that, the screens soon follow.</summary>
    private protected void Refused(string[] error, object to, string text, params ReadOnlySpan<ChatList> lists)
    {
        Tell(ChatRow.System(Constant.ChatType.CHAT_EXCEPTION, PrivateChatSheet.WhyNotSent(error)), lists);
        GiveBack(to, text);
        if (Constant.ErrorCode.AsksForNews(VeskNet.RefusalOf(error[1]))) GameMain.Instance.invokeUpdateSeedInTime(1);
    }

    /// <summary>What never got there need not be written anew. Where the player writes something else by now, it is back when that is said.</summary>
    /// <param name="to">The <see cref="Listeners"/> for whom it was.</param>
    private protected void GiveBack(object to, string text)
    {
        if (to.Equals(listeners) && text.StartsWith(g_messageTxt.GetText(), StringComparison.Ordinal)) g_messageTxt.SetText(text);
        else PutAside(to, text);
    }

    public void handleBtnSend() => SendChat(g_messageTxt.GetText());

    /// <summary>Says something in the channel in front.</summary>
    public void SendChat(string message)
    {
        g_messageTxt.SetText(TakeBegun());
        message = message.Trim();
        if (maySpeak && CanWrite && message != "") Speak(message);
    }

    private protected abstract void Speak(string text);

    private protected static void Celebrate(string text)
    {
        if (text == T("Chat.FireworkTrigger")) ParticalEffectMgr.getInstance().playEffect(Firework);
    }

    private void Share(SharedReport report)
    {
        pendingShare = report;
        Bring(report.Stand);
    }

    /// <summary>The report that a line shares: the one that the player came with, or one whose number he has typed.</summary>
    private protected SharedReport? TakeShare(string text, bool ofWar)
    {
        var share = pendingShare ?? SharedReport.Typed(text, ofWar);
        pendingShare = null;
        return share != null && text.StartsWith(share.Stand, StringComparison.Ordinal) ? share : null;
    }

    /// <summary>Puts a line into lists and into the preview.</summary>
    private protected void Tell(ChatRow row, params ReadOnlySpan<ChatList> lists)
    {
        foreach (var list in lists) list.Add(row);
        Preview(row);
    }

    private protected void incNotifyBug(int tab)
    {
        if (tab < notifyBugs.Length && tab != g_toolBar.selectedIndex) notifyBugs[tab].SetCnt(notifyBugs[tab].GetCnt() + 1);
    }

    private protected void Preview(ChatRow row)
    {
        ChatList.Keep(g_itemsAll, row, MostPreviewed);
        isNeedUpdateMes = true;
    }

    /// <summary>The oldest lines that are left, as {"type", "message"}. Each call passes on by one, until the newest two are left: so many lines run by.</summary>
    public HashObject[] generateMesForMainChrom()
    {
        isNeedUpdateMes = false;
        HashObject[] lines = [.. g_itemsAll.Take(LinesShown).Where(MayRead).Select(row => new HashObject { { "type", row.type }, { "message", LineOf(row) } })];
        if (g_itemsAll.Count > LinesKept)
        {
            g_itemsAll.RemoveAt(0);
            isNeedUpdateMes = true;
        }
        return lines;
    }

    private protected virtual bool MayRead(ChatRow row) => true;

    /// <summary>Between a line's end and the edge of the window.</summary>
    private const float Air = 10;

    private string LineOf(ChatRow row)
    {
        var time = "  " + _Global.HourTime24WithoutSecond(row.time);
        var text = (row.shareReport || row.AVAshareReport) && SharedReport.Read(row.message) is { } report ? report.Line : row.message;
        var line = $"{row.username}: {text.Replace('\n', ' ').Replace("\r", "", StringComparison.Ordinal)}";
        return MainChromChatTextGUIStyle is { } style ? _Global.GUIClipToWidth(style, line, MainChromChatTextWidth - Air, "...", time) : line + time;
    }

    /// <summary>Cuts the preview to its last three lines, for a player who has just read the chat.</summary>
    private void TrimPreview()
    {
        if (g_itemsAll.Count == 0) return;
        g_itemsAll.RemoveRange(0, Math.Max(0, g_itemsAll.Count - LinesShown));
        isNeedUpdateMes = true;
    }

    private protected void ForgetPreview() => g_itemsAll.Clear();

    private protected void ForgetPreview(Predicate<ChatRow> which) => isNeedUpdateMes |= g_itemsAll.RemoveAll(which) > 0;
}
