using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Highmarch.Engine;

/// <summary>
/// Threads for long work that no frame waits for, such as painting. They give way to the threads that draw: on those that all tasks
/// share, a dozen pictures in the making kept each frame for 30 to 60 ms.
/// </summary>
public sealed partial class Aside : TaskScheduler
{
    /// <summary>Steps of politeness. At five they still get a third of a core that somebody else keeps busy.</summary>
    const int Politeness = 5;

    public static Aside Threads { get; } = new();
    /// <summary>For loops that are shared out among them.</summary>
    public static ParallelOptions Loop { get; } = new() { TaskScheduler = Threads };

    /// <summary>For loops whose result nobody needs soon. PERF: a large picture on all cores made each frame 10 ms late for half a second.</summary>
    public static ParallelOptions Calm { get; } = new() { TaskScheduler = Threads, MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 4) };

    readonly BlockingCollection<Task> tasks = [];

    Aside()
    {
        // Unsafe: else they would hold the stage of whoever asks first, for ever.
        for (var i = 1; i <= Environment.ProcessorCount; i++) new Thread(Work) { IsBackground = true, Name = "Aside " + i }.UnsafeStart();
    }

    void Work()
    {
        GiveWay();
        foreach (var task in tasks.GetConsumingEnumerable()) TryExecuteTask(task);
    }

    /// <summary>Makes the calling thread, one of its caller's own, as polite as these. It stays so.</summary>
    public static void GiveWay()
    {
        if (OperatingSystem.IsLinux()) _ = Nice(Politeness);
    }

    protected override void QueueTask(Task task) => tasks.Add(task);
    /// <summary>Who waits for a task that nobody has begun does it himself: so loops within loops never wait for each other.</summary>
    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => TryExecuteTask(task);
    protected override IEnumerable<Task> GetScheduledTasks() => tasks;

    /// <summary>On Linux it counts for the calling thread alone.</summary>
    [LibraryImport("libc", EntryPoint = "nice")]
    private static partial int Nice(int more);
}
