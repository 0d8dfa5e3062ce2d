using static Highmarch.Rules.Constant.EventCenter;

namespace Highmarch.Client;

/// <summary>Where an event of the center stands, what is said of that, and until when it lasts: 0 when no clock runs.</summary>
public readonly record struct EventPhase(EventPhase.Step At, string Text, long Until)
{
    public enum Step { Before, Running, Paying, Over }

    /// <summary>Whether a prize can be claimed.</summary>
    public bool HasPrize => At == Step.Paying && Until > 0;

    /// <summary>Whether the server is still reckoning the results.</summary>
    public bool IsReckoned => Text == Reckoned;

    private const string Reckoned = "EventCenter.ProcessingResults";

    public static EventPhase Of(HashObject entry, long now)
    {
        var (start, end, last) = (_Global.INT64(entry["startTime"]), _Global.INT64(entry["endTime"]), _Global.INT64(entry["rewardEndTime"]));
        if (now < start) return new(Step.Before, "EventCenter.StartsIn", start);
        if (now < end) return new(Step.Running, "EventCenter.EndsIn", end);
        if (now >= last) return new(Step.Over, "", 0);
        return (EventCenterUtils.IsSeasonEvent(entry) ? null : _Global.GetString(entry["prize"])) switch
        {
            PrizeStatus.PRIZE => new(Step.Paying, IsCertain(entry) ? "EventCenter.WonPrize" : "EventCenter.WonSlot", last),
            PrizeStatus.HAVEGOTPRIZE => new(Step.Paying, "EventCenter.AlreadyClaimed", 0),
            PrizeStatus.NOPRIZE when _Global.GetString(entry["status"]) == PRIZEOPEN => new(Step.Paying, "EventCenter.NoPrize", 0),
            _ => new(Step.Paying, Reckoned, 0),
        };
    }

    /// <summary>The prize is told beforehand, and not played for.</summary>
    public static bool IsCertain(HashObject entry) =>
        _Global.GetString(entry["rewardType"]) is RewardType.RANK_CERTAINPRIZE or RewardType.NORANK_CERTAINPRIZE or RewardType.GROUPED_RANK_CERTAINPRIZE;

    /// <summary>Whether the event has a ranking.</summary>
    public static bool IsRanked(HashObject entry) =>
        EventCenterUtils.IsSeasonEvent(entry)
            || _Global.GetString(entry["rewardType"]) is RewardType.RANK_CERTAINPRIZE or RewardType.RANK_RANDOMPRIZE or RewardType.GROUPED_RANK_CERTAINPRIZE;
}
