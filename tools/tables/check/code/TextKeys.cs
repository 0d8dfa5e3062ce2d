/*
 * Holds the keys in the code against the English text files. The constructor reads the keys once
 * and derives their families and a sorted copy. Problem then asks the set for exact keys and,
 * through Begins, the sorted copy for beginnings.
 */
using System.Text.RegularExpressions;
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>Each key that the code asks for has a text; where a key is put together, there are some that begin so.</summary>
public sealed partial class TextKeys : ICodeRule
{
    static readonly HashSet<string> Calls = ["getArString", "GetFormattedString", "getArStringWithParams"];

    readonly HashSet<string> keys, families;
    readonly string[] sorted;

    public TextKeys(string content)
    {
        keys = [.. Directory
            .EnumerateFiles(Path.Combine(content, "texts", "en"), "*.txt")
            .SelectMany(File.ReadLines)
            .Where(static line => line != "" && line[0] != '#')
            .Select(static line => line.Split(':')[0])];
        // "Alliance.Language_1" gives the family "Alliance.", with its dot.
        families = [.. keys.Where(static key => key.Contains('.')).Select(static key => key[..(key.IndexOf('.') + 1)])];
        sorted = [.. keys.Order(StringComparer.Ordinal)];
    }

    public string? Problem(WrittenText text)
    {
        var key = text.Value;
        if (key == "" || keys.Contains(key)) return null;
        var asked = text.Call is { } call && Calls.Contains(call);
        // A text that none of these calls takes is judged only if it looks like a key and its
        // family is known.
        if (!asked && !(Shape().IsMatch(key) && families.Contains(key[..(key.IndexOf('.') + 1)]))) return null;
        // What is not asked for at once may get its end elsewhere.
        if (!(asked && text.IsWhole) && Begins(key)) return null;
        return text.IsWhole ? $"there is no text \"{key}\" in content/texts/en.{NearNames.Hint(key, keys)}" : $"no text in content/texts/en has a key that begins with \"{key}\"";
    }

    bool Begins(string start)
    {
        // A miss gives the complement of the next greater key's place. In ordinal order a key with
        // this beginning would stand right there, so the list must be sorted by the same comparer.
        var at = Array.BinarySearch(sorted, start, StringComparer.Ordinal);
        return at >= 0 || ~at < sorted.Length && sorted[~at].StartsWith(start, StringComparison.Ordinal);
    }

    [GeneratedRegex(@"^[A-Za-z]+\.\w+$")]
    private static partial Regex Shape();
}
