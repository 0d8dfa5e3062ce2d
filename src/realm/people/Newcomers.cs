using System.Net;

namespace Highmarch.Realm;

/// <summary>
/// Signing up costs nothing, and each ruler costs memory. So only some come from one address within an hour, and of those who never gave an order only the
/// last few keep their place for longer than a day.
/// </summary>
internal sealed class Newcomers
{
    public const int MostAnHour = 60, MostIdle = 50;
    private const int Pause = Hour / MostAnHour;

    /// <summary>In a ruler's own things, until he gives his first order.</summary>
    public const string Idle = "idle";

    /// <summary>Until when what came from an address is paid for.</summary>
    private readonly Dictionary<IPAddress, long> paid = [];

    /// <summary>Counts a new ruler, or refuses him.</summary>
    public void Count(IPAddress? from, long now)
    {
        if (from == null) return;
        foreach (var old in paid.Where(entry => entry.Value <= now).Select(entry => entry.Key).ToList()) paid.Remove(old);
        var until = Math.Max(now, paid.GetValueOrDefault(from)) + Pause;
        if (until - Hour > now) throw new Refusal(Refusal.NotBefore, "Too many new rulers come from there.", Text(until - Hour));
        paid[from] = until;
    }

    /// <summary>A ruler whose place the next one may have: nothing of his is worth keeping. Who has an account, or has been in another world, isn't one.</summary>
    public static Player? Vacant(Turn turn)
    {
        var idle = turn.Realm.Players.All.Where(player => player.Own.Contains(Idle) && !player.Own.Contains("account") && !player.Own.Contains("world")).ToList();
        return idle.Count > MostIdle && idle.MinBy(player => player.LastSeen) is { } oldest && turn.Now - oldest.LastSeen > Day ? turn.Player(oldest.Id) : null;
    }
}
