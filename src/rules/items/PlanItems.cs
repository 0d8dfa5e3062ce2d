namespace Highmarch.Rules;

/// <summary>Plans raise one building at once, contracts several.</summary>
public static class PlanItems
{
    public const int OfCity = 48000, OfFields = 48010, OfWall = 48020, OfCastle = 48030;

    /// <summary>How many buildings a contract raises, and whether these are fields. Only the greater ones of the city take the castle along.</summary>
    public static readonly IReadOnlyDictionary<int, (int Count, bool Fields, bool Castle)> Contracts = new Dictionary<int, (int Count, bool Fields, bool Castle)>
    {
        [48201] = (3, false, false), [48202] = (6, false, true), [48203] = (int.MaxValue, false, true),
        [48211] = (3, true, false), [48212] = (6, true, false), [48213] = (int.MaxValue, true, false),
    };

    public static bool IsOne(int id) => id is OfCity or OfFields or OfWall or OfCastle || Contracts.ContainsKey(id);
}
