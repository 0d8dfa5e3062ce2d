namespace Highmarch.Client;

/// <summary>What studies and technologies have in common.</summary>
public static class Studies
{
    /// <summary>Takes resources from a city, where the server has not told its own numbers.</summary>
    public static void Take(int city, IEnumerable<(int Resource, long Amount)> costs)
    {
        foreach (var (resource, amount) in costs)
            if (amount != 0) Resource.Instance.addToSeed(resource, -amount, city);
        Resource.Instance.UpdateRecInfo();
    }

    /// <summary>The record of a study or technology that the server has just begun.</summary>
    public static HashObject Begun(int type, int level, HashObject reply) => StudyRecord.Begin(
        type, level, GameMain.unixtime, _Global.INT32(reply["timeNeeded"]), _Global.INT32(reply["help_cur"]), _Global.INT32(reply["help_max"]));

    /// <summary>Gems for a level at once: its time, and the resources that are missing, at the price of a sale when there is one.</summary>
    public static int InstantPrice(int timeGems, float resourceGems)
    {
        var rate = GameMain.Instance.getSeed()["buyUpgradeRateTech"] is { } told ? _Global.DOULBE64(told) : (double?)null;
        return (int)Math.Clamp(BuildRules.InstantPrice(rate, resourceGems, timeGems), 0, int.MaxValue);
    }

    public static void TakeGems(int gems, HashObject reply) => Payment.Instance.SubtractGems(gems, !_Global.GetBoolean(reply["isWorldGem"]));
}
