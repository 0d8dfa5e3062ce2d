namespace Highmarch.Rules;

// How long training takes.
public static partial class TroopRules
{
    /// <summary>Seconds for so many troops. A city without barracks needs none, as it can train nobody.</summary>
    public static int Time(GDS_Troop? table, HashObject seed, int cityId, int id, long count, in TrainBonus bonus)
    {
        var barracks = BarracksFactor(seed, cityId);
        if (count <= 0 || barracks <= 0) return 0;
        var speed = 1 + bonus.Knight + bonus.Research + bonus.Technology + 0.1f * Levels(seed, cityId, Specialist(id)).Highest
            + bonus.Hero + bonus.League + 0.01f * bonus.Vip;
        return Math.Max(1, Capped(MathF.Ceiling(count * (table?.GetTrainBaseTime("", id) ?? 0) / (barracks * speed))));
    }

    /// <summary>Seconds for so many wall defences: cranes and the knight in charge of politics help.</summary>
    public static int DefenceTime(GDS_Troop? table, HashObject seed, int cityId, int id, long count) =>
        Capped(MathF.Ceiling(count * (table?.GetTrainBaseTime("", id) ?? 0) / DefenceSpeed(seed, cityId)));

    /// <summary>How many times as fast as the table says a city builds its defences.</summary>
    public static float DefenceSpeed(HashObject seed, int cityId) =>
        1 + 0.1f * ResearchRules.Level(seed, Constant.Research.CRANES) + BuildRules.Politics(seed, CityKey(cityId));

    /// <summary>How many times as many come out of a training: an item's number, and what the technology
    /// added when it began, in ten-thousandths. 0 for as many as went in.</summary>
    public static float Multiplier(HashObject slot)
    {
        var (ratio, more) = (_Global.FLOAT(slot["ratio"]), _Global.INT32(slot["techNumRadio"]));
        return more == 0 ? ratio : (ratio == 0 ? 1 : ratio) * ((Parts + more) / (float)Parts);
    }

    /// <summary>One barracks of level 1 trains at the plain speed; each further level adds a tenth, each further barracks as much as the first.</summary>
    private static float BarracksFactor(HashObject seed, int cityId)
    {
        var barracks = Levels(seed, cityId, Constant.Building.BARRACKS);
        return (barracks.Sum + 9 * barracks.Count) / 10f;
    }

    /// <summary>The building whose level helps to train a kind of troops.</summary>
    private static int Specialist(int id) => id switch
    {
        >= Constant.Unit.SUPPLY_WAGON and <= Constant.Unit.BALLISTA => Constant.Building.WORKSHOP,
        Constant.Unit.CALVARY or Constant.Unit.HEAVY_CALVARY => Constant.Building.STABLE,
        _ => Constant.Building.BLACKSMITH,
    };

    /// <summary>A city's finished buildings of a kind: how many, the highest level, and the sum of their levels.</summary>
    // PERF: reckoned anew with each step of a slider, so no list is made.
    internal static (int Count, int Highest, int Sum) Levels(HashObject seed, int cityId, int building)
    {
        var (count, highest, sum) = (0, 0, 0);
        if (seed.At("buildings", CityKey(cityId)) is { HasChildren: true } slots)
            foreach (var (_, slot) in slots.Table)
                if (_Global.INT32(slot["a0"]) == building && _Global.INT32(slot["a1"]) is > 0 and var level)
                    (count, highest, sum) = (count + 1, Math.Max(highest, level), sum + level);
        return (count, highest, sum);
    }

    private static string CityKey(int cityId) => "city" + Text(cityId);
}
