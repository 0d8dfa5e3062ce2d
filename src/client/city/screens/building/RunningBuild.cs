namespace Highmarch.Client;

/// <summary>The construction that keeps the current city's builders busy.</summary>
internal static class RunningBuild
{
    public static BuildingQueueMgr.QueueElement? Job => BuildingQueueMgr.instance.first(GameMain.Instance.getCurCityId());

    /// <summary>The server allows to end it for gems from the screen of another building.</summary>
    public static bool MayBeBought => _Global.INT32(GameMain.Instance.getSeed()["directbuyType"]) != 0;

    /// <summary>Offers to end it; the screens hear of it when the player has agreed.</summary>
    public static void Buy()
    {
        if (Job is { } job) Utility.Instance.instantFinishPreQueue(job, SpeedUp.Instance.getTotalGemCost(job.timeRemaining), SpeedUp.PLAYER_ACTION_CONSTRUCT);
    }
}
