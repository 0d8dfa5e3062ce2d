namespace Highmarch.Client;

/// <summary>Opens the alliance's screen. "createAlli" and "joinAlli" lead who has none to the pages of these names.</summary>
/// <param name="Embassies">How many the city has; below 0 the screen looks for itself.</param>
public sealed record AllianceVisit(int Embassies = 0, string Submenu = "", bool IsFromDungeon = false);
