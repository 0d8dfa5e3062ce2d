/*
 * Writes the relics, their sets, skills and growth, together with their items and texts. Write
 * first joins every set with every piece into one list, from which the relic table, the upgrade
 * table and the names are made, so that they agree on ids. The relic shard stands outside the sets
 * as id 1 and is appended to both tables by hand. Items are added while the relic table is
 * written, which has to happen before Items.Write.
 */
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>Relics: sets of four, one for each place of a hero.</summary>
public static class Relics
{
    /// <summary>
    /// FoodType marks the shard, which other relics consume; wearable relics have type 1.
    /// </summary>
    const int TopLevel = 20, FoodType = 2;
    const string File = "relic-names";

    /// <summary>A set's bonus for two relics, in hundredths, and for four: a + b × level + c × attack + d × health + e × load.</summary>
    static readonly (string Name, int Rare, int Effect, int Two, string Four)[] sets =
    [
        ("of the Shepherd", 2, 10003, 500, "20_2_0_0.02_0"), ("of the Smith", 2, 10002, 500, "20_2_0.02_0_0"), ("of the Road", 3, 10008, 800, "30_3_0_0_0.03"),
        ("of the Wolf", 4, 10002, 1000, "40_4_0.04_0_0"), ("of the Oak", 4, 10003, 1000, "40_4_0_0.04_0"), ("of the First King", 5, 10002, 1500, "80_6_0.05_0.05_0"),
    ];
    /// <summary>
    /// The place plus one is the place on the hero and part of the picture's name.
    /// </summary>
    static readonly string[] pieces = ["Horn", "Lamp", "Coin", "Key"];

    /// <summary>Main skills; from the fourth on their values are percentages in hundredths.</summary>
    static readonly string[] mainSkills = ["Attack +{0:N0}", "Health +{0:N0}", "Load +{0:N0}", "Attack +{0:0.#}%", "Health +{0:0.#}%", "Load +{0:0.#}%"];

    /// <summary>
    /// The place plus one is the skill's id, which relics and texts refer to. Worth is the value at
    /// level 1 in hundredths of a percent, so 120 shows as 1.2%.
    /// </summary>
    static readonly (RelicSkillKind Kind, string Text, int Worth)[] secondary =
    [
        (RelicSkillKind.Attack, "Attack +{0:0.#}%", 100), (RelicSkillKind.Health, "Health +{0:0.#}%", 100), (RelicSkillKind.Load, "Load +{0:0.#}%", 120),
        (RelicSkillKind.Critical, "Critical chance +{0:0.#}% if awakened", 60), (RelicSkillKind.CriticalDamage, "Critical damage +{0:0.#}% if awakened", 150),
        (RelicSkillKind.FoesAttack, "Enemies' attack -{0:0.#}%", 60), (RelicSkillKind.FoesHealth, "Enemies' health -{0:0.#}%", 60),
    ];

    /// <summary>What a set does, by the effect of its bonuses: for two relics a share, for four so many points.</summary>
    static readonly Dictionary<int, string> gains = new() { [10002] = "attack", [10003] = "health", [10008] = "load" };

