using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows an object with all below it after a time, and keeps it shown.</summary>
public sealed class activateWithDelay : Component
{
    public SceneObject? activateThis;
    public float delay = 2;

    private float delayTime;

    protected override void OnFrame()
    {
        delayTime += Stage.Current.Clock.Delta;
        if (delayTime > delay) activateThis?.SetActiveBelow(true);
    }
}
