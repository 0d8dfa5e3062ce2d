/*
 * Runs a game's step routine bit by bit, from one wait to the next. Advance decides whether the
 * current wait is over, and Step then runs the enumerator on top of the stack until it yields
 * another wait. Nested steps are pushed above their caller, which goes on once they end. However
 * the routine ends, Release disposes what is left on the stack.
 */
namespace Highmarch.Engine;

/// <summary>A running step routine.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator<Wait?>> steps = new();
    Wait? wait;
    double due;
    long since;
    bool running;

    internal Routine(IEnumerator<Wait?> steps) => this.steps.Push(steps);

    public bool Done { get; private set; }

    /// <summary>Ends the routine before its next step.</summary>
    public void Stop()
    {
        if (Done) return;
        Done = true;
        // While a step runs, its enumerators are still in use, so the finally in Step releases
        // them instead.
        if (!running) Release();
    }

    /// <summary>Goes on when what it waits for has come. The end of a frame counts only when it is told to be one.</summary>
    internal void Advance(Stage stage, bool endOfFrame)
    {
        if (Done || running) return;
        // The order of cases matters: an end-of-frame wait can end in the frame in which it began,
        // while others wait at least until the next, even for 0 seconds.
        var ready = wait switch
        {
            _ when endOfFrame => wait is Wait.ForEndOfFrame,
            Wait.ForEndOfFrame => false,
            _ when since == stage.Clock.Frame => false,
            Wait.ForSeconds => stage.Clock.Now >= due,
            Wait.ForTest test => Holds(test, stage),
            _ => true,
        };
        if (ready) Step(stage);
    }

    bool Holds(Wait.ForTest wait, Stage stage)
    {
        try
        {
            return wait.Test();
        }
        catch (Exception e)
        {
            Stop();
            stage.Report(e);
            return false;
        }
    }

    /// <summary>Runs the routine on to its next wait.</summary>
    internal void Step(Stage stage)
    {
        running = true;
        using var step = FrameLog.Begin("a routine:", steps.TryPeek(out var first) ? first : null);
        try
        {
            while (!Done && steps.TryPeek(out var top))
            {
                if (!top.MoveNext())
                {
                    steps.Pop().Dispose();
                    continue;
                }
                wait = top.Current;
                if (wait is Wait.ForSteps inner)
                {
                    steps.Push(inner.Steps);
                    continue;
                }
                // A wait of 0.5 begun at 10 is due at 10.5, and ends in the first frame whose time
                // has reached that.
                if (wait is Wait.ForSeconds time) due = stage.Clock.Now + time.Amount;
                since = stage.Clock.Frame;
                return;
            }
            Done = true;
        }
        catch (Exception e)
        {
            Done = true;
            stage.Report(e);
        }
        finally
        {
            running = false;
            if (Done) Release();
        }
    }

    /// <summary>
    /// Innermost first, so nested steps clean up before those that called them.
    /// </summary>
    void Release()
    {
        while (steps.TryPop(out var left)) left.Dispose();
    }
}
