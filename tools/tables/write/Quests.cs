/*
 * Turns the quest list into the quest section of the game's data and its texts, then adds a gift
 * for each ruler level from 2 to 100. A line goes through Parts and Read, which takes its goal
 * from Goal and its reward from Gifts; level gifts come from OfLevel, and both end in Reward and
 * Entry. Read remembers the castle's level from line to line, so the order of the list decides how
 * much experience a quest gives.
 */
using System.Globalization;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>The quests that lead through the realm, out of their list, and the gifts for the ruler's levels.</summary>
public static class Quests
{
    const string List = "quests.txt", Names = "quest-names", Gems = "gems";
    /// <summary>
    /// Special is the kind of goal that the list calls "special"; the level gifts use it too, with
    /// the level as count.
    /// </summary>
    const int TopGift = 100, Special = 999;

    /// <summary>The mission screen knows the groups by the names of these quests' groups, so the numbers stay in them.</summary>
    static readonly Dictionary<string, (string Name, int[] Known)> groups = new()
    {
        ["city"] = ("Your city", [1000, 1052]), ["economy"] = ("Fields and goods", [1013]), ["army"] = ("Army", [1091]),
        ["research"] = ("Knowledge", [1112]), ["level"] = ("Your level", [QuestRules.LevelGift + 2]),
    };

    /// <summary>How high the castle is where the list has come to.</summary>
    static int castle = 1;

    /// <summary>
    /// The order is the order of amounts in a reward. OfLevel relies on gold being first.
    /// </summary>
    static readonly string[] goods = ["gold", "food", "wood", "stone", "ore"];

    /// <summary>What is wrong in their list.</summary>
    public static List<string> Problems(string content) => QuestCheck.Problems(Output.ListAt(List), content);

    internal static string[] Parts(string line) => line.Split('|', StringSplitOptions.TrimEntries);
    /// <summary>
    /// Digits only: a sign, a space, an empty text or a number too large for int gives false.
    /// Number parses by the same rules, so what passes here does not throw there.
    /// </summary>
    internal static bool IsNumber(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out _);
    internal static bool IsGroup(string name) => groups.ContainsKey(name);
    internal static bool IsGood(string name) => name == Gems || goods.Contains(name);

    public static void Write()
    {
        // Returns before a text or the section is written, so a faulty list leaves no half-made
        // quests.
        if (Problems(Folders.Content).Count > 0) return;        // they are told with all others at the end
        // ToList makes Read run once for each line and in order. It writes texts and moves the
        // castle's level, and road is gone through several times below.
        var road = Output.Lines(List).Select(Parts).Select(Read).ToList();
        // The ids that the mission screen relies on must exist and stand in their own group. The
        // group level is left out, since its quest is not in the list but made below.
        foreach (var (group, (name, known)) in groups)
            foreach (var id in known)
                if (group != "level" && !road.Exists(quest => quest.Id == id && quest.Group == group))
                    throw new InvalidDataException($"{List}: quest {id} belongs to the group \"{group}\" ({name}).");
        Output.Text(Names, "questCategory.q" + (QuestRules.LevelGift + 2), groups["level"].Name);
        // The second argument of Range is a count: 99 levels from 2 on end at 100. Level 1 has no
        // gift.
        Output.Data("questlist",
            [.. road.Select(quest => ("q" + quest.Id, quest.Json)), .. Enumerable.Range(2, TopGift - 1).Select(level => ($"q{QuestRules.LevelGift + level}", OfLevel(level)))]);
    }

    /// <summary>
    /// Eight parts in fixed order: id, group, goal, quest before it, gifts, name, objective,
    /// description. An unknown group or goal throws here.
    /// </summary>
    static (int Id, string Group, string Json) Read(string[] parts)
    {
        var (id, group, goal, after, gives, name, what, why) = (Number(parts[0]), parts[1], parts[2], parts[3], parts[4], parts[5], parts[6], parts[7]);
        Output.Text(Names, "questCategory.q" + id, groups[group].Name);
        Output.Text(Names, "questName.q" + id, name);
        Output.Text(Names, "questObjectives.q" + id, what);
        Output.Text(Names, "questDesc.q" + id, why);
        var (kind, type, count, folder, picture) = Goal(goal)!.Value;
        // Goal "building 0 5" raises the castle to 5. This comes before the experience is worked
        // out, so that quest already counts at level 5, as do those after it until the next castle
        // quest.
        if ((kind, type) == (1, 0)) castle = count;
        // A dash in the list means that no quest has to come first; the data has an empty text for
        // it.
        return (id, group, Entry($"[{kind}, {type}, {count}]", Gifts(gives), after == "-" ? "" : after, folder, picture, Balance.QuestExperience.At(castle, 1)));
    }

