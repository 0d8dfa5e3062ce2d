/*
 * Checks three ways of measuring loading time: named timers, a tracker that reports through a
 * callback, and a recorder of waiting time. Now sets the stage's clock by hand, so the durations
 * are exact and depend only on the order of calls.
 */
namespace Highmarch.Client.Tests;

public sealed class LoadingTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    private double Now { set => stage.Stage.Clock.Real = value; }

    [Fact]
    public void TimersAddUpTheirPeriods()
    {
        var profiler = LoadingProfiler.Instance;
        // Ending an unknown timer must pass without an exception.
        profiler.EndTimer("never started");
        Now = 2;
        profiler.StartTimer("tables");
        Now = 3;
        // Starting a running timer does not reset it: 2 to 5.5 gives 3.5, and the period still
        // running from 8 to 9 adds 1.
        profiler.StartTimer("tables");
        Now = 5.5;
        profiler.EndTimer("tables");
        Now = 8;
        profiler.StartTimer("tables");
        Now = 9;
        Assert.Equal(4.5f, profiler.Timers["tables"].TotalTime);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void ALoadingIsReportedOnceAndOnlyWhenItReachedTheServer(bool connected, int reports)
    {
        var told = new List<(float, float, bool, bool)>();
        var tracker = LoadingTimeTracker.Instance;
        Now = 1;
        tracker.StartTracking(LoadingTimeTracker.StartMode.Restart, (_, full, after, interrupted, paused) => told.Add((full, after, interrupted, paused)));
        Now = 4;
        if (connected) tracker.OnStartConnectingServer();
        tracker.OnInterrupt();
        Now = 10;
        tracker.EndTracking();
        tracker.OnAppPause();
        tracker.EndTracking();
        // Full time is 10 - 1 = 9 and time since connecting 10 - 4 = 6. The pause comes after the
        // end, so it is not reported, and neither is the second end.
        Assert.Equal(Enumerable.Repeat((9f, 6f, true, false), reports), told);
    }

    [Fact]
    public void AWaitGoesOnAfterTheReportThatCutItOff()
    {
        Now = 10;
        RecorderWaitingTime.startLoading();
        Now = 13;
        Assert.Equal(3, RecorderWaitingTime.getLoadingTimeAndClear());
        Now = 100;
        // The wait was still open at the report, so it resumes here, and the time from 13 to 100
        // is not counted.
        RecorderWaitingTime.onRestart();
        Now = 102;
        RecorderWaitingTime.finishLoading();
        // No wait is open now, so this restart begins none and the time up to 200 adds nothing.
        RecorderWaitingTime.onRestart();
        Now = 200;
        Assert.Equal(2, RecorderWaitingTime.getLoadingTimeAndClear());
        RecorderWaitingTime.startLoading();     // the last request before the window is minimised
        Now = 900;
        // Restarting drops the 700 seconds since startLoading, which leaves 901 - 900 = 1.
        RecorderWaitingTime.onRestart();
        Now = 901;
        RecorderWaitingTime.finishLoading();
        Assert.Equal(1, RecorderWaitingTime.getLoadingTimeAndClear());
    }
}
