namespace Highmarch.Realm;

/// <summary>
/// Where requests wait for a world, which answers one at a time. What is answered quickly goes first, so an order doesn't wait until a hundred rulers have searched.
/// What takes long is served as though it had come later, by a time that goes with its length: so it waits a little longer, but never for good.
/// </summary>
internal sealed class QuickFirst(TimeProvider time)
{
    /// <summary>Who takes a second is served as though he had come so many seconds later: others have had a turn each meanwhile.</summary>
    private const int Others = 200;
    private static readonly TimeSpan longest = TimeSpan.FromMilliseconds(50);

    private readonly Lock gate = new();
    private readonly PriorityQueue<TaskCompletionSource, (TimeSpan Served, long Number)> waiting = new();
    private readonly Dictionary<string, TimeSpan> takes = [];
    private readonly long began = time.GetTimestamp();
    private bool isBusy;
    private long last;

    private TimeSpan Now => time.GetElapsedTime(began);

    /// <summary>Ends when it is the request's turn; whoever disposes the pass lets the next one in.</summary>
    public async Task<IDisposable> Enter(string endpoint)
    {
        if (Wait(endpoint) is { } turn) await turn.Task;
        var entered = Now;
        return new Pass(() => Leave(endpoint, Now - entered));
    }

    private TaskCompletionSource? Wait(string endpoint)
    {
        lock (gate)
        {
            if (!isBusy)
            {
                isBusy = true;
                return null;
            }
            var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            waiting.Enqueue(turn, (Now + Others * takes.GetValueOrDefault(endpoint), ++last));
            return turn;
        }
    }

    /// <summary>One long answer, such as the first after a night, tells little of the next ones.</summary>
    private void Leave(string endpoint, TimeSpan took)
    {
        lock (gate)
        {
            var before = takes.GetValueOrDefault(endpoint);
            takes[endpoint] = before + ((took < longest ? took : longest) - before) / 8;
            if (waiting.TryDequeue(out var next, out _)) next.SetResult();
            else isBusy = false;
        }
    }
}
