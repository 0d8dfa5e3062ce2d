/*
 * Builds the rows for gear skills, for the skills each tier offers, and the items of the stones
 * mounted on gear. Write drives it all: Pairs lists the kinds and targets that exist, Skill turns
 * each pair and rank into a row, and TierSkills picks from the same pairs, so what a tier offers
 * has a row in gearSkill. Id is the link between the tables, and GearPieces calls it too for the
 * skills a piece begins with.
 */
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The skills of gear, the stones that strengthen them, and the skills that each tier can carry.</summary>
public static class GearSkills
{
    const int Ranks = 6, StoneLevels = 10, Load = 4, Ring = 6;

    /// <summary>A kind of skill, its icon, the stones that fit, and what rank 1 gives at level 1: 1/10000, or troops.</summary>
    static readonly (int Type, string Icon, int Stones, bool Percent, int Worth)[] kinds =
    [
        (1, "Attack", 42000, true, 100), (2, "Life", 42200, true, 100), (3, "TroopLimit", 42300, false, 200), (4, "Load", 42100, true, 80), (5, "Speed", 42100, true, 50),
        (6, "Atkdebuff", 42000, true, 60), (7, "Lifdebuff", 42200, true, 60), (8, "Critical", 42000, true, 40), (9, "CriticalDmg", 42300, true, 100),
    ];

    /// <summary>Whom a skill helps: all troops, or one class of them.</summary>
    static readonly string[] targets = ["All", "Supply", "Horse", "Ground", "Artillery"];

    /// <summary>What advance stars add is shown as skills with these ids.</summary>
    static readonly int[] starSkills = [1, 2, 3, 4, 5, 8, 9];

    /// <summary>
    /// Type, target and rank each keep their own digits: type 2, target 3, rank 4 gives 10,203,004.
    /// </summary>
    public static int Id(int type, int target, int rank) => 10_000_000 + type * 100_000 + target * 1000 + rank;

    /// <summary>
    /// Kinds 3, 8 and 9 exist for all troops only; the other six have five targets each, which
    /// makes 33 pairs.
    /// </summary>
    static IEnumerable<(int Type, int Target)> Pairs => kinds.SelectMany(kind => Enumerable.Range(0, targets.Length)
        .Where(target => target == 0 || kind.Type is not (3 or 8 or 9)).Select(target => (kind.Type, target)));

    public static void Write()
    {
        // 33 pairs in six ranks, then the star skills at rank 5. Their ids begin at 20 million, as
        // type 1 with 20,160,005, so they can't meet those from Id.
        Output.Table("gearSkill", Pairs.SelectMany(pair => Enumerable.Range(1, Ranks).Select(rank => Skill(Id(pair.Type, pair.Target, rank), pair.Type, pair.Target, rank)))
            .Concat(starSkills.Select(type => Skill(20_000_005 + type * 100_000 + 60_000, type, 0, 5))));
        Output.Table("GearTierSkill", Enumerable.Range(1, GearPieces.Tiers).SelectMany(tier => Enumerable.Range(1, 6).Select(part => TierSkills(tier, part))));
        Stones();
    }

    static DataTable.GearSkill Skill(int id, int type, int target, int rank)
    {
        // A march knows one load only: pieces that were to help a class carry more help all.
        if (type == Load) target = 0;
        // Found by position, so kinds must stay sorted by type without gaps.
        var kind = kinds[type - 1];
        var stones = Enumerable.Range(0, StoneLevels);
        // The sums are whole numbers, multiplied before they are divided: speed at rank 1 and
        // level 1 gives 50 * 21 / 20 = 52. Stone ids here must be the ones that Stones adds.
        return new()
        {
            skillid = id,
            type = type,
            subtype = target == 0 ? "99" : string.Join('+', Troops.OfClass(target)),
            color = $"gear_skill{rank}",
            rare = rank,
            iconskill = kind.Icon,
            iconlevel = rank,
            icontarget = targets[target],
            isPercent = kind.Percent ? 1 : 0,
            lv = string.Join('*', Enumerable.Range(1, GearPieces.TopStrengthen).Select(level => kind.Worth * rank * (20 + level) / 20)),
            item = string.Join('*', stones.Select(stone => kind.Stones + stone)),
            val = string.Join('*', stones.Select(stone => kind.Worth * (stone + 1) / 2)),
        };
    }

    static DataTable.GearTierSkill TierSkills(int tier, int part)
    {
        var rank = Math.Min(Ranks, tier + 1);
        int[] types = part == Ring ? [1, 2, 3, 4, 7, 9] : part % 2 == 1 ? [1, 3, 5, 6, 8] : [2, 4, 7, 9];       // a ring can win again what it began with
        // Load for a class is left out, since Skill makes it the same as load for all.
        var ids = Pairs.Where(pair => pair is not { Type: Load, Target: > 0 } && types.Contains(pair.Type)).Select(pair => Id(pair.Type, pair.Target, rank)).ToList();
        // The first of every three ids gets 10, the others 5. The group is repeated four times
        // below, as many as GearPieces.Slots allows at most.
        var group = string.Join(':', ids.Select((id, i) => $"{id}_{(i % 3 == 0 ? 10 : 5)}"));
        return new()
        {
            tier = tier,
            partid = part,
            skill = string.Join('*', Enumerable.Repeat(group, 4)),
            resetItem = "5104*5101",
            resetItemCount = $"{tier}*{tier * 5}",
            levelItem = "5105*5106",
            levelItemCount = $"{tier * 3}*{tier}",
            skillinfo = string.Join(':', ids),
        };
    }

    static void Stones()
    {
        (int First, string Name, string Effect)[] colours =
        [
            (42000, "Ruby", "attack and critical blows, and those against the enemy's attack"), (42100, "Emerald", "load and speed"),
            (42200, "Sapphire", "life, and those against the enemy's life"), (42300, "Diamond", "troop limit and critical damage"),
        ];
        // Ids run on from the first of a colour: Ruby has 42000 to 42009.
        foreach (var (first, name, effect) in colours)
            for (var level = 1; level <= StoneLevels; level++)
                Items.Add(first + level - 1, Items.Treasure, level <= 3 ? 30 * level * level : 0,
                    $"{name} {level}", $"Mounted on gear, it strengthens skills of {effect}.");
    }
}
