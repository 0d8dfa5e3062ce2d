using System.Globalization;

namespace Highmarch.Rules;

/// <summary>
/// Reads the lists that table cells hold: entries between separators, kept where they are empty.
/// Nothing is copied, because cells are read while screens draw.
/// </summary>
public static class Cells
{
    // PERF: most cells of a table are a digit or nothing; they share their texts.
    static readonly string[] digits = [.. Enumerable.Range(0, 10).Select(n => n.ToString(CultureInfo.InvariantCulture))];

    public static string Text(ReadOnlySpan<char> cell) =>
        cell.Length == 1 && char.IsAsciiDigit(cell[0]) ? digits[cell[0] - '0'] : cell.ToString();

    /// <summary>The entries of a list; an empty text has one empty entry.</summary>
    public static CellEntries Entries(ReadOnlySpan<char> cell, char separator) => new(cell, separator);

    /// <summary>The entries "key_value" of a list, cut at their last "_"; empty entries and "0" stand for none.</summary>
    public static CellPairs Pairs(ReadOnlySpan<char> cell, char separator) => new(cell, separator);

    /// <summary>The entry at a position from 0; false beyond the last one.</summary>
    public static bool TryEntry(ReadOnlySpan<char> cell, char separator, int index, out ReadOnlySpan<char> entry)
    {
        entry = default;
        if (index < 0) return false;
        foreach (var it in Entries(cell, separator))
            if (index-- == 0)
            {
                entry = it;
                return true;
            }
        return false;
    }

    /// <summary>The entry at a position from 0, empty beyond the last one.</summary>
    public static ReadOnlySpan<char> Entry(ReadOnlySpan<char> cell, char separator, int index) =>
        TryEntry(cell, separator, index, out var entry) ? entry : default;

    /// <summary>
    /// Of two lists side by side, the number in the second that stands where the id stands in the first;
    /// 0 when the id is missing or the lists differ in length.
    /// </summary>
    public static int Partner(ReadOnlySpan<char> ids, ReadOnlySpan<char> values, char separator, int id)
    {
        if (ids.Count(separator) != values.Count(separator)) return 0;
        var partners = Entries(values, separator);
        foreach (var entry in Entries(ids, separator))
        {
            partners.MoveNext();
            if (Int(entry) == id) return Int(partners.Current);
        }
        return 0;
    }

    /// <summary>A whole number; nothing counts as 0. Any other text is logged and fails.</summary>
    public static int Int(ReadOnlySpan<char> text) =>
        text.IsEmpty ? 0
        : int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number
        : _Global.INT32(text.ToString());

    /// <summary>Reads a decimal number; an empty cell counts as 0.</summary>
    public static float Decimal(ReadOnlySpan<char> text) =>
        text.IsEmpty ? 0
        : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number
        : _Global.FLOAT(text.ToString());
}
