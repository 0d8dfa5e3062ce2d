namespace Highmarch.Client;

/// <summary>The troops that are told to defend a city, as the player's tree holds them, and the gate behind which all others hide.</summary>
public static class CityDefence
{
    private const string Defence = "selective_defense", Hidden = "0", Out = "1";

    private static HashObject Seed => GameMain.Instance.getSeed();

    /// <summary>The gate is closed, and the city's troops hide behind it.</summary>
    public static bool IsHiding(int city) => _Global.GetString(Seed.At("citystats", "city" + Text(city), "gate")) == Hidden;

    /// <summary>How many troops can be told to defend the city.</summary>
    public static long Capacity(int city) => _Global.INT64(Seed.At("selective_defense_capacity", Key(city)));

    public static HashObject? Of(int city) => Seed.At(Defence, Key(city));

    public static List<KeyValuePair<int, int>> Troops(int city) => TroopCounts.Read(Of(city), "u");

    public static long Total(int city)
    {
        long total = 0;
        foreach (var (_, count) in Of(city) ?? []) total += _Global.INT64(count);
        return total;
    }

    /// <summary>From now on these defend the city, and nobody else.</summary>
    public static void Replace(int city, IEnumerable<KeyValuePair<int, int>> troops)
    {
        var defence = new HashObject();
        foreach (var (troop, count) in troops) defence.Add("u" + Text(troop), count);
        Seed.Make(Defence)[Key(city)] = defence;
    }

    /// <summary>Sends these troops to their places. Those of the earlier defence come home before, so they may be among them.</summary>
    public static void Deploy(int city, IEnumerable<KeyValuePair<int, int>> troops)
    {
        foreach (var (troop, count) in Troops(city)) AddAtHome(city, troop, count);
        foreach (var (troop, count) in troops) AddAtHome(city, troop, -count);
        if (Seed.Contains(Defence)) Seed[Defence]![Key(city)] = new();
        Barracks.Instance.UpadateAllTroop();
    }

    /// <summary>Brings all troops home that defend the city.</summary>
    public static void SendHome(int city)
    {
        foreach (var (troop, count) in Troops(city)) AddAtHome(city, troop, count);
        foreach (var (_, count) in Of(city) ?? []) count.Value = 0;
        Barracks.Instance.UpadateAllTroop();
    }

    /// <summary>The server has moved the gate, which sends the defence home.</summary>
    public static void GateMoved(int city, bool hides)
    {
        Seed.Make("citystats", "city" + Text(city), "gate").Value = hides ? Hidden : Out;
        SendHome(city);
    }

    /// <summary>Asks the server to close the gate, so that the troops hide, or to open it.</summary>
    public static void MoveGate(int city, bool hide, OkFunc done) => Castle.Instance.sanctuaryChange(city, hide ? Hidden : Out, done);

    private static void AddAtHome(int city, int troop, long count)
    {
        var units = Seed.Make("units", "city" + Text(city), "unt" + Text(troop));
        units.Value = _Global.INT64(units) + count;
    }

    private static string Key(int city) => "c" + Text(city);
}
