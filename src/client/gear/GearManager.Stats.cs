/*
 * Turns table values for a kind of gear and its advance star into what the piece gives. Attack,
 * life, speed and load are divided by Whole into ratios, while troops, might, experience and
 * rarity pass through as the tables hold them. CompareArm collects attack, life and troops in that
 * fixed order, so that two pieces can be subtracted place by place.
 */
namespace Highmarch.Client;

// What a piece gives by itself: ratios, but for the troops. Levels are star levels.
public sealed partial class GearManager
{
    /// <summary>
    /// A double, so that whole numbers from the tables keep their fraction when divided by it.
    /// </summary>
    private const double Whole = GearSums.Whole;
    private const int ShownAs = GearRules.ShownAs;

    /// <summary>
    /// The level is the piece's StarLevel and the star its advance Star, two separate counts. The
    /// star's value is divided by ShownAs first, to bring it to the scale of the kind's own attack.
    /// </summary>
    public double GetArmAttack(int id, int level, int tier, int star) => (Kinds.GetAttack(id, level, tier) + Advances.GetGearAtk(id, star) / ShownAs) / Whole;
    public double GetArmLife(int id, int level, int tier, int star) => (Kinds.GetLife(id, level, tier) + Advances.GetGearHP(id, star) / ShownAs) / Whole;
    public double GetArmAttack(int id, int level, int tier) => Kinds.GetAttack(id, level, tier) / Whole;
    public double GetArmLife(int id, int level, int tier) => Kinds.GetLife(id, level, tier) / Whole;
    public int GetArmTroop(int id, int level) => Kinds.GetTroop(id, level);
    public int GetArmTroop(int id, int level, int star) => Kinds.GetTroop(id, level) + Advances.GetGearAtkLimit(id, star);
    public double GetArmSpeed(int id, int level) => Kinds.GetSpeed(id, level) / Whole;
    public double GetArmLoad(int id, int level) => Kinds.GetLoad(id, level) / Whole;
    public double GetArmDeAttack(int id, int level) => Kinds.GetDeAttack(id, level) / Whole;
    public double GetArmDeLife(int id, int level) => Kinds.GetDeLife(id, level) / Whole;
    public int GetArmMight(int id, int level, int tier) => Kinds.GetMight(id, level, tier);
    public int GetArmLvMight(int id, int level) => Kinds.GetLvMight(id, level);
    public int GetArmExperence(int id, int level) => Kinds.GetExperence(id, level);
    public int GetArmToExperence(int id, int tier) => Kinds.GetToExperence(id, tier);

    /// <summary>The attack that the advance star alone gives.</summary>
    public double GetStarArmAttack(int id, int star) => Advances.GetGearAtk(id, star) / Whole;
    /// <summary>
    /// Not divided by ShownAs, so this is on the scale of GetShowData and must not be added to
    /// GetArmLife.
    /// </summary>
    public double GetStarArmLife(int id, int star) => Advances.GetGearHP(id, star) / Whole;
    public int GetStarArmTroop(int id, int star) => Advances.GetGearAtkLimit(id, star);

    public double GetShowData(double d) => d * ShownAs;

    /// <summary>Attack, life and troops of a piece; null for none.</summary>
    public double[]? CompareArm(Arm? arm) => arm == null ? null :
        [GetArmAttack(arm.GDSID, arm.StarLevel, arm.TierLevel, arm.Star), GetArmLife(arm.GDSID, arm.StarLevel, arm.TierLevel, arm.Star), GetArmTroop(arm.GDSID, arm.StarLevel)];

    /// <summary>How much more the second one gives; nothing when one is missing.</summary>
    public double[] CompareArm(Arm? arm1, Arm? arm2) =>
        CompareArm(arm1) is { } one && CompareArm(arm2) is { } other ? [.. other.Zip(one, (more, less) => more - less)] : [0, 0, 0];

    public int GetTotalArmRare(Arm? arm) => arm == null ? 0 : arm.Rare + arm.SkillsRare;
    /// <summary>
    /// Looks up places 0 to Count - 1; a place without a skill adds 0, and the piece's own rarity
    /// stays out.
    /// </summary>
    public int GetPureArmSkillRare(Arm? arm) =>
        arm == null ? 0 : Enumerable.Range(0, arm.Skills.Count).Sum(at => arm.Skills.TryGetValue(at, out var skill) ? SkillTable.GetRare(skill.ID) : 0);
    public int GetSkillRare(int id) => SkillTable.GetRare(id);
    public int GetPureArmRare(int id) => Kinds.GetRare(id);
}
