namespace Highmarch.Client;

/// <summary>A level that is to begin as soon as the builders are free.</summary>
internal sealed class WaitingBuild : PaidStart<(int Type, int Slot)>
{
    /// <summary>Offers to pay for the running construction.</summary>
    public void Ask(Building.BuildingInfo? info)
    {
        if (info == null) return;
        Ask((info.typeId, info.slotId));
        RunningBuild.Buy();
    }

    public bool Take(Building.BuildingInfo info) => Take((info.typeId, info.slotId));
}
