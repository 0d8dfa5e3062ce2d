/*
 * Checks delayed calls, repeats, routines and posted calls by stepping the stage's clock by hand
 * and comparing what has run so far. xUnit makes a new instance of the class for each test, so the
 * host and the tick count start afresh. The checks stand between the steps: before a step they
 * show what still waits, after it what that frame did.
 */
namespace Highmarch.Engine.Tests;

public class CallTests : StageTest
{
    sealed class Host : Component;

    readonly Host host;
    int ticks;

    public CallTests() => host = new SceneObject("host").Add<Host>();

    void Tick() => ticks++;

    [Fact]
    public void LateRepeatsAreMadeUpAndGoOnWhileHidden()
    {
        // At 0.5 nothing is due; at 5.1 the calls of 1, 2, 3, 4 and 5 come together in one frame.
        host.Every(1, 1, Tick);
        host.Object.Active = false;
        stage.Step(0.5f);
        Assert.Equal(0, ticks);
        stage.Step(4.6f);
        Assert.Equal(5, ticks);
        Assert.True(host.Pending(Tick));
        host.Cancel(Tick);
        Assert.False(host.Pending(Tick));
        stage.Step(5);
        Assert.Equal(5, ticks);
    }

    [Fact]
    public void CallsRunWhenTheyAreDueInThatOrder()
    {
        var order = "";
        host.After(2, () => order += "c");
        host.After(1, () => order += "a");
        host.After(1, () =>
        {
            order += "b";
            host.After(0, () => order += "d");   // not before the next frame, or it could run for ever
        });
        stage.Step(3);
        Assert.Equal("abc", order);
        stage.Step(0);
        Assert.Equal("abcd", order);
    }

    [Fact]
    public void ACallMayCancelItsOwnRepeatsAndEndsWithItsObject()
    {
        host.Every(1, 1, () =>
        {
            Tick();
            // Ten repeats fall due in the one step, so cancelling in the second must also drop the
            // eight that are late already.
            if (ticks == 2) host.Cancel();
        });
        stage.Step(10);
        Assert.Equal(2, ticks);
        host.After(1, Tick);
        host.Object.Destroy();
        stage.Step(10);
        Assert.Equal(2, ticks);
    }

    [Fact]
    public void ARoutineRunsToItsFirstWaitAtOnceThenFrameByFrame()
    {
        var told = "";
        var ready = false;
        var routine = host.Run(Steps());
        Assert.Equal("1", told);
        // At 0.25 a frame, the wait of 0.4 begun at 0.25 is over in the third frame, at 0.75. "5"
        // follows "j" within one frame, as the end of the inner routine resumes the outer one at
        // once.
        string[] after = ["12", "12", "123", "123", "1234i", "1234ij5", "1234ij5e"];
        foreach (var expected in after)
        {
            stage.Step(0.25f);
            Assert.Equal(expected, told);
            // Set after the fourth step, so the routine first finds it true in the fifth.
            ready = told == "123" && stage.Clock.Frame == 4;
        }
        Assert.True(routine.Done);

        IEnumerator<Wait?> Steps()
        {
            told += "1";
            yield return null;
            told += "2";
            yield return Wait.Seconds(0.4f);
            told += "3";
            yield return Wait.Until(() => ready);
            told += "4";
            yield return Wait.For(Inner());
            told += "5";
            yield return null;
            yield return Wait.EndOfFrame;
            told += "e";
        }

        IEnumerator<Wait?> Inner()
        {
            told += "i";
            yield return null;
            told += "j";
        }
    }

    [Fact]
    public void ARoutineEndsWhenItsObjectIsHiddenAndLetsGoOfWhatItHolds()
    {
        var told = "";
        var routine = host.Run(Steps());
        host.Object.Active = false;
        host.Object.Active = true;
        stage.Step(1);
        Assert.Equal("a-", told);
        Assert.True(routine.Done);

        host.Object.Active = false;
        // On a hidden object the routine is not even begun: an iterator that never advanced has
        // entered no try, so no "-" is added either.
        Assert.True(host.Run(Steps()).Done);
        Assert.Equal("a-", told);

        IEnumerator<Wait?> Steps()
        {
            told += "a";
            try
            {
                yield return null;
                told += "b";
            }
            finally
            {
                told += "-";
            }
        }
    }

    [Fact]
    public void CallsOfOtherThreadsRunOnTheStagesThreadInTheNextFrame()
    {
        var on = 0;
        var thread = new Thread(() => stage.Post(() => on = Environment.CurrentManagedThreadId));
        thread.Start();
        // With the call surely posted by now, the 0 shows that it waits for a frame.
        thread.Join();
        Assert.Equal(0, on);
        stage.Step(0);
        Assert.Equal(Environment.CurrentManagedThreadId, on);
    }
}
