namespace Highmarch.Client;

/// <summary>Runs to 1 and stays there, once it moves forwards.</summary>
public sealed class ArcOutScreenplay : IScreenplay
{
    protected override void UpdateAcc()
    {
        // Turned at each frame it would never come forwards again.
        if (data.V <= 0) data.A = Math.Abs(data.A);
        else if (HasArrived()) base.UpdateAcc();
    }

    protected override void UpdateFinish()
    {
        Rest();
        base.UpdateFinish();
    }
}
