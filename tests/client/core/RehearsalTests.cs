/*
 * Plays Rehearsal on a test stage and checks that it reports success, ends in the field scene and
 * logs no error. A second test checks that nothing keeps a rehearsed stage alive: Played hands
 * back a weak reference, and the test collects garbage until its target is gone.
 */
using System.Runtime.CompilerServices;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class RehearsalTests
{
    /// <summary>In the game nobody hears of what fails there: the player's frames would only be late again.</summary>
    [Fact]
    public void AllThatIsRehearsedOpens()
    {
        using var test = new TestStage(new EmptyHouse.Silence());
        Assert.True(Rehearsal.Play(test.Stage));
        Assert.Equal((true, GameMain.FIELD_SCENCE_LEVEL), (GameMain.IsPlaying, GameMain.Instance.curSceneLev()));
        Assert.Empty(test.Log.Lines.Where(line => line.Kind is LogKind.Error or LogKind.Exception or LogKind.Fatal).Select(line => line.Text + line.Stack));
    }

    [Fact]
    public void ItsStageIsFreedAfterwards()
    {
        using var test = new TestStage();
        var first = new DBAccess();
        first.OpenDB(":memory:");
        first.CloseDB();
        var played = Played(test.Files);
        // Gives whatever still holds the stage up to fifty rounds of 100 ms, about five seconds,
        // to let go.
        for (var i = 0; i < 50 && played.IsAlive; i++)
        {
            Thread.Sleep(100);
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        Assert.False(played.IsAlive);
    }

    /// <summary>
    /// Inlined, its locals could live on in the caller's frame and hold the stage there. For the
    /// same reason the rehearsal runs on a thread that has ended before the reference is returned.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Played(IFiles files)
    {
        var played = new WeakReference(null);
        var thread = new Thread(() => Rehearsal.Play(Keep(Stage.Current = new() { Services = EmptyHouse.Of(files, files.Data) })));
        thread.Start();
        thread.Join();
        return played;

        Stage Keep(Stage stage)
        {
            played.Target = stage;
            return stage;
        }
    }
}
