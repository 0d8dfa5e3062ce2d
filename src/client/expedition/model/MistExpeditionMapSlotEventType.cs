namespace Highmarch.Client;

/// <summary>What waits at a point of an expedition, as the table and the server number it.</summary>
public enum MistExpeditionMapSlotEventType
{
    None,
    Battle_Normal,
    Battle_Elite,
    Merchant,
    SupplyStation,
    /// <summary>It shows what it is when the player has chosen it.</summary>
    Random,
    Chest,
    Battle_Boss,
}
