namespace Highmarch.Rules;

/// <summary>What raises a production beside boosts, wild land and the knight in charge: ratios.</summary>
public readonly record struct ProductionBonus(float Hero, int VipPercent, float Research, float Technology);

/// <summary>What cities yield each hour, out of a player's tree. Client and realm reckon with the same functions, so that no counter jumps.</summary>
public static class ProductionRules
{
    /// <summary>What each level of conquered land adds to what it feeds.</summary>
    public const int WildPercent = 5;
    private const int BoostPercent = 25;

    public static long Hourly(HashObject seed, string city, int resource, long now, in ProductionBonus bonus)
    {
        var store = seed.At("resources", city, "rec" + Text(resource)).AsStore;
        var factor = Factor(seed, city, resource, now, bonus) * Working(seed, city);
        return (long)(store.Yield * (double)factor) - store.Upkeep;
    }

    /// <summary>By how much all bonuses multiply a production.</summary>
    public static float Factor(HashObject seed, string city, int resource, long now, in ProductionBonus bonus) =>
        1 + bonus.Hero + bonus.VipPercent / 100f + Boost(seed, resource, now) / 100f + bonus.Research + bonus.Technology
        + Wilds(seed, city, resource) / 100f + Praefect(seed, city) / 100f;

    /// <summary>1 while there are people enough for all work; with too few nothing is produced at all.</summary>
    public static int Working(HashObject seed, string city)
    {
        var people = seed.At("citystats", city, "pop");
        var (population, labor) = (_Global.INT32(people?["a0"]), _Global.INT32(people?["a3"]));
        return Math.Clamp(labor != 0 ? population / labor : population, 0, 1);
    }

    /// <summary>Percent that the bought boost adds while it runs.</summary>
    public static int Boost(HashObject seed, int resource, long now) => now < BoostEnd(seed, resource) ? BoostPercent : 0;

    public static long BoostEnd(HashObject seed, int resource) =>
        _Global.INT64(seed.At("bonus", $"bC1{Text(resource)}00", $"bT1{Text(resource)}01"));

    /// <summary>Percent that the city's conquered land adds.</summary>
    public static int Wilds(HashObject seed, string city, int resource)
    {
        var levels = 0;
        if (seed.At("wilderness", city) is { HasChildren: true } tiles)
            foreach (var (_, tile) in tiles.Table)
                if (FedBy(_Global.INT32(tile["tileType"])) == resource) levels += _Global.INT32(tile["tileLevel"]);
        return WildPercent * levels;
    }

    /// <summary>Percent that the knight in charge of resources adds: his level.</summary>
    public static int Praefect(HashObject seed, string city)
    {
        var knight = _Global.INT32(seed.At("leaders", city, "resourcefulnessKnightId"));
        return knight < 1 ? 0 : _Global.INT32(seed.At("knights", city, "knt" + Text(knight), "knightLevel"));
    }

    /// <summary>How happy a tax leaves the people in the end, in percent.</summary>
    public static int Happiness(long tax) => (int)Math.Clamp(110 - tax, 0, 100);

    /// <summary>How many people stay in the end: the unhappier they are, the more homes stand empty.</summary>
    public static long People(long room, long happiness) => room * happiness / 100;

    /// <summary>The gold that taxes bring each hour before bonuses.</summary>
    public static double PlainTax(HashObject seed, string city)
    {
        var stats = seed.At("citystats", city);
        return PlainTax(_Global.INT32(stats?.At("pop", "a0")), _Global.FLOAT(stats?.At("gold", "a1")));
    }

    public static double PlainTax(long people, float rate) => people * (double)(rate / 100);

    /// <summary>The gold that the taxes bring each hour after all bonuses.</summary>
    public static long Gold(HashObject seed, string city, long now, in ProductionBonus bonus) => Gold(seed, PlainTax(seed, city), now, bonus);

    /// <summary>What a plain tax comes to with all bonuses: twice as much while the boost runs.</summary>
    public static long Gold(HashObject seed, double plainTax, long now, in ProductionBonus bonus) =>
        (long)((now < BoostEnd(seed, 0) ? plainTax * 2 : plainTax) * (bonus.Technology + 1 + bonus.VipPercent / 100f));

    /// <summary>The resource that a kind of wild land feeds, -1 for none.</summary>
    public static int FedBy(int tileType) => tileType switch
    {
        10 or 11 => Constant.ResourceType.FOOD,
        20 => Constant.ResourceType.LUMBER,
        30 => Constant.ResourceType.STONE,
        40 => Constant.ResourceType.IRON,
        _ => -1,
    };
}
