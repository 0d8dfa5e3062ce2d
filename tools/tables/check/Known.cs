using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>What cells can point to: rows of the tables, items, texts.</summary>
public sealed class Known(Schema schema, string content)
{
    readonly Dictionary<string, HashSet<string>> names = [];

    /// <summary>The items that have been asked for.</summary>
    public HashSet<string> NamedItems { get; } = [];

    /// <summary>Whether a table has a row with these first key columns, or whether there is such an item or text.</summary>
    public bool Holds(string kind, params string[] key)
    {
        if (kind == "item") NamedItems.Add(key[0]);
        if (!names.TryGetValue(kind, out var all)) names[kind] = all = kind switch { "item" => Items(), "text" => Texts(), _ => Rows(kind) };
        return all.Contains(string.Join('^', key));
    }

    HashSet<string> Rows(string file)
    {
        var keys = schema.Tables.First(table => table.File == file).Keys;
        var rows = TableFile.Rows(Path.Combine(content, "tables", file + ".tsv")).Select(row => row.Cells).ToList();
        return [.. rows.Select(cells => cells[keys[0]]), .. rows.Select(cells => string.Join('^', keys.Select(key => cells.ElementAtOrDefault(key))))];
    }

    HashSet<string> Items() =>
        [.. JSONParse.ParseStatic(File.ReadAllText(Path.Combine(content, "data", "game", "itemlist.json")))!.Keys.Select(key => key[1..])];

    HashSet<string> Texts() => [.. Directory.EnumerateFiles(Path.Combine(content, "texts", "en"), "*.txt").SelectMany(File.ReadLines)
        .Where(line => line != "" && line[0] != '#').Select(line => line.Split(':')[0])];
}
