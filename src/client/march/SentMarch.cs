namespace Highmarch.Client;

/// <summary>A march as it was sent. Its answer is worked off with this, whatever the player composes by then.</summary>
internal sealed record SentMarch(int City, int Type, int X, int Y, int Knight, (int Kind, long Count)[] Troops,
    (int Resource, long Amount)[] Goods, int CampLevel, long Request, string RequestName);
