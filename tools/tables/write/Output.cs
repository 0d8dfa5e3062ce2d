using System.Globalization;
using System.Reflection;
using System.Text;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>The files that this program writes.</summary>
public static class Output
{
    /// <summary>What belongs into each, by its path in the folder of the content.</summary>
    static readonly SortedDictionary<string, string> files = new(StringComparer.Ordinal);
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
        files[$"tables/{name}.tsv"] = file.ToString();
    }

    /// <summary>Adds a text to one of the files of names.</summary>
    public static void Text(string file, string key, string text)
    {
        if (!texts.TryGetValue(file, out var lines)) texts[file] = lines = new StringBuilder("# Written by tools/tables: change the names there.\n");
        lines.Append(key).Append(':').Append(text.Replace("\n", "\\n")).Append('\n');
    }

    /// <summary>Writes a section of the game's data file, one entry a line.</summary>
    public static void Data(string name, IEnumerable<(string Key, string Json)> entries) =>
        files[$"data/game/{name}.json"] = "{\n" + string.Join(",\n", entries.Select(entry => $"  \"{entry.Key}\": {entry.Json}")) + "\n}\n";

    static readonly string lists = Path.Combine(Folders.Checkout!, "tools", "tables", "lists");

    public static string ListAt(string file) => Path.Combine(lists, file);

    /// <summary>The lines of one of this program's own lists, without remarks.</summary>
    public static IEnumerable<string> Lines(string file) => File.ReadLines(ListAt(file)).Where(line => line != "" && line[0] != '#');

    /// <summary>All lists in a folder of them.</summary>
    public static IEnumerable<string> Lists(string folder) =>
        Directory.EnumerateFiles(Path.Combine(lists, folder), "*.txt").Order(StringComparer.Ordinal).Select(file => Path.GetRelativePath(lists, file));

    /// <summary>Lets all writers tell their files. They begin with nothing, so once in a run.</summary>
    static readonly Lazy<IReadOnlyDictionary<string, string>> written = new(() =>
    {
        Buildings.Write();
        Troops.Write();
        GearPieces.Write();
        GearSkills.Write();
        Heroes.Write();
        Relics.Write();
        Knights.Write();
        Portraits.Write();
        Looks.Write();
        Technologies.Write();
        Studies.Write();
        Recipes.Write();
        Ranks.Write();
        Alliances.Write();
        Wars.Write();
        Campaigns.Write();
        Expeditions.Write();
        Events.Write();
        Buffs.Write();
        Items.Write();
        Expeditions.WriteGoods();
        Quests.Write();
        foreach (var (file, lines) in texts) files[$"texts/en/{file}.txt"] = lines.ToString();
        return files;
    });

    public static void Save(string content)
    {
        foreach (var (file, text) in written.Value) File.WriteAllText(Path.Combine(content, file), text);
    }

    /// <summary>The files that hold something else than this program would write now: somebody has changed them by hand, or has not written them anew.</summary>
    public static List<string> Problems(string content)
    {
        List<string> problems = [];
        foreach (var (file, text) in written.Value)
        {
            var path = Path.Combine(content, file);
            var (found, right) = (File.Exists(path) ? File.ReadAllText(path).Split('\n') : [], text.Split('\n'));
            if (found.SequenceEqual(right)) continue;
            var line = found.Zip(right).TakeWhile(pair => pair.First == pair.Second).Count();
            problems.Add($"{path}:{line + 1}: not what tools/tables writes: {right.ElementAtOrDefault(line) ?? "the file ends before"}");
        }
        return problems;
    }

    static string TypeName(FieldInfo field) => field.FieldType == typeof(int) ? "number" : field.FieldType == typeof(DateTime) ? "date" : "text";

    static string Cell(object? value) => value switch
    {
        null => "",
        DateTime date => date.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };
}
