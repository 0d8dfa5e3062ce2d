namespace Highmarch.Rules;

public static class StringHelper
{
    public static string[] Split(string text) => [text];

    public static string[] Split(string text, params string[] separators) => text.Split(separators, StringSplitOptions.None);

    /// <summary>Splits a text into at most that many pieces; the last one holds the rest.</summary>
    public static string[] Split(string text, string[] separators, int count) => text.Split(separators, count, StringSplitOptions.None);

    public static string[] SplitRemoveEmptyEntries(string text, params string[] separators) =>
        text.Split(separators, StringSplitOptions.RemoveEmptyEntries);

    public static string[] SplitRemoveEmptyEntries(string text, string[] separators, int count) =>
        text.Split(separators, count, StringSplitOptions.RemoveEmptyEntries);
}
