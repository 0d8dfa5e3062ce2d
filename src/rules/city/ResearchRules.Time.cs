namespace Highmarch.Rules;

/// <summary>What shortens a study, as ratios.</summary>
public readonly record struct ResearchBonus(float Intelligence, float Vip, float Technology);

// How long a study takes, and how far it goes.
public static partial class ResearchRules
{
    /// <summary>The lines of the academy, in the order in which it shows them. There is no seventh.</summary>
    public static readonly IReadOnlyList<int> Lines = [1, 2, 3, 4, 5, 6, 8, 9, 10, 11, 12, 13, 14, 15, 16];

    /// <summary>The highest level of a line of studies.</summary>
    public static int Top(int line) => line == Constant.Research.STEALTH ? 11 : 10;

    /// <summary>Seconds from that level to the next one. A young ruler's first studies are quickly done; halves go to the even second.</summary>
    public static long Time(HashObject? study, int line, int level, in ResearchBonus bonus)
    {
        if (level == 0 && line is 1 or 6) return 30;
        if (level == 0 && line is 2 or 3 or 4) return 10;
        var speed = bonus.Intelligence + 1 + bonus.Vip + bonus.Technology;
        return (long)MathF.Round(1 / speed * (MathF.Pow(2, level) * _Global.FLOAT(study?.At("c", "a10"))), MidpointRounding.ToEven);
    }

    // PERF: production and many counters ask for levels each second.
    private static readonly string[] Keys = [.. Enumerable.Range(0, Lines.Max() + 1).Select(line => "tch" + _Global.GetString(line))];

    /// <summary>The level of a line, in the ruler's tree.</summary>
    public static int Level(HashObject seed, int line) => line >= 0 && line < Keys.Length ? _Global.INT32(seed.At("tech", Keys[line])) : 0;
}
