using System.Text.RegularExpressions;

namespace Highmarch.Realm;

/// <summary>The lines of other rulers, by occasion, and which occasion a line is that they hear.</summary>
internal sealed partial class Sayings
{
    private static readonly (string Occasion, Regex Words)[] occasions =
    [
        ("asking", Asking()), ("where", Where()), ("night", Night()), ("thanks", Thanks()), ("greeting", Greeting()), ("help", Help()), ("trade", Trade()), ("war", War()),
        ("question", Question()),
    ];

    private Dictionary<string, string[]>? lines;

    public static string Occasion(string heard) => Array.Find(occasions, one => one.Words.IsMatch(heard)).Occasion ?? "other";

    /// <summary>Whether somebody ought to answer a line that is meant for all.</summary>
    public static bool Asks(string heard) => Occasion(heard) is var about && (about is "greeting" or "where" or "help" or "question" || about == "asking" && heard.Contains('?'));

    /// <param name="chance">The same number gives the same line.</param>
    public string Say(Realm realm, string occasion, uint chance, string listener = "", string place = "")
    {
        lines ??= File.ReadLines(Path.Combine(realm.Content, "data", "sayings.txt")).Where(line => line.Contains(':') && line[0] != '#').Select(line => line.Split(':', 2))
            .GroupBy(parts => parts[0], parts => parts[1].Replace("\\n", "\n", StringComparison.Ordinal)).ToDictionary(group => group.Key, group => group.ToArray());
        var known = lines[occasion];
        return known[(int)(chance % (uint)known.Length)].Replace("{0}", listener, StringComparison.Ordinal).Replace("{1}", place, StringComparison.Ordinal);
    }

    /// <summary>He wants something from who hears it, or takes it for settled: any kind word would be a promise. Who only wants to know something is answered.</summary>
    [GeneratedRegex(
        @"^(?!.*\b(tell|know|advice|tips?)\b).*\b(send|give|lend|bring|join|meet|come|share|promise|defend|protect|swap|exchange|leave|together|with (me|us)"
        + @"|(will|can|could|would) you|you(.ll| will| shall| owe)|shall we|let.?s|let us)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Asking();
    [GeneratedRegex(@"\b(good night|bye|farewell|see you|sleep)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Night();
    [GeneratedRegex(@"\b(thanks?|thank you|thx)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Thanks();
    [GeneratedRegex(@"\b(hi|hello|hey|hail|greetings|good (morning|day|evening)|well met|welcome)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Greeting();
    [GeneratedRegex(@"\bwhere\b", RegexOptions.IgnoreCase)]
    private static partial Regex Where();
    [GeneratedRegex(@"\b(help|advice|tips?|new here|begin(ner)?)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Help();
    [GeneratedRegex(@"\b(trade|swap|exchange|deal|sell|buy|goods|wood|timber|stone|ore|food|grain|gold|carmot)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Trade();
    [GeneratedRegex(@"\b(war|attack|fight|battle|raid|siege|army|troops|peace|truce|pact|ally|allies)s?\b", RegexOptions.IgnoreCase)]
    private static partial Regex War();
    [GeneratedRegex(@"\?")]
    private static partial Regex Question();
}
