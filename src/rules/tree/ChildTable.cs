using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Highmarch.Rules;

/// <summary>The children of a <see cref="HashObject"/>, by name, kept in the order in which they came.</summary>
/// <remarks>Children may be replaced and removed while the table is walked, but not added.</remarks>
public sealed class ChildTable : IReadOnlyDictionary<string, HashObject>
{
    // PERF: most tables are tiny or hold an array (a0, a1, ...), so both are searched without an index.
    internal const int Linear = 16;

    private (string? Key, HashObject Node)[] entries;
    private Dictionary<string, int>? index;
    private int used;       // entries in use, removed ones (without a key) included
    private int holes;

    public ChildTable() => entries = [];

    /// <summary>Takes the entries as they are, and an index of their places where the caller has made one.</summary>
    internal ChildTable((string? Key, HashObject Node)[] entries, Dictionary<string, int>? index)
    {
        this.entries = entries;
        this.index = index;
        used = entries.Length;
    }

    public int Count => used - holes;

    public IEnumerable<string> Keys
    {
        get { foreach (var entry in this) yield return entry.Key; }
    }

    public IEnumerable<HashObject> Values
    {
        get { foreach (var entry in this) yield return entry.Value; }
    }

    /// <summary>The child of that name; reading a missing one fails.</summary>
    public HashObject this[string key]
    {
        get => TryGetValue(key, out var node) ? node : throw new KeyNotFoundException($"There is no child \"{key}\".");
        set
        {
            var at = Find(key);
            if (at >= 0) entries[at].Node = value;
            else Append(key, value);
        }
    }

    public bool ContainsKey(string key) => Find(key) >= 0;

    public bool Contains(string key) => Find(key) >= 0;

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out HashObject node)
    {
        var at = Find(key);
        node = at < 0 ? null : entries[at].Node;
        return at >= 0;
    }

    /// <summary>Adds a child; fails when there is one of that name.</summary>
    public void Add(string key, HashObject node)
    {
        if (Find(key) >= 0) throw new ArgumentException($"There is already a child \"{key}\".", nameof(key));
        Append(key, node);
    }

    public bool Remove(string key)
    {
        var at = Find(key);
        if (at < 0) return false;
        index?.Remove(key);
        entries[at] = default;
        if (at == used - 1) used--;
        else holes++;
        return true;
    }

    public void Clear()
    {
        entries = [];
        index = null;
        used = holes = 0;
    }

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<KeyValuePair<string, HashObject>> IEnumerable<KeyValuePair<string, HashObject>>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>PERF: a value, for trees are walked in each frame.</summary>
    public struct Enumerator : IEnumerator<KeyValuePair<string, HashObject>>
    {
        private readonly ChildTable? table;
        private readonly int end;
        private int at = -1;

        /// <summary>Without a table there is nothing to walk.</summary>
        internal Enumerator(ChildTable? table) => (this.table, end) = (table, table?.used ?? 0);

        public KeyValuePair<string, HashObject> Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (table == null) return false;
            if (table.used > end) throw new InvalidOperationException("A child was added while the children were walked.");
            while (++at < table.used)
                if (table.entries[at].Key is { } key)
                {
                    Current = new(key, table.entries[at].Node);
                    return true;
                }
            return false;
        }

        readonly void IEnumerator.Reset() => throw new NotSupportedException();
        public readonly void Dispose() { }
    }

    private void Append(string key, HashObject node)
    {
        if (used == entries.Length) MakeRoom();
        entries[used] = (key, node);
        index?.Add(key, used);
        used++;
    }

    private void MakeRoom()
    {
        var old = entries;
        if (holes <= used / 4) entries = new (string?, HashObject)[Math.Max(4, used * 2)];
        if (holes == 0)
        {
            Array.Copy(old, entries, used);
            return;
        }
        var kept = 0;
        for (var i = 0; i < used; i++)
            if (old[i].Key != null) entries[kept++] = old[i];
        Array.Clear(entries, kept, entries.Length - kept);
        used = kept;
        holes = 0;
        index = null;
    }

    private int Find(string key)
    {
        if (used <= Linear)
        {
            for (var i = 0; i < used; i++)
                if (entries[i].Key == key) return i;
            return -1;
        }
        if (ElementIndex(key) is var guess && guess < used && entries[guess].Key == key) return (int)guess;
        index ??= BuildIndex();
        return index.GetValueOrDefault(key, -1);
    }

    private Dictionary<string, int> BuildIndex()
    {
        var built = new Dictionary<string, int>(entries.Length);
        for (var i = 0; i < used; i++)
            if (entries[i].Key is { } key) built.Add(key, i);
        return built;
    }

    /// <summary>12 for "a12", a number beyond every table for any other name.</summary>
    private static uint ElementIndex(string key)
    {
        if (key.Length is < 2 or > 8 || key[0] != 'a') return uint.MaxValue;
        var number = 0u;
        for (var i = 1; i < key.Length; i++)
        {
            var digit = (uint)(key[i] - '0');
            if (digit > 9) return uint.MaxValue;
            number = number * 10 + digit;
        }
        return number;
    }
}
