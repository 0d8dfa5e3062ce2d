/*
 * Decides from a player's tree whether a quest's goal is reached. IsMet reads the objective's
 * three numbers: a kind, a type and the wanted amount. For ordinary kinds it picks one measure of
 * the city or ruler and compares it with the wanted amount, while the special kind goes to
 * IsSpecialMet, which judges by the quest's own number. The helpers only read the tree and keep no
 * state, so the answer depends on the seed, the quest and the stock function that the caller
 * passes in.
 */
namespace Highmarch.Rules;

// When a goal is reached.
public static partial class QuestRules
{
    /// <summary>
    /// Kinds above this one are never met. LevelOfGift also tests for it to recognise gifts.
    /// </summary>
    private const int Special = 999;
    /// <summary>
    /// Keys under "leaders" and the city; one of them holding a number above 0 is enough for quest
    /// 999002.
    /// </summary>
    private static readonly string[] Officers = ["combatKnightId", "intelligenceKnightId", "politicsKnightId", "resourcefulnessKnightId", "defenseKnightId"];

    /// <param name="stock">What the city has of a resource now: that moves by itself, so each side knows it in its own way.</param>
    public static bool IsMet(HashObject seed, int id, HashObject quest, int city, Func<int, long> stock)
    {
        var goal = quest["objective"];
        var (kind, type, wanted) = (_Global.INT32(goal?["a0"]), _Global.INT32(goal?["a1"]), _Global.INT32(goal?["a2"]));
        var key = "city" + _Global.GetString(city);
        // Must come before the comparison below: a special goal has no single amount to measure,
        // and there the type goes unused.
        if (kind >= Special) return kind == Special && IsSpecialMet(seed, id, key, wanted);
        // Reaching the amount exactly is enough: a wanted level of 5 is met by a highest building
        // of 5 or 7. A kind without a measure counts as 0, so a positive amount is never reached.
        return wanted <= kind switch
        {
            1 => Buildings(seed, key, type).Highest,
            2 => ResearchRules.Level(seed, type),
            3 => _Global.INT64(seed.At("units", key, "unt" + _Global.GetString(type))),
            4 => _Global.INT64(seed.At("fortifications", key, "fort" + _Global.GetString(type))),
            5 or 9 => stock(type),
            6 => Yield(seed, key, type),
            7 => HighestLand(seed, key, type),
            15 => Buildings(seed, key, type).Count,
            _ => 0,
        };
    }

    /// <summary>The level to which the quest asks the castle to be raised; null for all others.</summary>
    public static int? CastleOf(HashObject quest) =>
        quest["objective"] is { } goal && _Global.INT32(goal["a0"]) == 1 && _Global.INT32(goal["a1"]) == Constant.Building.PALACE ? _Global.INT32(goal["a2"]) : null;

    /// <summary>The finished buildings of a type.</summary>
    private static (int Count, int Highest, int Sum) Buildings(HashObject seed, string city, int type)
    {
        // PERF: asked for each open quest in each city, after every claim; so no list is made.
        var (count, highest, sum) = (0, 0, 0);
        // Slots of level 0 are left out of all three numbers. Levels 3, 5 and 0 of one type give
        // count 2, highest 5 and sum 8; a city without slots gives zeros.
        if (seed.At("buildings", city) is { HasChildren: true } slots)
            foreach (var (_, slot) in slots.Table)
                if (slot.AsSlot.Type == type && slot.AsSlot.Level is > 0 and var level)
                    (count, highest, sum) = (count + 1, Math.Max(highest, level), sum + level);
        return (count, highest, sum);
    }

    /// <summary>
    /// The measure for goals of kind 6; what the type means depends on its range.
    /// </summary>
    private static long Yield(HashObject seed, string city, int type)
    {
        var stats = seed.At("citystats", city);
        // Type 0 takes a percentage of "pop" and the cast drops the fraction: 25 and 150 give
        // 37.5, so 37. Types outside 0 to 4 and 9 are read as building types, whose levels are
        // added up.
        return type switch
        {
            0 => (int)(_Global.INT32(stats?.At("gold", "a1")) * 0.01f * _Global.INT32(stats?.At("pop", "a0"))),
            >= 1 and <= 4 => seed.At("resources", city, "rec" + _Global.GetString(type)).AsStore.Yield,
            9 => _Global.INT32(stats?.At("pop", "a1")),
            _ => Buildings(seed, city, type).Sum,
        };
    }

