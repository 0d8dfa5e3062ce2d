using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The benefits of each VIP level, and the points at which the next one begins.</summary>
public static class Ranks
{
    static readonly int[] points = [100, 500, 1_500, 4_000, 10_000, 25_000, 60_000, 150_000, 400_000, 1_000_000, 1_000_000];

    public static void Write() => Output.Table("Vip", points.Select((needed, level) => new DataTable.Vip
    {
        LEVEL = level,
        POINT = needed,
        FOOD = 5 * level,
        WOOD = 5 * level,
        STONE = 5 * level,
        ORE = 5 * level,
        GOLD = 3 * level,
        CONSTRUCT = 3 * level,
        TECH = level > 1 ? 3 * (level - 1) : 0,
        WIZARDS_CHANCE = (level + 1) / 2,
        PVE_ENERGY = 10 * level,
        PVE_LOGIN_ENERGY = level > 2 ? 5 * (level - 2) : 0,
        PVE_MARCH_SPEEDUP = level >= 3 ? 1 : 0,
        PVE_TROOP_RETURN = level >= 5 ? 5 * (level - 4) : 0,
        HERO_EXPLORE_DAY = level / 3,
        HERO_EXPLORE_TIMES = Math.Min(3, level / 2),     // there are no more places to look
        HERO_SLEEP = level >= 3 ? 5 * (level - 2) : 0,
        HERO_RENOWN = level >= 2 ? 5 * (level - 1) : 0,
        MAP_SEARCH_TIMES = 5 + 5 * level,
        MARCH_PRESET = Math.Min(5, 1 + level / 2),      // screens have five places
        STORE_HOUSE_CAP = 5 * level,
        HOSPITAL_CAP = 5 * level,
        TRAIN_SPEED = 2 * level,
    }));
}
