namespace Highmarch.Engine;

/// <summary>Threads that share one piece of work with the caller. Running it allocates nothing.</summary>
internal sealed class Crew : IDisposable
{
    readonly Action<int> work;
    readonly int helpers;
    readonly SemaphoreSlim go = new(0);
    readonly SemaphoreSlim done = new(0);
    int parts, next;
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
        parts = count;
        next = -1;
        if (helpers > 0) go.Release(helpers);
        Share();
        for (var i = 0; i < helpers; i++) done.Wait();
    }

    void Help()
    {
        while (true)
        {
            go.Wait();
            if (over) return;
            Share();
            done.Release();
        }
    }

    void Share()
    {
        for (var i = Interlocked.Increment(ref next); i < parts; i = Interlocked.Increment(ref next)) work(i);
    }

    public void Dispose()
    {
        over = true;
        if (helpers > 0) go.Release(helpers);
    }
}
