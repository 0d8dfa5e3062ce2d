using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Letters that were begun and not sent: who goes back in the middle of one finds it again when he writes to the same reader.</summary>
internal sealed class UnsentLetters
{
    private readonly List<(string Kind, LetterDraft Letter)> letters = [];

    private static UnsentLetters All => Stage.Current.One<UnsentLetters>();

    /// <summary>The letter that was begun to that reader, or the last one when nobody is named; null without one. It isn't kept any longer.</summary>
    /// <param name="kind">Letters to a whole alliance are kept apart from those to rulers.</param>
    public static LetterDraft? Take(string? reader, string kind = "")
    {
        var letters = All.letters;
        var at = letters.FindLastIndex(it => it.Kind == kind && (string.IsNullOrEmpty(reader) || it.Letter.To == reader));
        if (at < 0) return null;
        var found = letters[at].Letter;
        letters.RemoveAt(at);
        return found;
    }

    public static void Keep(LetterDraft letter, string kind = "")
    {
        Take(letter.To, kind);
        All.letters.Add((kind, letter));
    }
}
