namespace Highmarch.Rules;

/// <summary>What technologies give and take. Client and realm reckon with the same functions.</summary>
public static class TechnologyRules
{
    private const int Whole = 10_000;

    /// <summary>Where the building of technologies stands, and the castle's level that it comes with.</summary>
    public const int Slot = 37, CastleNeeded = 23;

    /// <summary>The resources that a level costs.</summary>
    public static readonly IReadOnlyList<int> Resources = [0, 1, 2, 3, 4, Constant.ResourceType.ROZIRI];

    /// <summary>An effect of a level as a ratio: 500 in the table stands for 5 %.</summary>
    public static float Ratio(int value) => value / (float)Whole;

    /// <summary>A technology's level, in the ruler's tree.</summary>
    public static int Level(HashObject seed, int skill) => _Global.INT32(seed.At("technology", "tech" + _Global.GetString(skill)));

    /// <summary>What a ruler has of an effect, as the table writes it; 0 without the technology.</summary>
    public static int Value(GDS_Technology? table, HashObject seed, in TechnologyEffect effect) =>
        Level(seed, effect.Skill) is > 0 and var level ? table?.getEffect(effect.Skill, level, effect.Position) ?? 0 : 0;

    /// <summary>Seconds for a level of that table time, with a saving as the table writes it. Begun seconds count whole.</summary>
    public static int Time(int seconds, int saving) => (int)(((long)seconds * Whole + Whole + saving - 1) / (Whole + saving));

    /// <summary>The items that a level costs.</summary>
    public static IEnumerable<(int Item, int Count)> Items(GDS_Technology? table, int skill, int level) =>
        (table?.getTechnologyItemsData(skill, level) ?? [])
            .Select(item => (_Global.INT32(item.Key["r8_".Length..]), _Global.INT32(item.Value)))
            .Where(item => item.Item2 > 0);
}
