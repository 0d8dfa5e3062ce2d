using ProtoBuf;

namespace Highmarch.Client.Tests;

/// <summary>Loads tables from rows that name only the columns a test needs: "ID=7 LEVEL=1 EFFECT=1_5*2_6"; numbers are 0 and texts empty elsewhere.</summary>
static class TableText
{
    public static TTable Load<TTable, TRow>(params string[] rows) where TTable : GDS_Table<TRow>, new() where TRow : DataRow<TRow>, new()
    {
        var table = new TTable();
        Load<TTable, TRow>(table, rows);
        return table;
    }

    public static void Load<TTable, TRow>(TTable table, params string[] rows) where TTable : GDS_Table<TRow> where TRow : DataRow<TRow>, new()
    {
        var text = "\n\n\n" + string.Concat(rows.Select(row => Line<TRow>(row) + "\n"));
        using var bytes = new MemoryStream();
        Serializer.Serialize(bytes, new PBMsgGDS { type = table.FileName, version = 1, data = text });
        table.Load.OKHandler(bytes.ToArray());
    }

    static string Line<TRow>(string row) where TRow : class
    {
        var given = row.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(cell => cell.Split('=', 2)).ToDictionary(cell => cell[0], cell => cell[1]);
        var line = string.Join('\t', ColumnBinder<TRow>.Fields.Select(field =>
            given.Remove(field.Name, out var value) ? value : field.FieldType == typeof(int) ? "0" : field.FieldType == typeof(DateTime) ? "1/1/2030" : ""));
        return given.Count == 0 ? line : throw new ArgumentException($"There is no column {given.Keys.First()}");
    }
}
