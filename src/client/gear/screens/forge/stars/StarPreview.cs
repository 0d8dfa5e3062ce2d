namespace Highmarch.Client;

/// <summary>What an advance star gives to a piece, as two small screens tell it.</summary>
internal static class StarPreview
{
    /// <summary>The bonuses that stars have for types of skills, and the skill whose badge stands for each.</summary>
    private static readonly (int Type, int Badge)[] bonuses = [(1, 20160005), (2, 20260005), (3, 20360005), (4, 20460005), (5, 20560005), (8, 20560005), (9, 20560005)];

    /// <summary>The bonuses that the star gives and that no skill of the piece shows already.</summary>
    public static IEnumerable<(int Type, int Badge)> More(Arm arm, int star) =>
        bonuses.Where(bonus => !Distinct(arm).Any(skill => GearManager.Instance.GetSkillType(arm, skill) == bonus.Type)
            && GearManager.Instance.GetStarSkillPercentage(arm, star, bonus.Type) > 0);

    public static IEnumerable<ArmSkill> Distinct(Arm arm) => GearManager.Instance.GetImparityArmSkillData(arm.Skills).Where(skill => skill.ID != ArmSkill.None);

    /// <summary>The numbers of the piece itself, without stars.</summary>
    public static (double Attack, double Life, int Troop) Plain(Arm arm)
    {
        var gear = GearManager.Instance;
        return (gear.GetShowData(gear.GetArmAttack(arm.GDSID, arm.StarLevel, arm.TierLevel)),
            gear.GetShowData(gear.GetArmLife(arm.GDSID, arm.StarLevel, arm.TierLevel)),
            gear.GetArmTroop(arm.GDSID, arm.StarLevel));
    }

    /// <summary>What a star adds to attack, life and troops.</summary>
    public static (double Attack, double Life, int Troop) Of(Arm arm, int star)
    {
        var gear = GearManager.Instance;
        return (gear.GetStarArmAttack(arm.GDSID, star), gear.GetStarArmLife(arm.GDSID, star), gear.GetStarArmTroop(arm.GDSID, star));
    }
}
