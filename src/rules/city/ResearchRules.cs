namespace Highmarch.Rules;

/// <summary>What a study takes, out of its entry in the data file. Client and realm reckon with the same functions.</summary>
public static partial class ResearchRules
{
    /// <summary>From this level on a study also takes carmot and ink.</summary>
    public const int HighLevel = 11;
    public const int Ink = 4123;

    private const int DoublingsEnd = 512, HighFactor = 100, CarmotFactor = 2000;

    /// <summary>What a study that is done adds to what it is about, as a ratio.</summary>
    public static float Bonus(int line, int level) => level * line switch
    {
        >= 1 and <= 5 or 10 or 11 or 14 or 16 => 0.1f,
        8 or 9 or 12 or 13 or 15 => 0.05f,
        _ => 0,
    };

    /// <summary>Gold, food, wood, stone or ore: twice as much each level up to the tenth, then a hundred times that.</summary>
    public static long Cost(HashObject study, int resource, int level)
    {
        var cost = _Global.INT64(study.At("c", "a" + resource));
        return (long)(cost * (level < HighLevel ? MathF.Pow(2, level - 1) : DoublingsEnd * HighFactor));
    }

    public static int Carmot(HashObject study, int level) => level < HighLevel ? 0 : _Global.INT32(study.At("c", "a7")) * CarmotFactor;

    public static int InkCount(HashObject? study, int level) => level < HighLevel ? 0 : _Global.INT32(study?.At("c", "a11"));

    /// <summary>People who must be without work. They are not taken.</summary>
    public static long Population(HashObject study, int level) => (long)(MathF.Pow(2, level - 1) * _Global.INT32(study.At("c", "a5")));

    /// <summary>The level that the ruler needs.</summary>
    public static int Ruler(HashObject study, int level) => study.At("r", "r11", "p2") is { } need ? Needed(need, level) : 0;

    /// <summary>The buildings that it needs, and their levels.</summary>
    public static IEnumerable<(int Id, int Level)> Buildings(HashObject study, int level) =>
        Needs(study, "r1", level)
            .Select(need => need.Id == Constant.Building.ACADEMY ? (need.Id, Math.Max(need.Level, level)) : need)
            .Where(need => need.Item2 > 0);

    /// <summary>The other studies that it needs, and their levels.</summary>
    public static IEnumerable<(int Id, int Level)> Studies(HashObject study, int level) =>
        Needs(study, "r2", level).Where(need => need.Level > 0);

    private static IEnumerable<(int Id, int Level)> Needs(HashObject study, string kind, int level) =>
        (study.At("r", kind) ?? []).Select(need => (_Global.INT32(need.Key[1..]), Needed(need.Value, level)));

    /// <summary>A plain level, or one that grows with the study's own.</summary>
    private static int Needed(HashObject need, int level) => _Global.INT32(need["a1"]) + (_Global.INT32(need["a0"]) == 1 ? 0 : level);
}
