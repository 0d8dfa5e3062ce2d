namespace Highmarch.Client;

/// <summary>Opens the screen of a building on one of its tabs.</summary>
public sealed record BuildingPage(Building.BuildingInfo? Info, int Tab);
