using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Highmarch.Client;

// The tables, and what they have in common: how records come in, which are kept, how ids are looked up, how pages are read.
public partial class MessageDAO
{
    private const string inboxTable = "inbox", outboxTable = "outbox", eventCenterTable = "eventCenter", prizeTable = "prize", headerTable = "header";

    private static readonly string[] counters =
    [
        "inboxmaxid", "inboxminid", "reportmaxid", "reportminid", "outboxmaxid", "outboxminid", "sysmaxid", "sysminid",
        "unreadInboxCount", "unreadReportCount", "allReportCount", "allInboxCount", "allOutboxCount", "allEventCenterCount",
    ];

    private static readonly string[] avaCounters = ["ava_reportmaxid", "ava_reportminid", "ava_unreadReportCount", "ava_allReportCount"];

    private static readonly string[] sysCounters = ["unreadSysMailCount", "allSysMailCount"];

    private void CreateTables(SqliteTransaction transaction)
    {
        Create(inboxTable, "id integer, messageid integer, message blob, isSys integer, unixTime text, isRead integer, isDel integer, sysMail integer", "[messageid],[isSys]");
        Create(outboxTable, "id integer, messageid integer, message blob, unixTime text, isRead integer, isDel integer", "[messageid]");
        Create(reports.Name, "id integer, messageid integer, message blob, isRead integer, isDel integer", "[messageid]");
        Create(eventCenterTable, "id integer, eventCenterid integer, isRead integer, eventEndTime text", "[eventCenterid]");
        createHeaderTable(transaction);
        CreatePrizeTable(transaction);
        CreateAvaReportTable(transaction);

        void Create(string name, string columns, string index) => CreateTable(transaction, name, columns, index, true);
    }

    /// <summary>Older files lack the table of attachments, or the reports of the alliances' war.</summary>
    private void UpgradeDatabase(SqliteTransaction transaction)
    {
        var tables = new HashSet<string>();
        using (var names = db.ExcuteReader(transaction, "SELECT name FROM sqlite_master WHERE type = 'table'"))
            while (names.Read()) tables.Add(_Global.GetString(names["name"]));
        if (!tables.Contains(prizeTable)) CreatePrizeTable(transaction);
        if (tables.Contains(avaReports.Name)) return;
        foreach (var column in avaCounters)
        {
            db.ExecuteNonQuery(transaction, $"ALTER TABLE {headerTable} ADD COLUMN {column} integer");
            db.ExecuteNonQuery(transaction, $"UPDATE {headerTable} SET {column} = 0");
        }
        CreateAvaReportTable(transaction);
    }

    private void createHeaderTable(SqliteTransaction transaction)
    {
        _GlobalLog.Log("createHeaderTable");
        string[] all = [.. counters, .. avaCounters, .. sysCounters];
        CreateTable(transaction, headerTable, "id integer, " + string.Join(", ", all.Select(name => name + " integer")), null, true);
        db.ExecuteNonQuery(transaction, $"INSERT INTO [{headerTable}] ({string.Join(",", all)}) VALUES ({string.Join(",", all.Select(_ => "0"))})");
    }

    private void CreatePrizeTable(SqliteTransaction transaction) =>
        CreateTable(transaction, prizeTable, "id integer, isSys integer, item integer, count integer, createTime text, claimTime text, isClaim byte", "id,isSys", false);

    private void CreateAvaReportTable(SqliteTransaction transaction) =>
        CreateTable(transaction, avaReports.Name,
            "id integer, ava_event_id integer, messageid integer, message blob, isRead integer, isDel integer",
            "[ava_event_id],[messageid]", true);

    /// <summary>Creates a table if need be. Its columns are told as "name type, name type".</summary>
    private void CreateTable(SqliteTransaction transaction, string name, string columns, string? index, bool isPrimary)
    {
        var told = Array.ConvertAll(columns.Split(", "), column => column.Split(' '));
        db.CreateTable(transaction, name, Array.ConvertAll(told, column => column[0]), Array.ConvertAll(told, column => column[1]), isPrimary);
        if (index != null) db.ExecuteNonQuery(transaction, $"CREATE INDEX [{name}Index] ON [{name}] ({index})");
    }

    /// <summary>The values of a row for each record. What can't be read costs itself only.</summary>
    private static List<object?[]> Rows<T>(IEnumerable<T> records, Func<T, object?[]> values)
    {
        var rows = new List<object?[]>();
        foreach (var record in records)
            try
            {
                rows.Add(values(record));
            }
            catch (Exception e)
            {
                _GlobalLog.LogWarning($"A record can't be stored: {e.Message}");
            }
        return rows;
    }

