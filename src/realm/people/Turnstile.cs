using System.Net;

namespace Highmarch.Realm;

/// <summary>
/// Only a few passwords are reckoned at a time, for each takes long. Who must wait is served by turns of the network's addresses:
/// however many ask from one of them, they keep out nobody else.
/// </summary>
internal sealed class Turnstile
{
    public const int AtOnce = 4;

    private readonly Lock gate = new();
    private readonly Dictionary<IPAddress, Queue<TaskCompletionSource>> lines = [];
    /// <summary>The addresses from which somebody waits, the next one first.</summary>
    private readonly Queue<IPAddress> turns = [];
    private int free = AtOnce;

    /// <summary>Whether its answer takes a password's digest.</summary>
    public static bool Guards(string endpoint) => endpoint is "tavikId.php" or "migrateConfirm.php" or "migrateExcute.php";

    /// <summary>Ends when it is his turn; whoever disposes the pass lets the next one in.</summary>
    public async Task<IDisposable> Enter(IPAddress? from, CancellationToken gone)
    {
        if (Wait(from ?? IPAddress.None) is { } turn)
        {
            await using var _ = gone.Register(() => turn.TrySetCanceled(gone));
            await turn.Task;
        }
        return new Pass(this);
    }

    private TaskCompletionSource? Wait(IPAddress from)
    {
        lock (gate)
        {
            if (free > 0)
            {
                free--;
                return null;
            }
            if (!lines.TryGetValue(from, out var line))
            {
                lines[from] = line = [];
                turns.Enqueue(from);
            }
            var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            line.Enqueue(turn);
            return turn;
        }
    }

    private void Leave()
    {
        lock (gate)
        {
            while (turns.TryDequeue(out var from))
            {
                var line = lines[from];
                var next = line.Dequeue();
                if (line.Count > 0) turns.Enqueue(from);
                else lines.Remove(from);
                if (next.TrySetResult()) return;        // else he has hung up
            }
            free++;
        }
    }

    private sealed class Pass(Turnstile turnstile) : IDisposable
    {
        private int used;

        public void Dispose()
        {
            if (Interlocked.Exchange(ref used, 1) == 0) turnstile.Leave();
        }
    }
}
