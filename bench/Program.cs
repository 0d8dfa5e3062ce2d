using System.Diagnostics;

// Prints time and allocated bytes for each hot path whose name holds the first argument (all without one).
// A hot path is a public static method without arguments, of a class in this project that is named *Bench;
// it returns the piece of work to be repeated.
var only = args.FirstOrDefault() ?? "";
foreach (var method in System.Reflection.Assembly.GetExecutingAssembly().GetTypes().Where(t => t.Name.EndsWith("Bench"))
             .SelectMany(t => t.GetMethods().Where(m => m.IsStatic && m.IsPublic && m.ReturnType == typeof(Action))))
{
    var name = method.DeclaringType!.Name[..^5] + "." + method.Name;
    if (!name.Contains(only, StringComparison.OrdinalIgnoreCase)) continue;
    var work = (Action)method.Invoke(null, null)!;
    var until = Stopwatch.StartNew();
    do work(); while (until.ElapsedMilliseconds < 300);   // warm up, so that the compiled code is measured
    var times = new List<double>();
    var before = GC.GetAllocatedBytesForCurrentThread();
    until.Restart();
    while (until.ElapsedMilliseconds < 500 || times.Count < 5)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }
    var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / times.Count;
    times.Sort();
    Console.WriteLine($"{name,-40} median {times[times.Count / 2],10:0.0000} ms   99 % {times[times.Count * 99 / 100],10:0.0000} ms   {bytes,12:N0} bytes");
}
