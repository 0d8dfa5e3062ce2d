using System.Security.Cryptography;
using System.Text;

namespace Highmarch.Realm;

/// <summary>
/// The parts of a player's state that a playing client is told again when they change. What it was told last is kept
/// with the player: exact counts, and digests of all else.
/// </summary>
internal sealed class News
{
    internal sealed record Part(string Key, Func<Call, object?> Now, bool ByEntry, object? AtStart, bool Once = false);

    private const string Ordered = "ordered";
    internal List<Part> Parts { get; } = [];

    public void Add(string key, Func<Call, object?> now, bool byEntry, object? atStart = null) => Parts.Add(new(key, now, byEntry, atStart));

    public void AddEntries(string key, Func<Call, HashObject?> now) => Parts.Add(new(key, now, false, null, Once: true));

    /// <summary>Begins to count changes anew: the client has just got the whole state.</summary>
    public void Remember(Call call)
    {
        Forget(call.Player);
        Tell(call, new());
        foreach (var part in Parts)
            if (part.AtStart != null) call.Player.Own.Set(Digest(new(part.AtStart)), "told", part.Key);
    }

    /// <summary>The last answer to this player was lost on its way: the next one tells everything.</summary>
    public static void Forget(Player player)
    {
        player.Own.Remove("told");
        player.Owned.Forget();
    }

    /// <summary>The client is about to take something else for true: this part is told again, changed or not.</summary>
    public static void Forget(Player player, string key) => player.Own["told"]?.Remove(key);

    /// <summary>Whether the client has been told this value of a part before these news.</summary>
    public static bool Knows(Player player, string key, object value) => player.Own.Text("told", key) == Digest(new(value));

    /// <summary>
    /// An order was obeyed, and the client counts by its answer. When that comes only after the next news, which know of the order, it is counted twice: so what
    /// these tell is told once more.
    /// </summary>
    public static void Repeat(Player player) => player.Own["told"]?.Set(1, Ordered);

    /// <summary>Adds what has changed since this client was told; all when it is another one than the last time.</summary>
    public void Tell(Call call, HashObject reply)
    {
        var (own, client) = (call.Player.Own, Player.Digest(call.Letter.Sender.MobileId));
        if (own.Text("told", "client") != client) own["told"] = Tree.Of(("client", client));
        var told = own["told"]!;
        var again = told.Contains(Ordered);
        told.Remove(Ordered);
        foreach (var part in Parts) new Share(part.Key, (_, _) => Tell(part, part.Now(call), told, reply, again)).AddTo(call, reply);
    }

    private static void Tell(Part part, object? value, HashObject told, HashObject reply, bool again)
    {
        if (value == null) return;
        var now = value as HashObject ?? new(value);
        if (part.ByEntry) TellEntries(part.Key, now, told, reply, again);
        else if (part.Once) TellOnce(part.Key, now, told, reply);
        else if (Digest(now) is var digest && told.Text(part.Key) != digest)
        {
            if (again) told.Remove(part.Key); else told.Set(digest, part.Key);
            reply[part.Key] = now;
        }
    }

    /// <summary>
    /// Counts by city: the client keeps those that it is not told, so what is gone is told as 0. After an order all are told: it has counted by itself since, and
    /// an army that has left and come home makes the same number for the realm only.
    /// </summary>
    private static void TellEntries(string key, HashObject now, HashObject told, HashObject reply, bool again)
    {
        var known = told.Make(key);
        foreach (var (city, counts) in known)
            foreach (var (name, count) in counts.Children())
                if (count.Long() != 0 && now.At(city, name) == null) Tell(city, name, 0);
        foreach (var (city, counts) in now)
            foreach (var (name, count) in counts)
                if (again || known.At(city, name) is not { } last || last.Long() != count.Long()) Tell(city, name, count.Long());

        void Tell(string city, string name, long count)
        {
            reply.Set(count, key, city, name);
            if (again) known.Make(city).Remove(name); else known.Set(count, city, name);
        }
    }

    /// <summary>What has happened, by city and name: each entry is told as a whole, and once.</summary>
    private static void TellOnce(string key, HashObject now, HashObject told, HashObject reply)
    {
        var known = told.Make(key);
        foreach (var (city, entries) in now)
            foreach (var (name, entry) in entries.Children())
            {
                var digest = Digest(entry);
                if (known.Text(city, name) == digest) continue;
                known.Set(digest, city, name);
                reply.Set(entry, key, city, name);
            }
    }

    private static string Digest(HashObject node) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(ReplyText.Of(node))).AsSpan(0, 8));
}
