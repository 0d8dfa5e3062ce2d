using System.Runtime.CompilerServices;

namespace Highmarch.Client.Tests;

public static partial class ScreenCheck
{
    /// <summary>Thousands of frames of screens that come and go must not fill the memory. Neighbours stand in one part: they share files.</summary>
    internal static void ForgetsWhatWasShown(int part)
    {
        var screens = ScreenStates.All.Take((ScreenStates.All.Count * part / Parts)..(ScreenStates.All.Count * (part + 1) / Parts));
        var last = ScreenStates.All.First(it => it.Screen == "ConfirmDialog");     // the stage may still know what it showed last
        using var test = new TestStage();
        ContentObjects.Prepare(test.Stage, Pictures.Find);
        test.Stage.Gui = new(new RecordingPainter());
        var shown = screens.Append(last).Select(it => (Name: $"{it.Screen} {it.State}", Left: Show(it))).ToList();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.Equal("", string.Join(", ", shown.SkipLast(1).Where(it => it.Left.Exists(one => one.IsAlive)).Select(it => it.Name)));

        [MethodImpl(MethodImplOptions.NoInlining)]
        List<WeakReference> Show(ScreenStates screen)
        {
            ScreenStates.Show(screen.Screen, screen.State);
            for (var frame = 0; frame < 5; frame++) test.Stage.Step(0.1f);
            var tops = test.Stage.Top.Where(top => top != test.Stage.Kept).Select(top => new WeakReference(top)).ToList();
            test.Stage.Clear();
            test.Stage.Step(0.1f);
            return tops;
        }
    }
}
