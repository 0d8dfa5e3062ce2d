using System.Globalization;
using System.Runtime.CompilerServices;

namespace Highmarch.Rules;

/// <summary>A line of a table text, cut into columns where it stands.</summary>
public readonly ref struct TableLine
{
    readonly ReadOnlySpan<char> text;
    readonly ReadOnlySpan<int> ends;

    /// <summary>Cuts the line; the buffer takes the places of the cuts, and grows when it is too small.</summary>
    public TableLine(ReadOnlySpan<char> text, ref int[] buffer)
    {
        this.text = text;
        var count = text.Count(DataTable.ColumnSplitChar) + 1;
        if (buffer.Length < count) buffer = new int[count];
        var end = -1;
        for (var i = 0; i < count; i++)
        {
            var next = text[(end + 1)..].IndexOf(DataTable.ColumnSplitChar);
            buffer[i] = end = next < 0 ? text.Length : end + 1 + next;
        }
        ends = buffer.AsSpan(0, count);
    }

    public int Count => ends.Length;

    public ReadOnlySpan<char> this[int column] => text[(column == 0 ? 0 : ends[column - 1] + 1)..ends[column]];

    // PERF: not inlined, because they are called from a method made for each row type while the game starts: compiling those took longer than reading.
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static string Text(TableLine line, int column) => Cells.Text(line[column]);

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static int Number(TableLine line, int column) =>
        int.TryParse(line[column], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : throw new BadCellException(column, "a whole number");

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static DateTime Date(TableLine line, int column) =>
        DateTime.TryParse(line[column], CultureInfo.InvariantCulture, out var date) ? date : throw new BadCellException(column, "a date");

    public string[] ToArray()
    {
        var columns = new string[Count];
        for (var i = 0; i < columns.Length; i++) columns[i] = Cells.Text(this[i]);
        return columns;
    }
}
