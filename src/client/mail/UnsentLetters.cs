using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Letters that were begun and not sent: who goes back in the middle of one finds it again when he writes to the same reader. So he does with what he writes
/// on his alliance's wall, and of it.
/// </summary>
internal sealed class UnsentLetters
{
    private readonly List<(string Kind, LetterDraft Letter)> letters = [];

    private static UnsentLetters All => Stage.Current.One<UnsentLetters>();

    /// <summary>The letter that was begun to that reader about that subject; null without one. Where nothing is given, the last one serves. It isn't kept any longer.</summary>
    /// <param name="kind">Letters to a whole alliance are kept apart from those to rulers, and so are words that are no letters.</param>
    public static LetterDraft? Take(string? reader, string subject = "", string kind = "") =>
        Remove(it => it.Kind == kind && (string.IsNullOrEmpty(reader) || it.Letter.To == reader) && (subject == "" || it.Letter.Subject == subject));

    public static void Keep(LetterDraft letter, string kind = "")
    {
        Remove(it => it.Kind == kind && (it.Letter.To, it.Letter.Subject) == (letter.To, letter.Subject));
        All.letters.Add((kind, letter));
    }

    /// <summary>It was sent, and its writer may have left the page before the answer came.</summary>
    public static void Forget(LetterDraft sent) => Remove(it => (it.Letter.To, it.Letter.Subject, it.Letter.Body) == (sent.To, sent.Subject, sent.Body));

    private static LetterDraft? Remove(Predicate<(string Kind, LetterDraft Letter)> which)
    {
        var letters = All.letters;
        var at = letters.FindLastIndex(which);
        if (at < 0) return null;
        var found = letters[at].Letter;
        letters.RemoveAt(at);
        return found;
    }
}
