/*
 * Holds one season task, filled by Of from the server's answer, and derives from its counts and
 * claim mark whether it can be claimed.
 */
namespace Highmarch.Client;

public enum PassMissionQuestType { FixedQuestType, RandomQuestType }

/// <summary>A task of the season. It always brings points.</summary>
public sealed class PassMissionQuestDataAbstract
{
    public sealed record Reward(int ItemId, int ItemCount);

    public int Id, taskId;
    public PassMissionQuestType questType;
    public string DesKey = "", IconName = "";
    public int DoneCount, RequestedCount;
    public bool RewardClaimed;
    public Reward reward = new(Constant.PassMission.ApItemId, 0);

    /// <summary>
    /// Reaching or passing the target counts: 3 of 3 and 5 of 3 are both complete, and so is a
    /// target of 0 from the start.
    /// </summary>
    public bool HasCompleted => DoneCount >= RequestedCount;
    public bool CanClaim => HasCompleted && !RewardClaimed;

    /// <summary>
    /// A claimStatus other than 1 reads as not claimed. The reward item is fixed, and the answer
    /// gives just its number.
    /// </summary>
    public static PassMissionQuestDataAbstract Of(HashObject told) => new()
    {
        Id = _Global.INT32(told["id"]), taskId = _Global.INT32(told["taskId"]), questType = (PassMissionQuestType)_Global.INT32(told["type"]),
        DesKey = _Global.GetString(told["contentKey"]), IconName = _Global.GetString(told["image"]),
        DoneCount = _Global.INT32(told["value"]), RequestedCount = _Global.INT32(told["targetValue"]),
        RewardClaimed = _Global.INT32(told["claimStatus"]) == 1, reward = new(Constant.PassMission.ApItemId, _Global.INT32(told["point"])),
    };
}
