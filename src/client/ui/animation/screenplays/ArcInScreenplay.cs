/*
 * Holds the Acc phase until HasArrived pins the value at 1, then lets the phases run down.
 */
namespace Highmarch.Client;

/// <summary>Runs to 1 and stays there.</summary>
public class ArcInScreenplay : IScreenplay
{
    protected override void UpdateAcc()
    {
        if (HasArrived()) base.UpdateAcc();
    }

    protected override void UpdateFinish()
    {
        Rest();
        base.UpdateFinish();
    }
}