    /// <summary>Stores rows; the parameters of the statement bear the columns' names.</summary>
    private void Store(SqliteTransaction transaction, string table, string[] columns, List<object?[]> rows)
    {
        var names = Array.ConvertAll(columns, column => "@" + column);
        var text = $"INSERT INTO [{table}] ({string.Join(",", columns)}) VALUES ({string.Join(",", names)})";
        if (db.ExecuteNonQueryV(transaction, text, rows, names, (row, i, _) => row[i]) is { } failure)
            throw failure;      // the values are sound, so the store is not: with half of the list the highest id would hide the rest for ever
    }

    /// <summary>Removes all but the newest rows.</summary>
    private void Prune(SqliteTransaction transaction, string table, int kept) =>
        db.ExecuteNonQuery(transaction,
            $"DELETE FROM [{table}] WHERE [messageid] <= (SELECT [messageid] FROM [{table}] ORDER BY [messageid] DESC LIMIT @kept, 1)",
            new SqliteParameter("@kept", kept));

    /// <summary>Raises a counter of highest ids, never lowers it. Records that could not be stored count too, or they would come again and again.</summary>
    private void Raise(SqliteTransaction transaction, string counter, IEnumerable<HashObject> records, string idKey)
    {
        var highest = records.Select(record => int.TryParse(_Global.GetString(record[idKey]), out var id) ? id : 0).DefaultIfEmpty().Max();
        db.ExecuteNonQuery(transaction, $"UPDATE [{headerTable}] SET {counter} = MAX(IFNULL({counter}, 0), @highest)", new SqliteParameter("@highest", highest));
    }

    /// <summary>Sets counters to numbers of rows: "counter = condition" each, where an empty condition counts all.</summary>
    private void Count(SqliteTransaction transaction, string table, params (string Counter, string Condition)[] counts) =>
        db.ExecuteNonQuery(transaction, $"UPDATE [{headerTable}] SET " + string.Join(", ", counts.Select(count =>
            $"{count.Counter} = (SELECT COUNT(*) FROM [{table}]{(count.Condition == "" ? "" : " WHERE " + count.Condition)})")));

    /// <summary>Ids for "IN (SELECT value FROM json_each(@name))": any number of them in one parameter.</summary>
    private static SqliteParameter Ids(string name, IEnumerable<int>? ids) => new(name, $"[{string.Join(",", ids ?? [])}]");

    private static string Among(string name) => $"IN (SELECT value FROM json_each({name}))";

    /// <summary>One page of records by their keys, in their order; null for a page that can't be. An unreadable record is left out.</summary>
    private HashObject? Page(string table, string condition, string order, int pageNo, int pageSize, bool isMail, params SqliteParameter[] parameters)
    {
        if (pageNo < 1 || pageSize < 1) return null;
        return Read<HashObject?>(null, () =>
        {
            var page = new HashObject();
            // Only numbers are sorted, and not whole letters.
            using var rows = db.ExcuteReader(null,
                $"SELECT * FROM [{table}] WHERE rowid IN (SELECT rowid FROM [{table}] WHERE isDel = 0{condition} ORDER BY {order} LIMIT @offset, @size) ORDER BY {order}",
                [.. parameters, new("@offset", (long)pageSize * (pageNo - 1)), new("@size", pageSize)]);
            while (rows.Read())
            {
                if (ReadRecord(rows) is not { } record) continue;
                var key = _Global.GetString(rows["messageid"]);
                record.Add("messageRead", _Global.INT32(rows["isRead"]));
                if (isMail) record.Add("isSys", table == inboxTable ? _Global.INT32(rows["isSys"]) : 0);
                // a date that is no number costs only itself, not the letter
                if (isMail && record["unixTime"]?.Value is string time && !double.TryParse(time, CultureInfo.InvariantCulture, out _)) record["unixTime"] = new(0);
                page.Table[table == inboxTable ? $"{key}_{_Global.GetString(rows["isSys"])}" : key] = record;
            }
            return page;
        });
    }

    private static HashObject? ReadRecord(DBReader row)
    {
        try
        {
            return SerializationUtils.getInstance.BytesToHashObject(row["message"] as byte[] ?? []);
        }
        catch (JsonException e)
        {
            _GlobalLog.LogWarning($"Stored record {row["messageid"]} can't be read: {e.Message}");
            return null;
        }
    }

    private static byte[] Bytes(HashObject record) => SerializationUtils.getInstance.HashObjectToBytes(record);

    /// <summary>A value that each record must have.</summary>
    private static int Need(HashObject record, string key) => _Global.INT32(record[key] ?? throw new FormatException($"it has no \"{key}\""));
}
