/*
 * Compares three things that have to agree: the schema, the row classes that the client registers
 * and the table files. Problems has the client fill a registry, and Classes sets it against the
 * schema by position, with Columns and Fields writing both sides as text in one format. File then
 * goes through the rows of each table for width, keys and gaps, and Cell checks single values,
 * with the column's form and Known for what they point to.
 */
using System.Globalization;
using System.Reflection;
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>Checks the row classes and the table files against the schema, and that what they point to is there.</summary>
public sealed class TableCheck
{
    readonly string content;
    readonly Schema schema;
    /// <summary>
    /// Shared by all tables of one check, as it keeps the names it has read and so reads each kind
    /// only once.
    /// </summary>
    readonly Known known;

    TableCheck(string content)
    {
        this.content = content;
        schema = Schema.Read(Path.Combine(content, "tables", "schema.txt"));
        known = new Known(schema, content);
    }

    /// <summary>Everything that is wrong, each with its file and line.</summary>
    public static List<string> Problems(string content)
    {
        var check = new TableCheck(content);
        var registry = new GdsManager();
        GdsManagerHelper.RegisterAll(registry);
        return [.. check.Classes([.. registry.Select(entry => entry.Value)]), .. check.schema.Tables.SelectMany(check.File)];
    }

    IEnumerable<string> Classes(NewGDS[] classes)
    {
        // Runs to the longer of the two lists, so that a table on one side only is reported too.
        // Position counts: an entry put into one list shifts those after it, and they are reported
        // as well.
        for (var i = 0; i < Math.Max(classes.Length, schema.Tables.Count); i++)
        {
            var (name, wanted) = (classes.ElementAtOrDefault(i)?.FileName, schema.Tables.ElementAtOrDefault(i)?.File);
            if (name != wanted) yield return $"schema.txt: table {i + 1} is {wanted ?? "missing"}, the client registers {name ?? "none"}";
            else if (Fields(classes[i].GetType()) is var fields && Columns(schema.Tables[i]) is var columns && fields != columns)
                yield return $"schema.txt: {name} has the columns {columns}, its row class {fields}";
        }
    }

    static string Columns(Schema.Table table) => string.Join(' ', table.Columns.Select(column => $"{column.Name}({column.Kind})"));

    /// <summary>
    /// The row class is the type argument of GDS_Table&lt;&gt;, so the given type must descend from
    /// it. GetFields promises no order, hence the sorting by metadata token, which follows the
    /// declaration. A field that is neither int nor string counts as Date.
    /// </summary>
    static string Fields(Type type)
    {
        while (!type.IsGenericType || type.GetGenericTypeDefinition() != typeof(GDS_Table<>)) type = type.BaseType!;
        return string.Join(' ', type.GetGenericArguments()[0].GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(field => field.MetadataToken)
            .Select(field => $"{field.Name}({(field.FieldType == typeof(int) ? Schema.Kind.Number : field.FieldType == typeof(string) ? Schema.Kind.Text : Schema.Kind.Date)})"));
    }

    IEnumerable<string> File(Schema.Table table)
    {
        var path = Path.Combine(content, "tables", table.File + ".tsv");
        if (!System.IO.File.Exists(path)) return [$"{path}: the table is missing"];
        var problems = new List<string>();
        if (System.IO.File.ReadLines(path).FirstOrDefault() != string.Join('\t', table.Columns.Select(column => column.Name)))
            problems.Add($"{path}:1: the first line should name the columns {string.Join(' ', table.Columns.Select(column => column.Name))}");
        var keys = new Dictionary<string, int>();
        foreach (var (line, cells) in TableFile.Rows(path))
        {
            // A row of the wrong width goes no further, because the steps below index its cells by
            // the columns of the schema.
            if (cells.Length != table.Columns.Length)
            {
                problems.Add($"{path}:{line}: {cells.Length} columns, not {table.Columns.Length}");
                continue;
            }
            var key = string.Join('^', table.Keys.Select(column => cells[column]));
            // The first line with a key keeps it, so each later double points back to that one.
            if (!keys.TryAdd(key, line)) problems.Add($"{path}:{line}: {key} stands in line {keys[key]} already");
            if (table.NoGaps && !Follows(cells[table.Keys[^1]], table.Keys.SkipLast(1).Select(column => cells[column]), keys))
                problems.Add($"{path}:{line}: {key} follows on none: the game counts from 1 and stops at the first gap");
            for (var i = 0; i < cells.Length; i++)
                problems.AddRange(Cell(table, cells, i).Select(problem => $"{path}:{line}: {table.Columns[i].Name}: {problem}"));
        }
        return problems;
    }

    /// <summary>
    /// With the keys 0 and 1, a row with 5 and 3 needs "5^2" in a row above it, and a 1 begins a
    /// new run. Only plain digits count, so a sign or a space fails.
    /// </summary>
    static bool Follows(string last, IEnumerable<string> first, Dictionary<string, int> keys) =>
        last == "1" || int.TryParse(last, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && keys.ContainsKey(string.Join('^', first.Append($"{number - 1}")));

    /// <summary>
    /// An empty cell fails as Number or Date, but in a Text column it passes, even with a form.
    /// </summary>
    IEnumerable<string> Cell(Schema.Table table, string[] cells, int i)
    {
        var (column, cell) = (table.Columns[i], cells[i]);
        if (column.Kind == Schema.Kind.Number && !int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out _)) return [$"\"{cell}\" is no whole number"];
        if (column.Kind == Schema.Kind.Date && !DateTime.TryParse(cell, CultureInfo.InvariantCulture, out _)) return [$"\"{cell}\" is no date"];
        if (column.Form == null) return [];
        var problems = column.Form.Problems(cell, known);
        if (column.Beside == null) return problems;
        // The schema must name an existing column that has a form, or the next line throws. If
        // both split at "*", "1*2*3" beside "4*5" gives 3 against 2; an empty cell counts as one
        // entry.
        var beside = Array.FindIndex(table.Columns, other => other.Name == column.Beside);
        var (count, wanted) = (column.Form.Count(cell), table.Columns[beside].Form!.Count(cells[beside]));
        return count == wanted ? problems : problems.Append($"{count} entries beside the {wanted} of {column.Beside}");
    }
}
