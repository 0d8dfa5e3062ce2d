using System.Globalization;
using System.Text;

namespace Highmarch.Realm;

/// <summary>All that the game says, from the files of its languages: one "key:text" line each.</summary>
public sealed class Texts(string content)
{
    private const string Fallback = "en";
    private readonly string folder = Path.Combine(content, "texts");
    private readonly Dictionary<string, (string Version, string Table)> tables = [];

    /// <summary>
    /// The table in the client's form, in plain ASCII; one that changes nothing when the client has this version already.
    /// A key that the language lacks speaks English.
    /// </summary>
    public string Table(string language, string version)
    {
        lock (tables)
        {
            if (!tables.TryGetValue(language, out var table)) tables[language] = table = Make(language);
            return version == table.Version ? "config:{\"ok\":false}\n" : table.Table;
        }
    }

    public string Version(string language) { _ = Table(language, ""); lock (tables) return tables[language].Version; }

    private (string, string) Make(string language)
    {
        var lines = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var from in new[] { Fallback, language }.Distinct())
            foreach (var (key, text) in Lines(from)) lines[key] = text;
        var table = new StringBuilder();
        foreach (var (key, text) in lines) table.Append(key).Append(':').Append(text).Append('\n');
        var version = Version(language, table.ToString());
        table.Append(CultureInfo.InvariantCulture, $"config:{{\"ok\":true,\"version\":\"{version}\"}}\n");
        return (version, table.ToString());
    }

    private static string Version(string language, string table) => Content.VersionOf(language + table).ToString(CultureInfo.InvariantCulture);

    private IEnumerable<(string Key, string Text)> Lines(string language)
    {
        // The name comes from a client: it never leaves the folder.
        var from = Path.Combine(folder, Path.GetFileName(language));
        if (language.Length == 0 || !Directory.Exists(from)) yield break;
        foreach (var file in Directory.EnumerateFiles(from, "*.txt").Order(StringComparer.Ordinal))
            foreach (var line in File.ReadLines(file))
            {
                var at = line.IndexOf(':', StringComparison.Ordinal);
                if (at > 0 && line[0] != '#') yield return (line[..at], Ascii(line[(at + 1)..]));
            }
    }

    private static string Ascii(string text) =>
        string.Concat(text.Select(letter => letter <= '~' ? letter.ToString() : "\\u" + ((int)letter).ToString("x4", CultureInfo.InvariantCulture)));
}
