namespace Highmarch.Client;

// What the skills of a piece give: in ten-thousandths where the skill is a ratio.
public sealed partial class GearManager
{
    public bool IsPercent(int id) => SkillTable.GetIsPercent(id);
    public int GetSkillType(Arm? arm, ArmSkill skill) => SkillTable.GetType(skill.ID);

    public int GetSkillPercentage(Arm? arm, ArmSkill? skill, int stone) => arm == null || skill == null ? 0 : GearRules.Value(SkillTable, skill.ID, arm.SkillLevel, stone);
    public int GetSkillPercentage(int skillId, int skillLevel) => SkillTable.GetLevelData(skillId, skillLevel);

    /// <summary>Legends of rank get more of the skills that they wear.</summary>
    public float GetTKnightRatio(Arm arm) => GetKnight(arm.KnightID) is not { } knight ? 1
        : GearRules.SkillRatio(GameMain.GdsManager.GetGds<GDS_KnightBasic>(), knight.Name, knight.Level, knight.legendKnightType, knight.IsTier());

    /// <summary>What the advance star adds to skills of a type.</summary>
    public double GetStarSkillPercentage(Arm arm, int star, int type) => (GearBonus)type switch
    {
        GearBonus.Attack => GetStarSkillArmAttack(arm.GDSID, star),
        GearBonus.Life => GetStarSkillArmLife(arm.GDSID, star),
        GearBonus.TroopLimit => GetStarSkillArmTroopLimit(arm.GDSID, star),
        GearBonus.Load => GetStarSkillArmLoad(arm.GDSID, star),
        GearBonus.Speed => GetStarSkillArmSpeed(arm.GDSID, star),
        GearBonus.Critical => GetStarSkillArmCritical(arm.GDSID, star),
        GearBonus.CriticalDamage => GetStarSkillArmCriticaldmg(arm.GDSID, star),
        _ => 0,
    };

    public double GetStarSkillPercentage(Arm arm, int star, ArmSkill skill) => GetStarSkillPercentage(arm, star, GetSkillType(arm, skill));

    public double GetStarSkillArmAttack(int id, int star) => Advances.GetGearSkillAtk(id, star);
    public double GetStarSkillArmLife(int id, int star) => Advances.GetGearSkillLife(id, star);
    public double GetStarSkillArmTroopLimit(int id, int star) => Advances.GetGearSkillLimit(id, star);
    public double GetStarSkillArmLoad(int id, int star) => Advances.GetGearSkillLoad(id, star);
    public double GetStarSkillArmSpeed(int id, int star) => Advances.GetGearSkillSpeed(id, star);
    public double GetStarSkillArmCritical(int id, int star) => Advances.GetGearSkillCritical(id, star);
    public double GetStarSkillArmCriticaldmg(int id, int star) => Advances.GetGearSkillCriticaldmg(id, star);

    public int GetStarSkillType(ArmSkill skill) => SkillTable.GetType(skill.ID) is >= 1 and <= 5 and var type ? type : 0;
    public List<int> GetBaseSkills() => SkillTable.GetBaseSkills();
    /// <summary>What a kind promises, for pieces that the player doesn't own.</summary>
    public Dictionary<int, ArmSkill> GetArmSkill(Arm arm) => Kinds.GetArmSkill(arm);

    public string GetTarget(ArmSkill skill) => GetTarget(skill.ID);
    public string GetTarget(int skillId) => SkillTable.GetTarget(skillId);
    public string GetTarget(Arm arm) => Kinds.GetTarget(arm.GDSID);
    public string[] SpliteTarget(string text) => text.Split('+');
    public int[]? GetTargets(ArmSkill? skill) => skill == null ? null : GetTargets(skill.ID);
    public int[] GetTargets(int skillId) => SkillTable.Targets(skillId);
    public int[]? GetTargets(Arm? arm) => arm == null ? null : Kinds.Targets(arm.GDSID);
    public bool IsSame(string[]? s1, string[]? s2) => s1 != null && s2 != null && s1.SequenceEqual(s2);

    /// <summary>The first skill of each kind.</summary>
    public List<ArmSkill> GetImparityArmSkillData(Dictionary<int, ArmSkill> map) => [.. map.Values.DistinctBy(skill => skill.ID)];
    public List<ArmSkill> GetIdenticalArmSkill(int id, Dictionary<int, ArmSkill> map) => [.. map.Values.Where(skill => skill.ID == id)];
    public double GetMergeIdenticalSkillData(Arm arm, ArmSkill skill, int stone) => GetTKnightRatio(arm) * GetSkillPercentage(arm, skill, stone);
    /// <summary>What all of the piece's skills of the same kind as this one give together.</summary>
    public double GetMergeIdenticalArmSkill(Arm arm, ArmSkill skill, Dictionary<int, ArmSkill> map) =>
        GetIdenticalArmSkill(skill.ID, map).Sum(one => GetMergeIdenticalSkillData(arm, one, one.Stone));

    /// <summary>1 when the second is better, 0 when both are alike, -1 when the first is; 2 for other troops, 3 for another unit.</summary>
    public int CompareSkill(Arm? arm1, ArmSkill? skill1, Arm? arm2, ArmSkill? skill2)
    {
        if (arm1 == null) return arm2 == null ? 0 : 1;
        if (arm2 == null) return -1;
        if (skill1 == null) return skill2 == null ? 0 : 1;
        if (skill2 == null) return -1;
        if (!IsSame(SpliteTarget(GetTarget(skill1)), SpliteTarget(GetTarget(skill2)))) return 2;
        if (IsPercent(skill1.ID) != IsPercent(skill2.ID)) return 3;
        return GetSkillPercentage(arm2, skill2, skill2.Stone).CompareTo(GetSkillPercentage(arm1, skill1, skill1.Stone));
    }

    /// <summary>For each skill of the first piece, how much more the second gives of it; 1 where it has none.</summary>
    public double[]? CompareSkill(Arm? arm1, Arm? arm2) => arm1 == null || arm2 == null ? null :
    [
        .. Enumerable.Range(0, arm1.Skills.Count).Select(at =>
            arm1.Skills.TryGetValue(at, out var mine)
                && arm2.Skills.OrderBy(entry => entry.Key).Select(entry => entry.Value).FirstOrDefault(skill => skill.ID == mine.ID) is { } other
                ? GetSkillPercentage(arm2, other, other.Stone) - (double)GetSkillPercentage(arm1, mine, mine.Stone) : 1),
    ];

    public bool IsStoneIDLegal(int id) => GearRules.IsStone(id);
    public int GetStoneData(int skillid, int stoneid) => SkillTable.GetStoneData(skillid, stoneid);
    public bool IsMatchStone(int skillid, int stoneid) => GetStoneData(skillid, stoneid) > 0;

    /// <summary>Whether a stone can be set into the skill: its place on the piece is open.</summary>
    public bool IsReadyForMount(Arm arm, ArmSkill? skill) =>
        skill != null && arm.Skills.TryGetValue(skill.Position, out var there) && there.ID == skill.ID && skill.Position < arm.StarLevel;

    public bool CanMount(Arm arm, ArmSkill? skill, int stoneid) => IsReadyForMount(arm, skill) && IsMatchStone(skill!.ID, stoneid);
}
