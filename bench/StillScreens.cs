/*
 * Measures how many bytes a settled screen allocates per frame. Print shows each state on a fresh
 * stage, lets it run, then takes the median of fifteen frames and keeps the screens where it is
 * not zero. With a name given, it also runs a listener over many more frames, and Kinds tells
 * which types the runtime's samples named.
 */
using System.Collections.Concurrent;
using System.Diagnostics.Tracing;
using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>Lists the screens that allocate in most frames although nothing changes, the worst first. Aim: none.</summary>
internal static class StillScreens
{
    /// <param name="only">A part of their names; then it is also told what they allocate.</param>
    public static void Print(string? only)
    {
        var pictures = new PaintedPictures();
        var surface = SKSurface.Create(new SKImageInfo(640, 960));
        var found = new List<(long Bytes, string Screen)>();
        foreach (var (screen, state) in ScreenStates.All.Select(it => (it.Screen, it.State)))
        {
            if (only != null && !screen.Contains(only, StringComparison.OrdinalIgnoreCase)) continue;
            using var test = new TestStage();
            var stage = test.Stage;
            ContentObjects.Prepare(stage, pictures.Find);
            stage.Gui = new(new SkiaPainter());
            ScreenStates.Show(screen, state);
            // Opening and first painting allocate, so these frames go by unmeasured.
            for (var i = 0; i < (only == null ? 60 : 300); i++) stage.Step(0.02f, surface.Canvas);
            var bytes = new long[15];
            for (var i = 0; i < bytes.Length; i++)
            {
                // The counter covers this thread only; work done on others does not show.
                var before = GC.GetAllocatedBytesForCurrentThread();
                stage.Step(0.001f, surface.Canvas);         // within one second: no countdown changes
                bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
            }
            Array.Sort(bytes);
            // The eighth of fifteen sorted values is the median: a screen passes if at least eight
            // frames allocated nothing, even if the other seven did.
            if (bytes[7] == 0) continue;
            found.Add((bytes[7], $"{screen}, {state}"));
            if (only == null) continue;
            // Listening starts only after the measuring, so its own cost is not in the bytes.
            using var kinds = new Kinds();
            // The runtime reports only about one allocation in every 100 KB, so it takes many
            // frames to get samples; all 4,000 add up to 0.4 seconds.
            for (var i = 0; i < 4000; i++) stage.Step(0.0001f, surface.Canvas);
            found[^1] = (bytes[7], $"{screen}, {state}: {kinds}");
        }
        foreach (var (bytes, screen) in found.OrderByDescending(it => it.Bytes)) Console.WriteLine($"{bytes,10:N0} bytes   {screen}");
        Console.WriteLine($"{found.Count} screens allocate");
    }

    /// <summary>What is allocated meanwhile, as the runtime samples it.</summary>
    private sealed class Kinds : EventListener
    {
        /// <summary>
        /// Events may come from several threads. The initializer runs before the base constructor,
        /// which may already call OnEventSourceCreated.
        /// </summary>
        private readonly ConcurrentDictionary<string, int> seen = [];

        protected override void OnEventSourceCreated(EventSource source)
        {
            const EventKeywords collector = (EventKeywords)1;
            if (source.Name == "Microsoft-Windows-DotNETRuntime") EnableEvents(source, EventLevel.Verbose, collector);
        }

        protected override void OnEventWritten(EventWrittenEventArgs told)
        {
            // The runtime appends a version to the event's name, hence the prefix. Field 5 of the
            // payload is the type's name.
            if (told.EventName?.StartsWith("GCAllocationTick", StringComparison.Ordinal) == true)
                seen.AddOrUpdate(told.Payload![5]!.ToString()!, 1, static (_, count) => count + 1);
        }

        /// <summary>
        /// Shares of the samples, not of bytes, rounded down: 3 of 8 gives 37 %. Without samples
        /// the text is empty and nothing is divided.
        /// </summary>
        public override string ToString() =>
            string.Join(", ", seen.OrderByDescending(kind => kind.Value).Take(8).Select(kind => $"{kind.Value * 100 / seen.Values.Sum()} % {kind.Key}"));
    }
}
