using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The player's mails and reports.</summary>
public sealed class Message
{
    public static Message Instance => Stage.Current.One<Message>();

    /// <summary>None until the mail store has been read.</summary>
    public Statistics? MessageStatistics => null;

    /// <summary>Reports are looked at from the war's map.</summary>
    public ReportViewingType ReportViewingType { get; set; }
    public void DownloadAvaReports() { }
    public void ResetMessage() { }
    public bool CheckSqlVersion() => true;
    public void SetMessageReady() { }
    public void UpdateEventCenterTabel(HashObject seed) { }

    /// <summary>Fetches new reports; the callback runs when that has ended.</summary>
    public void DownLoadReports(Action? done, string expedition) => done?.Invoke();
    /// <summary>Fetches new mails: those of the system, or of players.</summary>
    public void DownLoadInboxs(bool isSys, Action? done) => done?.Invoke();

    public void DownLoadOutboxs(Action? done) => done?.Invoke();

    public sealed record Statistics(long InboxMaxId, long ReportMaxId, long AvaReportMaxId, long OutboxMaxId, int UnreadCount);
}
