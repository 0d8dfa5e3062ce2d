using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Highmarch.Realm;

/// <summary>Makes and reads the trees that replies and players are made of.</summary>
public static class Tree
{
    /// <summary>
    /// A node with these children: <c>Tree.Of(("id", 5), ("place", new[] { 400, 401 }), ("more", Tree.Of()))</c>.
    /// A child whose value is null is left out.
    /// </summary>
    public static HashObject Of(params ReadOnlySpan<(string Name, object? Value)> children)
    {
        var tree = new HashObject();
        foreach (var (name, value) in children)
            if (value != null) tree[name] = Node(value);
        return tree;
    }

    /// <summary>A node with the same children, to which others can be added.</summary>
    public static HashObject Copy(HashObject node)
    {
        var copy = new HashObject(node.Value);
        foreach (var (name, child) in node) copy[name] = child;
        return copy;
    }

    /// <summary>An array: its elements are named "a0", "a1" and so on.</summary>
    public static HashObject List(IEnumerable elements)
    {
        var tree = new HashObject();
        var i = 0;
        foreach (var element in elements) tree["a" + i++] = Node(element);
        return tree;
    }

    /// <summary>A whole number, 0 when the path leads nowhere. Texts of numbers count as numbers.</summary>
    public static long Long(this HashObject? tree, params ReadOnlySpan<string> path) => tree?.At(path)?.Value switch
    {
        null => 0,
        string text => long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0,
        bool flag => flag ? 1 : 0,
        var value => Convert.ToInt64(value, CultureInfo.InvariantCulture),
    };

    public static int Int(this HashObject? tree, params ReadOnlySpan<string> path) => checked((int)tree.Long(path));

    /// <summary>The text at the path's end; "" when the path leads nowhere.</summary>
    public static string Text(this HashObject? tree, params ReadOnlySpan<string> path) =>
        Convert.ToString(tree?.At(path)?.Value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Sets the value at the end of the path, which is made when it is missing.</summary>
    public static void Set(this HashObject tree, object? value, params ReadOnlySpan<string> path)
    {
        if (value is HashObject or ICollection) tree.Make(path[..^1])[path[^1]] = Node(value);
        else tree.Make(path).Value = value;
    }

    /// <summary>Adds to the number at the end of the path and returns the sum.</summary>
    public static long Add(this HashObject tree, long amount, params ReadOnlySpan<string> path)
    {
        var sum = tree.Long(path) + amount;
        tree.Set(sum, path);
        return sum;
    }

    /// <summary>Adds what is missing here, at any depth. What is there stays as it is.</summary>
    public static void Complete(this HashObject tree, HashObject wanted)
    {
        foreach (var (name, node) in wanted)
            if (tree[name] is not { } there) tree[name] = node;
            else if (node.HasChildren) there.Complete(node);
    }

    /// <summary>Removes the first element for which the test holds, and closes the gap.</summary>
    public static bool RemoveElement(this HashObject list, Func<HashObject, bool> which)
    {
        var kept = new List<HashObject>();
        var found = false;
        foreach (var (_, element) in list)
            if (!found && which(element)) found = true; else kept.Add(element);
        if (found) list.Table = List(kept).Table;
        return found;
    }

    /// <summary>Adds an element at the end of an array.</summary>
    public static void Push(this HashObject list, object element) =>
        list["a" + (list.HasChildren ? list.Table.Count : 0)] = Node(element);

    /// <summary>The children of the node at the end of the path; none when it leads nowhere. The tree may change meanwhile.</summary>
    public static IReadOnlyList<KeyValuePair<string, HashObject>> Children(this HashObject? tree, params ReadOnlySpan<string> path) =>
        tree?.At(path) is { HasChildren: true } node ? [.. node] : [];

    private static HashObject Node(object? value) => value switch
    {
        HashObject node => node,
        ITuple => throw new ArgumentException("A tuple is no value; use an array."),
        string => new HashObject(value),
        IEnumerable elements => List(elements),
        _ => new HashObject(value),
    };
}
