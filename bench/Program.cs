using System.Diagnostics;
using Highmarch.Engine;

// Prints time and allocated bytes for each hot path whose name holds the first argument (all without one); the second is for how many
// seconds each is measured, and with a third, of milliseconds, it also tells what each round did that took longer. What all cores together
// have worked for a round hardly depends on who else works on the machine. The middle of the bytes tells what each round allocates, the
// mean also what some do.
// A hot path is a public static method without arguments, of a class in this project that is named *Bench;
// it returns the piece of work to be repeated. "still" lists the screens that allocate although nothing changes; with a part of
// a screen's name it also tells what these allocate. "stale" lists those that don't follow what changes while they are open.
var only = args.FirstOrDefault() ?? "";
if (only is "still" or "stale")
{
    var screen = args.ElementAtOrDefault(1);
    if (screen != null && !Highmarch.Client.ScreenStates.All.Any(state => state.Screen.Contains(screen, StringComparison.OrdinalIgnoreCase))) Unknown("screen", screen);
    else if (only == "still") Highmarch.Bench.StillScreens.Print(screen);
    else Highmarch.Bench.StaleScreens.Print(screen);
    return;
}
var late = args.Length > 2 ? double.Parse(args[2], System.Globalization.CultureInfo.InvariantCulture) : double.PositiveInfinity;
var seconds = args.Length > 1 ? double.Parse(args[1], System.Globalization.CultureInfo.InvariantCulture) : 0.5;
var found = false;
foreach (var method in System.Reflection.Assembly.GetExecutingAssembly().GetTypes().Where(t => t.Name.EndsWith("Bench"))
             .SelectMany(t => t.GetMethods().Where(m => m.IsStatic && m.IsPublic && m.ReturnType == typeof(Action))))
{
    var name = method.DeclaringType!.Name[..^5] + "." + method.Name;
    if (!name.Contains(only, StringComparison.OrdinalIgnoreCase)) continue;
    found = true;
    var work = (Action)method.Invoke(null, null)!;
    var until = Stopwatch.StartNew();
    do work(); while (until.ElapsedMilliseconds < 300);   // warm up, so that the compiled code is measured
    var times = new List<double>();
    var bytes = new List<long>();
    using var slow = late < double.PositiveInfinity ? new FrameLog((round, steps) => Console.WriteLine($"{round}\n{steps}"), late) : null;
    until.Restart();
    var worked = Environment.CpuUsage.TotalTime;
    while (until.Elapsed.TotalSeconds < seconds || times.Count < 5)
    {
        var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        using (FrameLog.Begin(name)) work();
        times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
    }
    worked = (Environment.CpuUsage.TotalTime - worked) / times.Count;
    times.Sort();
    bytes.Sort();
    Console.WriteLine(
        $"{name,-40} median {times[times.Count / 2],10:0.0000} ms   99 % {times[times.Count * 99 / 100],10:0.0000} ms   cores {worked.TotalMilliseconds,8:0.000} ms   "
        + $"{bytes[bytes.Count / 2],12:N0} bytes, mean {bytes.Average(),12:N0}");
}
if (!found) Unknown("hot path", only);

static void Unknown(string what, string name)
{
    Console.Error.WriteLine($"No {what} is named \"{name}\".");
    Environment.ExitCode = 1;
}
