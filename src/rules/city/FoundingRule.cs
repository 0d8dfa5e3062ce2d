namespace Highmarch.Rules;

/// <summary>What a ruler needs to found a city: the deed, his level for it, and the level above which he may think of it.</summary>
public readonly record struct FoundingRule(int Item, int BuildLevel, int UnlockLevel)
{
    public const int FirstCity = 1, MostCities = 5;
    public const int ShortestName = Limits.ShortestName, LongestName = Limits.LongestName;

    /// <summary>Whether a ruler can be called so: his name is one word.</summary>
    public static bool IsRulersName(string? name) => IsName(name) && !name!.Any(static letter => char.IsWhiteSpace(letter) || letter is ':' or ',');

    /// <summary>Whether a city can be called so.</summary>
    public static bool IsName(string? name) => name is { Length: >= ShortestName and <= LongestName };

    /// <summary>The rule for the city of that number; none when the game data have none.</summary>
    public static FoundingRule? Of(HashObject? buildCityReqs, int order) => buildCityReqs?["c" + _Global.GetString(order)] is { } row
        ? new(_Global.INT32(row["needItem"]), _Global.INT32(row["buildLevel"]), _Global.INT32(row["unLockLevel"]))
        : null;

    /// <summary>A city rises on a plain that one of the ruler's cities has conquered.</summary>
    public static bool IsSite(HashObject tile) => _Global.INT32(tile["tileType"]) == Constant.TileType.PLAIN;
}
