/*
 * Makes one table out of the troops and the wall's defences, and the texts for both. Write sorts
 * each list by id and hands its entries to Troop or Defence, which fill in what is particular to
 * the kind and leave strength, costs and healing to Priced. Both draw on the same factors by
 * class, so a change to a class's life, attack or costs moves its defences too. The barracks
 * levels feed the requirements in the table as well as TierAt, which keeps the two in step. Names,
 * OfClass and TierAt only read the lists and can be used without Write.
 */
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>Troops in seven tiers of four classes, and the defences of the wall.</summary>
public static class Troops
{
    /// <summary>The barracks level from which the upper tiers are shown and trained.</summary>
    public const int HighTierBarracks = 13;

    const string File = "troop-names";
    /// <summary>
    /// These numbers are the keys of the classes, go into the table as Type, and are what OfClass
    /// compares its argument with.
    /// </summary>
    const int Supply = 1, Horse = 2, Ground = 3, Artillery = 4;

    /// <summary>The barracks level that each tier needs.</summary>
    static readonly int[] barracks = [1, 4, 8, HighTierBarracks, 17, 21, 26];

    /// <summary>The highest tier that a class's own building allows at that level; the first one needs none.</summary>
    public static int TierAt(int level) => Enumerable.Range(1, barracks.Length).Last(tier => tier == 1 || Helpers(tier) <= level);

    /// <summary>
    /// Two levels below the barracks level of the tier, but at least 1: for tiers 1 to 7 that is 1,
    /// 2, 6, 11, 15, 19 and 24. So TierAt(10) is 3, and a level of 0 still gives tier 1. The levels
    /// must keep rising, because TierAt takes the last tier that fits.
    /// </summary>
    static int Helpers(int tier) => Math.Max(1, barracks[tier - 1] - 2);

    /// <summary>What a class is good at, as factors of the common strength; its stars, and the building and study that its better tiers need.</summary>
    sealed record Class(double Life, double Attack, int Speed, int Load, int LifeStars, int AttackStars,
        int Building, int Study, double Food, double Wood, double Ore, string Wins, string Loses);

    /// <summary>
    /// Speed, load, building and study count for troops only; defences take the other factors and
    /// the stars. Building 13 is the barracks, which each troop needs anyway, so Troop does not ask
    /// for it twice.
    /// </summary>
    static readonly Dictionary<int, Class> classes = new()
    {
        [Supply] = new(.6, .1, 250, 200, 1, 0, 9, 10, 1.2, 1.2, .1, "Carries far more than soldiers can.", "Cannot defend itself."),
        [Horse] = new(1, 1.3, 900, 40, 3, 4, 17, 12, 1.8, .3, .8, "Rides down artillery.", "Breaks against spears and swords."),
        [Ground] = new(1.4, 1, 300, 25, 4, 3, 13, 8, 1, .6, .7, "Holds against riders.", "Suffers under artillery."),
        [Artillery] = new(.7, 1.7, 200, 30, 2, 5, 16, 13, .8, 1.5, .6, "Strikes soldiers on foot from afar.", "Helpless against riders."),
    };