    public static void Write()
    {
        // Tens stand for the set and the last digit for the piece: the first set has 11 to 14, the
        // sixth 61 to 64. This leaves 1 free for the shard.
        var relics = sets.SelectMany((set, s) => pieces.Select((piece, p) => (Id: s * 10 + p + 11, Name: $"{piece} {set.Name}", set.Rare, Place: p + 1, Set: s + 1))).ToList();
        // Item ids run on without gaps, unlike relic ids: relic 21 is the fifth and gets
        // FirstRelic + 4. A set or piece put in the middle would shift the items after it, so add
        // sets at the end. Items.Add runs inside the row, so the rows may be gone through only
        // once.
        Output.Table("Relic", relics.Select((relic, i) => new DataTable.Relic
        {
            RELIC_ID = relic.Id,
            PICTURE = $"relic_{relic.Place}_{relic.Set}",
            RARE = relic.Rare,
            TYPE = 1,
            MAIN_TYPE = string.Join('_', Enumerable.Range(1, mainSkills.Length)),
            SET_ID = relic.Set,
            INT_SKILL = "0",
            SKILL = string.Join('_', Enumerable.Range(1, secondary.Length)),
            SKILL_LEVVEL_UP_PR = "0",
            LIMIT = relic.Place,
            ITEMID = Items.Add(Constant.ItemId.FirstRelic + i, Items.Relic, 0, relic.Name, "A relic that a hero can wear."),
        }).Append(new()
        {
            RELIC_ID = 1, PICTURE = "relic_shard", RARE = 1, TYPE = FoodType, MAIN_TYPE = "0", INT_SKILL = "0", SKILL = "0", SKILL_LEVVEL_UP_PR = "0",
            ITEMID = Items.Add(Constant.ItemId.RelicShard, Items.Relic, 40, "Relic Shard", "Other relics grow by it."),
        }));
        // Two and four relics share one effect, which is why a single word from gains serves both
        // texts. They differ in form: a plain value for two, the five parts of the formula for
        // four.
        Output.Table("RelicSet", sets.Select((set, i) => new DataTable.RelicSet
        {
            SET_ID = i + 1, TWO_EFFECT = set.Effect, TWO_VALUE = set.Two, FOUR_EFFECT = set.Effect, FOUR_VALUE = set.Four, FOUR_TROOP = "99",
        }));
        // Five levels, each worth a multiple of the first: Load gives
        // 1_120;2_240;3_360;4_480;5_600.
        Output.Table("RelicSkill", secondary.Select((skill, i) => new DataTable.RelicSkill
        {
            SKILL_ID = i + 1, TYPE = (int)skill.Kind, SUBTYPE = "99", RARE = 1, DESC = "relicSkill.s" + (i + 1),
            LEVEL_VALUE = string.Join(';', Enumerable.Range(1, 5).Select(level => $"{level}_{skill.Worth * level}")),
        }));
        // A relic gets twenty rows, the shard just one, since it does not grow itself.
        Output.Table("RelicUpgrade", relics.Select(relic => (relic.Id, relic.Rare, Top: TopLevel)).Append((Id: 1, Rare: 1, Top: 1))
            .SelectMany(relic => Enumerable.Range(1, relic.Top).Select(level => Level(relic.Id, relic.Rare, level))));

        foreach (var relic in relics) Output.Text(File, "relicName.r" + relic.Id, relic.Name);
        Output.Text(File, "relicName.r1", "Relic Shard");
        // The shard has 0 as its main type, so that number needs a text as well.
        Output.Text(File, "relicMainDesc.r0", "None");
        for (var i = 0; i < sets.Length; i++)
        {
            // Throws for an effect without a word in gains, so a set with a new effect needs an
            // entry there.
            var gain = gains[sets[i].Effect];
            Output.Text(File, $"RelicSet.TwoBonus_{i + 1}", $"Two {sets[i].Name}: {gain} +{{0:0.#}}%");
            Output.Text(File, $"RelicSet.FourBonus_{i + 1}", $"Four {sets[i].Name}: {gain} +{{0:N0}}");
            Output.Text(File, $"RelicSet.FourBonusRegular_{i + 1}", $"Four {sets[i].Name}: more {gain}, the stronger the hero is");
        }
        for (var i = 0; i < mainSkills.Length; i++) Output.Text(File, "relicMainDesc.r" + (i + 1), mainSkills[i]);
        for (var i = 0; i < secondary.Length; i++) Output.Text(File, "relicSkill.s" + (i + 1), secondary[i].Text);
    }

    /// <summary>
    /// The product is formed before the division by 5, so nothing is lost to rounding: rare 4 at
    /// level 6 gives 5 * 4 * 10 / 5 = 40 for the first three skills and 400, that is 4%, for the
    /// percentages. Every fourth level brings a step in secondary skills. Level 1 costs nothing.
    /// The experience a relic provides grows by 1.22 a level and the cost by 1.25, so the two drift
    /// apart as levels rise.
    /// </summary>
    static DataTable.RelicUpgrade Level(int relic, int rare, int level) => new()
    {
        RELIC_ID = relic,
        LEVEL = level,
        MAIN_VALUE = string.Join('_', Enumerable.Range(1, mainSkills.Length).Select(skill => (skill <= 3 ? 5 : 50) * rare * (level + 4) / 5)),
        ADD_SKILL_PR = level % 4 == 0 ? 1 : 0,
        EXP = level == 1 ? 0 : Curve.Round(100 * rare * Math.Pow(1.25, level - 1)),
        PROVIDE_EXP = Curve.Round(100 * rare * Math.Pow(1.22, level - 1)),
    };
}
