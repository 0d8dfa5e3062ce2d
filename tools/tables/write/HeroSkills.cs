/*
 * Gives each hero four skills and two fates, and writes what they do at every level together with
 * their names and descriptions. Heroes.Write calls Write with one tuple for each hero; from these
 * a single list of skills is made, which feeds both HeroSkillFate and HeroSkillLevel. The effects
 * dictionary is the common source for numbers and texts, so an effect given to a hero must have an
 * entry there, or Values throws. Heroes also uses Values, for the skins.
 */
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>What the skills and fates of heroes do. A skill's id is its hero's and two digits.</summary>
public static class HeroSkills
{
    /// <summary>
    /// Also the last skill cap that Heroes.Basic writes, so heroes can reach the top level after
    /// their last elevation.
    /// </summary>
    public const int TopLevel = 10;
    const string File = "hero-names";
    /// <summary>
    /// A key of effects like the others: if it equalled one of them, the later entry would silently
    /// replace the earlier.
    /// </summary>
    public const int March = HeroRescue.Effect;
    /// <summary>So many fallen he brings home whatever his attack.</summary>
    public const int Courage = 20;

    /// <summary>Names, what they say, and the value of level 1: from the hero's level, attack, health and load. Percent effects count in hundredths.</summary>
    static readonly Dictionary<int, (string Name, string About, double Base, string Feeds)> effects = new()
    {
        [10002] = ("Sharp Steel", "Attack rises by {0:N0}.", 8, "2_0_0_0"),
        [10003] = ("Thick Skin", "Health rises by {0:N0}.", 10, "3_0_0_0"),
        [March] = ("Lead the March", "Leads troops into battle and brings up to {0:N0} of the fallen home.", Courage, "0_1_0_0"),
        [10008] = ("Strong Back", "Load rises by {0:N0}.", 6, "2_0_0_0"),
        [20001] = ("Golden Harvest", "Adds {0:0.#%} to the base yield of food.", 3, "0.1_0_0_0"),
        [20002] = ("Deep Forest", "Adds {0:0.#%} to the base yield of wood.", 3, "0.1_0_0_0"),
        [20003] = ("Split the Rock", "Adds {0:0.#%} to the base yield of stone.", 3, "0.1_0_0_0"),
        [20004] = ("Voice of Iron", "Adds {0:0.#%} to the base yield of ore.", 3, "0.1_0_0_0"),
        [20005] = ("Hidden Cellars", "Adds {0:0.#%} to the storehouse's base protection.", 4, "0.1_0_0_0"),
        [20006] = ("Master Plan", "Adds {0:0.#%} to the base speed of building.", 2, "0.05_0_0_0"),
        [20007] = ("Full Larder", "Adds {0:0.#%} to the base training speed of wagons and carriers.", 4, "0.1_0_0_0"),
        [20008] = ("Thundering Charge", "Adds {0:0.#%} to the base training speed of riders.", 2, "0.05_0.01_0_0"),
        [20009] = ("Hold the Line", "Adds {0:0.#%} to the base training speed of soldiers on foot.", 2, "0.05_0_0.01_0"),
        [20010] = ("Far Sight", "Adds {0:0.#%} to the base training speed of archers and engines.", 2, "0.05_0.01_0_0"),
        [20013] = ("Long Haul", "Adds {0:0.#%} to the base load of your troops.", 3, "0.1_0_0_0.01"),
        [20014] = ("Steady Pace", "Adds {0:0.#%} to the base speed of all troops but riders.", 2, "0.05_0_0_0"),
        [20015] = ("Free Rein", "Adds {0:0.#%} to the base speed of riders.", 2, "0.05_0_0_0"),
        [30001] = ("Short Roads", "Adds {0:0.#%} to the base speed of marches with this hero.", 2, "0.05_0_0_0"),
    };

    /// <summary>
    /// OpensAt is 0 for what no renown level opens, Companion is 0 for what needs no other hero.
    /// </summary>
    sealed record Skill(int Id, int Effect, int OpensAt, int Companion);

