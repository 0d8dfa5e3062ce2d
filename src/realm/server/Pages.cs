using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Highmarch.Realm;

/// <summary>The few pages that a browser can open: help, and the rules of the house. They are made from the game's own texts.</summary>
internal static partial class Pages
{
    /// <summary>Addresses with the key under which a page's text stands: "_Title", and "_Text1" and further paragraphs.</summary>
    private static readonly Dictionary<string, string> Known = new()
    {
        ["/help/1"] = "Pages.Questions", ["/help/2"] = "Pages.Contact", ["/help/3"] = "Pages.Forum", ["/privacy.html"] = "Pages.Privacy", ["/tos.html"] = "Pages.Terms",
    };

    [GeneratedRegex(@"^IngameHelp\.(?<topic>\w+)_Subtitle(?<n>\d+):(?<title>.*)$", RegexOptions.Multiline)]
    private static partial Regex Topics { get; }

    /// <summary>The page at a path; null for all other paths.</summary>
    public static string? At(Texts texts, string path)
    {
        if (!Known.TryGetValue(path, out var key)) return null;
        var table = texts["en"].Text;
        var title = Line(table, key + "_Title");
        var page = new StringBuilder($"<!DOCTYPE html><html lang=\"en\"><head><meta charset=\"utf-8\"><title>{Safe(title)}</title>")
            .Append(
                "<style>body{max-width:42em;margin:2em auto;padding:0 1em;font:1.1em/1.6 Georgia,serif;background:#f3e6c8;color:#4a2a10}h1,h2{color:#6b2f14}</style></head><body>")
            .Append($"<h1>{Safe(title)}</h1>");
        for (var n = 1; Line(table, $"{key}_Text{n}") is { Length: > 0 } text; n++) page.Append($"<p>{Safe(text)}</p>");
        if (key == "Pages.Questions")
            foreach (Match topic in Topics.Matches(table))
                if (Line(table, $"IngameHelp.{topic.Groups["topic"]}_Text{topic.Groups["n"]}") is { Length: > 0 } answer)      // a screen borrows one of the titles
                    page.Append($"<h2>{Safe(topic.Groups["title"].Value)}</h2><p>{Safe(answer)}</p>");
        return page.Append("</body></html>").ToString();
    }

    private static string Line(string table, string key) => Regex.Match(table, $"^{Regex.Escape(key)}:(.*)$", RegexOptions.Multiline).Groups[1].Value;

    private static string Safe(string text) =>
        WebUtility.HtmlEncode(Letters.Replace(text, letter => ((char)Convert.ToInt32(letter.Groups[1].Value, 16)).ToString()));

    [GeneratedRegex(@"\\u([0-9a-f]{4})")]
    private static partial Regex Letters { get; }
}
