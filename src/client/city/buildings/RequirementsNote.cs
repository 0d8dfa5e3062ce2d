namespace Highmarch.Client;

/// <summary>What something takes, as the player reads it.</summary>
/// <param name="Rows">Tells it anew whenever it is asked: things change while he reads.</param>
public sealed record RequirementsNote(string Title, string Description, Func<Requirement[]> Rows);