    /// <summary>
    /// Each tier has one troop of each class. Ids do not follow the tiers: the Pikeman of tier 2 is
    /// 1, the Militiaman of tier 1 is 5. A tier must have its entry among the barracks levels.
    /// </summary>
    static readonly (int Id, int Class, int Tier, string Name, string About)[] troops =
    [
        (5, Ground, 1, "Militiaman", "A farmer with a sharp tool and a brave heart."),
        (2, Supply, 1, "Hand Cart", "Two wheels and a strong back bring the first loot home."),
        (4, Horse, 1, "Outrider", "Light and quick, first to see the enemy."),
        (6, Artillery, 1, "Archer", "Strikes before swords are drawn."),
        (1, Ground, 2, "Pikeman", "A wall of points that riders fear."),
        (3, Supply, 2, "Pack Wagon", "Carries the spoils of a whole village."),
        (8, Horse, 2, "Lancer", "One charge, one broken line."),
        (11, Artillery, 2, "Crossbowman", "Slow to load, hard to stop."),
        (7, Ground, 3, "Swordsman", "Trained, armoured and steady."),
        (9, Supply, 3, "Covered Wagon", "Keeps grain dry on long roads."),
        (13, Horse, 3, "Mailed Rider", "Steel on a strong horse."),
        (10, Artillery, 3, "Battering Ram", "Opens what is shut."),
        (17, Ground, 4, "Halberdier", "Reaches far and cuts deep."),
        (14, Supply, 4, "Ox Train", "Slow, patient, and endless."),
        (18, Horse, 4, "Banner Knight", "Where the banner goes, the line follows."),
        (12, Artillery, 4, "Catapult", "Throws rocks as heavy as a man."),
        (19, Ground, 5, "Gate Guard", "Has never given way."),
        (16, Supply, 5, "Armoured Wagon", "A small fort on wheels."),
        (20, Horse, 5, "Storm Rider", "Heard before it is seen."),
        (15, Artillery, 5, "Ballista", "One bolt for a whole file."),
        (21, Ground, 6, "Oathsworn", "Bound by their word to the last stand."),
        (22, Supply, 6, "Grand Convoy", "Feeds an army for a season."),
        (23, Horse, 6, "Griffin Knight", "Rides under the crest of the old kings."),
        (24, Artillery, 6, "Trebuchet Crew", "Their stones find towers behind hills."),
        (25, Ground, 7, "Highmarch Legionary", "The pride of the realm."),
        (26, Supply, 7, "Royal Caravan", "Whatever you take, it brings home."),
        (27, Horse, 7, "Dawn Cavalier", "Turns a battle before noon."),
        (28, Artillery, 7, "Thunder Battery", "The ground shakes when it speaks."),
    ];

    /// <summary>The defences that another one is made of are used up by it.</summary>
    static readonly (int Id, int Class, int Tier, int Space, int From, string Name, string About)[] defences =
    [
        (52, Ground, 1, 1, 0, "Caltrops", "Iron thorns in the grass."),
        (53, Artillery, 1, 3, 0, "Archer Tower", "Archers behind stout planks."),
        (54, Ground, 1, 2, 0, "Rolling Logs", "Let go when the ladders come."),
        (57, Ground, 2, 2, 52, "Spiked Barrier", "Long stakes that all point outwards."),
        (55, Artillery, 2, 4, 53, "Wall Trebuchet", "Answers every siege engine."),
        (56, Ground, 2, 3, 54, "Boiling Oil", "Nobody climbs through it."),
        (58, Artillery, 3, 3, 57, "Greek Fire", "Water does not put it out."),
        (59, Ground, 3, 4, 56, "Sulphur Pots", "Smoke that turns an army round."),
        (60, Artillery, 3, 6, 55, "Hellfire Thrower", "The last thing that besiegers see."),
    ];

    public static IEnumerable<(int Id, string Name, int Tier)> Names => troops.Select(troop => (troop.Id, troop.Name, troop.Tier));

    /// <summary>
    /// Sorted by id, which is not the order of tiers: foot soldiers begin with 1 (tier 2), then 5
    /// (tier 1). A class that does not exist gives an empty sequence.
    /// </summary>
    public static IEnumerable<int> OfClass(int type) => troops.Where(troop => troop.Class == type).Select(troop => troop.Id).Order();

    public static void Write()
    {
        // The defences have higher ids than the troops, so the joined table rises by id from end
        // to end.
        Output.Table("troop", troops.OrderBy(t => t.Id).Select(t => Troop(t.Id, t.Class, t.Tier))
            .Concat(defences.OrderBy(d => d.Id).Select(d => Defence(d.Id, d.Class, d.Tier, d.Space, d.From))));
        foreach (var (id, kind, _, name, about) in troops.OrderBy(t => t.Id))
        {
            Output.Text(File, $"unitName.u{id}", name);
            Output.Text(File, $"unitDesc.u{id}", about);
            Output.Text(File, $"UnitCharacter.u{id}_win", classes[kind].Wins);
            Output.Text(File, $"UnitCharacter.u{id}_lose", classes[kind].Loses);
        }
        foreach (var (id, kind, _, _, _, name, about) in defences.OrderBy(d => d.Id))
        {
            Output.Text(File, $"fortName.f{id}", name);
            Output.Text(File, $"fortDesc.f{id}", about);
            // Defences have words of their own instead of those of their class. All of them are
            // Ground or Artillery; any other class would get the words for Ground.
            Output.Text(File, $"fortCharacter.f{id}_win", kind == Artillery ? "Strikes soldiers on foot from afar." : "Stops riders.");
            Output.Text(File, $"fortCharacter.f{id}_lose", kind == Artillery ? "Riders are gone before it has aimed." : "Artillery breaks it from afar.");
        }
    }

