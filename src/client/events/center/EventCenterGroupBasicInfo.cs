namespace Highmarch.Client;

/// <summary>The levels of a group's rulers, and the best that it pays.</summary>
public sealed class EventCenterGroupBasicInfo
{
    public int MinLevel { get; set; }
    /// <summary>The highest level of the group; the largest number when there is no limit.</summary>
    public int MaxLevel { get; set; }
    public string Title { get; set; } = "";
    public int TopRewardItemId { get; set; }

    public static EventCenterGroupBasicInfo CreateWithHashObject(HashObject groupInfo) => new()
    {
        MinLevel = _Global.INT32(groupInfo["minLevel"]), MaxLevel = groupInfo["maxLevel"] is { } most ? _Global.INT32(most) : int.MaxValue,
        Title = _Global.GetString(groupInfo["title"]), TopRewardItemId = _Global.INT32(groupInfo["topReward"]),
    };
}

/// <summary>All groups of an event, and the player's own among them.</summary>
public sealed class EventCenterAllGroupBasicInfo
{
    private readonly List<EventCenterGroupBasicInfo> groupBasicInfos = [];

    public int PlayerGroupIndex { get; private set; }
    public int Count => groupBasicInfos.Count;
    public EventCenterGroupBasicInfo this[int index] => groupBasicInfos[index];

    public static EventCenterAllGroupBasicInfo Create(HashObject? allGroupInfo, int playerGroupIndex)
    {
        var all = new EventCenterAllGroupBasicInfo { PlayerGroupIndex = playerGroupIndex };
        all.groupBasicInfos.AddRange(EventCenterUtils.Elements(allGroupInfo).Select(EventCenterGroupBasicInfo.CreateWithHashObject));
        return all;
    }
}
