/*
 * Writes the tables WorldMap, WorldBoss and RecallQuest with their texts, and has SeasonMap write
 * its own in between. The figures are computed from a level or from an entry's place in the lists
 * below. Rows do not hold texts but keys that end in the place plus one, and the loops at the end
 * of Write build the same keys again, so both sides must change together.
 */
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The tournament's tiles, the world bosses, the season's map, the tasks of returning players.</summary>
public static class Events
{
    const string File = "event-names";

    /// <summary>The first ten letters of a boss picture are a prefix; the portrait's name follows.</summary>
    const string Prefix = "bigpotrait";

    /// <summary>
    /// One entry for each tile level: the length of this list sets how many levels both kinds of
    /// tile have.
    /// </summary>
    static readonly string[] tileBosses = ["_Bandit", "_Bandit", "_Wolf", "_Wolf", "_Witch", "_Giant", "_Skull", "_Golem", "_King", "_Dragon"];

    static readonly (string Name, string Calm, string Angry, string Weak)[] worldBosses =
    [
        ("Old Mossback", "Small birds nest in the moss on his back.", "He has found your banner and is tearing it up.", "He limps. Now is the time."),
        ("Sythra the Storm Wyrm", "She circles above the clouds.", "Her wings darken the province.", "She has landed, and breathes hard."),
        ("The Walking Fort", "Its gates are shut. Something inside is counting.", "All its cannons turn at once.", "Smoke comes from every window."),
    ];

    /// <summary>
    /// The braces go out as they are, not filled in here: {0} is the progress and {1} the goal.
    /// Goal itself goes into VALUE.
    /// </summary>
    static readonly (string Text, int Goal, string Picture)[] tasks =
    [
        ("Come on {1} days: {0}/{1}", 3, "login"), ("Raise {1} buildings: {0}/{1}", 10, "build"), ("Train {1} troops: {0}/{1}", 1_000, "train"),
        ("Fight {1} battles of the campaign: {0}/{1}", 5, "campaign"), ("Gather {1} goods: {0}/{1}", 50_000, "gather"), ("Help allies {1} times: {0}/{1}", 20, "help"),
    ];

    public static void Write()
    {
        // Level 3 gives ITEM 10005_2:3_3, as (level + 1) / 2 drops the half, SCORE
        // 60_240_540_960_1500 and UNIT 5_900:6_540. Scores grow with the square of the step, units
        // with the square of the level.
        Output.Table("WorldMap", new[] { 1, 2 }.SelectMany(kind => Enumerable.Range(1, tileBosses.Length).Select(level => new DataTable.WorldMap
        {
            TILE_KIND = kind, TILE_IMAGE = kind == 1 ? "tile_boss" : "tile_resource", TILE_LEVEL = level,
            TILE_BOSS = Prefix + tileBosses[level - 1], KNIGHT = level * 10, RANK_BETWEEN = "0",
            PERCENT = 10 * level, BASE = 100 * level, POINT = 50 * level, ITEM = $"10005_{(level + 1) / 2}:3_{level}",
            SCORE = string.Join('_', Enumerable.Range(1, 5).Select(step => 20 * level * step * step)),
            TIME_COST = "300_900_1800_2700_3600", UNIT = $"5_{100 * level * level}:6_{60 * level * level}",
        })));
        (int Item, int Count)[] forAttack = [(10005, 1)], forFirstAttack = [(10006, 1), (6022, 1)], forKill = [(10007, 3), (5003, 1), (10103, 1)], forFirstKill = [(10104, 1), (10007, 5)];
        // show_reward names items without their counts, first kill first. Distinct keeps an item's
        // first place, so 10007, a prize of both kills, stands once, right after 10104.
        Output.Table("WorldBoss", worldBosses.Select((boss, i) => new DataTable.WorldBoss
        {
            id = i + 1, Boss_name = $"WorldBoss.Name_{i + 1}", drama_normal = $"WorldBoss.Calm_{i + 1}",
            drama_angry = $"WorldBoss.Angry_{i + 1}", drama_weak = $"WorldBoss.Weak_{i + 1}",
            unit = $"{7 + i}_{300_000 * (i + 1)}", front_buff = "20", back_buff = "-20", angry_start = "75_50_25",
            angry_time = "600", angry_buff = "20", weak_start = "60_35", weak_time = 600, weak_buff = "-20",
            point = 1_000 * (i + 1), normal_reward = Won(forAttack), kill_reward = Won(forKill), firstattack_reward = Won(forFirstAttack),
            firstkill_reward = Won(forFirstKill), boss_buff = "0",
            show_reward = string.Join(';', forFirstKill.Concat(forKill).Concat(forFirstAttack).Concat(forAttack).Select(prize => prize.Item).Distinct()),
        }));
        (int Item, int Count)[] finds = [(3, 2), (10005, 1), (5002, 1), (6021, 2), (4, 2), (10006, 1)];
        SeasonMap.Write();
        // finds is read by the task's place, so a new task needs a find as well. The first task's
        // reward is "3_4;2_5", its find doubled plus a fixed part. The milestones have ids from
        // 101 on, clear of the tasks', and share one text; the last asks for 6, which is the
        // number of tasks.
        Output.Table("RecallQuest", tasks.Select((task, i) => new DataTable.RecallQuest
        {
            QUEST_ID = i + 1, TYPE = 1, VALUE = task.Goal, EFFECT_ID = i + 1, IMAGE = "quest_" + task.Picture,
            KEY = $"RecallEvent.Quest_{i + 1}", REWARD = $"{finds[i].Item}_{finds[i].Count * 2};2_5",
        }).Concat(new[] { 2, 4, 6 }.Select((done, i) => new DataTable.RecallQuest
        {
            QUEST_ID = 101 + i, TYPE = 2, VALUE = done, EFFECT_ID = 0, IMAGE = "quest_chest", KEY = "RecallEvent.Milestone", REWARD = $"{10005 + i}_{i + 1}",
        })));
        for (var i = 0; i < worldBosses.Length; i++)
        {
            Output.Text(File, $"WorldBoss.Name_{i + 1}", worldBosses[i].Name);
            Output.Text(File, $"WorldBoss.Calm_{i + 1}", worldBosses[i].Calm);
            Output.Text(File, $"WorldBoss.Angry_{i + 1}", worldBosses[i].Angry);
            Output.Text(File, $"WorldBoss.Weak_{i + 1}", worldBosses[i].Weak);
        }
        for (var i = 0; i < tasks.Length; i++) Output.Text(File, $"RecallEvent.Quest_{i + 1}", tasks[i].Text);
        Output.Text(File, "RecallEvent.Milestone", "Finish {1} tasks: {0}/{1}");
    }

    /// <summary>
    /// Two prizes (10006, 1) and (6022, 1) become "10006_1;6022_1".
    /// </summary>
    static string Won((int Item, int Count)[] prizes) => string.Join(';', prizes.Select(prize => $"{prize.Item}_{prize.Count}"));
}
