namespace Highmarch.Realm;

/// <summary>Field kitchens: while one works, the troops of its city take nothing from the stores.</summary>
/// <remarks>Clients subtract what the city's record says, always. So it says nothing meanwhile, and the realm remembers what they eat.</remarks>
internal sealed class Rations : IArea
{
    private const string Kept = "rations";

    public void Open(Endpoints at) => at.AddQueue(Fed, city => End(city).Long(), (_, _, city) => Stop(city), early: false);

    /// <summary>The last second, where the client looks for it.</summary>
    public static HashObject End(City city) => city.Player.Seed.Make("bonus", "bC3400", "bT340" + _Global.GetString(city.Order));

    /// <summary>What the city's troops eat each hour.</summary>
    public static HashObject Eaten(City city) => city.Player.Own[Kept]?[Key(city)] ?? Told(city);

    public static void Begin(City city)
    {
        if (Eaten(city) != Told(city)) return;
        city.Player.Own.Set(Told(city).Long(), Kept, Key(city));
        Told(city).Value = 0;
    }

    private static void Stop(City city)
    {
        if (Eaten(city) == Told(city)) return;
        Told(city).Value = Eaten(city).Long();
        city.Player.Own[Kept]!.Remove(Key(city));
    }

    /// <summary>The city is given up: one that takes its place has no kitchen.</summary>
    public static void Leave(City city)
    {
        Stop(city);
        End(city).Value = 0;
    }

    private static IEnumerable<City> Fed(Player player) => player.Own.Children(Kept).Select(city => new City(player, _Global.INT32(city.Key)));
    private static HashObject Told(City city) => city.Resource(City.Food).Make("a3");
    private static string Key(City city) => _Global.GetString(city.Id);
}
