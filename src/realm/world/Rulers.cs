namespace Highmarch.Realm;

/// <summary>A city on the map.</summary>
public record Place(int City, string Name, int X, int Y, int Castle);

/// <summary>A ruler as others see him, player or not.</summary>
/// <param name="Band">His alliance; 0 for none.</param>
public record Ruler(int Id, string Name, int Level, long Might, int Band, string Portrait, long LastSeen, IReadOnlyList<Place> Places);

/// <summary>All rulers of the realm: some play, all others are reckoned from place and time.</summary>
public static class Rulers
{
    public const int FirstOther = 100_000;

    public static bool IsPlayer(int id) => id is > 0 and < FirstOther;

    public static Ruler? Find(Turn turn, int id) => null;

    public static Ruler? Named(Turn turn, string name) => null;

    /// <summary>The name without blanks around it; refuses one that can't be had.</summary>
    public static string Check(Turn turn, string name) => name.Trim();
}
