namespace Highmarch.Realm;

/// <summary>An alliance.</summary>
public record Band(int Id, string Name, int Leader, int Level, int League, long Might);

/// <summary>All alliances, their members and their relations.</summary>
public static class Bands
{
    public static Band? Find(Turn turn, int id) => null;

    /// <summary>A ruler's alliance and his post in it; 0 for none.</summary>
    public static (int Band, int Post) Of(Turn turn, int ruler) => default;

    public static IReadOnlyList<int> Members(Turn turn, int id) => [];

    /// <summary>0 neutral, 1 friendly, 2 hostile.</summary>
    public static int Stance(Turn turn, int band, int other) => 0;
}
