namespace Highmarch.Engine;

/// <summary>A planned call. It ends with its object.</summary>
internal sealed class Call(SceneObject owner, Action work, float interval = 0)
{
    SceneObject? owner = owner;
    Action? work = work;

    public float Interval { get; } = interval;
    /// <summary>What is to be called; null once it has run or was cancelled.</summary>
    public Action? Work => work;
    public bool Done => work == null || owner is not { Alive: true };
    public double Due { get; set; }

    public bool Is(Action other) => work == other;

    /// <summary>A call for once is over before it runs, for it may plan itself again.</summary>
    public void Run(bool once)
    {
        var call = work;
        if (once) work = null;
        call?.Invoke();
    }

    /// <summary>Cancels the call. It may lie in the queue for long yet, so it lets go of what it holds.</summary>
    public void Cancel() => (owner, work) = (null, null);
}

/// <summary>All planned calls of a stage, in the order in which they are due.</summary>
internal sealed class Calls(Stage stage)
{
    readonly PriorityQueue<Call, (double, long)> queue = new();
    readonly List<Call> made = [];   // while calls run: what they plan begins with the next frame
    long count;
    int most = 64;
    bool running;

    public void Add(Call call, float seconds)
    {
        call.Due = stage.Clock.Now + Math.Max(0, seconds);
        if (running) made.Add(call);
        else queue.Enqueue(call, (call.Due, count++));
    }

    public void Run()
    {
        running = true;
        while (queue.TryPeek(out var call, out var due) && due.Item1 <= stage.Clock.Now)
        {
            queue.Dequeue();
            if (call.Done) continue;
            using var step = FrameLog.Begin("a call to", call.Work);
            var once = call.Interval <= 0;
            if (!once)   // before the call, which may cancel it
            {
                call.Due += call.Interval;
                queue.Enqueue(call, (call.Due, count++));
            }
            try
            {
                call.Run(once);
            }
            catch (Exception e)
            {
                stage.Report(e);
            }
        }
        running = false;
        foreach (var call in made) queue.Enqueue(call, (call.Due, count++));
        made.Clear();
        if (queue.Count > most) Purge();
    }

    /// <summary>Cancelled calls that are due in an hour would hold their screens that long.</summary>
    void Purge()
    {
        var left = queue.UnorderedItems.Where(static c => !c.Element.Done).ToArray();
        queue.Clear();
        queue.EnqueueRange(left);
        most = Math.Max(64, left.Length * 2);
    }
}
