namespace Highmarch.Client;

/// <summary>How many of a kind of troops stand with a boss.</summary>
public sealed record BossTroopInfo(int troopID, long troopAmount);
