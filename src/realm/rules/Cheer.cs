namespace Highmarch.Realm;

/// <summary>Songs and feasts hold for some hours: a song keeps a city's people happy whatever they pay, and from a feast nobody leaves.</summary>
internal static class Cheer
{
    private const string Kept = "cheer", Song = "song", Feast = "feast";
    private const int Lasts = 8 * Hour;

    public static void Sing(City city, long now) => Begin(city, Song, now);
    public static void Dine(City city, long now) => Begin(city, Feast, now);
    public static long SongEnd(City city) => End(city, Song);
    public static long FeastEnd(City city) => End(city, Feast);

    /// <summary>The seconds at which songs and feasts end.</summary>
    public static IEnumerable<long> Ends(Player player) => player.Own.Children(Kept).SelectMany(city => city.Value.Children()).Select(end => end.Value.Long());

    /// <summary>The city is given up: one that takes its place has its own songs.</summary>
    public static void Leave(Player player, int city) => player.Own[Kept]?.Remove(Text(city));

    /// <summary>One that holds already holds for longer.</summary>
    private static void Begin(City city, string what, long now) => city.Player.Own.Set(Math.Max(now, End(city, what)) + Lasts, Kept, Text(city.Id), what);
    private static long End(City city, string what) => city.Player.Own.Long(Kept, Text(city.Id), what);
}
