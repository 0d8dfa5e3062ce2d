/*
 * Holds small game tables in code and writes them into a folder of game data: troops and
 * technologies as tab-separated text, studies and recipes as JSON. The entries refer to one
 * another by id, so a changed id or amount must be followed through the requirements and into the
 * tests that count on it. Write is the way in, and Table turns the rows of one type into a file.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A few troops, defences, studies, technologies and recipes of round values.</summary>
internal static class ArmyTables
{
    /// <summary>The first is trained by everybody, the second out of two of the first and an item.</summary>
    private static readonly DataTable.Troop[] troops =
    [
        Troop(2, "1_13_1", people: 1, food: 10, time: 10), Troop(3, "1_13_1*20_2_2*8_9_1", people: 0, food: 0, time: 10), Troop(4, "1_13_2", people: 0, food: 1, time: 10),
        Troop(52, "1_19_1", people: 0, food: 10, time: 10), Troop(53, "1_19_1*20_52_2", people: 0, food: 0, time: 10),
    ];

    /// <summary>
    /// Requirements are joined by '*': "20_2_2" asks for two of troop 2, and "1_13_2" for building
    /// 13 at level 2. Ids from 50 on are defences and cost no upkeep, so troop 4 has 5 and defence
    /// 52 has 0.
    /// </summary>
    private static DataTable.Troop Troop(int id, string needs, int people, int food, int time) => new()
    {
        ID = id, Type = 1, TIER = 1, TRAINABLE = 1, CITY = "10000", TAP = 1, Food = food, Population = people, Time = time, SPACE = 2, UPKEEP = id < 50 ? 5 : 0, MIGHT = 3,
        REQUIREMENT = needs, EFFECT = "0", CURE_FOOD = 4, CURE_TIME = 6,
    };

    /// <summary>The second follows the first; both make training a tenth cheaper or more fruitful with each level.</summary>
    private static readonly DataTable.Technology[] technologies = [Technology(1021, 1, 7, "0"), Technology(1021, 2, 7, "0"), Technology(1023, 1, 9, "14_1021_1")];

    private static DataTable.Technology Technology(int id, int level, int position, string after)
    {
        var effects = new int[32];
        // Positions count from 1: level 2 at position 7 puts 2000 at index 6, and the other 31
        // numbers stay 0.
        effects[position - 1] = 1000 * level;
        return new()
        {
            id = id, LEVEL = level, sort = 1, MAXLEVEL = 2, UNLOCKREQTECH = after, FOOD = 1000, ITEM = "9_1", TIME = 60, UPGRATEREQ = "1_23_1",
            EFFECT = string.Join('*', effects), MIGHT = 10 * level, ICON = "x", UNLOCKREQBUILD = "0",
        };
    }

    private const string Studies = """
        {"t1": {"r": {"r11": {}, "r1": {"b11": {"a0": 0, "a1": 0}}, "r2": {}}, "c": {"a1": 100, "a5": 5, "a10": 60, "a11": 0}},
         "t5": {"r": {"r11": {"p2": {"a0": 1, "a1": 1}}, "r1": {}, "r2": {"t1": {"a0": 0, "a1": 0}}}, "c": {"a1": 100, "a5": 0, "a10": 40, "a11": 1}},
         "t6": {"r": {"r11": {}, "r1": {}, "r2": {}}, "c": {"a1": 1, "a10": 40, "a11": 1}},
         "t8": {"r": {"r11": {}, "r1": {}, "r2": {}}, "c": {"a1": 60000, "a10": 40}}}
        """;

    /// <summary>
    /// Recipe 2 uses up two of item 42000, which recipe 1 yields; recipe 1 needs no study.
    /// </summary>
    private const string Recipes = """
        {"r1": {"recipeId": "1", "reward": {"id": 42000}, "needStudy": "0", "cost": {"a4": 100}, "costItem": []},
         "r2": {"recipeId": "2", "reward": {"id": 42001}, "needStudy": "1", "cost": {}, "costItem": [{"id": 42000, "num": 2}],
                "studyReq": {"r11": {"p2": 1}, "r1": {"b16": 1}, "r2": {"t1": 1}}, "studyCostItem": [{"id": 9, "num": 1}]}}
        """;

    /// <summary>
    /// The folders "tables" and "data/game" must exist already, as writing a file does not create
    /// them.
    /// </summary>
    public static void Write(string folder)
    {
        Table(folder, "troop", troops);
        Table(folder, "technology", technologies);
        File.WriteAllText(Path.Combine(folder, "data", "game", "researchData.json"), Studies);
        File.WriteAllText(Path.Combine(folder, "data", "game", "recipeData.json"), Recipes);
    }

    private static void Table<TRow>(string folder, string name, IEnumerable<TRow> rows)
    {
        // Reflection promises no order of fields, so the metadata token sets it. Names and values
        // use the same list, which keeps each value under its name.
        var fields = typeof(TRow).GetFields().Where(field => !field.IsStatic).OrderBy(field => field.MetadataToken).ToList();
        var lines = rows.Select(row => string.Join('\t', fields.Select(field => field.GetValue(row))));
        // The names are followed by two empty lines, so the rows begin on the fourth.
        File.WriteAllText(Path.Combine(folder, "tables", name + ".tsv"), string.Join('\n', [string.Join('\t', fields.Select(field => field.Name)), "", "", .. lines, ""]));
    }
}
