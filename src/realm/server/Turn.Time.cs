namespace Highmarch.Realm;

/// <summary>How a ruler's own time passes: the jobs that are due end in their order, with the production between them.</summary>
public sealed partial class Turn
{
    /// <summary>Clients end their jobs by their own clock, which may run a little before ours.</summary>
    internal const int ClockDifference = 2;
    private const int MostJobs = 100_000;

    internal Player? Enter(Player? player)
    {
        if (player == null) return null;
        if (!touched.TryGetValue(player.File, out var entry))
        {
            // PERF: only what ends a job can change more than this ruler's goods, so only then both texts are needed.
            var due = NextDue(player) != null;
            touched[player.File] = entry = new() { Before = due ? player.File.Remember() : "" };
            try { Settle(player, entry); }
            catch when (!due)
            {
                touched.Remove(player.File);
                player.File.TakeBack();
                throw;
            }
            entry.After = player.File.Remember();
            if (!due) entry.Before = entry.After;
        }
        else if (entry.SettledTo < Now) Settle(player, entry);
        return player;
    }

    /// <summary>Whether a job of this ruler has ended since he was looked at.</summary>
    internal bool HasEnded(Player player) => NextDue(player) != null;

    private void Settle(Player player, Entry entry)
    {
        var now = Now;
        entry.SettledTo = now;      // a job that asks for its own ruler gets him as he is: no job moves the time beyond this
        var time = Math.Min(player.SettledTo, clock);
        var ended = 0;
        try
        {
            while (NextDue(player) is var (queue, due))
            {
                time = Pass(player, time, Math.Min(due, clock));
                Now = Math.Min(due, now);
                queue.Finish(this, player);
                Now = now;
                entry.JobsEnded = true;
                if (++ended > MostJobs) throw new InvalidOperationException("A job of a queue ends again and again.");
            }
        }
        finally { Now = now; }
        player.SettledTo = Pass(player, time, Math.Min(now, clock));
    }

    private (JobQueue Queue, long Due)? NextDue(Player player)
    {
        (JobQueue Queue, long Due)? first = null;
        var early = Now >= clock ? clock + ClockDifference : Now;
        foreach (var queue in Realm.Endpoints.Queues)
        {
            if (queue.Next(player) is not { } due || due > (queue.Early ? early : Math.Min(Now, clock)) || due >= first?.Due) continue;
            first = (queue, due);
        }
        return first;
    }

    private long Pass(Player player, long from, long to)
    {
        if (to <= from) return from;
        foreach (var flow in Realm.Endpoints.Flows) flow(Realm, player, from, to);
        return to;
    }
}
