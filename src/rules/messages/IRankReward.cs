namespace Highmarch.Rules;

/// <summary>So many items of a kind for each rank from min to max. A band of ranks has one of these for each kind.</summary>
public interface IRankReward
{
    int min { get; }
    int max { get; }
    int itemId { get; }
    int num { get; }
}

public sealed partial class PBMsgWorldMapEvent
{
    public sealed partial class Reward : IRankReward;
}

public sealed partial class PBMsgPveAllianceBossEvent
{
    public sealed partial class Reward : IRankReward;
}
