/*
 * Writes the tables of the alliance war and its texts, all from Write, which goes through the
 * lists above it and a few short ones of its own. Most numbers come from an entry's place in its
 * list: the IDs and icons of the bonuses, the level, rank and reward of a league. Moving an entry
 * therefore changes more than the order. The league rows also add the badges to the items while
 * they are made.
 */
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The alliance war: a ruler's own skills, the bonuses shown, the rewards, the leagues.</summary>
public static class Wars
{
    const string File = "war-names";

    /// <summary>
    /// Effect is filled in for each level: {0} is 1 + level / 3, {1} the troops in a march for type
    /// 1 and Worth * level for the others. War Smith at level 10 has "3_20". About is written with
    /// its placeholders left open, and they are numbered apart from those of Effect.
    /// </summary>
    static readonly (int Type, string Name, string About, string Effect, int Worth, int Levels)[] skills =
    [
        (1, "War Leader", "Marches at once: {0}. Troops in each: {1}.", "1_{0}:2_{1}", 1, 10), (2, "War Smith", "Adds {0}% to your troops' base attack.", "3_{1}", 2, 10),
        (3, "War Healer", "Adds {0}% to your troops' base life.", "4_{1}", 2, 10), (4, "War Scout", "Troops march {0}% faster.", "5_{1}", 3, 10),
    ];

    static readonly (int Target, string Sub)[] bonuses =
    [
        (Buffs.Attack, Buffs.AllTroops), (Buffs.Life, Buffs.AllTroops), (Buffs.Speed, Buffs.AllTroops), (Buffs.Attack, Buffs.Riders), (Buffs.Attack, Buffs.Foot),
        (Buffs.Attack, Buffs.Engines), (Buffs.Life, Buffs.Riders), (Buffs.Life, Buffs.Foot),
        (Buffs.Life, Buffs.Engines), (Buffs.CutAttack, Buffs.AllTroops), (Buffs.CutLife, Buffs.AllTroops),
    ];

    /// <summary>
    /// From the highest to the lowest. Each league needs its own entry in ranks.
    /// </summary>
    static readonly string[] leagues = ["Crown League", "Diamond League", "Gold League", "Silver League", "Bronze League", "Iron League", "Oak League"];

    public static void Write()
    {
        // Levels 1 to 5 need no item, levels 6 to 10 need 1 to 5 of them. The alliance level rises
        // with every second level, from 1 to 5, and marches go from 1 to 4, with one more at
        // levels 3, 6 and 9.
        Output.Table("AvaSkill", skills.SelectMany(skill => Enumerable.Range(1, skill.Levels).Select(level => new DataTable.AvaSkill
        {
            TYPE = skill.Type,
            LEVEL = level,
            GOLD = Balance.WarSkillCost.At(level, .3 * Balance.GoldWorth[1]),
            FOOD = Balance.WarSkillCost.At(level),
            WOOD = Balance.WarSkillCost.At(level),
            STONE = Balance.WarSkillCost.At(level, .5),
            IRON = Balance.WarSkillCost.At(level, .5),
            REQ_ITEM = level > 5 ? $"5103_{level - 5}" : "0",
            REQ_EAP = 100 * level * level,
            REQ_ALLIANCE_LEVEL = (level + 1) / 2,
            EFFECT = string.Format(System.Globalization.CultureInfo.InvariantCulture, skill.Effect,
                1 + level / 3, skill.Type == 1 ? (int)Balance.WarMarchTroops.At(level) : skill.Worth * level),
        })));
        Output.Table("AVABuffList",
            bonuses.Select((bonus, i) => new DataTable.AVABuffList { ID = i + 1, ICON = "ava_buff_show" + (i + 1), TARGET = bonus.Target, SUB_TARGET = bonus.Sub }));
        (string Score, int Points, string Reward)[] rewards =
        [
            // Drums, salves, boots and roads that serve in the next war alone can be had only so. Horns have no such twins: a march's page lists the plain ones.
            ("0*999", 10, "10005:1|6802:1"), ("1000*9999", 30, "10005:2|6803:1|6901:1"), ("10000*49999", 80, "10006:1|6804:1|6910:1"),
            ("50000*199999", 150, "10006:2|6906:1|6908:1|5002:1"), ("200000*999999", 300, "10007:1|6805:1|6900:1|5003:1"),
            ("1000000*2147483647", 600, "10007:3|6907:1|6909:1|6911:1|5004:1"),
        ];
        Output.Table("AvaReward", rewards.Select(row => new DataTable.AvaReward { SCORE = row.Score, EAP = row.Points, REWARD = row.Reward }));
        // The same score bands, with twice the points and one more item at the end of each reward.
        Output.Table("AvaModeReward", rewards.Select(row => new DataTable.AvaModeReward { SCORE = row.Score, EAP = row.Points * 2, REWARD = row.Reward + "|6021:5" }));
        string[] contracts = ["48203:1_2105:1", "48202:1_48213:1", "48212:1_10103:1"];
        int[] ranks = [5, 15, 40, 90, 170, 280, 500];
        // The first league has a training buff of 21 and "10007:4_5003:4_48203:1_2105:1", the last
        // one 3 and "10006:2_5002:2_10102:1". Only the first three take a contract, so three are
        // enough.
        Output.Table("SeasonLeague", leagues.Select((name, i) => new DataTable.SeasonLeague
        {
            LEAGUE_LEVEL = i + 1, LEAGUE_NAME = "LeagueName.League_" + (i + 1), BATTLE_RANK = ranks[i], TRAINING_BUFF = 3 * (leagues.Length - i),
            LEAGUE_REWARD_BADGE_ITEM = $"{Items.Add(6061 + i, Items.General, 0, "Badge of the " + name, "Won in a season of the alliance war.")}:1",
            REWARD_ITEM = i < 3 ? $"10007:{4 - i}_5003:{4 - i}_{contracts[i]}" : $"10006:{8 - i}_5002:{8 - i}_10102:1",
        }));
        foreach (var skill in skills)
        {
            Output.Text(File, $"AVA.Outpost_detail_AvASkill{skill.Type}_title", skill.Name);
            Output.Text(File, $"AVA.Outpost_detail_AvASkill{skill.Type}_desc", skill.About);
        }
        for (var i = 0; i < leagues.Length; i++) Output.Text(File, "LeagueName.League_" + (i + 1), leagues[i]);
    }
}