    /// <summary>The highest level of wild land that the city holds, of one kind or, with 0, of any.</summary>
    private static int HighestLand(HashObject seed, string city, int type) =>
        Land(seed, city)
            .Where(tile => tile["tileType"] is { } kind && (type == 0 || _Global.INT32(kind) == type))
            .Select(tile => _Global.INT32(tile["tileLevel"]))
            .DefaultIfEmpty()
            .Max();

    /// <summary>
    /// A city without wild land yields an empty sequence, so HighestLand ends at 0 and CanFoundOne
    /// finds no tile, with no null check in either.
    /// </summary>
    private static IEnumerable<HashObject> Land(HashObject seed, string city) => seed.At("wilderness", city)?.Select(tile => tile.Value) ?? [];

    /// <summary>
    /// Only the level gifts, 11002 to 11060, use the wanted amount; the other quests carry their
    /// thresholds here. A special quest added to the data stays unmet until its number gets an arm.
    /// </summary>
    private static bool IsSpecialMet(HashObject seed, int id, string city, int wanted) => id switch
    {
        >= LevelGift + 2 and <= LevelGift + 60 => _Global.INT32(seed.At("xp", "lvl")) >= wanted,
        1082 => _Global.INT32(seed.At("allianceDiplomacies", "allianceId")) > 0,
        1502 => HasSecondCity(seed),
        3500 => _Global.INT32(seed.At("artifactSets", "inventory", "as20110")) > 0,
        7901 => HasSecondCity(seed) || CanFoundOne(seed),
        8002 => _Global.INT32(seed["num_neighbors"]) > 4 || Items(seed, 1202) >= 1,
        8003 => Items(seed, 1101) > 3 || Items(seed, 1102) > 1 || Items(seed, 1103) >= 1,
        8004 => Items(seed, 1103) > 3 || Items(seed, 1104) > 2 || Items(seed, 1105) >= 10,
        999001 => seed.At("knights", city) != null,
        999002 => Officers.Any(office => _Global.INT32(seed.At("leaders", city, office)) > 0),
        999010 => _Global.INT32(seed.At("citystats", city, "gold", "a1")) == 20,
        999020 => Items(seed, Constant.ItemId.PackedChest) == 0,
        999021 => HasOwnName(seed),
        _ => false,
    };

    private static long Items(HashObject seed, int item) => _Global.INT64(seed.At("items", "i" + _Global.GetString(item)));

    /// <summary>
    /// Stops at the second city instead of counting them; the comparison with true turns a missing
    /// tree into false.
    /// </summary>
    private static bool HasSecondCity(HashObject seed) => seed["cities"]?.Skip(1).Any() == true;

    /// <summary>An army that brings enough for a city camps on one of the ruler's plains.</summary>
    private static bool CanFoundOne(HashObject seed) => seed["outgoing_marches"] is { } marches && seed["cities"]?.Any(city =>
        Land(seed, "city" + _Global.GetString(city.Value.AsCity.Id)).Any(tile => MarchRules.CanFound(marches, _Global.INT32(tile["xCoord"]), _Global.INT32(tile["yCoord"]))))
        == true;

    private static bool HasOwnName(HashObject seed)
    {
        const string plain = "NewUser";
        var name = _Global.GetString(seed.At("players", "u" + _Global.GetString(seed.At("player", "userId")), "n"));
        // Both prefixes must be absent: "NewUser42" fails even when the seed names another prefix.
        // Without "newuserstring" the second test repeats the first.
        return !Begins(name, plain) && !Begins(name, seed["newuserstring"] is { } given ? _Global.GetString(given) : plain);
    }

    /// <summary>
    /// Ordinal comparison keeps the result independent of the machine's culture, and it respects
    /// case: "newuser" does not begin with "NewUser".
    /// </summary>
    private static bool Begins(string name, string prefix) => name.StartsWith(prefix, StringComparison.Ordinal);
}
