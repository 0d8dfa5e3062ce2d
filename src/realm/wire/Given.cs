using System.Globalization;

namespace Highmarch.Realm;

/// <summary>
/// What clients claim, checked: a value is returned, or the request refused. Forms read their fields with these
/// (<see cref="Form"/>); handlers of messages call them with the message's fields.
/// </summary>
public static class Given
{
    private const int LongestWord = 64;

    /// <summary>A whole number. "05" is 5, so make keys of the number, never of the text.</summary>
    public static long Long(string text, string what) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new Refusal(Refusal.BadRequest, $"{what} is no number.");

    /// <summary>Checks how many of something are asked for: 1 at least.</summary>
    public static long Count(long count, long most, string what) =>
        count >= 1 && count <= most ? count : throw new Refusal(Refusal.BadRequest, $"{what} lies between 1 and {most}.");

    /// <summary>An id, or another word that programs make: letters, digits and "-", "_", "." only, so it is safe in keys. It may be empty.</summary>
    public static string Word(string text, string what) =>
        IsWord(text) ? text : throw new Refusal(Refusal.BadRequest, $"{what} is no word.");

    public static bool IsWord(string text) =>
        text.Length <= LongestWord && text.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' or '.');

    /// <summary>What somebody typed: so many letters, no control signs. Lines may end where it has several, with one sign whatever the client writes there.</summary>
    public static string Text(string text, int least, int most, string what, bool lines = false)
    {
        if (lines) text = text.Replace("\r\n", "\n", StringComparison.Ordinal);
        if (text.Length < least || text.Length > most) throw new Refusal(Refusal.BadRequest, $"{what} has {least} to {most} letters.");
        return text.Any(letter => char.IsControl(letter) && !(lines && letter == '\n')) ? throw new Refusal(Refusal.BadRequest, $"{what} holds control signs.") : text;
    }

    /// <summary>The first line, cut where it is too long: for logs.</summary>
    public static string Line(string text, int most) =>
        new([.. text.Take(most).TakeWhile(letter => letter is not ('\r' or '\n')).Where(letter => !char.IsControl(letter))]);
}
