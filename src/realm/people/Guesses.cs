using System.Collections.Concurrent;

namespace Highmarch.Realm;

/// <summary>Slows down who tries passwords: after five an address waits a minute, whether anybody has it or not.</summary>
internal sealed class Guesses
{
    private const int Most = 5, Pause = 60, Remembered = 10_000;

    private readonly ConcurrentDictionary<string, (int Count, long Since)> tries = [];

    /// <summary>Each counts from its beginning, so that a hundred at the same moment are no way around.</summary>
    public void Begin(string address, long now)
    {
        if (tries.Count > Remembered)
            foreach (var (old, seen) in tries)
                if (now - seen.Since >= Pause) tries.TryRemove(old, out _);
        var (count, _) = tries.AddOrUpdate(address, (1, now),
            (_, known) => now - known.Since >= Pause ? (1, now) : known.Count >= Most ? (known.Count + 1, known.Since) : (known.Count + 1, now));
        if (count > Most) throw new Refusal(Constant.ErrorCode.TriedTooOften, "Too many wrong passwords. Wait a minute.");
    }

    /// <summary>What is kept of the address's password, if it is this one. Before anything is locked, for it takes long.</summary>
    /// <param name="first">The world that knows who is who.</param>
    /// <param name="ruler">Whose address it must be; null for anybody's.</param>
    public static HashObject Check(Realm first, string address, string password, Letter letter, int? ruler = null)
    {
        var (guesses, who) = (first.Of<Guesses>(), letter.Sender);
        var (kept, isKnown) = first.Do(turn => People.Find(turn, address) is { } known && known.Int("ruler") == (ruler ?? known.Int("ruler"))
            ? (Tree.Copy(known["password"]!), People.IsAtHome(known, who, turn.Now)) : default);
        // Guesses of strangers don't keep him out where he is at home. Their network's address may be his, too: all who come through a tunnel share one.
        var counted = isKnown ? address + " " + who.MobileId : address;
        guesses.Begin(counted, first.Now);
        if (!Passwords.Fits(password, kept)) throw new Refusal(Constant.ErrorCode.WrongLogin, "The address or the password is wrong.");
        guesses.tries.TryRemove(counted, out _);
        return kept!;
    }
}
