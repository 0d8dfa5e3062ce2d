using System.Collections.Concurrent;
using System.Net;
using System.Threading.RateLimiting;

namespace Highmarch.Realm;

// Where requests wait: each in its ruler's own line, and the first of that in one that all share.
internal sealed partial class HttpDoor
{
    /// <summary>However many requests a ruler sends at once, all others wait for one of them at most.</summary>
    private readonly PartitionedRateLimiter<string> ownLines = PartitionedRateLimiter.Create<string, string>(who =>
        RateLimitPartition.GetConcurrencyLimiter(who, _ => new() { PermitLimit = 1, QueueLimit = int.MaxValue }));

    /// <summary>By world: each answers one request at a time.</summary>
    private readonly ConcurrentDictionary<int, QuickFirst> worldLines = [];

    /// <summary>The digest is of what only he knows: nobody stands in another's line. What anybody may ask, under ever new names, has one for all.</summary>
    private string LineOf(string name, Identity? sender) => realm.Endpoints[name]?.NeedsPlayer == true || Turnstile.Guards(name) ? sender?.Digest ?? "" : "";

    /// <summary>Passwords take long, but hold up no world, and have a line of their own. What is prepared outside of a world waits for nobody.</summary>
    private async Task<IDisposable?> EnterShared(int world, string name, IPAddress? from, Identity? sender, CancellationToken gone) =>
        Turnstile.Guards(name) ? await realm.Of<Turnstile>().Enter(from, IsKnown(sender), gone)
        : realm.Endpoints[name] is { Prepare: null } ? await worldLines.GetOrAdd(world, _ => new(TimeProvider.System)).Enter(name)
        : null;

    /// <summary>Whether somebody has signed in on that machine before.</summary>
    private bool IsKnown(Identity? sender) => sender != null && realm.Do(turn => People.Knows(turn, sender));
}
