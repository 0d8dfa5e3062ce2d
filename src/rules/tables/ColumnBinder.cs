using System.Reflection;

namespace Highmarch.Rules;

/// <summary>Moves the columns of a line into the fields of a row: whole numbers, texts and dates.</summary>
public static class ColumnBinder<TRow> where TRow : class
{
    delegate object Reader(TableLine line, int column);

    /// <summary>The columns in order: field n takes column n. Columns beyond the last field are ignored.</summary>
    public static FieldInfo[] Fields { get; } =
        [.. typeof(TRow).GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(f => f.MetadataToken)];

    // PERF: no method is emitted for each row type: compiling those takes longer than setting all cells by reflection.
    static readonly Reader[] readers = [.. Fields.Select(ReaderOf)];

    public static void Load(TRow row, TableLine line)
    {
        if (line.Count < Fields.Length)
            throw new TableTextException(0, $"{line.Count} columns where {Fields.Length} are needed, {Fields[line.Count].Name} is missing");
        try
        {
            for (var i = 0; i < readers.Length; i++) Fields[i].SetValue(row, readers[i](line, i));
        }
        catch (BadCellException e)
        {
            throw new TableTextException(0, $"column {Fields[e.Column].Name} holds \"{line[e.Column]}\", not {e.Wanted}", e);
        }
    }

    static Reader ReaderOf(FieldInfo field) =>
        field.FieldType == typeof(int) ? static (line, column) => line.Number(column)
        : field.FieldType == typeof(string) ? static (line, column) => line.Text(column)
        : field.FieldType == typeof(DateTime) ? static (line, column) => line.Date(column)
        : throw new NotSupportedException($"{typeof(TRow).Name}.{field.Name}: a column holds an int, a string or a DateTime");
}
