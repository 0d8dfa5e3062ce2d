namespace Highmarch.Realm;

/// <summary>
/// The realm's time, which all its worlds share: the machine's, but it never goes back. While the machine's clock lies behind what the realm has lived, the realm goes
/// on at its usual pace, ahead of it, until that one has caught up. When that one leaps ahead by days, the realm follows once it is no mistake that somebody soon mends.
/// </summary>
internal sealed class RealmClock(TimeProvider machine) : TimeProvider
{
    private const string Reached = "reached", Ahead = "ahead";

    /// <summary>
    /// Clients can't count the seconds of 2038, and whoever lives one stays there. Machines show 2036 when the network's time begins anew: from then on they count as
    /// such that began anew themselves.
    /// </summary>
    private static readonly DateTimeOffset latest = new(2036, 1, 1, 0, 0, 0, TimeSpan.Zero), anew = new(2026, 1, 5, 0, 0, 0, TimeSpan.Zero);

    private static readonly TimeSpan correction = TimeSpan.FromMinutes(1), proof = TimeSpan.FromMinutes(10);

    /// <summary>
    /// A leap that is no longer is believed at once, also while a longer one waits. In a virtual machine the time since its start stands still while the one below sleeps:
    /// only its clock tells of that, and whoever plays for a few minutes each hour must find finished what has ended meanwhile.
    /// </summary>
    private static readonly TimeSpan sleep = TimeSpan.FromHours(12);

    private readonly Lock gate = new();
    private readonly long opened = machine.GetTimestamp();
    /// <summary>When the realm was opened: by its own time, and by the machine's clock as that was last set.</summary>
    private DateTimeOffset start, set;
    /// <summary>How long the realm has been open when it believes that.</summary>
    private TimeSpan believed;
    /// <summary>How long the machine had run when somebody last looked; while nobody is here, nobody does.</summary>
    private TimeSpan seen;

    public override DateTimeOffset GetUtcNow() => Look().Now;

    /// <summary>The realm's time, and how far it is ahead of the machine's.</summary>
    private (DateTimeOffset Now, TimeSpan Ahead) Look()
    {
        lock (gate)
        {
            var told = machine.GetUtcNow();     // first: the other way round, whoever is held up between these two lines would set the realm ahead
            var open = machine.GetElapsedTime(opened);      // goes on whatever anybody sets
            var begin = (told > latest ? anew : told) - open;
            var leap = begin - set;
            if (leap.Duration() > correction)
            {
                set = begin;
                // Soon after a machine has started, the network tells it the right time.
                if (leap < TimeSpan.Zero || leap > sleep) believed = seen < proof ? open : open + proof;
                else if (start < begin) start = begin - start < leap ? begin : start + leap;
            }
            seen = machine.GetElapsedTime(0);
            if (start < begin && (begin - start <= correction || open >= believed)) start = begin;
            return (start + open, start + open - told);
        }
    }

    /// <summary>
    /// What a world has lived is past for all of them. Where that was ahead of the machine's clock, the time since then has passed for it, too: unless somebody has set
    /// that clock right meanwhile. Nobody tells, but then it stands nearer to the realm's last second than to its own of that moment.
    /// </summary>
    /// <param name="world">What the world has kept of its time.</param>
    /// <param name="isFirst">Older realms set the time of any other world right only when somebody went there. Those tell no "ahead", and don't count.</param>
    public void GoOn(HashObject world, bool isFirst = true)
    {
        if (!isFirst && !world.Contains(Ahead)) return;
        lock (gate)
        {
            var (now, ahead) = Look();
            var (lived, machine) = (world.Long(Reached), Seconds(now - ahead));
            if (lived <= Seconds(now) || lived > int.MaxValue) return;      // no client can count beyond that
            var passed = machine - (lived - world.Long(Ahead));
            if (passed < 0 || passed > lived - machine) passed = 0;
            start += TimeSpan.FromSeconds(lived + passed - Seconds(now));
        }
    }

    /// <summary>
    /// Notes up to which second a world may live before it notes that again. Nobody knows when the realm will be killed, and nothing that it has kept by then may
    /// lie ahead of where it begins anew.
    /// </summary>
    /// <returns>Whether that was not noted yet.</returns>
    public bool Note(HashObject world, int room = Minute)
    {
        var (now, ahead) = Look();
        var (second, by) = ((long)Math.Ceiling(Seconds(now)), (long)ahead.TotalSeconds);
        if (room > 0 && world.Long(Reached) > second && Math.Abs(world.Long(Ahead) - by) < Minute) return false;
        world.Set(second + room, Reached);
        world.Set(by, Ahead);
        return true;
    }

    private static double Seconds(DateTimeOffset moment) => (moment - DateTimeOffset.UnixEpoch).TotalSeconds;
}
