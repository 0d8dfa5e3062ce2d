namespace Highmarch.Client;

/// <summary>
/// A level that is to begin as soon as the builders are free, because the player has paid for that. It belongs to one
/// building: whoever looks at another one meanwhile does not start that.
/// </summary>
internal sealed class WaitingBuild
{
    private (int Type, int Slot)? wanted;

    public void Want(Building.BuildingInfo? info) => wanted = info == null ? null : (info.typeId, info.slotId);
    public void Forget() => wanted = null;

    /// <summary>True once, for the building that waits.</summary>
    public bool Take(Building.BuildingInfo info)
    {
        if (wanted != (info.typeId, info.slotId)) return false;
        wanted = null;
        return true;
    }
}
