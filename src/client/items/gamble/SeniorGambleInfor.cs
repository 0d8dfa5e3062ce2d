namespace Highmarch.Client;

/// <summary>The advanced game: how many tokens a round takes, and what an event shows.</summary>
public sealed record SeniorGambleInfor(int needToken, string description, bool hasActivity, int[] rewardsArr)
{
    /// <summary>Items are told as "i2401" or "2401"; what is no item is left out.</summary>
    public static SeniorGambleInfor parser(HashObject data) => new(_Global.INT32(data["token"]), _Global.GetString(data["eventDesc"]), _Global.INT32(data["hasEvent"]) != 0,
        [.. _Global.GetObjectValues(data["icon"]).Select(item => ChestDetailDisplayData.GetIdFromKey(_Global.GetString(item))).Where(item => item != 0)]);
}
