namespace Highmarch.Client;

/// <summary>The prizes of a place in a ranking.</summary>
/// <param name="Bonus">As the server tells them: each item's id with its count.</param>
/// <param name="CanClaim">They are the player's, and wait.</param>
/// <param name="Occasion">"pvp" or "pve": who hands them out.</param>
public sealed record PlacePrizes(HashObject? Bonus, bool CanClaim = false, string? Occasion = null, bool IsAlliance = false);
