namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A conquered tile in its queue.</summary>
public sealed class WildernessVO : QueueItem
{
    public int tileId, tileCityId, tileStatus, inSurvey;

    public override void mergeDataFrom(object? tile) => base.mergeDataFrom(tile);
    public override void calcRemainingTime() { }
}
