using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>Lists the screens that allocate in most frames although nothing changes, the worst first. Aim: none.</summary>
internal static class StillScreens
{
    public static void Print()
    {
        var pictures = new PaintedPictures();
        var surface = SKSurface.Create(new SKImageInfo(640, 960));
        var found = new List<(long Bytes, string Screen)>();
        foreach (var (screen, state) in ScreenStates.All.Select(it => (it.Screen, it.State)))
        {
            using var test = new TestStage();
            var stage = test.Stage;
            ContentObjects.Prepare(stage, pictures.Find);
            stage.Gui = new(new SkiaPainter());
            ScreenStates.Show(screen, state);
            for (var i = 0; i < 60; i++) stage.Step(0.02f, surface.Canvas);
            var bytes = new long[15];
            for (var i = 0; i < bytes.Length; i++)
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                stage.Step(0.001f, surface.Canvas);         // within one second: no countdown changes
                bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
            }
            Array.Sort(bytes);
            if (bytes[7] > 0) found.Add((bytes[7], $"{screen}, {state}"));
        }
        foreach (var (bytes, screen) in found.OrderByDescending(it => it.Bytes)) Console.WriteLine($"{bytes,10:N0} bytes   {screen}");
        Console.WriteLine($"{found.Count} screens allocate");
    }
}
