using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What will happen at a certain second and concerns several rulers: a kind, an id and that second. All else stands in the record that the id names.</summary>
internal sealed class Events
{
    internal readonly record struct Entry(long Due, string Kind, long Id) : IComparable<Entry>
    {
        public int CompareTo(Entry other) =>
            Due != other.Due ? Due.CompareTo(other.Due) : Kind != other.Kind ? string.CompareOrdinal(Kind, other.Kind) : Id.CompareTo(other.Id);
    }

    private readonly SortedSet<Entry> order = [];

    public Events(Document file)
    {
        File = file;
        foreach (var (kind, ids) in file.Tree)
            foreach (var (id, due) in ids)
                if (long.TryParse(id, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) && due.Long() > 0)
                    order.Add(new(due.Long(), kind, number));
    }

    public Document File { get; }

    public Entry? Next => order.Count > 0 ? order.Min : null;

    /// <summary>When that happens; 0 when it isn't planned.</summary>
    public long DueOf(string kind, long id) => File.Tree.Long(kind, id.ToString(CultureInfo.InvariantCulture));

    /// <summary>Moves the event to that second, or takes it out at 0. Returns when it was due until now, 0 for never.</summary>
    public long Plan(string kind, long id, long due)
    {
        var name = id.ToString(CultureInfo.InvariantCulture);
        var before = DueOf(kind, id);
        if (before > 0) order.Remove(new(before, kind, id));
        if (due > 0)
        {
            order.Add(new(due, kind, id));
            File.Tree.Set(due, kind, name);
        }
        else if (File.Tree[kind] is { } ids)
        {
            ids.Remove(name);
            if (!ids.HasChildren) File.Tree.Remove(kind);
        }
        return before;
    }
}
