namespace Highmarch.Client;

// Building at once, for gems.
public sealed partial class Building
{
    private const string SeedIsOld = "3000";

    /// <summary>
    /// Gives a building its next level now. The price of missing resources is the caller's, in gems; that of the time is reckoned
    /// here. False when the player has too few gems; the store is open then. Dear levels are asked about first.
    /// </summary>
    public bool instantBuild(int buildingTypeId, int currentLevel, int cityPos, float resourceToGems)
    {
        var (next, city) = (currentLevel + 1, CurrentCity);
        var seconds = getBuildTimeForLevel(buildingTypeId, next);
        var rate = seed["buyUpgradRateBuilding"] is { } told ? _Global.DOULBE64(told) : (double?)null;
        var gems = (int)Math.Min(int.MaxValue, BuildRules.InstantPrice(rate, resourceToGems, SpeedUp.Instance.getTotalGemCost(seconds)));
        if (!Payment.Instance.CheckGems(gems)) return false;
        var items = SpeedUp.Instance.getItemListString(seconds);
        GemSpending.Confirm(gems, Send);
        return true;

        void Send() => VeskNet.reqInstantBuild(WithId(next > 1, city, cityPos, [city, gems, items, next, cityPos, buildingTypeId]), reply =>
        {
            subtractBuildingLevleUpItem(buildingTypeId, next);
            Payment.Instance.SubtractGems(gems, !_Global.GetBoolean(reply["isWorldGem"]));
            reply.Remove("timeNeeded");
            AddJob(city, cityPos, buildingTypeId, next, currentLevel, reply, 0);
            BuildingQueueMgr.instance.update();
        }, TellFailure);
    }

    private static void TellFailure(string[] error)
    {
        var code = error.ElementAtOrDefault(1);
        if (code == "UNKNOWN") return;
        if (code == SeedIsOld && MenuMgr.Instance.GetCurMenu() is not MainChrom) MenuMgr.Instance.PopMenu("");
        ErrorMgr.Instance.PushError("", VeskNet.Why(error), true, Datas.getArString("FTE.Retry"), null);
        Game.seedUpdate(false);
    }
}
