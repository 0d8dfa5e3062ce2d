using System.Collections;

namespace Highmarch.Rules;

/// <summary>
/// A node of a loosely typed tree: named children, or a value. Replies of the server, the seed and many small settings
/// are such trees. An array is a node whose children are named "a0", "a1" and so on. Reading a missing child gives null.
/// </summary>
public sealed partial class HashObject : IEnumerable<KeyValuePair<string, HashObject>>
{
    // PERF: most nodes are leaves, so the table is made when a first child comes.
    private ChildTable? m_HashTable;
    private object? m_MainValue;

    public HashObject() { }

    [Obsolete("A node is not taken over: the new one would be empty. Use the node itself, or store it as a child.", true)]
    public HashObject(HashObject node) => throw new NotSupportedException();

    /// <summary>A key-value table becomes children, another node is NOT taken over (the new one is empty), anything else is the value.</summary>
    public HashObject(object? value)
    {
        if (value is IDictionary or ChildTable) CreateHash(value);
        else if (value is not HashObject) m_MainValue = value;
    }

    /// <summary>The child of that name, null when there is none. Setting null removes it.</summary>
    public HashObject? this[string key]
    {
        get => m_HashTable != null && m_HashTable.TryGetValue(key, out var node) ? node : null;
        set
        {
            if (value == null) Remove(key);
            else Table[key] = value;
        }
    }

    public object? Value { get => m_MainValue; set => m_MainValue = value; }

    /// <summary>The children; made on first use.</summary>
    public ChildTable Table { get => m_HashTable ??= new(); set => m_HashTable = value; }

    public IEnumerable<string> Keys => m_HashTable?.Keys ?? [];

    public bool HasChildren => m_HashTable is { Count: > 0 };

    public bool Contains(string key) => m_HashTable != null && m_HashTable.Contains(key);

    /// <summary>The node at the end of the path, null when any step is missing: <c>seed.At("citystats", "city" + id, "gold", "a0")</c>.</summary>
    public HashObject? At(params ReadOnlySpan<string> path)
    {
        var node = this;
        foreach (var key in path)
            if ((node = node[key]) == null) return null;
        return node;
    }

    /// <summary>The node at the end of the path, made when missing: <c>seed.Make("player", "gems").Value = 5</c>.</summary>
    public HashObject Make(params ReadOnlySpan<string> path)
    {
        var node = this;
        foreach (var key in path)
            node = node[key] ?? (node.Table[key] = new());
        return node;
    }

    /// <summary>Takes the entries of a key-value table as children: tables in it become subtrees, nodes stay themselves.</summary>
    public void CreateHash(object table)
    {
        foreach (var (key, value) in Entries(table))
            Table[key] = value as HashObject ?? new(value);
    }

    /// <summary>Stores a new node made from the value, in place of an earlier child.</summary>
    public void Add(string key, object? value) => Table[key] = new(value);

    /// <summary>Stores a new node for each entry's value, in place of earlier children.</summary>
    public void Add(IDictionary table)
    {
        foreach (var (key, value) in Entries(table)) Add(key, value);
    }

    /// <summary>Stores the node itself; fails when there is a child of that name.</summary>
    public void Add(string key, HashObject node) => Table.Add(key, node);

    public void Remove(string key) => m_HashTable?.Remove(key);

    public void CheckHashTable() => _ = Table;

    public ChildTable.Enumerator GetEnumerator() => new(m_HashTable);
    IEnumerator<KeyValuePair<string, HashObject>> IEnumerable<KeyValuePair<string, HashObject>>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The entries of a node, of a child table or of any plain key-value table; none for anything else.</summary>
    internal static IEnumerable<(string Key, object? Value)> Entries(object? table)
    {
        switch (table)
        {
            case HashObject node when node.HasChildren: return Entries(node.m_HashTable);
            case ChildTable children: return children.Select(entry => (entry.Key, (object?)entry.Value));
            case IDictionary plain: return plain.Cast<DictionaryEntry>().Select(entry => (_Global.GetString(entry.Key), entry.Value));
            default: return [];
        }
    }
}
