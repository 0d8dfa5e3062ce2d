/*
 * Sums up real-clock seconds under names and lists the sums in a debug window while Active is set.
 * StartTimer and EndTimer only flip the LoadingTimer kept under a name; the timer does the adding,
 * and OnGui reads the totals anew at each drawing. An ended timer stays in the dictionary, so a
 * name started again goes on from its old sum.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Named stopwatches of the start and of the tables; builds for ourselves show them in a window.</summary>
public sealed class LoadingProfiler : Component
{
    private readonly Dictionary<string, LoadingTimer> m_LoadingTimerList = [];
    private readonly DebugWindow window = new("Profile Window", new(0, 0, 480, 240));

    public static LoadingProfiler Instance => KeptObject.Of<LoadingProfiler>();

    /// <summary>Whether the profiler's window is shown.</summary>
    public bool Active { get; set; }

    public IReadOnlyDictionary<string, LoadingTimer> Timers => m_LoadingTimerList;

    public void StartTimer(string name)
    {
        if (!m_LoadingTimerList.TryGetValue(name, out var timer)) m_LoadingTimerList[name] = timer = new();
        timer.Active = true;
    }

    public void EndTimer(string name)
    {
        // An end without a start changes nothing; no timer is made for it.
        if (m_LoadingTimerList.TryGetValue(name, out var timer)) timer.Active = false;
    }

    protected override void OnGui()
    {
        if (!Active) return;
        // Rows begin at 80 and take 20 each: three timers give a height of 160, with the last row
        // from 120 to 140.
        window.Size = new(480, m_LoadingTimerList.Count * 20 + 100);
        window.Draw(() =>
        {
            if (window.Button("close", new(5, 5, 22, 22), "x")) Active = false;
            Line(30, $"Game Run Time: {Stage.Current.Clock.Real:F2} s");
            Line(50, $"Level Time: {Stage.Current.Clock.Real - GameMain.Instance.levelLoadedAt:F2} s");
            var y = 80;
            foreach (var (name, timer) in m_LoadingTimerList)
            {
                Line(y, $"{name}: [{(timer.Active ? "Active" : "Inactive")}] {timer.TotalTime:F2} s");
                y += 20;
            }
        });
    }

    private void Line(float y, FormattableString text) => window.Label(new(10, y, 460, 20), FormattableString.Invariant(text));

    /// <summary>Adds up the periods in which it runs.</summary>
    public sealed class LoadingTimer
    {
        private double started, total;
        private bool running;

        public bool Active
        {
            get => running;
            set
            {
                // Setting the same state twice must do nothing: a second start would move the
                // beginning and lose time, a second stop would count the period twice.
                if (running == value) return;
                running = value;
                if (value) started = Now;
                else total += Now - started;
            }
        }

        /// <summary>
        /// Counts the running period too: a total of 2, started at 10 and read at 13, gives 5.
        /// </summary>
        public float TotalTime => (float)(running ? total + Now - started : total);

        public void Reset()
        {
            total = 0;
            started = Now;
        }

        private static double Now => Stage.Current.Clock.Real;
    }
}
