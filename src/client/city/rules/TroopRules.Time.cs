namespace Highmarch.Client;

// How long training takes.
public static partial class TroopRules
{
    /// <summary>Seconds for so many troops. A city without barracks needs none, as it can train nobody.</summary>
    public static int Time(GDS_Troop? table, HashObject seed, int cityId, int id, long count, in TrainBonus bonus)
    {
        var barracks = BarracksFactor(seed, cityId);
        if (count <= 0 || barracks <= 0) return 0;
        var speed = 1 + bonus.Knight + bonus.Research + bonus.Technology + 0.1f * Levels(seed, cityId, Specialist(id)).DefaultIfEmpty().Max()
            + bonus.Hero + bonus.League + 0.01f * bonus.Vip;
        return Math.Max(1, Capped(MathF.Ceiling(count * (table?.GetTrainBaseTime("", id) ?? 0) / (barracks * speed))));
    }

    /// <summary>Seconds for so many wall defences: cranes and the knight in charge of politics help.</summary>
    public static int DefenceTime(GDS_Troop? table, HashObject seed, int cityId, int id, long count)
    {
        var speed = 1 + 0.1f * ResearchRules.Level(seed, Constant.Research.CRANES) + BuildRules.Politics(seed, CityKey(cityId));
        return Capped(MathF.Ceiling(count * (table?.GetTrainBaseTime("", id) ?? 0) / speed));
    }

    /// <summary>How many times as many come out of a training: an item's number, and what the technology added when it began, in ten-thousandths. 0 for as many as went in.</summary>
    public static float Multiplier(HashObject slot)
    {
        var (ratio, more) = (_Global.FLOAT(slot["ratio"]), _Global.INT32(slot["techNumRadio"]));
        return more == 0 ? ratio : (ratio == 0 ? 1 : ratio) * (1 + more * 0.0001f);
    }

    /// <summary>One barracks of level 1 trains at the plain speed; each further level adds a tenth, each further barracks as much as the first.</summary>
    private static float BarracksFactor(HashObject seed, int cityId)
    {
        const int Ground = 9;
        return Levels(seed, cityId, Constant.Building.BARRACKS).Sum(level => level + Ground) / 10f;
    }

    /// <summary>The building whose level helps to train a kind of troops.</summary>
    private static int Specialist(int id) => id switch
    {
        >= Constant.Unit.SUPPLY_WAGON and <= Constant.Unit.BALLISTA => Constant.Building.WORKSHOP,
        Constant.Unit.CALVARY or Constant.Unit.HEAVY_CALVARY => Constant.Building.STABLE,
        _ => Constant.Building.BLACKSMITH,
    };

    /// <summary>The levels of a city's finished buildings of a kind.</summary>
    private static IEnumerable<int> Levels(HashObject seed, int cityId, int building) => (seed.At("buildings", CityKey(cityId)) ?? [])
        .Where(slot => _Global.INT32(slot.Value["a0"]) == building).Select(slot => _Global.INT32(slot.Value["a1"])).Where(level => level > 0);

    private static string CityKey(int cityId) => "city" + Text(cityId);
}