    /// <summary>Null when there is no such goal.</summary>
    internal static (int Kind, int Type, int Count, string Folder, string Picture)? Goal(string goal) => goal.Split(' ') switch
    {
        [_, .. var numbers] when !numbers.All(IsNumber) => null,
        ["building", var type, var level] => (1, Number(type), Number(level), "1", "bi_" + type),
        ["buildings", var type, var count] => (15, Number(type), Number(count), "1", "bi_" + type),
        ["study", var line, var level] => (2, Number(line), Number(level), "999", "button_icon_research"),
        ["troops", var kind, var count] => (3, Number(kind), Number(count), "1", "ui_" + kind),
        ["defences", var kind, var count] => (4, Number(kind), Number(count), "1", "ui_" + kind),
        ["land", var kind, var level] => (7, Number(kind), Number(level), "7", "Grassland10"),
        ["special", var count] => (Special, 0, Number(count), "999", "button_icon_quest"),
        _ => null,
    };

    /// <summary>
    /// Reads gifts such as "food 500, gems 10, i3 2" into [[0, 500, 0, 0, 0], [], [[3, 2]], [10, 0,
    /// 0]]. Items and troops add up in lists, while a good or gems named twice keeps the last
    /// amount.
    /// </summary>
    static string Gifts(string gives)
    {
        var stock = new long[goods.Length];
        List<string> troops = [], items = [];
        long gems = 0;
        foreach (var gift in gives.Split(',', StringSplitOptions.TrimEntries))
            switch (gift.Split(' '))
            {
                case [Gems, var count]: gems = Number(count); break;
                // The first letter decides, i for items and u for troops, and these cases come
                // before the goods. No good may therefore have a name that begins with either
                // letter.
                case [['i', .. var id], var count]: items.Add($"[{Number(id)}, {Number(count)}]"); break;
                case [['u', .. var id], var count]: troops.Add($"[{Number(id)}, {Number(count)}]"); break;
                case [var good, var count] when Array.IndexOf(goods, good) is >= 0 and var place: stock[place] = Number(count); break;
            }
        return Reward(stock, troops, items, gems, 0);
    }

    /// <summary>The chests that can be opened from a level on come with it.</summary>
    static readonly Dictionary<int, int> chests = new() { [5] = 30001, [10] = 30002, [20] = 30003 };

    /// <summary>Goods, gems and each fifth level an hourglass.</summary>
    static string OfLevel(int level)
    {
        // The same amount goes to food, wood, stone and ore, and none to gold. Level 10 gives
        // items [3, 2] and [30002, 1]; level 7 gives only [1, 2].
        var stock = Balance.LevelGoods.At(level, 1);
        var glass = level % 5 == 0 ? 3 : 1;
        return Entry($"[{Special}, 0, {level}]",
            Reward([0, stock, stock, stock, stock], [], [$"[{glass}, 2]", .. chests.TryGetValue(level, out var chest) ? new[] { $"[{chest}, 1]" } : []], Balance.LevelGems.At(level, 1), level),
            "", "999", "button_icon_quest");
    }

    /// <summary>
    /// The places have a fixed meaning: goods, troops, items, then gems with the title last. Quests
    /// of the list pass 0 as title, level gifts their level.
    /// </summary>
    static string Reward(IEnumerable<long> stock, IEnumerable<string> troops, IEnumerable<string> items, long gems, int title) =>
        $"[[{string.Join(", ", stock)}], [{string.Join(", ", troops)}], [{string.Join(", ", items)}], [{gems}, 0, {title}]]";

    static string Entry(string goal, string reward, string after, string folder, string picture, long experience = 0) =>
        $"{{\"objective\": {goal}, \"reward\": {reward}, \"prerequisite\": \"{after}\", \"image\": [\"{folder}\", \"{picture}\"], \"experience\": {experience}}}";

    static int Number(string text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);
}
