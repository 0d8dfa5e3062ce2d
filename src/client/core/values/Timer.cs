using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Ticks on its first update and then at every interval, without drift. Its owner updates it in every frame.</summary>
public sealed class Timer
{
    private double mTime, mInterval;
    private int mTimes;

    /// <summary>Takes the number of ticks before this one, and the parameter.</summary>
    public Action<int, object?>? OnTime;
    public object? param;

    public void Begin(double interval, object? ps)
    {
        Init();
        mInterval = interval;
        param = ps;
    }

    public void Init()
    {
        mTimes = 0;
        mTime = mInterval = 0;
    }

    public void Stop() => Init();

    public void Update()
    {
        if (mInterval <= 0) return;
        if (mTime == 0 || mTime >= mInterval)
        {
            if (mTime != 0) mTime -= mInterval;
            if (OnTime != null)
            {
                var tick = mTimes++;
                OnTime(tick, param);
            }
        }
        mTime += Stage.Current.Clock.Delta;
    }
}
