using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The expedition into the mist: maps of fifteen floors, fights, buffs, leaders, merchants, the weekly ranking.</summary>
public static class Expeditions
{
    const int Floors = 15, Maps = 3;
    const int Fight = 1, HardFight = 2, Merchant = 3, Supply = 4, Chance = 5, Chest = 6, Boss = 7;   // kinds of cells and battles
    const int TroopLimitRow = 901, MoreTroops = 7, Improves = 13;
    const string File = "expedition-names";

    /// <summary>Effect, class of troops it is for, value in percent, name and text for three tiers.</summary>
    static readonly (int Effect, string For, int Value, string Name, string About)[] buffs =
    [
        (1, "99", 5, "Warm Cloaks", "All troops endure {0:0.#%} more."), (2, "99", 5, "Sharp Edges", "All troops strike {0:0.#%} harder."),
        (1, "2", 8, "Mist-Eyed Horses", "Riders endure {0:0.#%} more."), (2, "2", 8, "Silver Spurs", "Riders strike {0:0.#%} harder."),
        (1, "3", 8, "Tower Shields", "Soldiers on foot endure {0:0.#%} more."), (2, "3", 8, "Long Spears", "Soldiers on foot strike {0:0.#%} harder."),
        (1, "4", 8, "Hidden Nests", "Archers and engines endure {0:0.#%} more."), (2, "4", 8, "Fire Arrows", "Archers and engines strike {0:0.#%} harder."),
        (MoreTroops, "0", 10, "Second Lantern", "{0:0.#%} more troops in a fight."), (Improves, "0", 1, "Tuning Fork", "Improves other finds. Uses: {0}."),
    ];

    static readonly (string Name, string About, string Skill, int Effect, string For)[] leaders =
    [
        ("Warden Ilse", "She has gone into the mist and come back more often than anyone.", "Old Footprints", 1, "99"), ("Corporal Finch", "He whistles, and the mist gives way.", "Marching Tune", 2, "99"),
        ("Lady Amberly", "Her horses see what we do not.", "Sure Hooves", 2, "2"), ("Master Quill", "He draws the map while he walks.", "True Map", 2, "4"),
    ];

    public static void Write()
    {
        Output.Table("ExpeditionMap", Enumerable.Range(1, Maps).SelectMany(Cells));
        Output.Table("ExpeditionBattle", new[] { Fight, HardFight }.SelectMany(kind => Enumerable.Range(1, Floors - 1).Select(floor => Battle(kind, floor)))
            .Append(Battle(Boss, Floors, "0_2:10002;3_5:10003;6_99:10007"))
            .Append(new() { ID = TroopLimitRow, DROP_BUFF = "0", SENDTROOP_LIMIT = "2000", UNIT = "0" }));
        var leaderSkills = leaders.Select((leader, i) => (Id: 20_001 + i, leader.Skill, leader.Effect, leader.For, Value: 10));
        Output.Table("ExpeditionBuff", buffs.SelectMany((buff, i) => Enumerable.Range(1, 3).Select(tier => Buff(10_000 + (i + 1) * 10 + tier, tier, buff.Effect, buff.For, buff.Value * tier, buff.Name, buff.About)))
            .Concat(leaderSkills.Select(skill => Buff(skill.Id, 3, skill.Effect, skill.For, skill.Value, skill.Skill, buffs.First(buff => buff.Effect == skill.Effect && buff.For == skill.For).About))));
        Output.Table("ExpeditionLeader", leaders.Select((leader, i) => new DataTable.ExpeditionLeader
        {
            ID = 301 + i, MODE = 1, UNLOCKITEM = i == 0 ? 0 : Items.Add(4710 + i, Items.General, 400, $"Oath of {leader.Name}", $"{leader.Name} leads your expeditions."),
            ICON = $"expedition_leader_{i + 1}", HEAD_ICON = $"expedition_leader_{i + 1}", HEADBACKGROUND_ICON = "hero_back_2", NAME = $"Expedition.Leader_{i + 1}",
            DESCRIPTION = $"Expedition.LeaderDesc_{i + 1}", BUFFS = $"{20_001 + i}",
        }));
        Merchants();
        (string Score, string Reward)[] rewards =
            [("1*999", "10005:1"), ("1000*4999", "10006:1|3:5"), ("5000*19999", "10006:2|4:5|6021:5"), ("20000*99999", "10007:2|5:5|6022:3"), ("100000*2147483647", "10007:5|7:3|6022:10")];
        Output.Table("ExpeditionRankReward", rewards.Select(row => new DataTable.ExpeditionRankReward { SCORE = row.Score, REWARD = row.Reward }));
        for (var i = 0; i < leaders.Length; i++)
        {
            Output.Text(File, "Expedition.Leader_" + (i + 1), leaders[i].Name);
            Output.Text(File, "Expedition.LeaderDesc_" + (i + 1), leaders[i].About);
        }
    }

