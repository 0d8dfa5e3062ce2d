namespace Highmarch.Realm;

/// <summary>One request that was answered.</summary>
/// <param name="Code">0, or the code with which it was refused.</param>
public sealed record Visit(string Endpoint, Identity Sender, long Number, long Slot, int Code);

/// <summary>The last requests, for tests and for whoever looks for a fault. It holds no contents.</summary>
public sealed class Journal
{
    private const int Longest = 2000;
    private const long FirstTold = 1_000_000_000_000, NewCount = 500;
    private readonly Queue<Visit> visits = [];

    public IReadOnlyList<Visit> Visits { get { lock (visits) return [.. visits]; } }

    /// <summary>
    /// What is wrong with the counters since a client's last server time: each request takes the next number,
    /// and the next slot unless it repeats an earlier one. Empty when all is well.
    /// </summary>
    public IReadOnlyList<string> CounterFaults()
    {
        var faults = new List<string>();
        foreach (var client in Visits.GroupBy(visit => visit.Sender.MobileId))
        {
            var start = client.Select(visit => visit.Endpoint).ToList().LastIndexOf("getServerTime.php");
            var slots = new Dictionary<long, string>();
            Visit? before = null;
            foreach (var visit in client.Skip(start + 1).OrderBy(visit => visit.Number))
            {
                // What is sent before the client has taken over the told number still counts from 0, or from the number told before: these
                // are times in milliseconds, far apart.
                if (before is { Number: >= FirstTold } && visit.Number - before.Number is not 1 and < NewCount)
                    faults.Add($"{visit.Endpoint} has the number {visit.Number} after {before.Endpoint} with {before.Number}");
                if (!slots.TryAdd(visit.Slot, visit.Endpoint) && slots[visit.Slot] != visit.Endpoint)
                    faults.Add($"{visit.Endpoint} repeats the slot {visit.Slot}");
                before = visit;
            }
        }
        return faults;
    }

    internal void Add(Visit visit)
    {
        lock (visits)
        {
            visits.Enqueue(visit);
            if (visits.Count > Longest) visits.Dequeue();
        }
    }
}
