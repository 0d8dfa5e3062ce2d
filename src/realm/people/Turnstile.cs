using System.Net;

namespace Highmarch.Realm;

/// <summary>
/// Only a few passwords are reckoned at a time, for each takes long. Machines that an account knows go first. All who must wait are
/// served by turns of the network's addresses: however many ask from one of them, they keep out nobody else.
/// </summary>
internal sealed class Turnstile
{
    public const int AtOnce = 4;
    /// <summary>Of machines that nobody knows so many wait for each address; over a proxy all have the same.</summary>
    public const int MostStrangers = 50;

    private readonly Lock gate = new();
    private readonly Lines known = new(), strangers = new();
    private int free = AtOnce;

    /// <summary>Whether its answer takes a password's digest.</summary>
    public static bool Guards(string endpoint) => endpoint is "tavikId.php" or "migrateConfirm.php" or "migrateExcute.php";

    /// <summary>Ends when it is his turn; whoever disposes the pass lets the next one in. Refuses strangers when too many wait.</summary>
    public async Task<IDisposable> Enter(IPAddress? from, bool isKnown, CancellationToken gone)
    {
        if (Wait(from ?? IPAddress.None, isKnown) is { } turn)
        {
            await using var _ = gone.Register(() => turn.TrySetCanceled(gone));
            await turn.Task;
        }
        return new Pass(Leave);
    }

    private TaskCompletionSource? Wait(IPAddress from, bool isKnown)
    {
        lock (gate)
        {
            if (free > 0)
            {
                free--;
                return null;
            }
            if (!isKnown && strangers.Count(from) >= MostStrangers) throw new Refusal(Constant.ErrorCode.TriedTooOften, "Too many are waiting. Try again in a minute.");
            return (isKnown ? known : strangers).Add(from);
        }
    }

    private void Leave()
    {
        lock (gate)
        {
            while ((known.Next() ?? strangers.Next()) is { } next)
                if (next.TrySetResult()) return;        // else he has hung up
            free++;
        }
    }

    /// <summary>A line for each address.</summary>
    private sealed class Lines
    {
        private readonly Dictionary<IPAddress, Queue<TaskCompletionSource>> lines = [];
        /// <summary>The addresses from which somebody waits, the next one first.</summary>
        private readonly Queue<IPAddress> turns = [];

        public int Count(IPAddress from) => lines.GetValueOrDefault(from)?.Count(one => !one.Task.IsCompleted) ?? 0;

        public TaskCompletionSource Add(IPAddress from)
        {
            if (!lines.TryGetValue(from, out var line))
            {
                lines[from] = line = [];
                turns.Enqueue(from);
            }
            var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            line.Enqueue(turn);
            return turn;
        }

        public TaskCompletionSource? Next()
        {
            if (!turns.TryDequeue(out var from)) return null;
            var line = lines[from];
            var next = line.Dequeue();
            if (line.Count > 0) turns.Enqueue(from);
            else lines.Remove(from);
            return next;
        }
    }
}
