namespace Highmarch.Client;

/// <summary>Malformed JSON text. The message holds the whole text: use <see cref="Short"/> in logs and reports.</summary>
public sealed class JSONParseError : FormatException
{
    public JSONParseError(string failure, int at, string text, Exception? inner = null)
        : base(Describe(failure, at, text) + "Text: " + text + "\n", inner) => Short = Describe(failure, at, text);

    public string Short { get; }

    private const int errorContextOffset = 20;

    private static string Describe(string failure, int at, string text)
    {
        var from = Math.Clamp(at - errorContextOffset, 0, text.Length);
        var to = Math.Clamp(at + errorContextOffset, 0, text.Length);
        return $"SyntaxError:\nMessage: {failure}\nAt: {at}\nContext: {text[from..to]}\n";
    }
}
