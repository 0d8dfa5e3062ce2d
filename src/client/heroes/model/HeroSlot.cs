namespace Highmarch.Client;

/// <summary>A hero's place in a city's hero house.</summary>
public sealed class HeroSlot(int index)
{
    public int Index => index;
    public HeroSlotStatus Status;
    public HeroInfo? AssignedHero;
    /// <summary>The player's level at which a locked place opens.</summary>
    public int ActiveLevel;

    public string ActiveMessage => Datas.GetFormattedString("HeroHouse.Slot_Locked_Text", ActiveLevel);
}

public enum HeroSlotStatus
{
    Hide,
    Locked,
    /// <summary>The slot is open, and no hero is in it.</summary>
    Unassigned,
    Assigned,
}
