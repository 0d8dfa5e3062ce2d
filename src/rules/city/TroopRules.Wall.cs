namespace Highmarch.Rules;

// The room on the walls, in three tiers.
public static partial class TroopRules
{
    private const int Tiers = 3;

    /// <summary>A city's room for defences of a tier, 1 to 3.</summary>
    public static int WallSpace(GDS_Building? table, HashObject seed, int cityId, int tier) => WallSpace(table, seed, cityId, "6_" + Text(tier));

    /// <summary>A city's room for defences of a tier, by the name that the building table gives the tier: "6_1" to "6_3".</summary>
    public static int WallSpace(GDS_Building? table, HashObject seed, int cityId, string effect)
    {
        var level = Levels(seed, cityId, Constant.Building.WALL).Highest;
        return table?.getBuildingEffect(Constant.Building.WALL, level, effect) ?? 0;
    }

    /// <summary>
    /// The room that the defences of each tier take, and with the time those that are still being built. Clients take their slots
    /// in order, so they look no further than the first unused one.
    /// </summary>
    public static int[] SpaceUsed(GDS_Troop? table, HashObject seed, int cityId, long? now, bool everySlot = false)
    {
        var used = new int[Tiers];
        foreach (var (id, count) in TroopCounts.Read(seed.At("fortifications", CityKey(cityId)), "fort")) Add(id, count);
        if (now is not { } time) return used;
        foreach (var (_, slot) in seed.At("fortify_queue", "c" + Text(cityId)) ?? [])
        {
            var id = _Global.INT32(slot["type"]);
            if (table?.IsTroop("f", id) != true)
            {
                if (everySlot) continue;
                break;
            }
            if (_Global.INT64(slot["eta"]) > time) Add(id, _Global.INT32(slot["quant"]));
        }
        return used;

        void Add(int id, int count) => used[TierOf(table, id) - 1] += Space(table, id) * count;
    }

    /// <summary>How many more of a kind there is room for; below 0 when the walls are too full.</summary>
    public static int RoomFor(GDS_Building? buildings, GDS_Troop? table, HashObject seed, int cityId, int id, long now, bool everySlot = false)
    {
        var (tier, space) = (TierOf(table, id), Space(table, id));
        var free = WallSpace(buildings, seed, cityId, tier) - SpaceUsed(table, seed, cityId, now, everySlot)[tier - 1];
        return space > 0 ? free / space : tier == 1 ? free : 0;
    }

    public static int Space(GDS_Troop? table, int id) => table?.GetItemById(id)?.SPACE ?? 0;

    private static int TierOf(GDS_Troop? table, int id) => table?.GetItemById(id)?.TIER switch { 1 => 1, 2 => 2, _ => Tiers };
}
