using System.Reflection;
using System.Reflection.Emit;

namespace Highmarch.Rules;

/// <summary>Moves the columns of a line into the fields of a row: whole numbers, texts and dates.</summary>
public static class ColumnBinder<TRow> where TRow : class
{
    delegate void Loader(TRow row, TableLine line);

    /// <summary>The columns in order: field n takes column n. Columns beyond the last field are ignored.</summary>
    public static FieldInfo[] Fields { get; } =
        [.. typeof(TRow).GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(f => f.MetadataToken)];

    // PERF: one emitted method a row type; reflection for each cell took most of the loading time.
    static readonly Loader load = Emit();

    public static void Load(TRow row, TableLine line)
    {
        if (line.Count < Fields.Length)
            throw new TableTextException(0, $"{line.Count} columns where {Fields.Length} are needed, {Fields[line.Count].Name} is missing");
        try
        {
            load(row, line);
        }
        catch (BadCellException e)
        {
            throw new TableTextException(0, $"column {Fields[e.Column].Name} holds \"{line[e.Column]}\", not {e.Wanted}", e);
        }
    }

    static Loader Emit()
    {
        var method = new DynamicMethod("Load" + typeof(TRow).Name, null, [typeof(TRow), typeof(TableLine)], typeof(TRow), true);
        var il = method.GetILGenerator();
        for (var i = 0; i < Fields.Length; i++)
        {
            il.Emit(OpCodes.Ldarg_0);
            il.Emit(OpCodes.Ldarg_1);
            il.Emit(OpCodes.Ldc_I4, i);
            il.Emit(OpCodes.Call, Reader(Fields[i]));
            il.Emit(OpCodes.Stfld, Fields[i]);
        }
        il.Emit(OpCodes.Ret);
        return method.CreateDelegate<Loader>();
    }

    static MethodInfo Reader(FieldInfo field)
    {
        var reader = field.FieldType == typeof(int) ? nameof(TableLine.Number)
            : field.FieldType == typeof(string) ? nameof(TableLine.Text)
            : field.FieldType == typeof(DateTime) ? nameof(TableLine.Date)
            : throw new NotSupportedException($"{typeof(TRow).Name}.{field.Name}: a column holds an int, a string or a DateTime");
        return typeof(TableLine).GetMethod(reader)!;
    }
}
