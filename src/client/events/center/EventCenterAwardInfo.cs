namespace Highmarch.Client;

/// <summary>What the claim of an event's prize brought.</summary>
public sealed class EventCenterAwardInfo
{
    public readonly List<EventCenterGroupRewardItem> rankRewardList = [], scoreRewardList = [];
}
