namespace Highmarch.Client;

// What levels take, and how the trees are drawn.
public sealed partial class Technology
{
    /// <summary>Buildings, resources and items for that level.</summary>
    public List<Requirement> GetUpdateReqs(int skill, int level) =>
    [
        .. GetUnlockBuildingReqs(skill, level),
        .. Building.Instance.getBuildCostResReq(Table?.getTechnologyCostData(skill, level)),
        .. Building.Instance.getBuildItemsReq(Table?.getTechnologyItemsData(skill, level)),
    ];

    public List<Requirement> GetUnlockBuildingReqs(int skill, int level) =>
        [.. Building.Instance.getBuildBuildingReq(Table?.getTechnologyRequirementData(skill, level))];

    public List<Requirement> GetUnlockSkillReqs(int skill, int level) => [.. getSkillReq(Table?.getTechnologyUnlockSkillRequirementData(skill, level))];

    /// <summary>The technologies that are needed first. One that the ruler's tree lacks has level 0.</summary>
    public Requirement[] getSkillReq(HashObject? needs)
    {
        const string kind = "r14_";
        return (needs ?? []).Where(need => need.Key.StartsWith(kind, StringComparison.Ordinal)).Select(need =>
        {
            var (skill, level) = (_Global.INT32(need.Key[kind.Length..]), _Global.INT32(need.Value));
            return RequirementRows.Level(NameOf(skill), level, GetTechnologySkillById(skill)?.curLevel ?? 0);
        }).ToArray();
    }

    /// <summary>The rows of a tree, from the top.</summary>
    public List<OneRowSkill> GetSkillsBySort(int sort) => Trees?.GetRowSkills(sort) ?? [];

    /// <summary>The column of a technology in its tree, 0 to 4; 0 also when it has none.</summary>
    public int GetIndexOfRow(int skill) => OwnTree(skill).Select(row => row.rowSkill.IndexOf(skill)).FirstOrDefault(column => column >= 0);

    public string GetUnlockSkillCondition(int skill) => Table?.getUnlockSkillCondition(skill) ?? "";

    /// <summary>Some other technology of its tree needs it.</summary>
    public bool IsUnlockSkill(int skill) => OwnTree(skill).SelectMany(row => row.rowSkill)
        .Where(other => other != 0).Any(other => Needed(other).Contains(skill));

    private List<OneRowSkill> OwnTree(int skill) => GetSkillsBySort(Table?.getTechnologyType(skill) ?? 1);

    /// <summary>The technologies without which one stays locked.</summary>
    private IEnumerable<int> Needed(int skill) =>
        GetUnlockSkillCondition(skill).Split(';').Select(need => need.Split('_')).Where(need => need.Length > 1).Select(need => _Global.INT32(need[1]));
}
