namespace Highmarch.Realm;

/// <summary>All that one request changes: it is kept as a whole, or taken back as a whole.</summary>
internal sealed class Turn(Realm realm)
{
    /// <summary>Clients end their jobs by their own clock, which may run a little before ours.</summary>
    private const int ClockDifference = 2;
    private const int MostJobs = 100_000;

    private readonly Dictionary<Document, (string Before, bool JobsEnded)> touched = [];

    public Player? Enter(Player? player)
    {
        if (player == null || touched.ContainsKey(player.File)) return player;
        try
        {
            var ended = Settle(player);
            touched.Add(player.File, (player.File.Remember(), ended));
            return player;
        }
        catch
        {
            player.File.TakeBack();
            throw;
        }
    }

    public Document Enter(Document document)
    {
        if (!touched.ContainsKey(document)) touched.Add(document, (document.Remember(), false));
        return document;
    }

    /// <summary>Writes what has changed. Mere production is not written: it is reckoned again from the older file.</summary>
    /// <returns>Whether the request itself has changed anything.</returns>
    public bool Keep()
    {
        var changed = false;
        foreach (var (document, (before, jobsEnded)) in touched)
        {
            var text = document.Remember();
            changed |= text != before;
            if (jobsEnded || text != before) document.Save(text);
        }
        return changed;
    }

    public void TakeBack()
    {
        foreach (var (document, (before, _)) in touched) document.TakeBack(before);
    }

    /// <summary>Lets the time since the last request pass: ends the jobs that are due, in their order, with the production between them.</summary>
    private bool Settle(Player player)
    {
        var now = realm.Now;
        var time = Math.Min(player.SettledTo, now);
        var ended = 0;
        while (NextDue(player, now) is var (queue, due))
        {
            time = Pass(player, time, Math.Min(due, now));
            queue.Finish(realm, player, due);
            if (++ended > MostJobs) throw new InvalidOperationException("A job of a queue ends again and again.");
        }
        player.SettledTo = Pass(player, time, now);
        return ended > 0;
    }

    private (Endpoints.Queue Queue, long Due)? NextDue(Player player, long now)
    {
        (Endpoints.Queue Queue, long Due)? first = null;
        foreach (var queue in realm.Endpoints.Queues)
        {
            if (queue.Next(player) is not { } due || due > now + (queue.Early ? ClockDifference : 0) || due >= first?.Due) continue;
            first = (queue, due);
        }
        return first;
    }

    private long Pass(Player player, long from, long to)
    {
        if (to <= from) return from;
        foreach (var flow in realm.Endpoints.Flows) flow(realm, player, from, to);
        return to;
    }
}
