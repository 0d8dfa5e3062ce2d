namespace Highmarch.Client;

// How strong a knight is, with his gear.
public sealed partial class GearManager
{
    public double GetArmsAttack(Arm?[]? arms) => (arms ?? []).Sum(arm => arm == null ? 0 : GetArmAttack(arm.GDSID, arm.StarLevel, arm.TierLevel, arm.Star));
    public double GetArmsLife(Arm?[]? arms) => (arms ?? []).Sum(arm => arm == null ? 0 : GetArmLife(arm.GDSID, arm.StarLevel, arm.TierLevel, arm.Star));

    public double GetShowKnightAttack(Knight? knight) => Strength(knight, GetArmsAttack, (table, name) => table.GetKnightAttackCoefList(name));
    public double GetShowKnightLife(Knight? knight) => Strength(knight, GetArmsLife, (table, name) => table.GetKnightLifeCoefList(name));
    public long GetShowKnightAttackLongVal(Knight? knight) => (long)GetShowKnightAttack(knight);
    public long GetShowKnightLifeLongVal(Knight? knight) => (long)GetShowKnightLife(knight);

    private static double Strength(Knight? knight, Func<Arm?[], double> ofGear, Func<GDS_KnightBasic, string, List<float>> ofRanks)
    {
        if (knight == null) return 0;
        return ofGear(knight.Arms) * ShownAs + GearRules.OfKnight(
            GameMain.GdsManager.GetGds<GDS_KnightBasic>(), knight.Name, knight.Level, knight.legendKnightType,
            knight.IsTier(), ofRanks);
    }

    /// <summary>How many more follow him for his gear, as the first kind of troops tells.</summary>
    public int GetKnightTroop(Knight? knight)
    {
        if (knight == null || GearReport.Instance.Calculate(knight.Arms) is not { } sums) return 0;
        foreach (var (_, more) in sums[(int)GearBonus.TroopLimit - 1]) return (int)more;
        return 0;
    }

    /// <summary>What the open skills for load add together, as a ratio.</summary>
    public float GetKnightSkillLoad(IEnumerable<Arm?> arms) =>
        arms.Where(arm => arm != null).Sum(arm => arm!.Skills.Values
            .Where(skill => skill.Position < arm.StarLevel && GetSkillType(arm, skill) == (int)GearBonus.Load)
            .Sum(skill => GetSkillPercentage(arm, skill, skill.Stone)))
        / (float)GearSums.Whole;

    /// <summary>The numbers of all kinds of troops, in the order of their table.</summary>
    public List<int> GetAllTroopID() => GameMain.GdsManager.GetGds<GDS_Troop>()?.GetTroopIDs().ConvertAll(id => Cells.Int(id.AsSpan(1))) ?? [];
}
