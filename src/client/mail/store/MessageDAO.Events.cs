/*
 * Keeps event ids with their read marks in the eventCenter table and hands them out as a
 * dictionary. Changes run as one transaction through Write, and those that add or remove rows
 * recount them before it commits, so the header's counter can't drift from the table. Reading goes
 * through Read, which also closes the file.
 */
using Microsoft.Data.Sqlite;

namespace Highmarch.Client;

// Which entries of the event center the player has looked at.
public partial class MessageDAO
{
    private static readonly string[] eventColumns = ["eventCenterid", "isRead", "eventEndTime"];

    public void InsertEventCenterMessage(IReadOnlyList<HashObject>? events)
    {
        if (events is not { Count: > 0 }) return;
        Write(transaction =>
        {
            // An entry without "eventId" makes Need throw, and Rows then skips that entry alone.
            // The others begin unread.
            Store(transaction, eventCenterTable, eventColumns, Rows(events, entry => [Need(entry, "eventId"), 0, 0]));
            CountEvents(transaction);
        });
    }

    /// <summary>All entries by their ids; null when the file can't be opened.</summary>
    public Dictionary<string, EventCenterTableInfo>? ReadEventCenterTable() => Read<Dictionary<string, EventCenterTableInfo>?>(null, () =>
    {
        // Should an id stand in several rows, the last one read wins.
        var entries = new Dictionary<string, EventCenterTableInfo>();
        using var rows = db.ExcuteReader(null, "SELECT * FROM [eventCenter]");
        while (rows.Read()) entries[_Global.GetString(rows["eventCenterid"])] = new(_Global.INT32(rows["eventCenterid"]), _Global.INT32(rows["isRead"]));
        return entries;
    });

    /// <summary>
    /// Marking leaves the number of rows as it is, so nothing is recounted. Without ids no row
    /// matches.
    /// </summary>
    public void SetEventCenterRead(IReadOnlyCollection<int> ids) =>
        Write(transaction => db.ExecuteNonQuery(transaction, $"UPDATE [eventCenter] SET isRead = 1 WHERE eventCenterid {Among("@ids")}", Ids("@ids", ids)));

    public void DeleteEventCenterById(int eventId) => Write(transaction =>
    {
        db.ExecuteNonQuery(transaction, "DELETE FROM [eventCenter] WHERE eventCenterid = @id", new SqliteParameter("@id", eventId));
        CountEvents(transaction);
    });

    public void DeleteAllEventCenter() => Write(transaction =>
    {
        db.ExecuteNonQuery(transaction, "DELETE FROM [eventCenter]");
        CountEvents(transaction);
    });

    private void CountEvents(SqliteTransaction transaction) => Count(transaction, eventCenterTable, ("allEventCenterCount", ""));
}
