namespace Highmarch.Client;

/// <summary>One order to use an item, in the city that was on the screen then.</summary>
/// <param name="Tell">What was in a chest is shown.</param>
/// <param name="Done">Hears how many were used.</param>
internal sealed record ItemUse(int Id, int Count, int City, bool Tell, Action<int>? Done);
