using System.Text.Json;
using System.Xml;

namespace Highmarch.Play;

/// <summary>
/// Looks for built-in files that are missing or cut off, before anybody plays: the game would open with names, rules or its
/// city missing. A wrong name or value inside a sound file is no matter of this: the element is left out and logged.
/// </summary>
internal static class WholeContent
{
    /// <summary>Without one of these there is no city to see.</summary>
    static readonly string[] Needed =
    [
        "texts/en", "data/game", "layouts", "objects/styles", "objects/menu/MainChrome.xml",
        "objects/scenes/Splash.xml", "objects/scenes/Game.xml", "objects/scenes/Loading.xml", "objects/scenes/City.xml", "objects/scenes/Fields.xml",
    ];

    /// <summary>Fails with the first file that is not whole.</summary>
    public static void Check(string content)
    {
        var tables = File.ReadLines(Path.Combine(content, "tables", "schema.txt")).Where(line => line.Length > 0 && char.IsAsciiDigit(line[0]))
            .Select(line => $"tables/{line.Split(' ', '[', ':')[1]}.tsv").ToArray();
        foreach (var needed in tables.Concat(Needed))
            if (!Path.Exists(Path.Combine(content, needed))) throw new FileNotFoundException($"Could not find {Path.Combine(content, needed)}");
        foreach (var table in tables) Table(Path.Combine(content, table));
        foreach (var file in Files("objects", "*.xml").Concat(Files("layouts", "*.xml"))) Xml(file);
        foreach (var file in Files("data/game", "*.json")) Json(file);

        IEnumerable<string> Files(string folder, string kind) => Directory.EnumerateFiles(Path.Combine(content, folder), kind, SearchOption.AllDirectories);
    }

    /// <summary>Two lines with names and kinds, one that tells who wrote it, then the rows.</summary>
    static void Table(string path)
    {
        var (number, columns) = (0, 0);
        foreach (var line in File.ReadLines(path))
        {
            var tabs = line.AsSpan().Count('\t');
            if (++number == 1) columns = tabs;
            else if (number != 3 && line != "" && tabs != columns) throw Damaged(path, number);
        }
        if (number < 3) throw Damaged(path, number);
    }

    static void Xml(string path)
    {
        try
        {
            using var reader = XmlReader.Create(path);
            while (reader.Read()) { }
        }
        catch (XmlException e)
        {
            throw Damaged(path, e.LineNumber, e);
        }
    }

    static void Json(string path)
    {
        try
        {
            using var file = File.OpenRead(path);
            JsonDocument.Parse(file).Dispose();
        }
        catch (JsonException e)
        {
            throw Damaged(path, (int)(e.LineNumber ?? 0) + 1, e);
        }
    }

    static InvalidDataException Damaged(string path, int line, Exception? why = null) => new($"{path} is damaged in line {line}", why);
}
