namespace Highmarch.Rules;

/// <summary>What shortens a construction: ratios, and the seconds that a boost takes off at once.</summary>
public readonly record struct BuildBonus(float Vip, float Politics, float Research, float Hero, float Boost, float Technology, int Seconds);

/// <summary>What building takes. Client and realm reckon with the same functions.</summary>
public static class BuildRules
{
    /// <summary>With a castle of this level a beginner is protected no longer.</summary>
    public const int CastleThatStandsAlone = 5;

    /// <summary>The people at work in a field of each level up to this one.</summary>
    public static int FieldLabor(int level) => 5 * level * (level + 1);

    /// <summary>The room for people in a house of that level, all its levels together.</summary>
    public static int HouseRoom(int level) => 50 * level * (level + 1);

    /// <summary>Seconds for a construction of that table time; halves go to the even second, and nothing takes less than none.</summary>
    public static int Time(int baseTime, in BuildBonus bonus)
    {
        if (baseTime < 1) return 0;
        var speed = bonus.Vip + (bonus.Politics + 1 + bonus.Research + bonus.Hero) + bonus.Boost + bonus.Technology;
        var seconds = (float)(baseTime - bonus.Seconds) / speed;
        return Math.Max(0, (int)MathF.Round(seconds, MidpointRounding.ToEven));
    }

    /// <summary>By how much the knight in charge of politics shortens building, as a ratio.</summary>
    public static float Politics(HashObject seed, string city) => Post(seed, city, "politicsKnightId");

    /// <summary>By how much the knight in charge of intelligence shortens studies, as a ratio.</summary>
    public static float Intelligence(HashObject seed, string city) => Post(seed, city, "intelligenceKnightId");

    /// <summary>By how much the knight in charge of fights shortens training, as a ratio.</summary>
    public static float Combat(HashObject seed, string city) => Post(seed, city, "combatKnightId");

    private static float Post(HashObject seed, string city, string post) =>
        0.005f * _Global.INT32(seed.At("knights", city, "knt" + _Global.GetString(seed.At("leaders", city, post)), "knightLevel"));

    /// <summary>What a level's permission digits say about a city: one digit for each order, 1 for yes.</summary>
    public static bool AllowsCity(string digits, int cityOrder) =>
        cityOrder >= 1 && cityOrder <= digits.Length && digits[cityOrder - 1] == '1';

    /// <summary>What a cancelled upgrade gives back of a cost.</summary>
    public static long CancelRefund(long cost) => cost / 2;

    /// <summary>The gems for a level at once: its time and the resources that are missing, both by the rate of a sale. Parts of gems count whole.</summary>
    public static long InstantPrice(double? rate, float resourceGems, long timeGems)
    {
        if (rate is not { } factor) return (long)(resourceGems + timeGems);
        const int whole = 10_000;
        var share = (long)Math.Round(factor * whole, MidpointRounding.ToEven);
        return (long)Math.Ceiling(factor * resourceGems) + (share * timeGems + whole - 1) / whole;
    }

    /// <summary>What a demolition gives back of a cost.</summary>
    public static long DemolitionRefund(long cost) => cost / 4;
}
