namespace Highmarch.Client;

/// <summary>A technology that is being raised. It belongs to no city; its level is the one that it leads to.</summary>
public sealed class TechnologyQueueElement : QueueItem
{
    public int progress;
}
