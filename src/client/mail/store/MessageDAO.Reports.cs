/*
 * Stores battle reports and alliance war reports through two ReportTable objects that differ in
 * table name, counter prefix, size limit and the extra event id column. The public methods only
 * pass calls on to one of them, or to both. Each change runs in a transaction of the store and
 * ends with a recount, so the header's counters commit together with the rows.
 */
using Microsoft.Data.Sqlite;

namespace Highmarch.Client;

// Reports of battles and scouts, and those of the alliances' war: two tables of one kind.
public partial class MessageDAO
{
    private readonly ReportTable reports, avaReports;

    public MessageDAO()
    {
        reports = new(this, "report", "", 1000);
        avaReports = new(this, "ava_report", "ava_", 500);      // of all events together
        State.defaultStatistics = new();
    }

    public void InsertReportMessage(IReadOnlyList<HashObject>? records) => reports.Insert(records);
    public HashObject? SelectReports(int pageNo, int pageSize) => reports.Select(pageNo, pageSize);
    public void SetReportsRead(IReadOnlyCollection<int>? ids) => reports.SetRead(ids);
    public void DeleteReport(int id) => reports.Delete([id]);
    public void DeleteReports(IReadOnlyCollection<int>? ids) => reports.Delete(ids);
    public void DeleteAllReports() => reports.DeleteAll();

    public void InsertAvaReportMessage(IReadOnlyList<HashObject>? records) => avaReports.Insert(records);
    public HashObject? SelectAvaReports(int pageNo, int pageSize) => avaReports.Select(pageNo, pageSize);
    public void SetAvaReportsRead(IReadOnlyCollection<int>? ids) => avaReports.SetRead(ids);
    public void DeleteAvaReport(int id) => avaReports.Delete([id]);
    public void DeleteAvaReports(IReadOnlyCollection<int>? ids) => avaReports.Delete(ids);
    public void DeleteAllAvaReports() => avaReports.DeleteAll();

    /// <summary>
    /// Reports of the given event stay; the unread and total counters are set again from what is
    /// left.
    /// </summary>
    public void DeleteAvaReportsExcludingEventId(int eventId) =>
        Write(transaction => avaReports.Change(transaction, "DELETE FROM [ava_report] WHERE ava_event_id <> @event", new SqliteParameter("@event", eventId)));

    /// <summary>Marks all reports as read, those of the alliance war too.</summary>
    public void ReadAllReport() => Write(transaction =>
    {
        // Both tables change in one transaction, so a failure in either leaves both as they were.
        foreach (var table in (ReportTable[])[reports, avaReports]) table.Change(transaction, $"UPDATE [{table.Name}] SET isRead = 1");
    });

    /// <summary>One kind of reports, with counters of its own.</summary>
    private sealed class ReportTable(MessageDAO store, string name, string counters, int kept)
    {
        private const int Unread = 2;       // "reportStatus"

        /// <summary>
        /// The order must match that of Values, since rows are stored by position; the event id
        /// comes last in both.
        /// </summary>
        private readonly string[] columns = counters == "" ? ["messageid", "message", "isRead", "isDel"] : ["messageid", "message", "isRead", "isDel", "ava_event_id"];

        public string Name => name;

        public void Insert(IReadOnlyList<HashObject>? records)
        {
            if (records is not { Count: > 0 }) return;
            store.Write(transaction =>
            {
                store.Store(transaction, name, columns, Rows(records, Values));
                // Pruning comes before counting, so that the counters tell what was kept. With a
                // limit of 1000 and 1001 different ids, the lowest id goes; with 1000 rows or
                // fewer the subquery finds none and nothing is deleted.
                store.Prune(transaction, name, kept);
                store.Raise(transaction, counters + "reportmaxid", records, "marchReportId");
                Count(transaction);
            });
        }

        /// <summary>The highest ids first; keys are the ids.</summary>
        public HashObject? Select(int pageNo, int pageSize) => store.Page(name, "", "messageid DESC", pageNo, pageSize, false);

        public void SetRead(IReadOnlyCollection<int>? ids) => ChangeSome($"UPDATE [{name}] SET isRead = 1", ids);

        public void Delete(IReadOnlyCollection<int>? ids) => ChangeSome($"DELETE FROM [{name}]", ids);

        public void DeleteAll() => store.Write(transaction => Change(transaction, $"DELETE FROM [{name}]"));

        /// <summary>
        /// Needs a transaction that is already open, so that callers can join several changes in
        /// one.
        /// </summary>
        public void Change(SqliteTransaction transaction, string text, params SqliteParameter[] parameters)
        {
            store.db.ExecuteNonQuery(transaction, text, parameters);
            Count(transaction);
        }

        private void ChangeSome(string text, IReadOnlyCollection<int>? ids)
        {
            // Null or an empty list opens no file and changes nothing, which is why DeleteAll
            // doesn't come through here. The text must not have a WHERE of its own.
            if (ids is { Count: > 0 }) store.Write(transaction => Change(transaction, $"{text} WHERE messageid {Among("@ids")}", Ids("@ids", ids)));
        }

        /// <summary>
        /// The prefix picks the columns: "ava_" gives ava_unreadReportCount and ava_allReportCount,
        /// an empty one the plain names.
        /// </summary>
        private void Count(SqliteTransaction transaction) => store.Count(transaction, name, (counters + "unreadReportCount", "isRead = 0"), (counters + "allReportCount", ""));

        private object?[] Values(HashObject report)
        {
            // Status 2 is stored as isRead 0, any other number as 1. A missing id or status
            // throws, and Rows leaves that report out. The final 0 is isDel, without which Page
            // would not list the row.
            object?[] values = [Need(report, "marchReportId"), Bytes(report), _Global.Bool2INT(Need(report, "reportStatus") != Unread), 0];
            return counters == "" ? values : [.. values, Need(report, "avaEventId")];
        }
    }
}
