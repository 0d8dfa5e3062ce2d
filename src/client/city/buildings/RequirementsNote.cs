namespace Highmarch.Client;

/// <summary>What something takes, as the player reads it.</summary>
public sealed record RequirementsNote(string Title, string Description, IReadOnlyCollection<Requirement> Rows);
