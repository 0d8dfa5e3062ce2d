namespace Highmarch.Client;

/// <summary>Who fell, or who of them comes home.</summary>
/// <param name="IsViewTroop">They are only shown.</param>
/// <param name="OfDungeon">The troops that fell below the old road, as a text. Without it those of the tournament are asked for.</param>
public sealed record TroopsRestored(bool IsViewTroop = false, string? OfDungeon = null);
