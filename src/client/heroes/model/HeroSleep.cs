namespace Highmarch.Client;

/// <summary>A hero's sleep as a job that can be made shorter. The number of a job is too small for the hero's.</summary>
public sealed class HeroSleep : QueueItem
{
    public long heroId;
}
