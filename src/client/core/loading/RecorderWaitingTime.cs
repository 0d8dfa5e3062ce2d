using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Adds up how long the player looked at the sign that waits for the server.</summary>
public static class RecorderWaitingTime
{
    public static void startLoading() => Current.Since ??= Now;

    public static void finishLoading()
    {
        Current.Interrupted = false;
        End();
    }

    /// <summary>The application is back: a wait that the last report cut off, or that began as the application left, goes on from now.</summary>
    public static void onRestart()
    {
        if (Current.Interrupted || Current.Since != null) Current.Since = Now;
    }

    /// <summary>The seconds since the last call; a wait that still runs is cut off.</summary>
    public static double getLoadingTimeAndClear()
    {
        if (Current.Since != null)
        {
            End();
            Current.Interrupted = true;
        }
        var seconds = Current.Total;
        Current.Total = 0;
        return seconds;
    }

    private static void End()
    {
        Current.Total += Now - Current.Since ?? 0;
        Current.Since = null;
    }

    private static double Now => Stage.Current.Clock.Real;

    private static Waits Current => Stage.Current.One<Waits>();

    private sealed class Waits : IKept
    {
        public double? Since;
        public double Total;
        public bool Interrupted;
    }
}
