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
    public List<OneRowSkill> GetSkillsBySort(int sort) => TreeOf(sort).Rows;

    /// <summary>The column of a technology in its tree, 0 to 4; 0 also when it has none.</summary>
    public int GetIndexOfRow(int skill) => OwnTree(skill).Columns.GetValueOrDefault(skill);

    public string GetUnlockSkillCondition(int skill) => Table?.getUnlockSkillCondition(skill) ?? "";

    /// <summary>The technologies without which one stays locked.</summary>
    public IEnumerable<int> GetUnlockSkills(int skill) =>
        GetUnlockSkillCondition(skill).Split(';').Select(need => need.Split('_')).Where(need => need.Length > 1).Select(need => _Global.INT32(need[1]));

    /// <summary>Some other technology of its tree needs it.</summary>
    public bool IsUnlockSkill(int skill) => OwnTree(skill).Needed.Contains(skill);

    private Tree OwnTree(int skill) => TreeOf(Table?.getTechnologyType(skill) ?? 1);

    private Tree TreeOf(int sort)
    {
        if (trees.TryGetValue(sort, out var tree)) return tree;
        var rows = Trees?.GetRowSkills(sort) ?? [];
        tree = new(rows, [], []);
        foreach (var skills in rows.Select(row => row.rowSkill))
            for (var column = 0; column < skills.Count; column++)
                if (skills[column] != 0 && tree.Columns.TryAdd(skills[column], column)) tree.Needed.UnionWith(GetUnlockSkills(skills[column]));
        return trees[sort] = tree;
    }

    // PERF: drawing a tree asks for many columns, and the layout is a table without an index. Read anew with the list.
    private readonly Dictionary<int, Tree> trees = [];

    private sealed record Tree(List<OneRowSkill> Rows, Dictionary<int, int> Columns, HashSet<int> Needed);
}