    /// <summary>Rows of three and of two cells take turns; the boss waits alone in the last row.</summary>
    static IEnumerable<DataTable.ExpeditionMap> Cells(int map)
    {
        int[] kinds = [Fight, Fight, Chance, Fight, HardFight, Supply, Fight, Chest, Fight, Merchant, HardFight, Fight, Chance];
        var n = map * 5;
        for (var row = 1; row <= Floors; row++)
            foreach (var column in row == Floors ? [3] : row % 2 == 1 ? new[] { 1, 3, 5 } : [2, 4])
                yield return new()
                {
                    ID = int.Parse($"1{map:00}{row:00}{column:00}", CultureInfo.InvariantCulture), RANDOMID = 0, RCORD = row, CCORD = column,
                    TYPE = row == Floors ? Boss : row == 1 ? Fight : kinds[n++ % kinds.Length], DROP = "0",
                };
    }

    static DataTable.ExpeditionBattle Battle(int kind, int floor, string drop = "0")
    {
        var tier = 1 + floor / 4;
        var enemies = Troops.Names.Where(troop => troop.Tier == tier).Select(troop => $"{troop.Id}_{Curve.Round(40 * Math.Pow(1.25, floor) * (kind == Fight ? 1 : 2))}");
        return new() { ID = kind * 100 + floor, MAP = 1, REWARD_COIN = 10 * floor * (kind == Fight ? 1 : 2), DROP_BUFF = drop, SENDTROOP_LIMIT = "0", UNIT = string.Join(';', enemies) };
    }

    static DataTable.ExpeditionBuff Buff(int id, int tier, int effect, string troops, int value, string name, string about)
    {
        Output.Text(File, "Expedition.BuffName_i" + id, tier == 1 || id >= 20_000 ? name : $"{name} {new string('+', tier - 1)}");
        Output.Text(File, "Expedition.BuffDesc_i" + id, about);
        return new()
        {
            ID = id, TIER = tier, NAME = "Expedition.BuffName_i" + id, DESCRIPTION = "Expedition.BuffDesc_i" + id, ICON = $"expedition_buff_{effect}_{troops}",
            UPGRADE_TARGET = id < 20_000 && tier < 3 && effect != Improves ? id + 1 : 0, EFFECTTYPE = effect, TARGET = effect, SUB_TARGET = troops, VALUE = $"{value}", VALUE_TYPE = effect == Improves ? 2 : 1,
        };
    }

    static void Merchants()
    {
        (int Item, int Price)[] forGems = [(4701, 150), (3, 15), (5, 80)], forCoins = [(10005, 60), (6021, 40), (5002, 80)];
        var goods = forGems.Select(item => (Type: 1, item.Item, item.Price)).Concat(forCoins.Select(item => (Type: 2, item.Item, item.Price)))
            .Concat(buffs.Select((_, i) => (Type: 3, Item: 10_002 + (i + 1) * 10, Price: 50)));
        Output.Table("ExpeditionMerChant", goods.Select((item, i) => new DataTable.ExpeditionMerChant
        {
            ID = i + 1, TYPE = item.Type, SUBTYPE = 1, LEADERID = 0, ITEMID = item.Item, WEIGHT = 10, PRICE = item.Price, DISCOUNT = "100", LIMIT = item.Type == 3 ? 1 : 5,
        }));
    }
}
