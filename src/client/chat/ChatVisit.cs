namespace Highmarch.Client;

/// <summary>Opens a chat at one of its tabs: "normal", "alliance" or "private".</summary>
/// <param name="MarchShare">A place that the player's next line tells.</param>
/// <param name="Report">The report that the player's next line shares.</param>
public sealed record ChatVisit(string Tab = "normal", string MarchShare = "", SharedReport? Report = null);
