using System.Runtime.ExceptionServices;

namespace Highmarch.Engine;

/// <summary>
/// Threads that share the drawing of a frame with the caller. Running it allocates nothing, and waits for the parts, not for the
/// threads: on a busy machine some come when all is done, find nothing left, and nobody has waited for them.
/// </summary>
internal sealed class Crew
{
    /// <summary>How many threads work, with the caller's.</summary>
    public static int Size { get; } = Math.Clamp(Environment.ProcessorCount, 1, 8);

    static readonly Crew all = new();

    readonly Lock busy = new();
    readonly SemaphoreSlim go = new(0), done = new(0);
    Action<int> work = static _ => { };
    Exception? failure;
    /// <summary>Parts that nobody has begun, below zero when threads came in vain; and those that are not done.</summary>
    int waiting, left;
    bool begun;

    Crew()
    {
        // Unsafe: else they would hold the stage of whoever draws first, for ever.
        for (var i = 1; i < Size; i++) new Thread(Help) { IsBackground = true, Name = "Drawing " + i }.UnsafeStart();
    }

    /// <summary>Calls the work with each number below the count once, on any of the threads. Throws, when all are done, what one of them threw.</summary>
    public static void Run(int count, Action<int> work)
    {
        lock (all.busy)
        {
            all.Finish();
            all.Start(count, work);
            all.Finish();
        }
    }

    /// <summary>Has the other threads begin, while the caller goes on. It is done after <see cref="End"/>, and before any other work is run or begun.</summary>
    public static void Begin(int count, Action<int> work)
    {
        lock (all.busy)
        {
            all.Finish();
            all.Start(count, work);
        }
    }

    /// <summary>Helps with what was begun, if anything was, and waits for it.</summary>
    public static void End()
    {
        lock (all.busy) all.Finish();
    }

    void Start(int count, Action<int> work)
    {
        if (count == 0) return;
        (this.work, left, failure, begun) = (work, count, null, true);
        Volatile.Write(ref waiting, count);   // last: from here on a late thread may begin
        var missing = Size - 1 - go.CurrentCount;
        if (missing > 0) go.Release(missing);
    }

    void Finish()
    {
        if (!begun) return;
        Share();
        done.Wait();
        begun = false;
        if (failure != null) ExceptionDispatchInfo.Throw(failure);
    }

    void Help()
    {
        while (true)
        {
            go.Wait();
            Share();
        }
    }

    void Share()
    {
        // What is taken here belongs to the run of this moment, which cannot end before it is done.
        while (Interlocked.Decrement(ref waiting) is >= 0 and var part)
        {
            try
            {
                work(part);
            }
            catch (Exception e)
            {
                failure = e;
            }
            if (Interlocked.Decrement(ref left) == 0) done.Release();
        }
    }
}
