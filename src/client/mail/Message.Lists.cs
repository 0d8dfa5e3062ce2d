namespace Highmarch.Client;

// The lists that the mail screen shows. A row goes by its id and box; where a deleted one stood, the list has an empty entry until it is read anew.
public sealed partial class Message
{
    /// <summary>The lists by the numbers of the mail screen's tabs: mails of the system, reports, sent mails, mails of players.</summary>
    public const int INBOX_TYPE = 0, REPORT_TYPE = 1, SENT_TYPE = 2, INBOX_TYPE2 = 4;

    private const int pageSize = 10;

    private readonly List<HashObject?> g_inboxHeaders = [], g_inboxHeaders_2 = [], g_outboxHeaders = [], g_reportHeaders = [];

    public static int GetPageSize => pageSize;

    public int UnreadReportCount => MessageStatistics is { } counts ? currentReportViewingStrategy.UnreadReportCount(counts) : 0;
    public int AllReportCount => MessageStatistics is { } counts ? currentReportViewingStrategy.AllReportCount(counts) : 0;

    /// <summary>By the numbers of <see cref="MessageCacheType"/>, where 0 stands for mails of players and 4 for those of the system.</summary>
    public int CountPage(int type) => MessageStatistics is not { } counts ? 0 : (MessageCacheType)type switch
    {
        MessageCacheType.inbox => counts.InboxPageCount(pageSize),
        MessageCacheType.report => currentReportViewingStrategy.ReportPageCount(counts, pageSize),
        MessageCacheType.outbox => counts.OutboxPageCount(pageSize),
        MessageCacheType.sysInbox => counts.SysInboxPageCount(pageSize),
        _ => 0,
    };

    /// <summary>An entry of a list; null for an empty one, and for another number.</summary>
    public HashObject? getMessageHeader(int type, int index) => ListOf(type)?[index];

    /// <summary>Where a mail or report stands in a list just now; -1 when it is gone.</summary>
    public int FindHeader(int type, int id, bool isSys) => ListOf(type) is { } list ? Find(list, type == REPORT_TYPE ? "rid" : "messageId", id, _Global.Bool2INT(isSys)) : -1;

    public int getHeadersCount(int type) => ListOf(type)?.Count ?? 0;

    public HashObject?[] reportHeaders => [.. g_reportHeaders];

    public void clearMessageHeader()
    {
        foreach (var list in (List<HashObject?>[])[g_inboxHeaders, g_inboxHeaders_2, g_outboxHeaders, g_reportHeaders]) list.Clear();
    }

    public void ShowList(string boxType, int pageNo, Action<HashObject, HashObject?[]>? resultFunc, bool isRefresh, Action? exceptionCallback) =>
        ShowList(boxType, pageNo, resultFunc, isRefresh, exceptionCallback, false, false);

    /// <summary>
    /// Reads a page of the "inbox", of the system's mails or the players', or of the sent mails, into its list; or all pages up to that one, in place of the list.
    /// When the store can't be read just now, the exception callback runs and the list stays.
    /// </summary>
    public void ShowList(string boxType, int pageNo, Action<HashObject, HashObject?[]>? resultFunc, bool isRefresh, Action? exceptionCallback, bool isSysMail, bool isShowAll)
    {
        var isInbox = boxType == nameof(MessageCacheType.inbox);
        var list = !isInbox ? g_outboxHeaders : isSysMail ? g_inboxHeaders : g_inboxHeaders_2;
        var rows = ReadPages(list, pageNo, isShowAll,
            (page, size) => isInbox ? dao.SelectInboxMessages(page, size, _Global.Bool2INT(isSysMail)) : dao.SelectOutBoxMessages(page, size));
        if (rows == null) exceptionCallback?.Invoke();
        if (rows == null || resultFunc == null) return;
        var result = new HashObject { { "message", rows }, { "pageNo", (object)pageNo }, { "ok", (object)true } };
        if (isShowAll) list.Clear();
        foreach (var row in orderArrayById(result)) Merge(list, row, "messageId");
        if (list == g_inboxHeaders) Sort(list, "messageId");
        resultFunc(result, [.. list]);
    }

    /// <summary>The mails of a page, the newest first.</summary>
    public static HashObject[] orderArrayById(HashObject result) => [.. _Global.GetObjectValues(result["message"]).OrderByDescending(row => _Global.INT64(row["unixTime"]))];

    /// <summary>After a deletion the following rows have moved up, so that the next page alone would skip
    /// some: it begins with the page of the first that is not in the list.</summary>
    private static HashObject? ReadPages(List<HashObject?> list, int pageNo, bool isShowAll, Func<int, int, HashObject?> read)
    {
        if (isShowAll) return read(1, pageNo * pageSize);
        var first = list.Contains(null) ? Math.Min(pageNo, list.Count(row => row != null) / pageSize + 1) : pageNo;
        var rows = read(first, pageSize);
        while (rows != null && first < pageNo)
        {
            if (read(++first, pageSize) is not { } more) return null;
            foreach (var (key, row) in more) rows[key] = row;
        }
        return rows;
    }

    private List<HashObject?>? ListOf(int type) => type switch
    {
        INBOX_TYPE => g_inboxHeaders,
        INBOX_TYPE2 => g_inboxHeaders_2,
        SENT_TYPE => g_outboxHeaders,
        REPORT_TYPE => g_reportHeaders,
        _ => null,
    };

    private static int Find(List<HashObject?> list, string idKey, int id, int isSys = 0) =>
        list.FindIndex(row => row != null && _Global.INT32(row[idKey]) == id && _Global.INT32(row["isSys"]) == isSys);

    private static void Merge(List<HashObject?> list, HashObject row, string idKey)
    {
        var at = Find(list, idKey, _Global.INT32(row[idKey]), _Global.INT32(row["isSys"]));
        if (at < 0) list.Add(row);
        else list[at] = row;
    }

    /// <summary>The highest ids first, empty entries last.</summary>
    private static void Sort(List<HashObject?> list, string idKey)
    {
        HashObject?[] sorted = [.. list.OrderByDescending(row => row == null ? int.MinValue : _Global.INT32(row[idKey]))];
        list.Clear();
        list.AddRange(sorted);
    }
}
