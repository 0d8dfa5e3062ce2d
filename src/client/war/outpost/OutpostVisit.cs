namespace Highmarch.Client;

/// <summary>Opens the outpost, wherever the player comes from.</summary>
/// <param name="BackButton">One of the motifs of <see cref="MenuHead"/>.</param>
/// <param name="Deploys">Troops can still be sent there: no battle runs.</param>
public sealed record OutpostVisit(OutpostTab? Tab = null, int? BackButton = null, bool Deploys = false);

public enum OutpostTab { Detail, Troop, Movement, Inventory }
