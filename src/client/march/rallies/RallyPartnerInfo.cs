namespace Highmarch.Client;

/// <summary>One player's part in a rally.</summary>
public sealed class RallyPartnerInfo(int rallyId, HashObject march)
{
    public string fromName { get; } = _Global.GetString(march["fromName"]);
    public string fromUserPhoto { get; } = _Global.GetString(march["fromUserPhoto"]);
    public int fromUserId { get; } = _Global.INT32(march["fromUserId"]);
    /// <summary>1 while his troops are on their way to the rally.</summary>
    public int rallyMarchStatus { get; } = _Global.INT32(march["rallyMarchStatus"]);
    public int endTime { get; } = _Global.INT32(march["destinationEta"]);
    public int troopTotal { get; } = _Global.INT32(march["headCount"]);
    public int rallyId { get; } = rallyId;
    /// <summary>Kinds of troops and their counts.</summary>
    public Dictionary<int, int> units { get; } = (march["units"] ?? []).ToDictionary(unit => _Global.INT32(unit.Key), unit => _Global.INT32(unit.Value));
    /// <summary>Whether the screen shows this player's troops.</summary>
    public bool isSelected;
}
