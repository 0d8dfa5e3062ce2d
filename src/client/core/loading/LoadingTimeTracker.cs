using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Measures one loading, from the loading screen to the first scene, and reports it once.</summary>
public sealed class LoadingTimeTracker
{
    public enum StartMode { FirstStart, Restart }

    /// <summary>Takes the seconds of the whole loading and of its part after the connection began.</summary>
    public delegate void SendBIDelegate(StartMode startMode, float fullTime, float afterConnectTime, bool interrupted, bool paused);

    private const double Unset = -1;

    private double loadingStartTime = Unset, startConnectingTime = Unset, loadingEndTime = Unset;
    private bool hasBeenInterrupted, hasPaused;
    private StartMode startMode;
    private SendBIDelegate? sendBIDelegate;

    public static LoadingTimeTracker Instance => Stage.Current.One<LoadingTimeTracker>();

    public bool IsTracking { get; private set; }

    /// <summary>The three times are told and in order.</summary>
    public bool DataValid => loadingStartTime >= 0 && loadingStartTime <= startConnectingTime && startConnectingTime <= loadingEndTime;

    public void StartTracking(StartMode startMode, SendBIDelegate? report)
    {
        Reset();
        this.startMode = startMode;
        sendBIDelegate = report;
        IsTracking = true;
        loadingStartTime = Now;
    }

    public void OnStartConnectingServer()
    {
        if (IsTracking) startConnectingTime = Now;
    }

    /// <summary>To be called when an error is shown: the times don't count then.</summary>
    public void OnInterrupt() => hasBeenInterrupted |= IsTracking;

    public void OnAppPause() => hasPaused |= IsTracking;

    public void EndTracking()
    {
        if (!IsTracking) return;
        IsTracking = false;
        loadingEndTime = Now;
        if (DataValid)
            sendBIDelegate?.Invoke(startMode, (float)(loadingEndTime - loadingStartTime), (float)(loadingEndTime - startConnectingTime), hasBeenInterrupted, hasPaused);
    }

    public void Reset()
    {
        hasBeenInterrupted = hasPaused = false;
        loadingStartTime = startConnectingTime = loadingEndTime = Unset;
        sendBIDelegate = null;
    }

    private static double Now => Stage.Current.Clock.Real;
}
