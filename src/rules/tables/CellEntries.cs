/*
 * Cuts the cell lazily, one slice for each MoveNext, so n separators give n + 1 entries.
 */
namespace Highmarch.Rules;

/// <summary>Walks the entries of a list in a table cell.</summary>
public ref struct CellEntries(ReadOnlySpan<char> cell, char separator)
{
    ReadOnlySpan<char> rest = cell;
    bool done;

    public ReadOnlySpan<char> Current { get; private set; }

    public readonly CellEntries GetEnumerator() => this;

    public bool MoveNext()
    {
        if (done) return false;
        var end = rest.IndexOf(separator);
        // Set along with the last entry, so the next call stops: "5," gives 5, then an empty
        // entry.
        done = end < 0;
        Current = done ? rest : rest[..end];
        if (!done) rest = rest[(end + 1)..];
        return true;
    }
}
