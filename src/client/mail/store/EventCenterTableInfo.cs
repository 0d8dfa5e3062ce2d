namespace Highmarch.Client;

/// <summary>Whether the player has looked at an event or a season; 0 or 1.</summary>
public sealed record EventCenterTableInfo(int eventId, int isRead);
