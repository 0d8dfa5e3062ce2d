using System.Collections;

namespace Highmarch.Rules;

// Keys, values, copies and merges of trees and plain tables.
public static partial class _Global
{
    /// <summary>The child's text, or the default when it is missing, empty or no text.</summary>
    public static string? GetParamStringFromHashObj(HashObject? node, string name, string? none) =>
        node?[name]?.Value is string { Length: > 0 } text ? text : none;

    /// <summary>The child's text as a number, or the default when it is missing or no whole number.</summary>
    public static int GetParamIntFromHashObj(HashObject? node, string name, int none)
    {
        if (GetParamStringFromHashObj(node, name, null) is not { } text) return none;
        try
        {
            return INT32(text);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return none;
        }
    }

    /// <summary>The names of a node's children or of a plain table's entries, in their order; none for anything else.</summary>
    public static string[] GetObjectKeys(object? value) => HashObject.Entries(value).Select(entry => entry.Key).ToArray();

    public static List<string> GetObjectKeyLists(object? value) => HashObject.Entries(value).Select(entry => entry.Key).ToList();

    /// <summary>The node's children, in the order of <see cref="GetObjectKeys"/>.</summary>
    public static HashObject[] GetObjectValues(HashObject? node) => node is { HasChildren: true } ? node.Table.Values.ToArray() : [];

    public static object?[] GetObjectValues(object? value) => HashObject.Entries(value).Select(entry => entry.Value).ToArray();

    /// <summary>The values as a list of one type; a value of another type fails with an <see cref="InvalidCastException"/>.</summary>
    public static List<T> GetObjectValues<T>(object? value) => HashObject.Entries(value).Select(entry => (T)entry.Value!).ToList();

    /// <summary>The node's children in ascending order of the whole number that each has under the key.</summary>
    public static List<HashObject> GetObjectValuesToList(object? value, string key) =>
        GetObjectValues<HashObject>(value).OrderBy(node => INT32(node[key])).ToList();

    /// <summary>Copies a node with all that lies below it.</summary>
    public static HashObject? CopyHashObject(HashObject? src)
    {
        if (src == null) return null;
        var copy = new HashObject { Value = src.Value };
        foreach (var (key, child) in src) copy[key] = CopyHashObject(child);
        return copy;
    }

    /// <summary>A copy of the old tree in which everything that the new one has is replaced; neither is changed.</summary>
    public static HashObject? MergeHashObject(HashObject? old, HashObject @new)
    {
        if (CopyHashObject(old) is not { } merged) return null;
        Merge(merged, @new);
        return merged;

        static void Merge(HashObject into, HashObject from)
        {
            into.Value = from.Value;
            foreach (var (key, child) in from)
            {
                if (into[key] is { } known) Merge(known, child);
                else into[key] = CopyHashObject(child);
            }
        }
    }

    /// <summary>Whether an element is that number; nodes count by their value.</summary>
    public static bool IsValueInArray(IEnumerable? sequence, int v)
    {
        foreach (var element in Elements(sequence))
            if ((Plain(element) is string text ? ReadWhole(text) : INT32(element)) == v) return true;
        return false;
    }

    /// <summary>Whether an element is that very object.</summary>
    public static bool IsValueInArray(IEnumerable? sequence, object v)
    {
        foreach (var element in Elements(sequence))
            if (ReferenceEquals(element, v)) return true;
        return false;
    }

    public static List<T> ArrayToList<T>(IEnumerable<T> sequence) => [.. sequence];

    public static int MaxValue(IEnumerable<int> numbers) => numbers.Max();

    public static int IndexOf(IList<int>? numbers, int item) => numbers?.IndexOf(item) ?? -1;

    public static int[] CollectArray(HashObject[] nodes, Func<HashObject, int> function) => Array.ConvertAll(nodes, node => function(node));

    public static T[] SelectArray<T>(IEnumerable<T> sequence, Func<T, bool>? predicate) =>
        predicate == null ? [] : sequence.Where(predicate).ToArray();

    private static IEnumerable Elements(IEnumerable? sequence) =>
        sequence is HashObject node ? node.Table.Values : sequence ?? Array.Empty<object>();

    private static int ReadWhole(string text) => int.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
}
