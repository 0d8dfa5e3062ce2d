using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using System.Text;

namespace Highmarch.Engine;

/// <summary>
/// Tells what each slow frame did: its steps that took a millisecond or more, with the time, the work of this thread in it and what
/// it allocated, how long code was compiled that had never run before, and garbage collected. Where much time
/// stands beside little work, something else was waited for, or the machine was busy.
/// </summary>
/// <remarks>Only the thread that made it is written down; on all others, and without one, a step costs next to nothing.</remarks>
public sealed class FrameLog : IDisposable
{
    /// <summary>Milliseconds beyond which a player sees that a frame is late.</summary>
    public const double Late = 33;
    const double Least = 1;

    [ThreadStatic] static FrameLog? current;

    readonly Action<string, string> tell;
    readonly double late;
    readonly List<Entry> entries = [];
    readonly StringBuilder text = new();
    int depth;

    struct Entry
    {
        public string What;
        public object? Who;
        public int Depth;
        public Used Used;
    }

    /// <param name="tell">Takes a line about the frame, and its steps, one a line.</param>
    public FrameLog(Action<string, string> tell, double late = Late)
    {
        (this.tell, this.late) = (tell, late);
        current = this;
    }

    /// <summary>What follows belongs to a step, until its end. Who did it, a component or a delegate for instance, is named only when the step was slow.</summary>
    public static Step Begin(string what, object? who = null) => new(current, what, who);

    public readonly ref struct Step
    {
        readonly FrameLog? log;
        readonly int at;

        internal Step(FrameLog? log, string what, object? who)
        {
            this.log = log;
            if (log == null) return;
            at = log.entries.Count;
            log.entries.Add(new() { What = what, Who = who, Depth = log.depth++, Used = Used.Now() });
        }

        public void Dispose() => log?.End(at);
    }

    void End(int at)
    {
        depth--;
        var entry = entries[at];
        entry.Used = Used.Now() - entry.Used;
        if (entry.Used.Milliseconds >= Least) entries[at] = entry;
        else entries.RemoveRange(at, entries.Count - at);      // what it holds was shorter still
        if (depth > 0) return;
        if (entry.Used.Milliseconds >= late) Tell(entry.Used);
        entries.Clear();
    }

    void Tell(in Used frame)
    {
        text.Clear();
        foreach (var entry in entries)
            if (entry.Depth > 0) text.Append(' ', 2 * entry.Depth).Append(entry.What).Append(Name(entry.Who)).Append(": ").Append(entry.Used.Told()).Append('\n');
        tell("A slow frame: " + frame.Told(), text.ToString());
    }

    static string Name(object? who) => who switch
    {
        null => "",
        string name => " " + name,
        Component component => $" {component.GetType().Name} on \"{(component.Hangs ? component.Object.Name : "")}\"",
        Delegate call => $" {call.Method.DeclaringType?.FullName?.Split('.')[^1]}.{call.Method.Name}",
        _ => " " + who.GetType().FullName!.Split('.')[^1],
    };

    public void Dispose()
    {
        if (current == this) current = null;
    }

    /// <summary>What a thread has used up, and the collections of garbage, which stop it.</summary>
    readonly record struct Used(double Milliseconds, double Worked, long Bytes, double Collected, int Young, int Old, double Compiled)
    {
        public static Used Now() => new(Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency, LinuxTime.OfThread(), GC.GetAllocatedBytesForCurrentThread(),
            GC.GetTotalPauseDuration().TotalMilliseconds, GC.CollectionCount(0), GC.CollectionCount(2),
            JitInfo.GetCompilationTime(true).TotalMilliseconds);

        public static Used operator -(in Used a, in Used b) =>
            new(a.Milliseconds - b.Milliseconds, a.Worked - b.Worked, a.Bytes - b.Bytes, a.Collected - b.Collected, a.Young - b.Young, a.Old - b.Old, a.Compiled - b.Compiled);

        public string Told() => string.Create(CultureInfo.InvariantCulture, $"{Milliseconds:0.0} ms, worked {Worked:0.0} ms, {Bytes / 1024.0:0} KB")
            + (Compiled >= Least ? string.Create(CultureInfo.InvariantCulture, $", compiled {Compiled:0.0} ms") : "")
            + (Young > 0 ? string.Create(CultureInfo.InvariantCulture, $", {Young} collections{(Old > 0 ? $" ({Old} of all)" : "")} for {Collected:0.0} ms{Last()}") : "");

        static string Last()
        {
            var last = GC.GetGCMemoryInfo(GCKind.Any);
            return string.Create(CultureInfo.InvariantCulture, $", the last of generation {last.Generation}{(last.Concurrent ? ", aside" : "")}{(last.Compacted ? ", that moved all" : "")}, for {last.PauseDurations[0].TotalMilliseconds:0.0} ms");
        }
    }
}
