namespace Highmarch.Client;

/// <summary>An event as the list tells it.</summary>
public class GameEventDetailInfoBase
{
    public int Id { get; set; }
    public int RewardType { get; set; }
    public string PrizeStatus { get; set; }
    public string Status { get; set; }
    /// <summary>A picture of the items' atlas.</summary>
    public string ImageName { get; set; }
    public long StartTime { get; set; }
    public long EndTime { get; set; }
    public long RewardEndTime { get; set; }
    public string Desc1 { get; set; }
    /// <summary>The text of the event's rules.</summary>
    public string Desc2 { get; set; }
    public string Name { get; set; }
    public int GameEventType { get; set; }

    public GameEventDetailInfoBase(HashObject mainData)
    {
        (Id, RewardType) = (_Global.INT32(mainData["eventId"]), _Global.INT32(mainData["rewardType"]));
        (PrizeStatus, Status, ImageName) = (_Global.GetString(mainData["prize"]), _Global.GetString(mainData["status"]), _Global.GetString(mainData["image"]));
        (StartTime, EndTime, RewardEndTime) = (_Global.INT64(mainData["startTime"]), _Global.INT64(mainData["endTime"]), _Global.INT64(mainData["rewardEndTime"]));
        (Desc1, Desc2, Name) = (_Global.GetString(mainData["desc1"]), _Global.GetString(mainData["desc2"]), _Global.GetString(mainData["name"]));
    }
}

/// <summary>An event that gives something back for the gems that a player spends meanwhile.</summary>
public sealed class GameEventDetailInfoSpendNGet : GameEventDetailInfoBase
{
    /// <summary>Whether the event begins anew when its last milestone is reached.</summary>
    public bool IsRepeatable { get; set; }
    public int GemsSpent { get; set; }
    public List<Milestone> Milestones { get; set; }

    public GameEventDetailInfoSpendNGet(HashObject mainData, HashObject? detail) : base(mainData)
    {
        var spent = detail?["spendAndGet"];
        (IsRepeatable, GemsSpent) = (_Global.GetBoolean(spent?["repeatable"]), _Global.INT32(spent?["gemsSpent"]));
        Milestones = ParseMilestonesData(spent?["milestones"]);
    }

    /// <summary>What the last milestone asks for: as long as the bar is.</summary>
    public int MaxGemsCount => Milestones is [.., var last] ? last.GemsCount : 0;

    public static List<Milestone> ParseMilestonesData(HashObject? milestonesNode) =>
        [.. EventCenterUtils.Elements(milestonesNode).Select((entry, i) => new Milestone(i, _Global.INT32(entry["gemsCount"]), ParseRewardsData(entry["rewards"]), 0))];

    public static List<Reward> ParseRewardsData(HashObject? rewardsNode) =>
        [.. EventCenterUtils.Elements(rewardsNode).Select(entry => new Reward(_Global.INT32(entry["rewardItemId"]), _Global.INT32(entry["claimableItemNum"]), false))];

    /// <summary>A mark on the bar, or a stage of the wheel: then so many spins reach it.</summary>
    public sealed class Milestone(int index, int gemsCount, List<Reward> rewards, int stage)
    {
        public int GemsCount { get; set; } = gemsCount;
        public int Index { get; set; } = index;
        public List<Reward> Rewards { get; set; } = rewards;
        /// <summary>The stage of the wheel to which the rewards belong, counted from 0.</summary>
        public int Stage { get; set; } = stage;
    }

    public sealed class Reward(int itemId, int claimableNum, bool cumulativeCondition)
    {
        public int ItemId { get; set; } = itemId;
        /// <summary>How many of the rewards can be claimed now.</summary>
        public int ClaimableNum { get; set; } = claimableNum;
        /// <summary>Of a stage of the wheel: it can be claimed now.</summary>
        public bool CumulativeCondition { get; set; } = cumulativeCondition;
    }
}
