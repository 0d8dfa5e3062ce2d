using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Hides and shows its object from time to time, so that the effects below it begin anew.</summary>
public sealed class BoottleAndStarEffectLoopTimer : Component
{
    public float Interval;

    private float timer;

    protected override void OnFrame()
    {
        timer += Stage.Current.Clock.Delta;
        if (timer <= Interval) return;
        timer = 0;
        Object.Active = false;
        Object.Active = true;
    }
}
