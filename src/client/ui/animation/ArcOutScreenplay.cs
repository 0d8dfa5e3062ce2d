/*
 * Ends a motion at S = 1 by clearing speed and acceleration; while V is zero or less, it turns the
 * sign of A instead.
 */
namespace Highmarch.Client;

/// <summary>Runs to 1 and stays there.</summary>
public sealed class ArcOutScreenplay : IScreenplay
{
    protected override void UpdateAcc()
    {
        if (data.V <= 0) data.A = -data.A;
        else if (data.S >= 1)
        {
            (data.S, data.V, data.A) = (1, 0, 0);
            base.UpdateAcc();
        }
    }

    protected override void UpdateFinish()
    {
        data.V = data.A = 0;
        base.UpdateFinish();
    }
}
