using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Calls back once when its time has passed. Its owner updates it in every frame and removes it afterwards.</summary>
public sealed class TimerSimulator(float interval, Action callback)
{
    private float passed;

    public bool IsFinish { get; private set; }
    public bool IsAutoRemove { get; private set; } = true;

    public void Reset()
    {
        passed = 0;
        IsFinish = false;
        IsAutoRemove = true;
    }

    public void Update()
    {
        if (IsFinish) return;
        if (passed < interval)
        {
            passed += Stage.Current.Clock.Delta;
            return;
        }
        IsFinish = true;
        callback();
    }
}
