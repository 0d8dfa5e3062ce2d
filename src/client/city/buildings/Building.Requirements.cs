/*
 * Turns the stored needs and costs of one building level into rows that say whether the player
 * meets them. getBuildReqs looks both tables up once and hands them to the other methods, which
 * pick their entries by key. buildAction sends no request unless each row is ok, and buildingInfo
 * puts the same rows on the building screens.
 */
using System.Globalization;

namespace Highmarch.Client;

// The rows that tell what a level takes. The technology tree shows parts of them too.
public sealed partial class Building
{
    /// <summary>
    /// Number 5 is left out because getCostPopulationReq makes its own row from "a5".
    /// </summary>
    private static readonly int[] Resources = [0, 1, 2, 3, 4, 7];

    /// <summary>
    /// A level without needs or costs gives an empty list, which counts as fulfilled in buildAction
    /// and syncReq.
    /// </summary>
    public List<Requirement> getBuildReqs(int targetId, int targetLevel)
    {
        var needs = Table.getBuildRequirementData(targetId, targetLevel);
        var costs = Table.getBuildCostData(targetId, targetLevel);
        var rows = new List<Requirement>();
        if (getBuildPlayerLvReq(needs) is { } player) rows.Add(player);
        rows.AddRange(getBuildBuildingReq(needs));
        rows.AddRange(getBuildTechReq(needs));
        rows.AddRange(getBuildCostResReq(costs));
        if (getCostPopulationReq(costs) is { } people) rows.Add(people);
        rows.AddRange(getBuildItemsReq(needs));
        return rows;
    }

    public Requirement? getBuildPlayerLvReq(HashObject? data) =>
        _Global.INT32(data?["r11"]) is >= 1 and var level ? RequirementRows.PlayerLevel(level) : null;

    public Requirement[] getBuildBuildingReq(HashObject? data) =>
        Needs(data, "r1_").Select(need => RequirementRows.BuildingLevel(need.Id, need.Amount, CurrentCity)).ToArray();

    public Requirement[] getBuildTechReq(HashObject? data) =>
        Needs(data, "r2_").Select(need => RequirementRows.ResearchLevel(need.Id, need.Amount)).ToArray();

    public Requirement[] getBuildItemsReq(HashObject? data) => Needs(data, "r8_").Select(need =>
    {
        var row = RequirementRows.Item(need.Id, need.Amount);
        row.typeId = need.Id;
        return row;
    }).ToArray();

    /// <summary>
    /// The stock compared is the current city's, so rows go stale when the player changes city or
    /// spends.
    /// </summary>
    public Requirement[] getBuildCostResReq(HashObject? data) =>
        Resources.Select(id => (Id: id, Amount: _Global.INT64(data?["a" + Text(id)]))).Where(cost => cost.Amount > 0)
            .Select(cost => RequirementRows.Resource(cost.Id, cost.Amount, Resource.Instance.getCountForType(cost.Id, CurrentCity), _Global.NumFormat(cost.Amount)))
            .ToArray();

    public Requirement? getCostPopulationReq(HashObject? data) =>
        _Global.INT64(data?["a5"]) is >= 1 and var people ? RequirementRows.Population(people, CurrentCity, _Global.NumFormat(people)) : null;

    /// <summary>
    /// With kind "r2_", the entry "r2_13" of value 4 becomes (13, 4). The underscore keeps "r11",
    /// the player's level, out of "r1_". The id is parsed before zero amounts are dropped, so a key
    /// with no number after the prefix throws in any case.
    /// </summary>
    private static IEnumerable<(int Id, int Amount)> Needs(HashObject? data, string kind) => (data ?? [])
        .Where(need => need.Key.StartsWith(kind, StringComparison.Ordinal))
        .Select(need => (int.Parse(need.Key.AsSpan(kind.Length), CultureInfo.InvariantCulture), _Global.INT32(need.Value)))
        .Where(need => need.Item2 > 0);
}
