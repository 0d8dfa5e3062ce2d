namespace Highmarch.Rules;

/// <summary>Malformed JSON text. The message holds the whole text: use <see cref="Short"/> in logs and reports.</summary>
public sealed class JSONParseError : FormatException
{
    public JSONParseError(string failure, int at, string text, Exception? inner = null)
        : base(Describe(failure, at, text) + "Text: " + text + "\n", inner) => (Short, Failure, At) = (Describe(failure, at, text), failure, at);

    public string Short { get; }
    public string Failure { get; }
    /// <summary>How many characters of the text lie before the fault.</summary>
    public int At { get; }

    private const string Head = "SyntaxError:\n", Tail = "\nText: ";
    private const int errorContextOffset = 20;

    /// <summary>A line for a log or a report, without the whole text that an error of this kind in it may quote.</summary>
    public static string Cut(string line)
    {
        var error = line.IndexOf(Head, StringComparison.Ordinal);
        var text = error < 0 ? -1 : line.IndexOf(Tail, error, StringComparison.Ordinal);
        return text < 0 ? line : line[..text];
    }

    private static string Describe(string failure, int at, string text)
    {
        var from = Math.Clamp(at - errorContextOffset, 0, text.Length);
        var to = Math.Clamp(at + errorContextOffset, 0, text.Length);
        return $"{Head}Message: {failure}\nAt: {at}\nContext: {text[from..to]}\n";
    }
}
