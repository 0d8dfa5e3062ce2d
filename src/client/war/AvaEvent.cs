namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>When there is war.</summary>
public sealed class AvaEvent
{
    public enum AvaStatus { Idle, Prepare, Match, Frozen, Combat, EndFrozen, ClaimReward, Rewward, EndIdle }

    public AvaStatus CurStatus => AvaStatus.Idle;
    public bool CanEnterAvaMiniMap() => false;
}
