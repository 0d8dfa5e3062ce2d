using System.Collections.Concurrent;

namespace Highmarch.Realm;

/// <summary>Slows down who tries passwords: after five an address waits a minute, whether anybody has it or not, and only a few digests are reckoned at a time.</summary>
internal sealed class Guesses
{
    private const int Most = 5, AtOnce = 4, Pause = 60, Remembered = 10_000;

    private readonly ConcurrentDictionary<string, (int Count, long Since)> tries = [];
    private int running;

    /// <summary>Each counts from its beginning, so that a hundred at the same moment are no way around.</summary>
    public void Begin(string address, long now)
    {
        if (tries.Count > Remembered)
            foreach (var (old, seen) in tries)
                if (now - seen.Since >= Pause) tries.TryRemove(old, out _);
        var (count, _) = tries.AddOrUpdate(address, (1, now),
            (_, known) => now - known.Since >= Pause ? (1, now) : known.Count >= Most ? (known.Count + 1, known.Since) : (known.Count + 1, now));
        if (count > Most) throw new Refusal(People.Wait, "Too many wrong passwords. Wait a minute.");
    }

    public void Forget(string address) => tries.TryRemove(address, out _);

    public T Reckon<T>(Func<T> digest)
    {
        try
        {
            if (Interlocked.Increment(ref running) > AtOnce) throw new Refusal(People.Wait, "Many sign in at the moment. Wait a little.");
            return digest();
        }
        finally
        {
            Interlocked.Decrement(ref running);
        }
    }
}
