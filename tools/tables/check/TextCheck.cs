/*
 * Checks the data files and the texts of each language line by line or as a whole, and gives each
 * fault its place. Data runs Parse over the JSON files; ContentCheck goes on to the tables only if
 * that finds nothing. Problems reads English first through Language, then each other folder
 * against the English keys.
 */
using System.Globalization;
using System.Text;
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The texts of all languages, and the data files.</summary>
public static class TextCheck
{
    const string Fallback = "en";

    /// <summary>What is wrong in the data files.</summary>
    public static List<string> Data(string content) =>
        [.. Directory.EnumerateFiles(Path.Combine(content, "data"), "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal).SelectMany(Parse)];

    public static List<string> Problems(string content)
    {
        var texts = Path.Combine(content, "texts");
        var english = new Dictionary<string, string>();
        // Language is lazy: ToList runs it to its end, which fills english before the other
        // languages are compared with it.
        var found = Language(Path.Combine(texts, Fallback), english, null).ToList();
        foreach (var folder in Directory.EnumerateDirectories(texts).Where(folder => Path.GetFileName(folder) != Fallback).Order(StringComparer.Ordinal))
            found.AddRange(Language(folder, [], english));
        return found;
    }

    /// <summary>Fills the places of the keys; other languages have no keys that English lacks.</summary>
    static IEnumerable<string> Language(string folder, Dictionary<string, string> places, Dictionary<string, string>? english)
    {
        foreach (var path in Directory.EnumerateFiles(folder, "*.txt").Order(StringComparer.Ordinal))
        {
            var number = 0;
            foreach (var line in File.ReadLines(path))
            {
                var place = $"{path}:{++number}";
                if (line == "" || line[0] == '#') continue;
                var cut = line.IndexOf(':', StringComparison.Ordinal);
                // Catches a line without a colon (-1) and one with an empty key (0). Only the
                // first colon cuts, so "title:Level: {0}" has the text "Level: {0}".
                if (cut < 1)
                {
                    yield return $"{place}: \"{line}\" is no key with a text";
                    continue;
                }
                var key = line[..cut];
                // The places span the whole folder, so a key may stand only once in all files of a
                // language.
                if (!places.TryAdd(key, place)) yield return $"{place}: {key} stands in {places[key]} already";
                if (english?.ContainsKey(key) == false) yield return $"{place}: {key} has no English text";
                if (!CanBeFilled(line[(cut + 1)..])) yield return $"{place}: {key} has a brace without its other half";
            }
        }
    }

    /// <summary>Texts with places for values are filled like any format.</summary>
    static bool CanBeFilled(string text)
    {
        try
        {
            // Parse does the check by throwing; once it returns, the comparison is true. "{0}" and
            // "{{" pass, "{0" does not.
            return CompositeFormat.Parse(text).Format.Length >= 0;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    static IEnumerable<string> Parse(string path)
    {
        var text = File.ReadAllText(path);
        try
        {
            // The brackets make the file the first element of an array, which is looked up as
            // "a0"; null there means that it holds no data.
            return JSONParse.ParseStatic($"[{text}]")?["a0"] == null ? [$"{path}:1: it holds no data"] : [];
        }
        catch (JSONParseError e)
        {
            // One is taken off for the added bracket. With At 12 and two line breaks in the file's
            // first 11 characters, the line is 3. The clamp keeps a position at or past the
            // closing bracket within the text.
            return [string.Create(CultureInfo.InvariantCulture, $"{path}:{text.AsSpan(0, Math.Clamp(e.At - 1, 0, text.Length)).Count('\n') + 1}: {e.Failure}")];
        }
    }
}
