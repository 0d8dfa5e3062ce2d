using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the gear of a knight adds to each kind of troops, and the knights and gear of battle reports.</summary>
public sealed partial class GearReport
{
    private GearSums? sums;

    public static GearReport Instance => Stage.Current.One<GearReport>();

    /// <summary>The table of troops is there: all sums begin anew.</summary>
    public void Init() => sums = new(GearManager.Instance.GetAllTroopID());

    public void Clear() => sums?.Clear();

    /// <summary>By troop, a map for each of the seven bonuses in their order. It is the same object at each call; null before the first <see cref="Init"/>.</summary>
    public Dictionary<int, double>[]? Calculate(IEnumerable<Arm?>? arms)
    {
        if (arms == null || sums == null) return null;
        sums.Clear();
        Span<GearRules.OfSet> sets = new GearRules.OfSet[6];
        var count = 0;
        foreach (var arm in arms)
        {
            if (arm == null) continue;
            if (count < sets.Length) sets[count++] = new(arm.Setid, arm.Threesetattribute ?? "", arm.Fivesetattribute ?? "");
            CalculateArm(arm);
            foreach (var (_, skill) in arm.Skills)
                if (skill.Position < arm.StarLevel) CalculateSkill(arm, skill);
        }
        GearRules.AddSet(sums, sets[..count]);
        return sums.Maps;
    }

    public void CalculateArm(Arm arm)
    {
        if (sums != null && GameMain.GdsManager.GetGds<GDS_Gear>() is { } table) GearRules.AddPiece(sums, table, arm.GDSID, arm.StarLevel, arm.TierLevel);
    }

    public void CalculateSkill(Arm? arm, ArmSkill? skill)
    {
        if (sums != null && arm != null && skill != null && GameMain.GdsManager.GetGds<GDS_GearSkill>() is { } table)
            GearRules.AddSkill(sums, table, skill.ID, arm.SkillLevel, skill.Stone, GearManager.Instance.GetTKnightRatio(arm));
    }

    /// <summary>Turns the tables of bonuses round: a row for each kind of troops, with all its bonuses.</summary>
    public Dictionary<int, GearTroopItemData>? Format(Dictionary<int, double>[]? tables)
    {
        if (tables == null) return null;
        var rows = new Dictionary<int, GearTroopItemData>();
        for (var at = 0; at < tables.Length; at++)
            foreach (var (troop, value) in tables[at])
            {
                if (!rows.TryGetValue(troop, out var row)) rows.Add(troop, row = new() { id = troop });
                row.Set((GearBonus)(at + 1), value);
            }
        return rows;
    }

    /// <summary>How much more the first gives than the second.</summary>
    public Dictionary<int, GearTroopItemData>? Minus(Dictionary<int, GearTroopItemData>? first, Dictionary<int, GearTroopItemData>? second)
    {
        if (first == null || second == null) return first ?? second;
        var rows = first.ToDictionary(row => row.Key, row => second.TryGetValue(row.Key, out var other) ? row.Value.Minus(other) : row.Value);
        foreach (var (troop, row) in second) rows.TryAdd(troop, new GearTroopItemData { id = row.id }.Minus(row));
        return rows;
    }

    /// <summary>One bonus of pieces of gear; the value for the first kind of troops stands for all.</summary>
    public float GetSuitAndSkillAdd(IEnumerable<Arm?>? arms, int attribute)
    {
        if (attribute is < 1 or > (int)GearBonus.EnemyLife || Calculate(arms) is not { } tables) return 0;
        foreach (var (_, value) in tables[attribute - 1]) return (float)value;
        return 0;
    }
}
