/*
 * Shows an order of wall defences, and cancels it through Walls, with Cancelled passed along to
 * send the notice.
 */
namespace Highmarch.Client;

/// <summary>Wall defences that are being built.</summary>
public sealed class WallTrainItem : TrainingRow
{
    protected override void CancelTrain(object? param)
    {
        if (troopInfo is { } job)
            Walls.Instance.removeFortifications(job.id, job.cityId, job.itemType, job.quant, job.endTime, job.startTime, job.needed, Cancelled);
    }
}
