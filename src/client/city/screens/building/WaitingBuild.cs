namespace Highmarch.Client;

/// <summary>
/// A level that is to begin as soon as the builders are free, because the player pays for that. It belongs to one building:
/// whoever looks at another one meanwhile does not start that, nor does the end of other works that were paid for.
/// </summary>
internal sealed class WaitingBuild
{
    private (int Type, int Slot)? asked, wanted;

    /// <summary>The player is asked to pay for the running construction.</summary>
    public void Ask(Building.BuildingInfo? info)
    {
        if (info == null) return;
        asked = (info.typeId, info.slotId);
        RunningBuild.Buy();
    }

    /// <summary>Some running work was paid for.</summary>
    public void Paid() => (wanted, asked) = (asked ?? wanted, null);

    public void Forget() => asked = wanted = null;

    /// <summary>True once, for the building that waits.</summary>
    public bool Take(Building.BuildingInfo info)
    {
        if (wanted != (info.typeId, info.slotId)) return false;
        wanted = null;
        return true;
    }
}
