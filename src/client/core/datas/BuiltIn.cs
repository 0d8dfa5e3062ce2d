using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The texts and data that the program brings along, in the form in which a server sends them. They are joined from the
/// files that people edit, and bear version 0, so that a server always sends its own.
/// </summary>
internal static class BuiltIn
{
    /// <summary>A language's texts; what it lacks speaks English.</summary>
    public static string Strings(string language)
    {
        if (_Global.BuiltInText("Data/s_" + language) is { } whole) return whole;
        var table = new StringBuilder(1 << 19);
        foreach (var text in Texts("Texts/en/").Concat(language == "en" ? [] : Texts($"Texts/{language}/")))
            foreach (var line in text.AsSpan().Split('\n'))
                if (text.AsSpan(line) is not ([] or ['#', ..]) and var said) table.Append(said).Append('\n');
        return table.Append("config:{\"ok\":true,\"version\":\"0\"}\n").ToString();
    }

    /// <summary>The data file: each file of the folder is one section of it.</summary>
    public static string Data() => _Global.BuiltInText("Data/d") ??
        $"{{\"ok\":true,\"version\":\"0\",\"data\":{{{string.Join(',', Names("Data/game/").Select(name => $"\"{Path.GetFileName(name)}\":{_Global.BuiltInText(name)}"))}}}}}";

    private static IEnumerable<string> Texts(string folder) => Names(folder).Select(name => _Global.BuiltInText(name)!);

    private static IEnumerable<string> Names(string folder) => Stage.Home!.Services.Files.ContentNames(folder);
}
