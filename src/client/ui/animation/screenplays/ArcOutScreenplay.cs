namespace Highmarch.Client;

/// <summary>Runs to 1 and stays there, once it moves forwards.</summary>
public sealed class ArcOutScreenplay : IScreenplay
{
    protected override void UpdateAcc()
    {
        if (data.V <= 0) data.A = -data.A;
        else if (HasArrived()) base.UpdateAcc();
    }

    protected override void UpdateFinish()
    {
        Rest();
        base.UpdateFinish();
    }
}
