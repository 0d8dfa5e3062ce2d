using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Highmarch.Realm;

/// <summary>All that the game says, from the files of its languages: one "key:text" line each.</summary>
public sealed class Texts(string content)
{
    private const string Fallback = "en";
    private readonly string folder = Path.Combine(content, "texts");
    private readonly ConcurrentDictionary<string, Watched<Served>> tables = [];

    /// <summary>A language's table in the client's form, in plain ASCII. A key that the language lacks speaks English.</summary>
    public Served this[string language]
    {
        get
        {
            // The name comes from a client: it never leaves the folder, and an unknown one takes no memory.
            if (!language.Any(char.IsAsciiLetter) || !Given.IsWord(language) || !Directory.Exists(Path.Combine(folder, language)))
                language = Fallback;
            return tables.GetOrAdd(language, Watch).Value;
        }
    }

    private Watched<Served> Watch(string language)
    {
        string[] folders = [.. new[] { Fallback, language }.Distinct().Select(name => Path.Combine(folder, name))];
        return new(() => folders.Concat(folders.SelectMany(Files)), version => new(version, Join(folders, version)));
    }

    private static string Join(string[] folders, int version)
    {
        var lines = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var line in folders.SelectMany(Files).SelectMany(File.ReadLines))
        {
            var at = line.IndexOf(':', StringComparison.Ordinal);
            if (at > 0 && line[0] != '#') lines[line[..at]] = line[(at + 1)..];
        }
        var table = new StringBuilder();
        foreach (var (key, text) in lines) Ascii(table.Append(key).Append(':'), text).Append('\n');
        return table.Append(CultureInfo.InvariantCulture, $"config:{{\"ok\":true,\"version\":\"{version}\"}}\n").ToString();
    }

    private static IEnumerable<string> Files(string folder) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.txt").Order(StringComparer.Ordinal) : [];

    private static StringBuilder Ascii(StringBuilder to, string text)
    {
        foreach (var letter in text)
            if (letter <= '~') to.Append(letter);
            else to.Append("\\u").Append(((int)letter).ToString("x4", CultureInfo.InvariantCulture));
        return to;
    }
}
