using System.Globalization;
using System.Reflection;
using System.Text;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>The files that this program writes.</summary>
public static class Output
{
    static readonly string content = Path.Combine(Folders.Checkout!, "content");
    static readonly SortedDictionary<string, StringBuilder> texts = [];

    /// <summary>Writes a table: three header lines, then a line for each row, columns in the order of the row's fields.</summary>
    public static void Table<TRow>(string name, IEnumerable<TRow> rows) where TRow : DataRow<TRow>
    {
        var fields = ColumnBinder<TRow>.Fields;
        var file = new StringBuilder()
            .Append(string.Join('\t', fields.Select(field => field.Name))).Append('\n')
            .Append(string.Join('\t', fields.Select(TypeName))).Append('\n')
            .Append("written by tools/tables\n");
        foreach (var row in rows) file.Append(string.Join('\t', fields.Select(field => Cell(field.GetValue(row))))).Append('\n');
        File.WriteAllText(Path.Combine(content, "tables", name + ".tsv"), file.ToString());
    }

    /// <summary>Adds a text to one of the files of names.</summary>
    public static void Text(string file, string key, string text)
    {
        if (!texts.TryGetValue(file, out var lines)) texts[file] = lines = new StringBuilder("# Written by tools/tables: change the names there.\n");
        lines.Append(key).Append(':').Append(text.Replace("\n", "\\n")).Append('\n');
    }

    /// <summary>Writes a section of the game's data file, one entry a line.</summary>
    public static void Data(string name, IEnumerable<(string Key, string Json)> entries) => File.WriteAllText(
        Path.Combine(content, "data", "game", name + ".json"),
        "{\n" + string.Join(",\n", entries.Select(entry => $"  \"{entry.Key}\": {entry.Json}")) + "\n}\n");

    static readonly string lists = Path.Combine(Folders.Checkout!, "tools", "tables", "lists");

    public static string ListAt(string file) => Path.Combine(lists, file);

    /// <summary>The lines of one of this program's own lists, without remarks.</summary>
    public static IEnumerable<string> Lines(string file) => File.ReadLines(ListAt(file)).Where(line => line != "" && line[0] != '#');

    /// <summary>All lists in a folder of them.</summary>
    public static IEnumerable<string> Lists(string folder) =>
        Directory.EnumerateFiles(Path.Combine(lists, folder), "*.txt").Order(StringComparer.Ordinal).Select(file => Path.GetRelativePath(lists, file));

    public static void Flush()
    {
        foreach (var (file, lines) in texts) File.WriteAllText(Path.Combine(content, "texts", "en", file + ".txt"), lines.ToString());
    }

    static string TypeName(FieldInfo field) => field.FieldType == typeof(int) ? "number" : field.FieldType == typeof(DateTime) ? "date" : "text";

    static string Cell(object? value) => value switch
    {
        null => "",
        DateTime date => date.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };
}
