namespace Highmarch.Rules;

/// <summary>
/// What a quest of the data file asks and gives. Client and realm ask the same functions, so that no claim is refused that was offered.
/// </summary>
public static partial class QuestRules
{
    /// <summary>A quest stands in the data file and in the player's tree under "q" and its number.</summary>
    public static string Key(int id) => "q" + _Global.GetString(id);

    /// <summary>The quests of these numbers are no goals but gifts for the ruler's levels.</summary>
    public static bool IsLevelGift(int id) => id is >= LevelGift + 2 and <= LevelGift + 200;
    /// <summary>The gift of a level has this number and the level's.</summary>
    public const int LevelGift = 11000;

    /// <summary>The level whose gift the quest is; null for all others.</summary>
    public static int? LevelOfGift(HashObject quest) =>
        _Global.INT32(quest.At("objective", "a0")) == Special
            && _Global.INT32(quest.At("reward", "a3", "a2")) > 0
            && _Global.INT32(quest.At("objective", "a2")) is > 0 and var level
            ? level
            : null;

    public static bool IsClaimed(HashObject seed, int id) => seed.At("quests", Key(id))?.Value != null;

    /// <summary>Whether the ruler's level and the quests before it allow it.</summary>
    public static bool IsOpen(HashObject seed, HashObject quest)
    {
        if (quest["levelreq"] is { } level && _Global.INT32(seed.At("player", "title")) < _Global.INT32(level)) return false;
        var before = _Global.GetString(quest["prerequisite"]);
        return before == "" || before.Split(',').All(id => seed.At("quests", "q" + id) is { } claimed && (id is "9999" or "99999" || _Global.GetString(claimed) == "1"));
    }

    /// <summary>What a quest gives, in the order in which it is told: "resource", "unit", "item" or "special", its number and how many.</summary>
    public static IEnumerable<(string Type, int Id, int Count)> Rewards(HashObject? quest)
    {
        var reward = quest?["reward"];
        return Counts("resource", reward?["a0"])
            .Concat(Pairs("unit", reward?["a1"]))
            .Concat(Pairs("item", reward?["a2"]))
            .Concat(Counts("special", reward?["a3"]));
    }

    /// <summary>The numbers of the rewards that are no items.</summary>
    public const int Gems = 0, Might = 1, Title = 2;

    /// <summary>Two quests take one each of the items that they were about.</summary>
    public static ReadOnlySpan<int> Taken(int id) => id switch { 8003 => [1101, 1102, 1103], 8004 => [1103, 1104, 1105], _ => [] };

    private static IEnumerable<(string, int, int)> Counts(string type, HashObject? counts) =>
        Elements(counts).Select((count, i) => (type, i, _Global.INT32(count))).Where(reward => reward.Item3 > 0);

    private static IEnumerable<(string, int, int)> Pairs(string type, HashObject? pairs) =>
        Elements(pairs)
            .Select(pair => (type, _Global.INT32(pair["a0"]), _Global.INT32(pair["a1"])))
            .Where(reward => reward is { Item2: > 0, Item3: > 0 });

    private static IEnumerable<HashObject> Elements(HashObject? list)
    {
        for (var i = 0; list?[JSONParse.ElementName(i)] is { } element; i++) yield return element;
    }
}