    public static void Write(IEnumerable<(int Hero, int Effect, int Companion, int Friend)> heroes)
    {
        // Even heroes have 10002 as a skill and 10003 as a fate, odd ones the reverse, so each has
        // both. Hero 101 gets the ids 10101 to 10104, 10151 and 10152; Heroes.Basic spells the
        // same ids as text, so the two digits must agree there. It is a list because two tables go
        // through it.
        var skills = heroes.SelectMany(hero => new Skill[]
        {
            new(hero.Hero * 100 + 1, March, 1, 0),
            new(hero.Hero * 100 + 2, hero.Effect, 5, 0),
            new(hero.Hero * 100 + 3, hero.Hero % 2 == 0 ? 10002 : 10003, 15, 0),
            new(hero.Hero * 100 + 4, 10008, 0, 0),                                            // learned with the first elevation
            new(hero.Hero * 100 + 51, hero.Hero % 2 == 0 ? 10003 : 10002, 0, hero.Companion),
            new(hero.Hero * 100 + 52, 10008, 0, hero.Friend),
        }).ToList();
        // The last two digits decide the type: below 50 it is a skill, from 51 a fate.
        Output.Table("HeroSkillFate", skills.Select(skill => new DataTable.HeroSkillFate
        {
            ID = skill.Id,
            SKILL_TYPE = skill.Id % 100 < 50 ? 1 : 2,
            ICON = "heroSkill_" + skill.Effect,
            NAME = "HeroSkill.Name_" + skill.Effect,
            DESCRIPTION = "HeroSkill.Desc_" + skill.Effect,
            EFFECT = skill.Effect,
            SKILL_RENOWN = skill.OpensAt,
            FATE_HERO_IDS = skill.Companion,
            TIPS = skill.Effect == March ? 1 : 0,
        }));
        // Ten rows for a skill, but leading the march loses the levels at which HeroRescue.Growth
        // doesn't rise.
        Output.Table("HeroSkillLevel", skills.SelectMany(skill => Enumerable.Range(1, TopLevel).Where(level => IsGain(skill, level)).Select(level => Level(skill, level))));
        foreach (var (id, (name, about, _, _)) in effects)
        {
            // The keys end in the effect, not the skill, so heroes with the same effect share one
            // name and description.
            Output.Text(File, "HeroSkill.Name_" + id, name);
            Output.Text(File, "HeroSkill.Desc_" + id, about);
        }
    }

    /// <summary>The five factors of an effect at a skill level.</summary>
    public static string Values(int effect, int level) => FormattableString.Invariant($"{effects[effect].Base * (1 + .5 * (level - 1)):0.##}_{effects[effect].Feeds}");

    /// <summary>Who reaches one tier further than others has come to the end of it a level before them: he would bring fewer home from then on.</summary>
    static bool IsGain(Skill skill, int level) => skill.Effect != March || level == 1 || HeroRescue.Growth(skill.Id, level) > HeroRescue.Growth(skill.Id, level - 1);

    /// <summary>
    /// Effect 10002 at level 3 gives 8 * (1 + .5 * 2) = 16, hence "16_2_0_0_0". Leading the march
    /// takes its factors from HeroRescue.Growth instead. Level 1 costs nothing, level 5 takes 10
    /// scrolls, level 6 takes 18 and 2 great ones. Level 10 asks for hero level 63, which is within
    /// the 80 a hero can reach. Numbers are written invariantly, so that no decimal comma gets into
    /// the tables.
    /// </summary>
    static DataTable.HeroSkillLevel Level(Skill skill, int level) => new()
    {
        SKILLID = skill.Id,
        SKILLLV = level,
        PARAMS = skill.Effect != March
            ? Values(skill.Effect, level)
            : FormattableString.Invariant($"{Courage * HeroRescue.Growth(skill.Id, level):0.####}_0_{HeroRescue.Growth(skill.Id, level):0.####}_0_{HeroRescue.Growth(skill.Id, level):0.####}"),
        REQUIREHEROLV = $"{(level - 1) * 7}",
        REQUIREMENTS = level == 1 ? "" : level <= 5 ? $"{Heroes.Scroll}_{level * 2}" : $"{Heroes.Scroll}_{level * 3}:{Heroes.GreatScroll}_{level - 4}",
    };
}
