namespace Highmarch.Client;

/// <summary>What the speed-up screens have in common about jobs.</summary>
internal static class SpeedUpKinds
{
    private const int AlwaysListed = 7;

    /// <summary>The kind of a job; none for most marches, whose purpose each screen reads in its own way.</summary>
    public static int? Of(QueueItem job) => job.classType switch
    {
        QueueType.BuildingQueue => SpeedUp.PLAYER_ACTION_CONSTRUCT,
        QueueType.ResearchQueue => SpeedUp.PLAYER_ACTION_RESEARCH,
        QueueType.TrainningQueue => SpeedUp.PLAYER_ACTION_TRAIN,
        QueueType.ScoutQueue => SpeedUp.PLAYER_ACTION_SCOUT,
        QueueType.WildernessQueue => SpeedUp.PLAYER_ACTION_WILDER,
        QueueType.WallTrainingQueue => SpeedUp.PLAYER_ACTION_FORTIFY,
        QueueType.HealQueue => SpeedUp.PLAYER_ACTION_HEAL,
        QueueType.Hero => SpeedUp.PLAYER_ACTION_HERO,
        QueueType.SelectiveDefense => SpeedUp.PLAYER_ACTION_SELECTIVE_DEFENSE,
        QueueType.TechnologyQueue => SpeedUp.PLAYER_ACTION_TECHNOLOGYTREE,
        _ => job is MarchVO { OffTheMap: true } ? SpeedUp.PLAYER_ACTION_PVE : null,
    };

    /// <summary>The best one first; the large ones only when the player has them.</summary>
    public static IEnumerable<int> Hourglasses(long seconds) => SpeedUp.Instance.sortSpeedUpItems(seconds).Select(SpeedUpItems.ItemOf).Concat(SpeedUpItems.Extras)
        .Where(item => item <= AlwaysListed || MyItems.Instance.countForItem(item) > 0);
}
