using System.Diagnostics;

namespace Highmarch.Realm;

/// <summary>
/// Where requests wait. Each who asks has one of them answered at a time, and who has taken the least time goes first:
/// so nobody keeps others waiting, however much he asks, and however long that takes.
/// </summary>
internal sealed class FairLine(int atOnce)
{
    /// <summary>Who hangs up has given his order all the same, such as the last click before the game is closed; but not where more of his wait than any game sends.</summary>
    public const int MostOfOne = 50;
    /// <summary>Nobody waits long for having asked once what takes long, such as the first answer after a night.</summary>
    private static readonly TimeSpan longest = TimeSpan.FromMilliseconds(50);

    private readonly Lock gate = new();
    private readonly Dictionary<string, Party> parties = [];
    /// <summary>Those of whom a request waits and none is being answered.</summary>
    private readonly PriorityQueue<Party, (TimeSpan Taken, long Number)> next = new();
    private TimeSpan taken;
    private long number;
    private int free = atOnce;

    /// <summary>Answers him when it is his turn.</summary>
    public async Task<T> Answer<T>(string who, Func<T> answer, CancellationToken gone = default)
    {
        var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Party party;
        lock (gate)
        {
            if (!parties.TryGetValue(who, out party!)) parties.Add(who, party = new());
            party.Waiting.Enqueue(turn);
            if (party.Waiting.Count == 1 && !party.IsInside) Stand(party);
            LetIn();
        }
        await using (gone.Register(() => HangUp(party, turn))) await turn.Task;
        var entered = Stopwatch.GetTimestamp();
        try
        {
            return answer();
        }
        finally
        {
            Leave(party, Stopwatch.GetElapsedTime(entered));
        }
    }

    /// <summary>Who comes back after a while has no more to his credit than who has just been served.</summary>
    private void Stand(Party party)
    {
        if (party.Taken < taken) party.Taken = taken;
        next.Enqueue(party, (party.Taken, ++number));
    }

    private void LetIn()
    {
        while (free > 0 && next.TryDequeue(out var party, out _))
        {
            taken = party.Taken;
            while (!party.IsInside && party.Waiting.TryDequeue(out var turn)) party.IsInside = turn.TrySetResult();     // else he has hung up
            if (party.IsInside) free--;
        }
    }

    private void Leave(Party party, TimeSpan took)
    {
        lock (gate)
        {
            free++;
            party.IsInside = false;
            party.Taken += took < longest ? took : longest;
            if (party.Waiting.Count > 0) Stand(party);
            LetIn();
        }
    }

    private void HangUp(Party party, TaskCompletionSource turn)
    {
        lock (gate)
            if (party.Waiting.Count > MostOfOne) turn.TrySetCanceled();
    }

    private sealed class Party
    {
        public Queue<TaskCompletionSource> Waiting { get; } = [];
        public TimeSpan Taken { get; set; }
        public bool IsInside { get; set; }
    }
}
