namespace Highmarch.Realm;

/// <summary>
/// How the latest requests of all players ended. Some lines send a request twice and deliver either answer, so a copy that comes at once is told the
/// same, be it an answer or a failure. Orders that were obeyed are known to <see cref="LastAnswers"/>.
/// </summary>
internal sealed class Copies
{
    private const int Seconds = 30;

    /// <summary>In letters. Whole states are long, and all clients may start at once.</summary>
    private const int Most = 32_000_000, Least = 300;

    private sealed record Known(string Order, long At, Answer? Answer, Exception? Failure)
    {
        public bool IsLost { get; set; }
        public int Length => Least + (Answer?.Text?.Length ?? 0) + (Answer?.Message?.Length ?? 0);
        public bool IsFresh(long now) => now - At <= Seconds;
    }

    private readonly Queue<Known> last = [];
    private long length;

    public void Add(Letter letter, long now, Answer? answer, Exception? failure = null)
    {
        var known = new Known(Key(letter), now, answer, failure);
        last.Enqueue(known);
        length += known.Length;
        while (last.TryPeek(out var first) && (length > Most || !first.IsFresh(now))) length -= last.Dequeue().Length;
    }

    /// <summary>Ends the copy of a request as that one ended; refuses it when that is long past. Null when it is to be answered anew.</summary>
    public Answer? Repeat(Letter letter, long now)
    {
        var known = Find(letter);
        if (known?.IsFresh(now) != true) throw new Refusal(Refusal.Reload, "This request is a copy of an old one.");
        if (known.Failure != null) throw known.Failure;
        return known.IsLost ? null : known.Answer;
    }

    /// <summary>These news did not arrive and are told again, so a copy must get them as they are then: its client would count twice.</summary>
    public void Lose(Letter letter) => Find(letter)?.IsLost = true;

    private Known? Find(Letter letter)
    {
        var order = Key(letter);
        return last.FirstOrDefault(known => known.Order == order);
    }

    private static string Key(Letter letter) => Text(letter.Number) + " " + letter.Digest();
}
