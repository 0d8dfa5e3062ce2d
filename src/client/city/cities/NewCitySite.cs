namespace Highmarch.Client;

/// <summary>The next city of the player, and the tile of the plain where it is founded. Without one he chooses it.</summary>
public sealed record NewCitySite(City? City, int? Plain = null);
