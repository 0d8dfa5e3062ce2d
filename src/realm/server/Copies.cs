namespace Highmarch.Realm;

/// <summary>
/// How a player's latest requests ended. Some lines send a request twice and deliver either answer, so a copy that comes at once is told the
/// same, be it an answer or a refusal. Orders that were obeyed are known to <see cref="LastAnswers"/>.
/// </summary>
internal sealed class Copies
{
    /// <summary>A client asks for several things at once when it starts, and whole states are long.</summary>
    private const int Most = 8, Seconds = 30;

    private readonly List<(long Number, string Order, long At, Func<Answer> Tell)> last = [];

    public void Add(Letter letter, long now, Func<Answer> tell)
    {
        last.RemoveAll(known => now - known.At > Seconds);
        if (last.Count == Most) last.RemoveAt(0);
        last.Add((letter.Number, letter.Digest(), now, tell));
    }

    /// <summary>Ends the copy of a request as that one ended; refuses it when that is long past.</summary>
    public Answer Repeat(Letter letter, long now)
    {
        var known = last.Find(known => known.Number == letter.Number && now - known.At <= Seconds);
        return known.Tell != null && known.Order == letter.Digest() ? known.Tell() : throw new Refusal(Refusal.Reload, "This request is a copy of an old one.");
    }

    /// <summary>The answer did not arrive, so what it told is told again by the next news.</summary>
    public void Lose(Letter letter) => last.RemoveAll(known => known.Number == letter.Number);
}
