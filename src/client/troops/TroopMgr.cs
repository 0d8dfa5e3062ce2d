using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells row by row what troops ("u") and wall defences ("f") take, and how mighty the campaign's bosses are.</summary>
public sealed class TroopMgr
{
    public static TroopMgr Instance => Stage.Current.One<TroopMgr>();

    private static int City => GameMain.Instance.getCurCityId();
    private static HashObject Seed => GameMain.Instance.getSeed();
    private static GDS_Troop? Table => GameMain.GdsManager.GetGds<GDS_Troop>();

    /// <summary>All rows for one of them: the ruler's level, people, buildings, studies, resources, items, troops.</summary>
    public Requirement[] GetTrainAllReqs(string troopType, int troopId)
    {
        var (needs, costs) = (Table?.GetRequirementData(troopType, troopId), Table?.GetTrainCostData(troopType, troopId));
        return
        [
            .. One(GetPlayerLvReq(needs)), .. One(GetCostPopulationReq(costs)), .. GetBuildingReq(needs), .. GetTechReq(needs),
            .. GetCostResReq(troopType, troopId), .. GetItemsReq(needs), .. GetTroopsReqs(troopType, troopId),
        ];

        static Requirement[] One(Requirement? row) => row == null ? [] : [row];
    }

    public Requirement? GetPlayerLvReq(HashObject? data) => _Global.INT32(data?["r11"]) is > 0 and var level ? RequirementRows.PlayerLevel(level) : null;

    public Requirement? GetCostPopulationReq(HashObject? cost) =>
        _Global.INT64(cost?["a5"]) is > 0 and var people ? RequirementRows.Population(people, City, _Global.NumFormat(people)) : null;

    /// <summary>Which buildings are needed, and whether the city has them. The highest of a type counts.</summary>
    public Requirement[] GetBuildingReq(HashObject? data) => Rows(data, "r1_", (building, level) => RequirementRows.BuildingLevel(building, level, City));

    public Requirement[] GetTechReq(HashObject? data) => Rows(data, "r2_", RequirementRows.ResearchLevel);

    public Requirement[] GetItemsReq(HashObject? data) => Rows(data, "r8_", RequirementRows.Item);

    /// <summary>What one of them costs after sale and technology.</summary>
    public static IEnumerable<(int Resource, long Amount)> CostsOf(int troopId)
    {
        var reduction = OwnSources.Here.TrainingSaved;
        foreach (var resource in TroopRules.Resources)
            if (TroopRules.Cost(Table, Seed, troopId, resource, reduction) is > 0 and var need) yield return (resource, need);
    }

    public Requirement[] GetCostResReq(string troopType, int troopId) => [.. CostsOf(troopId).Select(cost =>
    {
        var row = RequirementRows.Resource(cost.Resource, cost.Amount, Resource.Instance.getCountForType(cost.Resource, City), _Global.NumFormat(cost.Amount));
        row.bSale = TroopRules.ResourceSale(Seed, troopId, cost.Resource) != null;
        return row;
    })];

    /// <summary>Troops use up troops, defences other defences.</summary>
    public Requirement[] GetTroopsReqs(string troopType, int troopId)
    {
        var troops = troopType == Constant.TroopType.UNITS;
        return [.. TroopRules.Troops(Table, Seed, troopId).Select(need =>
        {
            var have = troops ? Barracks.Instance.getUnitCountForType(need.Id, City) : Walls.Instance.getUnitCountForType(need.Id);
            return new Requirement
            {
                type = Datas.getArString((troops ? "unitName.u" : "fortName.f") + Text(need.Id)),
                required = Text(need.Count), own = _Global.NumOnlyToMillion(have), ok = have >= need.Count, bSale = TroopRules.TroopSale(Seed, troopId) != null,
            };
        })];
    }

    /// <summary>The might of a campaign level's boss and his army; 0 for a level without one.</summary>
    public long GetLevelMight(int levelID) =>
        GameMain.GdsManager.GetGds<GDS_PveLevel>() is { } levels && GameMain.GdsManager.GetGds<GDS_PveBoss>() is { } bosses && Table is { } troops
            ? CampaignRules.Might(levelID, 100, levels, bosses, troops) : 0;

    private static Requirement[] Rows(HashObject? data, string kind, Func<int, int, Requirement> row) => [.. (data ?? [])
        .Where(need => need.Key.StartsWith(kind, StringComparison.Ordinal)).Select(need => (Id: _Global.INT32(need.Key[kind.Length..]), Count: _Global.INT32(need.Value)))
        .Where(need => need.Count > 0).Select(need => row(need.Id, need.Count))];
}
