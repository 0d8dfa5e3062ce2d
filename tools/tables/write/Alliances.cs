/*
 * Writes the game's tables and texts for alliances from the figures kept here. Write hands each
 * table to Output as a query whose rows are made while it is read. Making the row of a skill,
 * ration or booster also calls Buffs.Add, and the result goes into its BUFF_ID. Shop builds the
 * shop's rows in the same way and lets Twin put a prize beside those that help in the war.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>What alliances can do together: levels, donations, skills, shop, languages.</summary>
public static class Alliances
{
    /// <summary>
    /// TopLevel is both the number of rows in AllianceUpgrade and the ceiling for the level that a
    /// skill may ask for. TopSkill must stay below 100, since a skill's level fills the last two
    /// digits of its buff's number.
    /// </summary>
    const int TopLevel = 20, TopSkill = 10, Forever = 0;

    /// <summary>Of these a higher alliance allows more.</summary>
    static readonly int[] Limited = [.. WarItems.Boosts, 6820, 6821, 6822];
    const string File = "alliance-names";

    /// <summary>
    /// Skills 1 to 9 and from 20 on: where a skill is asked for, the game puts a 1 before its number and looks that text up too,
    /// so no skill may have a number from 10 to 19.
    /// </summary>
    static readonly (int Id, int Scene, int Target, string Sub, int Worth, int Level, int After, string Name, string About)[] skills =
    [
        (1, Buffs.War, Buffs.Attack, Buffs.AllTroops, 2, 1, 0, "Common Cause", "+{0} base attack for all troops in the war."),
        (2, Buffs.War, Buffs.Life, Buffs.AllTroops, 2, 1, 0, "Shared Shields", "+{0} base life for all troops in the war."),
        (3, Buffs.War, Buffs.Speed, Buffs.AllTroops, 3, 2, 0, "Known Paths", "+{0} base speed for all troops in the war."),
        (4, Buffs.War, Buffs.Attack, Buffs.Riders, 3, 3, 1, "Allied Charge", "+{0} base attack for riders in the war."),
        (5, Buffs.War, Buffs.Attack, Buffs.Foot, 3, 3, 1, "Allied Wall", "+{0} base attack for soldiers on foot in the war."),
        (6, Buffs.War, Buffs.Attack, Buffs.Engines, 3, 3, 1, "Allied Volley", "+{0} base attack for archers and engines in the war."),
        (7, Buffs.War, Buffs.Life, Buffs.Riders, 3, 4, 2, "Barded Horses", "+{0} base life for riders in the war."),
        (8, Buffs.War, Buffs.Life, Buffs.Foot, 3, 4, 2, "Good Boots", "+{0} base life for soldiers on foot in the war."),
        (9, Buffs.War, Buffs.Life, Buffs.Engines, 3, 4, 2, "Stout Palisades", "+{0} base life for archers and engines in the war."),
        (20, Buffs.Home, Buffs.Making, Buffs.Buildings, 1, 1, 0, "Helping Hands", "+{0} base building speed for all members."),
        (21, Buffs.Home, Buffs.Limit, Buffs.AllTroops, 1, 2, 20, "Marching Songs", "Each march of a member takes {0} more troops."),
        (22, Buffs.War, Buffs.Limit, Buffs.AllTroops, 200, 6, 4, "Great Banners", "Each march takes {0} more troops in the alliance war."),
        (23, Buffs.War, Buffs.CutLife, Buffs.AllTroops, 1, 6, 7, "Cracked Shields", "Enemies endure {0} less in the alliance war."),
        (24, Buffs.War, Buffs.Attack, Buffs.AllTroops, 50, 8, 3, "Lords of the Land", "Every conquered place helps {0} more."),
        (25, Buffs.War, Buffs.CutAttack, Buffs.AllTroops, 1, 6, 4, "Broken Spears", "Enemies strike {0} weaker in the alliance war."),
    ];

    /// <summary>
    /// A language's place in this list becomes its LanguageId and the end of its text key: "Any" is
    /// 0, "English" is 1. A new one belongs at the end, because one put in between would shift the
    /// numbers of all that follow.
    /// </summary>
    static readonly (string Name, string Flag)[] languages =
    [
        ("Any", "all"), ("English", "en"), ("Deutsch", "de"), ("Français", "fr"), ("Español", "es"), ("Italiano", "it"), ("Português", "pt"), ("Polski", "pl"),
        ("Türkçe", "tr"), ("Русский", "ru"), ("中文", "zh"), ("日本語", "ja"), ("한국어", "ko"),
    ];

    public static void Write()
    {
        // CAP grows by 1.6 with each level: 2000, 3200, 5120 and so on, before Curve.Round.
        // Inventory_limit pairs each limited item with the level itself, so at level 3 item 6820
        // stands there as "6820_3", and the pairs are joined by colons.
        Output.Table("AllianceUpgrade", Enumerable.Range(1, TopLevel).Select(level => new DataTable.AllianceUpgrade
        {
            Level = level, Stone_limit = Daily(level), Wood_limit = Daily(level), Ore_limit = Daily(level), Food_limit = Daily(level), Gold_limit = Daily(level),
            CAP = Curve.Round(2_000 * Math.Pow(1.6, level - 1)), Inventory_limit = string.Join(':', Limited.Select(item => $"{item}_{level}")),
        }));
        // The Resource column holds either a resource's name or an item's number as text. The
        // triples are item, Donation and AP: of 5101, 5 are given at once for 2 AP.
        Output.Table("AllianceDonate", new[] { "Gold", "Food", "Wood", "Stone", "Ore" }
            .Select(name => new DataTable.AllianceDonate { Resource = name, Donation = 1_000, AP = 1, Count_limit = 100 })
            .Concat(new[] { (4702, 1, 2), (5101, 5, 2), (5102, 2, 3) }.Select(item => new DataTable.AllianceDonate
            {
                Resource = item.Item1.ToString(CultureInfo.InvariantCulture), Donation = item.Item2, AP = item.Item3, Count_limit = 20,
            })));
        // A buff's number is 10000 + 100 times the skill's number + level, so skill 24 at level 3
        // has 12403. REQS asks for an alliance level that rises with the skill's own, and for half
        // the level, rounded up, in the skill named by After. Skill 22 at level 3 gives
        // "1_8*2_4_2": alliance level 8, and skill 4 at level 2. With these skills the highest
        // alliance level asked for is 17, from skill 24. COSTS divides whole numbers: 500 * 3 * (1
        // + 6 / 3) gives "1_4500" for the same row.
        Output.Table("AllianceSkill", skills.SelectMany(skill => Enumerable.Range(1, TopSkill).Select(level => new DataTable.AllianceSkill
        {
            ID = skill.Id,
            LEVEL = level,
            BUFF_ID = Buffs.Add(10_000 + skill.Id * 100 + level, skill.Scene, skill.Target, skill.Sub,
                skill.Worth * level, skill.Id switch { 24 => Buffs.Thousand, 22 => Buffs.Number, _ => Buffs.Percent }, true),
            DURATION = Forever,
            REQS = $"1_{Math.Min(TopLevel, skill.Level + level - 1)}" + (skill.After > 0 ? $"*2_{skill.After}_{(level + 1) / 2}" : ""),
            COSTS = $"1_{500 * level * (1 + skill.Level / 3)}",
        })));
        Shop();
        // Of the 12 styles, 9 to 12 are marked 1, and of the 16 symbols, 12 to 16. The colors are
        // all marked 0.
        Output.Data("allianceEmblemsConfig",
        [
            ("banner", Parts(colors, 0)), ("style", Parts(Numbers(Styles), LockedStyles)),
            ("symbol", Parts(Numbers(Symbols), LockedSymbols)), ("styleColor", Parts(colors, 0)),
            ("symbolColor", Parts(colors, 0)),
        ]);
        Output.Table("Language",
            languages.Select((language, i) => new DataTable.AllianceLanguage { LanguageId = i, LanguageName = "Alliance.Language_" + i, flagicon = "flag_" + language.Flag }));
        // These keys must be put together just as in LanguageName above, or the table would point
        // to texts that don't exist.
        for (var i = 0; i < languages.Length; i++) Output.Text(File, "Alliance.Language_" + i, languages[i].Name);
        foreach (var skill in skills)
        {
            Output.Text(File, "AllianceSkill.Name_s" + skill.Id, skill.Name);
            // Skill 4 is written as "_s4" and "_s14", skill 20 as "_s20" and "_s120". A skill
            // numbered 14 would claim the second key of skill 4.
            Output.Text(File, "AllianceSkill.Name_s1" + skill.Id, skill.Name);
            // The description goes out with its "{0}" still open; the worth is not filled in here.
            Output.Text(File, $"AllianceSkill.Desc_s{skill.Id}_0", skill.About);
        }
    }

    /// <summary>What emblems are made of. The last styles and symbols must be unlocked; for each of these the list of emblems has an item.</summary>
    const int Styles = 12, LockedStyles = 4, Symbols = 16, LockedSymbols = 5;

    static readonly string[] colors = ["8A1F2B", "D9482B", "F0C040", "B5651D", "2F6B3A", "7A6A1F", "0F6B6B", "4FA3D1", "1F3F7A", "5B2A6E", "2B2B33", "FFFFFF"];

    static IEnumerable<string> Numbers(int count) => Enumerable.Range(1, count).Select(number => number.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Writes a JSON object that gives the last "locked" parts a 1 and the others a 0: three
    /// numbers with one locked become {"1": 0, "2": 0, "3": 1}. The parts are counted anew for each
    /// entry, so the sequence must bear being read repeatedly. Names go in unescaped and may hold
    /// no quotes or backslashes.
    /// </summary>
    static string Parts(IEnumerable<string> parts, int locked) => "{" + string.Join(", ", parts.Select((part, i) => $"\"{part}\": {(i >= parts.Count() - locked ? 1 : 0)}")) + "}";

    /// <summary>
    /// From 250 at level 1 to 1200 at level 20, the same for all five resources.
    /// </summary>
    static int Daily(int level) => 200 + 50 * level;

    static void Shop()
    {
        (int Item, int Price, int Most, int Level)[] goods =
        [
            (3, 60, 50, 1), (5, 300, 20, 1), (7, 700, 10, 3), (412, 900, 5, 4), (912, 1_200, 2, 2), (5002, 250, 20, 2), (5003, 600, 10, 5), (6021, 120, 50, 3), (6051, 400, 10, 4),
            (10005, 150, 20, 1), (10006, 350, 10, 3), (10007, 800, 5, 6), (WarItems.Road, 400, 5, 2), (WarItems.Path, 200, 5, 2),
            (WarItems.Horn, 60, 20, 2), (WarItems.SilverHorn, 250, 10, 2), (WarItems.GoldenHorn, 450, 5, 3), (WarItems.GreatHorn, 1_200, 3, 5),
        ];
        (int Item, int Target)[] rations = [(6820, Buffs.Life), (6821, Buffs.Attack), (6822, Buffs.Speed)];
        (int Item, int Price, int Target, int Worth)[] boosts = [
            (WarItems.Drum, 200, Buffs.Attack, 10), (WarItems.GreatDrum, 500, Buffs.Attack, 20), (WarItems.Salve, 200, Buffs.Life, 10),
            (WarItems.HealersChest, 500, Buffs.Life, 20), (WarItems.LightBoots, 150, Buffs.Speed, 20), (WarItems.WingedBoots, 350, Buffs.Speed, 40)];
        // Goods carry no buff. Rations and boosts use the item's own number for theirs, rations in
        // the Home scene and boosts in the War scene. Twin runs over all three groups, and sorting
        // comes last so that the prizes, too, stand in the order of their numbers.
        Output.Table("AllianceShopItem", goods.Select(item => new DataTable.AllianceShopItem
        {
            ITEMTYPE = item.Item, ISSHOW = 1, BASIC_SHOP_PRICE = item.Price, QUANTITY_LIMITAION = item.Most, REQ_ALLIANCE_LEVEL = item.Level, REQ_SKILL_LEVEL = "0",
        }).Concat(rations.Select(item => new DataTable.AllianceShopItem
        {
            ITEMTYPE = item.Item, ISSHOW = 1, BASIC_SHOP_PRICE = 300, QUANTITY_LIMITAION = 5,
            REQ_ALLIANCE_LEVEL = 2, BUFF_ID = Buffs.Add(item.Item, Buffs.Home, item.Target, Buffs.AllTroops, 10),
            DURATION = Day, REQ_SKILL_LEVEL = "0", BUY_TIME = 1,
        })).Concat(boosts.Select(item => new DataTable.AllianceShopItem
        {
            // Shorter than a battle, so that a second one can follow.
            ITEMTYPE = item.Item, ISSHOW = 1, BASIC_SHOP_PRICE = item.Price, QUANTITY_LIMITAION = 5,
            REQ_ALLIANCE_LEVEL = 2, BUFF_ID = Buffs.Add(item.Item, Buffs.War, item.Target, Buffs.AllTroops, item.Worth),
            DURATION = 600, REQ_SKILL_LEVEL = "0",
        })).SelectMany(Twin).OrderBy(row => row.ITEMTYPE));
    }

    /// <summary>Whatever helps in the war is also given as a prize, good for one war; no shop sells that.</summary>
    static IEnumerable<DataTable.AllianceShopItem> Twin(DataTable.AllianceShopItem item)
    {
        yield return item;
        // The test goes by number, both ends included, so a new war item gets a prize only if its
        // number lies between Road and WingedBoots. Horns in that range are left out.
        if (item.ITEMTYPE is < WarItems.Road or > WarItems.WingedBoots || WarItems.Horns.ContainsKey(item.ITEMTYPE)) yield break;     // a march's page lists the plain horns
        // The prize shares the buff of the item it copies, so no second one is added. ISSHOW and
        // the price are left unset.
        yield return new()
        {
            ITEMTYPE = item.ITEMTYPE + WarItems.Twins, QUANTITY_LIMITAION = item.QUANTITY_LIMITAION,
            REQ_ALLIANCE_LEVEL = item.REQ_ALLIANCE_LEVEL, BUFF_ID = item.BUFF_ID, DURATION = item.DURATION, ONLY_CURRENT_AVA = 1,
            REQ_SKILL_LEVEL = "0",
        };
    }
}
