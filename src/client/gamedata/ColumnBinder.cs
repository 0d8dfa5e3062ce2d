using System.Globalization;
using System.Reflection;
using System.Reflection.Emit;

namespace Highmarch.Client;

/// <summary>Moves the column texts of a line into the fields of a row: whole numbers, texts and dates.</summary>
public static class ColumnBinder<TRow> where TRow : class
{
    /// <summary>The columns in order: field n takes column n. Columns beyond the last field are ignored.</summary>
    public static FieldInfo[] Fields { get; } =
        [.. typeof(TRow).GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(f => f.MetadataToken)];

    // PERF: one emitted method a row type; reflection for each cell took most of the loading time.
    static readonly Action<TRow, string[]> load = Emit();

    public static void Load(TRow row, string[] columns)
    {
        if (columns.Length < Fields.Length)
            throw new TableTextException(0, $"{columns.Length} columns where {Fields.Length} are needed, {Fields[columns.Length].Name} is missing");
        load(row, columns);
    }

    static Action<TRow, string[]> Emit()
    {
        var method = new DynamicMethod("Load" + typeof(TRow).Name, null, [typeof(TRow), typeof(string[])], typeof(TRow), true);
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
        return method.CreateDelegate<Action<TRow, string[]>>();
    }

    static MethodInfo Reader(FieldInfo field)
    {
        var reader = field.FieldType == typeof(int) ? nameof(Number)
            : field.FieldType == typeof(string) ? nameof(Text)
            : field.FieldType == typeof(DateTime) ? nameof(Date)
            : throw new NotSupportedException($"{typeof(TRow).Name}.{field.Name}: a column holds an int, a string or a DateTime");
        return typeof(ColumnBinder<TRow>).GetMethod(reader, BindingFlags.Static | BindingFlags.NonPublic)!;
    }

    static string Text(string[] columns, int i) => columns[i];

    static int Number(string[] columns, int i) =>
        int.TryParse(columns[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : throw Bad(columns, i, "a whole number");

    static DateTime Date(string[] columns, int i) =>
        DateTime.TryParse(columns[i], CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : throw Bad(columns, i, "a date");

    static TableTextException Bad(string[] columns, int i, string wanted) => new(0, $"column {Fields[i].Name} holds \"{columns[i]}\", not {wanted}");
}
