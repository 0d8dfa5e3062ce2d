using System.Globalization;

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

    public string Text(int column) => Cells.Text(this[column]);

    public int Number(int column) =>
        int.TryParse(this[column], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : throw new BadCellException(column, "a whole number");

    public DateTime Date(int column) =>
        DateTime.TryParse(this[column], CultureInfo.InvariantCulture, out var date) ? date : throw new BadCellException(column, "a date");

    public string[] ToArray()
    {
        var columns = new string[Count];
        for (var i = 0; i < columns.Length; i++) columns[i] = Text(i);
        return columns;
    }
}
