using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Rules;

/// <summary>The hospital's rules. Client and realm reckon with the same functions; <see cref="HealBill"/> sums up what healing takes.</summary>
public static class HealRules
{
    private const int HighestLevel = 10;

    /// <summary>The wounded that wait in a city, smallest troop id first.</summary>
    public static List<KeyValuePair<int, int>> Wounded(HashObject seed, int cityId)
    {
        var wounded = TroopCounts.Read(seed.At("hospital_data", "c" + Text(cityId)), "unit");
        wounded.Sort((one, other) => one.Key.CompareTo(other.Key));
        return wounded;
    }

    /// <summary>The beds of a city's hospitals, without any bonus.</summary>
    public static int BedsOf(GDS_Building table, HashObject seed, int cityId) => Sum(table, seed, cityId, EFFECT_TYPE_CURE_UNIT_CAP);

    /// <summary>How many wounded there is room for. VIP levels add percents, the technology a ratio.</summary>
    public static int Capacity(int beds, int vipPercent, float technology) =>
        (int)Math.Min(int.MaxValue, Math.Ceiling((vipPercent * 0.01m + 1 + (decimal)technology) * beds));

    /// <summary>How many can be in healing at the same time. The factor is 1 without technology and boost.</summary>
    public static int WorkSlots(GDS_Building table, HashObject seed, int cityId, float factor) =>
        Whole(factor * Sum(table, seed, cityId, EFFECT_TYPE_CURE_UNIT_COUT));

    /// <summary>By what the server's settings and the city's best hospital change all healing times.</summary>
    public static float TimeFactor(HashObject seed, int cityId)
    {
        var settings = seed.At("serverSetting", "healTime");
        var level = Math.Min(HighestLevel, Levels(seed, cityId).DefaultIfEmpty().Max());
        return MathF.Pow(Setting("base", 1), Setting("a3", 0) + (Setting("a1", 0) * level * level + Setting("a2", 0) * level));

        float Setting(string name, float none) => settings?[name] is { } told ? _Global.FLOAT(told) : none;
    }

    /// <summary>The gems for healing at once: those for its time, and those for the resources that the city lacks. The stock is told by resource id.</summary>
    public static int InstantPrice(HealBill bill, ReadOnlySpan<long> stock, float carmotWorth, long timeGems)
    {
        long missing = 0;
        for (var resource = 0; resource < stock.Length; resource++)
        {
            var lack = Math.Max(0, bill[resource] - stock[resource]);
            missing += resource == Constant.ResourceType.ROZIRI ? (long)(carmotWorth * lack) : lack;
        }
        return (int)Math.Min(int.MaxValue, timeGems + (long)GemRules.Price(missing));
    }

    private static int Sum(GDS_Building table, HashObject seed, int cityId, string effect) =>
        Levels(seed, cityId).Sum(level => table.getBuildingEffect(Constant.Building.HOSPITAL, level, effect));

    private static IEnumerable<int> Levels(HashObject seed, int cityId) => (seed.At("buildings", "city" + Text(cityId)) ?? [])
        .Where(slot => _Global.INT32(slot.Value["a0"]) == Constant.Building.HOSPITAL).Select(slot => _Global.INT32(slot.Value["a1"])).Where(level => level > 0);

    private static int Whole(float number) => (int)Math.Min(int.MaxValue, (double)number);
}
