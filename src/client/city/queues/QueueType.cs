namespace Highmarch.Client;

/// <summary>The kinds of timed jobs.</summary>
public enum QueueType
{
    BuildingQueue, ResearchQueue, TrainningQueue, MarchQueue, ScoutQueue, WildernessQueue,
    WallTrainingQueue, HealQueue, Hero, SelectiveDefense, TechnologyQueue,
}
