/*
 * Writes the expedition's maps, battles, buffs, leaders, rewards and merchants' goods. Write lays
 * out the cells with Cells, the guards with Battle, and both finds and leaders' skills with Buff,
 * which stores the texts too. WriteGoods comes later, as it asks Items for prices, and it names
 * finds and skills by the ids that Write gave them. Those ids come from places in buffs and
 * leaders, so adding an entry anywhere but at the end renumbers the ones after it.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The expedition into the mist: maps of fifteen floors, fights, buffs, leaders, merchants, the weekly ranking.</summary>
public static class Expeditions
{
    const int Floors = 15, Maps = 3;
    /// <summary>
    /// Fight, HardFight and Boss also make the battle's id, kind * 100 + floor: 103 is a fight on
    /// floor 3, 715 the boss.
    /// </summary>
    const int Fight = 1, HardFight = 2, Merchant = 3, Supply = 4, Chance = 5, Chest = 6, Boss = 7;   // kinds of cells and battles
    /// <summary>
    /// TroopLimitRow is the id of a battle row that carries a troop limit and no guards. The others
    /// are effects, written to EFFECTTYPE and TARGET.
    /// </summary>
    const int TroopLimitRow = 901, Strike = 3, Endure = 4, MoreTroops = 7, FoesEndure = 11, FoesStrike = 12, Improves = 13;
    /// <summary>
    /// Buff cuts off the first two characters for the icon's name, so the part before the "_" must
    /// stay one character long.
    /// </summary>
    const string All = "1_0", Riders = "1_2", Foot = "1_3", Archers = "1_4";
    const string File = "expedition-names";

    /// <summary>Effect, whom it is for, value in percent, name and text, for three tiers.</summary>
    static readonly (int Effect, string For, int Value, string Name, string About)[] buffs =
    [
        (Endure, All, 5, "Warm Cloaks", "Adds {0:0.#%} to the base life of all troops but wagons."), (Strike, All, 5, "Sharp Edges", "Adds {0:0.#%} to the base attack of all troops but wagons."),
        (Endure, Riders, 8, "Mist-Eyed Horses", "Adds {0:0.#%} to the base life of riders."), (Strike, Riders, 8, "Silver Spurs", "Adds {0:0.#%} to the base attack of riders."),
        (Endure, Foot, 8, "Tower Shields", "Adds {0:0.#%} to the base life of soldiers on foot."), (Strike, Foot, 8, "Long Spears", "Adds {0:0.#%} to the base attack of soldiers on foot."),
        (Endure, Archers, 8, "Hidden Nests", "Adds {0:0.#%} to the base life of archers and engines."), (Strike, Archers, 8, "Fire Arrows", "Adds {0:0.#%} to the base attack of archers and engines."),
        (MoreTroops, All, 10, "Second Lantern", "{0:0.#%} more troops in a fight."), (Improves, "4_4", 1, "Tuning Fork", "Improves other finds of the lower tiers. Uses: {0}."),
        (FoesStrike, All, 4, "Muffled Bells", "All foes strike {0:0.#%} weaker."), (FoesEndure, All, 4, "Rusted Mail", "All foes endure {0:0.#%} less."),
    ];

    /// <summary>A leader's first skill is there from the start; the merchants of the mist sell the two others.</summary>
    static readonly (string Name, string About, (int Effect, string For, int Value, string Name)[] Skills)[] leaders =
    [
        ("Warden Ilse", "She has gone into the mist and come back more often than anyone.",
            [(Endure, All, 10, "Old Footprints"), (FoesStrike, All, 10, "Quiet Steps"), (MoreTroops, All, 20, "The Way Home")]),
        ("Corporal Finch", "He whistles, and the mist gives way.", [(Strike, All, 10, "Marching Tune"), (Endure, Foot, 20, "Steady Beat"), (Strike, Foot, 20, "Last Verse")]),
        ("Lady Amberly", "Her horses see what we do not.", [(Strike, Riders, 25, "Sure Hooves"), (Endure, Riders, 25, "Thick Manes"), (FoesEndure, All, 10, "Wild Hunt")]),
        ("Master Quill", "He draws the map while he walks.", [(Strike, Archers, 25, "True Map"), (Endure, Archers, 25, "High Ground"), (MoreTroops, All, 20, "Short Cut")]),
    ];

    public static void Write()
    {
        Output.Table("ExpeditionMap", Enumerable.Range(1, Maps).SelectMany(Cells));
        // Ordinary and hard fights stop one floor below the top, where the boss has the only
        // battle.
        Output.Table("ExpeditionBattle", new[] { Fight, HardFight }.SelectMany(kind => Enumerable.Range(1, Floors - 1).Select(floor => Battle(kind, floor)))
            .Append(Battle(Boss, Floors, "0_2:10002;3_5:10003;6_99:10007"))
            .Append(new() { ID = TroopLimitRow, DROP_BUFF = "0", SENDTROOP_LIMIT = "5000", UNIT = "0" }));
        // The first find has ids 10011 to 10013 and, at 5 percent, the values 5, 10 and 15. Tuning
        // Fork differs at tier 1, where it has a narrower target and its own text. A skill borrows
        // the text of the find with the same effect and troops; First throws if there is none, so
        // a new pairing needs such a find.
        Output.Table("ExpeditionBuff", buffs
            .SelectMany((buff, i) => Enumerable
                .Range(1, 3)
                .Select(tier => buff.Effect == Improves && tier == 1
                    ? Buff(10_000 + (i + 1) * 10 + tier, tier, buff.Effect, "4_1", buff.Value, buff.Name, "Improves other finds of the lowest tier. Uses: {0}.")
                    : Buff(10_000 + (i + 1) * 10 + tier, tier, buff.Effect, buff.For, buff.Value * tier, buff.Name, buff.About)))
            .Concat(leaders.SelectMany((leader,
                i) => leader.Skills.Select((skill, n) => Buff(SkillOf(i, n), n + 1, skill.Effect, skill.For, skill.Value,
                    skill.Name, buffs.First(buff => buff.Effect == skill.Effect && buff.For == skill.For).About)))));
        // The first leader needs no item. The others have their oaths added to Items, 4711 to
        // 4713, while their rows are built, so this table has to be written before anything looks
        // those items up.
        Output.Table("ExpeditionLeader", leaders.Select((leader, i) => new DataTable.ExpeditionLeader
        {
            ID = 301 + i, MODE = 1, UNLOCKITEM = i == 0 ? 0 : Items.Add(4710 + i, Items.General, 400, $"Oath of {leader.Name}", $"{leader.Name} leads your expeditions. One oath is for good."),
            ICON = $"expedition_leader_{i + 1}", HEAD_ICON = $"expedition_leader_{i + 1}", HEADBACKGROUND_ICON = "hero_back_2", NAME = $"Expedition.Leader_{i + 1}",
            DESCRIPTION = $"Expedition.LeaderDesc_{i + 1}", BUFFS = string.Join('*', leader.Skills.Select((_, n) => SkillOf(i, n))),
        }));
        (string Score, string Reward)[] rewards =
            [("1*299", "10001:1"), ("300*999", "10006:1|3:3"), ("1000*2499", "10006:2|4:3|4701:1"), ("2500*4999", "10007:2|5:2|4701:1"), ("5000*5000", "10007:4|7:1|4700:1")];
        // The bands of score join without a gap, 299 to 300 and so on; keep that when changing
        // one.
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
        // Dealt out in turn to the cells of rows 2 to 14; the first row is plain fights and the
        // last the boss.
        int[] kinds = [Fight, Fight, Chance, Fight, HardFight, Supply, Fight, Chest, Fight, Merchant, HardFight, Fight, Chance];
        // Each map enters the list of thirteen elsewhere: map 1 begins with Supply at 5, map 2
        // with HardFight at 10, map 3 with Chance at 15 % 13 = 2.
        var n = map * 5;
        for (var row = 1; row <= Floors; row++)
            foreach (var column in row == Floors ? [3] : row % 2 == 1 ? new[] { 1, 3, 5 } : [2, 4])
                yield return new()
                {
                    ID = int.Parse($"1{map:00}{row:00}{column:00}", CultureInfo.InvariantCulture), RANDOMID = 0, RCORD = row, CCORD = column,
                    TYPE = row == Floors ? Boss : row == 1 ? Fight : kinds[n++ % kinds.Length], DROP = "0",
                };
    }

    /// <summary>The guards' might by floor: a thousand militiamen get through the first few, a grown ruler's best troops have a hard fight at the top.</summary>
    static readonly Curve might = new((1, 180), (4, 600), (7, 5_000), (10, 35_000), (14, 140_000), (Floors, 290_000));
    /// <summary>
    /// Might of one guard by tier. Tiers begin at 1, so the 0 in front is not used as a divisor.
    /// </summary>
    static readonly int[] mightOf = [0, 1, 2, 4, 8, 15, 26, 42];

    /// <summary>On each floor another class makes up half of the guards.</summary>
    static DataTable.ExpeditionBattle Battle(int kind, int floor, string drop = "0")
    {
        // floor % 3 picks the class with the half, the others get a quarter each, so the shares
        // add up to 1. Floor 7 has tier 4 and might 5,000: class 4 gets 5,000 * .5 / 8 = 312.5,
        // rounded to 310, and the other two 156.25, rounded to 160.
        int[] classes = [3, 4, 2];
        var (tier, strength) = (Math.Min(7, 1 + floor / 2), might[floor] * (kind == HardFight ? 1.6 : 1));
        var guards = classes.Select((type, i) =>
        {
            // Takes the first troop of this class and tier; a tier that lacks one of the classes
            // makes First throw.
            var troop = Troops.Names.First(troop => troop.Tier == tier && Troops.OfClass(type).Contains(troop.Id)).Id;
            return $"{troop}_{Curve.Round(strength * (i == floor % 3 ? .5 : .25) / mightOf[tier])}";
        });
        // Floor 3 pays 25 coins for a fight and 50 for a hard one; the boss pays 400 whatever the
        // floor.
        return new()
        {
            ID = kind * 100 + floor, MAP = 1,
            REWARD_COIN = kind == Boss ? 400 : (10 + 5 * floor) * (kind == Fight ? 1 : 2), DROP_BUFF = drop,
            SENDTROOP_LIMIT = "0", UNIT = string.Join(';', guards),
        };
    }

    /// <summary>
    /// Stores name and text under the id and gives back the row. Ids from 20,000 on are skills:
    /// they get no "+" after the name and no upgrade. A find points to the next id, 10011 to 10012,
    /// until tier 3, where the target is 0; Improves has none at any tier.
    /// </summary>
    static DataTable.ExpeditionBuff Buff(int id, int tier, int effect, string troops, int value, string name, string about)
    {
        Output.Text(File, "Expedition.BuffName_i" + id, tier == 1 || id >= 20_000 ? name : $"{name} {new string('+', tier - 1)}");
        Output.Text(File, "Expedition.BuffDesc_i" + id, about);
        return new()
        {
            ID = id, TIER = tier, NAME = "Expedition.BuffName_i" + id, DESCRIPTION = "Expedition.BuffDesc_i" + id, ICON = $"expedition_buff_{effect}_{troops[2..]}_{tier}",
            UPGRADE_TARGET = id < 20_000 && tier < 3 && effect != Improves ? id + 1 : 0, EFFECTTYPE = effect,
            TARGET = effect, SUB_TARGET = troops, VALUE = $"{value}", VALUE_TYPE = effect == Improves ? 2 : 1,
        };
    }

    /// <summary>
    /// Both numbers count from 0: the third skill of the second leader is 20013. Ten ids are kept
    /// for each leader.
    /// </summary>
    static int SkillOf(int leader, int place) => 20_001 + leader * 10 + place;

    /// <summary>Gems buy items from the merchants of the mist and, more of them, in the shop before it; coins buy finds and a leader's skills. Once all items are known.</summary>
    public static void WriteGoods()
    {
        // These become TYPE. Goods for gems or in the shop keep the full price of Items, with the
        // percentage beside it in DISCOUNT.
        const int ForGems = 1, InShop = 2, ForCoins = 3;
        (int Item, int Percent, int Limit)[] gems = [(4701, 70, 2), (4203, 75, 3), (3, 60, 5), (5, 70, 3), (262, 70, 1), (272, 70, 1), (1014, 70, 3), (1024, 70, 3)],
            shop = [(4700, 70, 1), (4701, 75, 2), (4203, 80, 5), (4, 70, 10), (6, 75, 3), (263, 75, 2), (273, 75, 2), (411, 80, 1), (1004, 70, 5), (1015, 75, 3)];
        // Finds cost 20, 80 and 180 coins by tier and weigh 12, 6 and 4. Skip(1) leaves out the
        // skill a leader starts with, and n counts from 0 again after it, hence SkillOf(i, n + 1);
        // the two skills cost 80 and 120.
        var goods = gems.Select(item => Good(ForGems, item.Item, Items.PriceOf(item.Item), item.Limit, percent: item.Percent))
            .Concat(shop.Select(item => Good(InShop, item.Item, Items.PriceOf(item.Item), item.Limit, percent: item.Percent)))
            .Concat(buffs.SelectMany((buff, i) => Enumerable.Range(1, 3).Select(tier => Good(ForCoins, 10_000 + (i + 1) * 10 + tier, 20 * tier * tier, 1, weight: 12 / tier))))
            .Concat(leaders.SelectMany((leader, i) => leader.Skills.Skip(1).Select((_, n) => Good(ForCoins, SkillOf(i, n + 1), 80 + 40 * n, 1, leader: 301 + i, weight: 40))));
        // goods is a lazy query, so its rows are made and numbered, from 1 on, as the table runs
        // through them; running through twice would number on instead of starting again.
        var id = 0;
        Output.Table("ExpeditionMerChant", goods.Select(good =>
        {
            good.ID = ++id;
            return good;
        }));

        // A leader of 0 ties the goods to none; only skills pass one, by the ids 301 and up of the
        // leaders' table.
        static DataTable.ExpeditionMerChant Good(int type, int item, int price, int limit, int leader = 0, int weight = 10, int percent = 100) =>
            new() { TYPE = type, SUBTYPE = 1, LEADERID = leader, ITEMID = item, WEIGHT = weight, PRICE = price, DISCOUNT = $"{percent}", LIMIT = limit };
    }
}
