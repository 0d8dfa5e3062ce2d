using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Answers what a building, a study, troops or a recipe take, whether the player has it, and what gems cost in its place.</summary>
public sealed partial class Utility
{
    private HashObject seed = [];

    public static Utility Instance => Stage.Current.One<Utility>();

    private static int City => GameMain.Instance.getCurCityId();

    public void init(HashObject seed) => this.seed = seed;

    /// <summary>The rows of a building's level ("b"), a study's ("t"), or of troops ("u") and defences ("f").</summary>
    public Requirement[] checkreq(string type, int targetId, int targetLevel) => type switch
    {
        "b" => [.. Building.Instance.getBuildReqs(targetId, targetLevel)],
        "t" => [.. ResearchRows(targetId, targetLevel)],
        "u" or "f" => TroopMgr.Instance.GetTrainAllReqs(type, targetId),
        _ => throw new ArgumentException($"There are no requirements of the kind '{type}'."),
    };

    public bool areRequimentsAllOk(IEnumerable<Requirement> rows) => rows.All(row => row.ok);

    public bool isResourceReq(Requirement row) => ResourceOf(row) >= 0;

    /// <summary>Whether nothing is missing but resources, which gems can stand for.</summary>
    public bool checkInstantRequire(IReadOnlyCollection<Requirement>? rows) =>
        rows != null && !areRequimentsAllOk(rows) && rows.All(row => row.ok || isResourceReq(row));

    /// <summary>The resource that a row names, -1 for other rows. Rows are known by what they show.</summary>
    private static int ResourceOf(Requirement row)
    {
        for (var id = 0; id <= Constant.ResourceType.ROZIRI; id++)
            if (row.type == RequirementRows.ResourceName(id)) return id;
        return -1;
    }

    private static IEnumerable<Requirement> ResearchRows(int id, int level)
    {
        if (Study(id) is not { } study) yield break;
        if (ResearchRules.Ruler(study, level) is > 0 and var ruler) yield return RequirementRows.PlayerLevel(ruler);
        foreach (var (building, need) in ResearchRules.Buildings(study, level)) yield return RequirementRows.BuildingLevel(building, need, City);
        foreach (var (other, need) in ResearchRules.Studies(study, level)) yield return RequirementRows.ResearchLevel(other, need);
        for (var resource = 0; resource <= Constant.ResourceType.IRON; resource++)
            if (ResearchRules.Cost(study, resource, level) is > 0 and var cost)
                yield return ResourceRow(resource, cost, resource == 0 ? Resource.Instance.getCountForType(0, City) : Resource.Instance.getCountForTypeInSeed(resource, City));
        if (ResearchRules.Carmot(study, level) is > 0 and var carmot)
            yield return ResourceRow(Constant.ResourceType.ROZIRI, carmot, Resource.Instance.getCountForTypeInSeed(Constant.ResourceType.ROZIRI, City));
        if (ResearchRules.Population(study, level) is > 0 and var people) yield return RequirementRows.Population(people, City, Short(people));
        if (ResearchRules.InkCount(study, level) is > 0 and var ink) yield return RequirementRows.Item(ResearchRules.Ink, ink);
    }

    private static Requirement ResourceRow(int resource, long cost, long have) => RequirementRows.Resource(resource, cost, have, Short(cost));

    private static string Short(long amount) => _Global.NumSimlify(amount, 3, false);

    private static HashObject? Study(int id) => Datas.Instance.researchData()?["t" + id];
}
