using Highmarch.Engine;

namespace Highmarch.Client;

// The last lines, as the overlays show them.
public sealed partial class ChatMenu
{
    private const int MostPreviewed = 80, LinesShown = 3, LinesKept = 2;

    private readonly List<ChatRow> g_itemsAll = [];

    /// <summary>There are other lines than those that were asked for last.</summary>
    public bool isNeedUpdateMes { get; private set; }

    /// <summary>The room that the overlay has for a line, and how it looks there.</summary>
    public float MainChromChatTextWidth { get; set; } = 480;
    public GuiStyle? MainChromChatTextGUIStyle { get; set; }

    private void Preview(ChatRow row)
    {
        ChatList.Keep(g_itemsAll, row, MostPreviewed);
        isNeedUpdateMes = true;
    }

    /// <summary>The oldest lines that are left, as {"type", "message"}. Each call passes on by one, until the newest two are left: so many lines run by.</summary>
    public HashObject[] generateMesForMainChrom()
    {
        isNeedUpdateMes = false;
        var canReadOfficers = IsInAlliance && Alliance.Instance.IsHaveRights(AllianceRights.RightsType.OfficerChat);
        HashObject[] lines = [.. g_itemsAll.Take(LinesShown).Where(row => canReadOfficers || row.type != Constant.ChatType.CHAT_ALLIANCE_OFFICER)
            .Select(row => new HashObject { { "type", row.type }, { "message", LineOf(row) } })];
        if (g_itemsAll.Count > LinesKept)
        {
            g_itemsAll.RemoveAt(0);
            isNeedUpdateMes = true;
        }
        return lines;
    }

    internal string LineOf(ChatRow row)
    {
        var time = "  " + _Global.HourTime24WithoutSecond(row.time);
        var text = (row.shareReport || row.AVAshareReport) && SharedReport.Read(row.message) is { } report ? report.Line : row.message;
        var line = $"{row.username}:{text.Replace('\n', ' ').Replace("\r", "", StringComparison.Ordinal)}";
        return MainChromChatTextGUIStyle is { } style ? _Global.GUIClipToWidth(style, line, MainChromChatTextWidth, "...", time) : line + time;
    }

    /// <summary>Who has just read the chat sees its last three lines.</summary>
    private void TrimPreview()
    {
        if (g_itemsAll.Count == 0) return;
        g_itemsAll.RemoveRange(0, Math.Max(0, g_itemsAll.Count - LinesShown));
        isNeedUpdateMes = true;
    }
}
