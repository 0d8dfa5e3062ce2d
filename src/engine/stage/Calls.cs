namespace Highmarch.Engine;

/// <summary>A planned call. It ends with its object.</summary>
internal sealed class Call(SceneObject owner, Action work, float interval = 0)
{
    public Action Work { get; } = work;
    public float Interval { get; } = interval;
    public bool Done { get => field || !owner.Alive; set; }
    public double Due { get; set; }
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
            if (call.Interval > 0)   // before the call, which may cancel it
            {
                call.Due += call.Interval;
                queue.Enqueue(call, (call.Due, count++));
            }
            else call.Done = true;
            try
            {
                call.Work();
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
