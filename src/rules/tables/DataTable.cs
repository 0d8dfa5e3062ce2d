using System.Globalization;

namespace Highmarch.Rules;

/// <summary>
/// The rows of one game-data table, found by the texts of their key columns. The row types of all tables are nested here.
/// Rows stand in the order in which their keys first appeared.
/// </summary>
public partial class DataTable
{
    /// <summary>The three line breaks of a table text.</summary>
    public static readonly IReadOnlyList<string> LineSplitChar = ["\r\n", "\r", "\n"];
    public const char ColumnSplitChar = '\t';
    public const string KeyConnectChar = "^";
    const int HeaderLines = 3;

    readonly Dictionary<string, IDataItem> rows = [];

    /// <summary>
    /// Adds the rows of a table text; rows already here are replaced under the same key, all others stay.
    /// Throws a <see cref="TableTextException"/> at the first line that cannot be read; the rows before it stay.
    /// </summary>
    public void UpdateItemsFromString<T>(string? text, params ReadOnlySpan<int> keyIndies) where T : class, IDataItem, new()
    {
        if (string.IsNullOrEmpty(text)) return;
        var keyParts = new string[keyIndies.Length];
        int[] cuts = [];
        int start = 0, lines = 0;
        while (true)
        {
            // PERF: the text is scanned in place, and only the rows are cut into columns.
            var length = text.AsSpan(start).IndexOfAny('\r', '\n');
            if (length < 0) return;
            var line = text.AsSpan(start, length);
            start += length + 1;
            if (text[start - 1] == '\r' && start < text.Length && text[start] == '\n') start++;
            if (++lines <= HeaderLines || line.IsEmpty) continue;
            try
            {
                Store<T>(new TableLine(line, ref cuts), keyIndies, keyParts);
            }
            catch (TableTextException e) when (e.Line == 0)
            {
                throw new TableTextException(lines, e.Problem, e);
            }
        }
    }

    /// <summary>Adds the rows of another table as if they were read here.</summary>
    public void Take(DataTable other)
    {
        rows.EnsureCapacity(rows.Count + other.rows.Count);
        foreach (var (key, row) in other.rows) rows[key] = row;
    }

    void Store<T>(TableLine line, ReadOnlySpan<int> keyIndies, string[] keyParts) where T : class, IDataItem, new()
    {
        for (var i = 0; i < keyParts.Length; i++)
            keyParts[i] = keyIndies[i] < line.Count ? Cells.Text(line[keyIndies[i]])
                : throw new TableTextException(0, $"{line.Count} columns, the key needs column {keyIndies[i] + 1}");
        var row = new T();
        if (row is ILineItem item) item.Load(line);
        else row.LoadFromText(line.ToArray());
        rows[JoinString(KeyConnectChar, keyParts)] = row;
    }

    public T? GetItem<T>(params string[] keys) where T : class, IDataItem =>
        rows.GetValueOrDefault(JoinString(KeyConnectChar, keys)) as T;

    // PERF: the look-ups by number write the key on the stack; screens call them while they draw.
    /// <summary>The row whose key is the plain decimal text of the id.</summary>
    public T? GetItem<T>(int id) where T : class, IDataItem
    {
        Span<char> key = stackalloc char[11];
        id.TryFormat(key, out var length, default, CultureInfo.InvariantCulture);
        return Find(key[..length]) as T;
    }

    /// <summary>The row whose two key columns are the plain decimal texts of the numbers.</summary>
    public T? GetItem<T>(int id, int id2) where T : class, IDataItem
    {
        Span<char> key = stackalloc char[23];
        key.TryWrite(CultureInfo.InvariantCulture, $"{id}^{id2}", out var length);
        return Find(key[..length]) as T;
    }

    IDataItem? Find(ReadOnlySpan<char> key) => rows.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out var row) ? row : null;

    public bool Contains(params string[] keys) => rows.ContainsKey(JoinString(KeyConnectChar, keys));

    /// <summary>All rows: a live view, only to be read.</summary>
    public Dictionary<string, IDataItem>.ValueCollection GetItems() => rows.Values;

    public Dictionary<string, IDataItem> GetItemDictionary() => rows;

    public int GetCount() => rows.Count;

    /// <summary>Removes the rows whose key begins with this text: 1 also removes 12 and 1^3.</summary>
    public void DeleteItemsWithKeyPrefix(params string[] keys)
    {
        var prefix = JoinString(KeyConnectChar, keys);
        var kept = rows.Where(row => !row.Key.StartsWith(prefix, StringComparison.Ordinal)).ToList();
        // A removed row's place would go to the next new one: filling again keeps the order.
        rows.Clear();
        foreach (var (key, row) in kept) rows.Add(key, row);
    }

    public static string JoinString(string separator, params string[] parts) => parts.Length == 1 ? parts[0] : string.Join(separator, parts);
}
