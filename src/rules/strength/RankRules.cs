namespace Highmarch.Rules;

/// <summary>What ranks are worth.</summary>
public static class RankRules
{
    /// <summary>The ruler's rank, or a higher one that he has for a time.</summary>
    public static int Level(HashObject seed, long now)
    {
        var vip = seed["vip"];
        return Math.Max(_Global.INT32(vip?["vipLevel"]), now < _Global.INT64(vip?["vipBuffExpireTime"]) ? _Global.INT32(vip?["vipBuff"]) : 0);
    }

    /// <summary>Percent that a rank adds to what a city yields of a resource, gold to ore.</summary>
    public static int Production(DataTable.Vip? rank, int resource) => resource switch
    {
        Constant.ResourceType.GOLD => rank?.GOLD,
        Constant.ResourceType.FOOD => rank?.FOOD,
        Constant.ResourceType.LUMBER => rank?.WOOD,
        Constant.ResourceType.STONE => rank?.STONE,
        Constant.ResourceType.IRON => rank?.ORE,
        _ => 0,
    } ?? 0;

    /// <summary>Seconds to a place of the campaign before boosts: some ranks are there at once.</summary>
    public static int CampaignWay(DataTable.Vip? rank, int seconds) => rank?.PVE_MARCH_SPEEDUP is null or 0 ? seconds : 1;
}
