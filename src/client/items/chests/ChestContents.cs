namespace Highmarch.Client;

/// <summary>A chest, or another thing whose use is told, and what was in it.</summary>
public sealed record ChestContents(int Id, int Category)
{
    /// <summary>Whether the chest is for sale, and not the player's.</summary>
    public bool InShop { get; init; }

    /// <summary>What the server has found in it, once it was opened; pieces of gear are told apart.</summary>
    public HashObject? SubItems { get; init; }
    public HashObject? GearDrop { get; init; }
    /// <summary>How many were opened at once.</summary>
    public int ItemCount { get; init; }

    /// <summary>Which prize of the wheel it is.</summary>
    public int? WheelPrize { get; init; }

    /// <summary>The player can take it here: 1 when it waits for him, 0 when it does not yet, else it is taken.</summary>
    public int? ClaimState { get; init; }
}
