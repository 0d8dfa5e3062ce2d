namespace Highmarch.Engine;

/// <summary>
/// Threads that share one piece of work with the caller. Running it allocates nothing, and waits for the parts, not for the
/// threads: on a busy machine some come when all is done, find nothing left, and nobody has waited for them.
/// </summary>
internal sealed class Crew : IDisposable
{
    readonly Action<int> work;
    readonly int helpers;
    readonly SemaphoreSlim go = new(0);
    readonly SemaphoreSlim done = new(0);
    int parts, next, left;
    volatile bool over;

    /// <summary>The work is called with the numbers from 0 on, once each, on any of the threads.</summary>
    public Crew(int threads, Action<int> work)
    {
        this.work = work;
        helpers = threads - 1;
        for (var i = 0; i < helpers; i++) new Thread(Help) { IsBackground = true, Name = "Drawing " + (i + 1) }.Start();
    }

    public void Run(int count)
    {
        if (count == 0) return;
        (parts, left) = (count, count);
        Volatile.Write(ref next, -1);   // last: from here on a late thread may begin
        var missing = helpers - go.CurrentCount;
        if (missing > 0) go.Release(missing);
        Share();
        done.Wait();
    }

    void Help()
    {
        while (true)
        {
            go.Wait();
            if (over) return;
            Share();
        }
    }

    void Share()
    {
        while (true)
        {
            var i = Interlocked.Increment(ref next);
            if (i >= parts) return;
            work(i);
            if (Interlocked.Decrement(ref left) == 0) done.Release();
        }
    }

    public void Dispose()
    {
        over = true;
        if (helpers > 0) go.Release(helpers);
    }
}