    static DataTable.Troop Troop(int id, int type, int tier)
    {
        var kind = classes[type];
        var life = Balance.TroopStrength.At(tier, kind.Life);
        var attack = Balance.TroopStrength.At(tier, kind.Attack * .5);
        // Requirements are joined by '*': the barracks, from tier 2 the class's own building, from
        // tier 3 its study at two levels less than the tier. The Mailed Rider, tier 3, has
        // "1_13_8*1_17_6*2_12_1"; the Legionary, tier 7, has no second building: "1_13_26*2_8_5".
        var needs = $"1_13_{barracks[tier - 1]}";
        if (tier > 1 && kind.Building != 13) needs += $"*1_{kind.Building}_{Helpers(tier)}";
        if (tier > 2) needs += $"*2_{kind.Study}_{tier - 2}";
        // TAP is 1 for the first three tiers and 2 from the fourth, where the barracks level
        // reaches HighTierBarracks. The load grows by half of the class's load with each tier,
        // rounded down: foot soldiers carry 25, then 37, and 100 in tier 7.
        return Priced(new()
        {
            ID = id,
            Type = type,
            TIER = tier,
            TRAINABLE = 1,
            TAP = barracks[tier - 1] < HighTierBarracks ? 1 : 2,
            Population = 1,
            SPEED = kind.Speed,
            LOAD = kind.Load * (tier + 1) / 2,
            UPKEEP = tier,
            SPACE = 1,
            LIFE_RATE = kind.LifeStars,
            ATTACK_RATE = kind.AttackStars,
            REQUIREMENT = needs,
            AVA_SPEED = kind.Speed * 2,
        }, tier, kind, life, attack);
    }

    static DataTable.Troop Defence(int id, int type, int tier, int space, int from)
    {
        var kind = classes[type];
        // Strength and costs are those of one tier higher, while TIER keeps the defence's own.
        // Life and attack grow with the space it takes; the costs do not. The required level of
        // building 19 is 1, 9 or 17 by tier, and a defence made from another adds that one: the
        // Spiked Barrier has "1_19_9*20_52_2".
        return Priced(new()
        {
            ID = id,
            Type = type,
            TIER = tier,
            TRAINABLE = 1,
            TAP = 1,
            SPACE = space,
            LIFE_RATE = kind.LifeStars,
            ATTACK_RATE = kind.AttackStars,
            REQUIREMENT = $"1_19_{(tier - 1) * 8 + 1}" + (from > 0 ? $"*20_{from}_2" : ""),
        }, tier + 1, kind, Balance.TroopStrength.At(tier + 1, kind.Life * space * .7), Balance.TroopStrength.At(tier + 1, kind.Attack * space * .4));
    }

    /// <summary>Fills in strength, costs, and what healing takes: a third of the training.</summary>
    static DataTable.Troop Priced(DataTable.Troop row, int tier, Class kind, int life, int attack)
    {
        // The tier given here sets the price and may differ from the row's TIER. Healing is worked
        // out from the row's costs and time, so those have to be filled in first.
        row.CITY = "11111";
        (row.LIFE, row.PVE_LIFE, row.AVA_LIFE) = (life, life, life);
        (row.ATTACK, row.PVE_ATTACK, row.AVA_ATTACK) = (attack, attack, attack);
        row.MIGHT = Balance.TroopMight.At(tier);
        row.Time = Balance.TroopSeconds.At(tier);
        row.Food = Balance.TroopCost.At(tier, kind.Food);
        row.Wood = Balance.TroopCost.At(tier, kind.Wood);
        row.Iron = Balance.TroopCost.At(tier, kind.Ore);
        // The gold factor is looked up by tier, and only from the first paid tier on.
        row.Gold = tier >= Balance.FirstPaidTier ? Balance.TroopCost.At(tier, Balance.TroopGold[tier]) : 0;
        // Only tier 7 of the troops gets here; defences are priced as tier 4 at most.
        row.Roziri = tier > 6 ? 1 : 0;
        row.EFFECT = "0";
        (row.CURE_FOOD, row.CURE_WOOD, row.CURE_IRON, row.CURE_GOLD) = (row.Food / 3, row.Wood / 3, row.Iron / 3, row.Gold / 3);
        row.CURE_TIME = Math.Max(1, row.Time / 3);
        return row;
    }
}
