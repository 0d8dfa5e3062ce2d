namespace Highmarch.Client;

/// <summary>What the mail store holds: counts for badges, titles and pages, and the highest ids, from
/// which the next download goes on. Each change of the store makes a new one.</summary>
public sealed record MessageStatistics
{
    public int Id { get; init; }
    public int InboxMaxId { get; init; }
    public int ReportMaxId { get; init; }
    public int AvaReportMaxId { get; init; }
    public int OutboxMaxId { get; init; }
    public int SysMaxId { get; init; }
    /// <summary>Mails of players only, as in <see cref="AllInboxCount"/>.</summary>
    public int UnReadInobxCount { get; init; }
    public int UnReadReportCount { get; init; }
    public int UnreadAvaReportCount { get; init; }
    public int AllInboxCount { get; init; }
    public int AllOutBoxCount { get; init; }
    public int AllReportCount { get; init; }
    public int AllAvaReportCount { get; init; }
    public int UnreadSysMailCount { get; init; }
    public int AllSysMailCount { get; init; }
    public int AllEventCenterCount { get; init; }

    public int UnreadCount => UnReadInobxCount + UnReadReportCount + UnreadSysMailCount;

    /// <summary>On the war's map, where mails of the system don't count.</summary>
    public int UnreadAvaCount => UnReadInobxCount + UnreadAvaReportCount;

    public int InboxPageCount(int pageSize) => CountPage(AllInboxCount, pageSize);
    public int SysInboxPageCount(int pageSize) => CountPage(AllSysMailCount, pageSize);
    public int OutboxPageCount(int pageSize) => CountPage(AllOutBoxCount, pageSize);
    public int ReportPageCount(int pageSize) => CountPage(AllReportCount, pageSize);
    public int AvaReportPageCount(int pageSize) => CountPage(AllAvaReportCount, pageSize);

    public static int CountPage(int count, int size) => count / size + (count % size == 0 ? 0 : 1);

    /// <summary>Takes the store's own row of counters, whose inbox counts hold the system's mails too.</summary>
    internal static MessageStatistics From(DBReader header)
    {
        return new()
        {
            Id = Read("id"),
            InboxMaxId = Read("inboxmaxid"),
            ReportMaxId = Read("reportmaxid"),
            AvaReportMaxId = Read("ava_reportmaxid"),
            OutboxMaxId = Read("outboxmaxid"),
            SysMaxId = Read("sysmaxid"),
            UnReadInobxCount = Read("unreadInboxCount") - Read("unreadSysMailCount"),
            UnReadReportCount = Read("unreadReportCount"),
            UnreadAvaReportCount = Read("ava_unreadReportCount"),
            AllInboxCount = Read("allInboxCount") - Read("allSysMailCount"),
            AllOutBoxCount = Read("allOutboxCount"),
            AllReportCount = Read("allReportCount"),
            AllAvaReportCount = Read("ava_allReportCount"),
            UnreadSysMailCount = Read("unreadSysMailCount"),
            AllSysMailCount = Read("allSysMailCount"),
            AllEventCenterCount = Read("allEventCenterCount"),
        };

        int Read(string column) => _Global.INT32(header[column]);
    }
}
