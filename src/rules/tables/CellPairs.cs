/*
 * Filters the entries that CellEntries cuts and splits each into a CellPair of slices, whose
 * number is parsed only when it is asked for.
 */
namespace Highmarch.Rules;

/// <summary>Walks the "key_value" entries of a list in a table cell: 8_2001_3 is the key 8_2001 with the value 3.</summary>
public ref struct CellPairs(ReadOnlySpan<char> cell, char separator)
{
    CellEntries entries = new(cell, separator);

    public CellPair Current { get; private set; }

    public readonly CellPairs GetEnumerator() => this;

    public bool MoveNext()
    {
        while (entries.MoveNext())
        {
            var entry = entries.Current;
            if (entry.IsEmpty || entry is "0") continue;
            var cut = entry.LastIndexOf('_');
            // Without a "_" the whole entry is the key and the value stays empty, so Number gives
            // 0: "2001" is the key 2001 with 0.
            Current = cut < 0 ? new CellPair(entry, default) : new CellPair(entry[..cut], entry[(cut + 1)..]);
            return true;
        }
        return false;
    }
}

public readonly ref struct CellPair(ReadOnlySpan<char> key, ReadOnlySpan<char> value)
{
    public ReadOnlySpan<char> Key { get; } = key;
    public ReadOnlySpan<char> Value { get; } = value;
    public int Number => Cells.Int(Value);
}
