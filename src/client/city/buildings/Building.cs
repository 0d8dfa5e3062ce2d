using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The buildings of all the player's cities. It keeps nothing of its own: every answer is read from the player's tree.</summary>
public sealed partial class Building
{
    private const int FirstFieldSlot = 100;

    /// <summary>Kinds of which a city may have several.</summary>
    public static readonly IReadOnlyList<int> nonUniqueBuildingIds = [1, 2, 3, 4, 5, 13, 22];
    public static readonly IReadOnlyList<int> FieldBuildingIds = [1, 2, 3, 4];
    public static readonly IReadOnlyList<int> allBuildingTypeIds = [19, 1, 2, 3, 4, 5, 13, 11, 7, 9, 12, 8, 6, 15, 16, 14, 17, 20, 18, 10, 22];
    /// <summary>What is offered on an empty slot, by the order of the city.</summary>
    public static readonly IReadOnlyList<int> cityBuildListOrder1 = [5, 13, 11, 7, 9, 12, 8, 15, 16, 14, 17, 18, 20];
    public static readonly IReadOnlyList<int> cityBuildListOrder2 = [5, 13, 11, 7, 9, 12, 8, 15, 16, 14, 17, 18];
    public static readonly IReadOnlyList<int> cityBuildListOrder3 = cityBuildListOrder2;
    public static readonly IReadOnlyList<int> cityBuildListOrder4 = cityBuildListOrder2;
    public static readonly IReadOnlyList<int> cityBuildListOrder5 = [5, 13, 11, 7, 9, 12, 8, 15, 16, 14, 17, 18, 22];
    public static readonly IReadOnlyList<int> fieldBuildListOrder = FieldBuildingIds;

    public HashObject seed = new();

    public static Building Instance => Stage.Current.One<Building>();

    private static GameMain Game => GameMain.Instance;
    private static int CurrentCity => Game.getCurCityId();
    private static GDS_Building Table => GameMain.GdsManager.GetGds<GDS_Building>()!;

    public void init(HashObject sd) => seed = sd;

    /// <summary>Whether the city has such a building. One whose first level is still being built counts.</summary>
    public bool hasBuildingbyType(int cityId, int type) => getAll(cityId).Any(record => TypeOf(record) == type);

    public List<HashObject> getAll(int cityId) => City(cityId) is { HasChildren: true } slots ? [.. slots.Table.Values] : [];

    /// <summary>The city's buildings of that type, without those whose first level is still being built.</summary>
    public List<HashObject> getAllOfType(int buildingTypeId, int cityId) =>
        getAll(cityId).Where(record => TypeOf(record) == buildingTypeId && LevelOf(record) > 0).ToList();

    public int getCountForType(int buildingTypeId, int cityId) => getAllOfType(buildingTypeId, cityId).Count;

    public int getMaxLevelForType(int buildingTypeId, int cityId)
    {
        // PERF: many counters ask for this each second, so no list is made.
        var highest = 0;
        if (City(cityId) is { HasChildren: true } slots)
            foreach (var (_, record) in slots.Table)
                if (TypeOf(record) == buildingTypeId) highest = Math.Max(highest, LevelOf(record));
        return highest;
    }

    /// <summary>The highest level that a building of the type has in any city.</summary>
    public int getMaxLevelForType(int buildingTypeId) => CityIds().Select(city => getMaxLevelForType(buildingTypeId, city)).DefaultIfEmpty().Max();

    public int getLevelsSumForType(int buildingTypeId, int cityId) => getAllOfType(buildingTypeId, cityId).Sum(LevelOf);

    /// <summary>The levels of all buildings of the type, in all cities together.</summary>
    public int GetTotalLevels(int buildingTypeId) => CityIds().Sum(city => getLevelsSumForType(buildingTypeId, city));

    /// <summary>The marches that the buildings of that kind allow, all cities together.</summary>
    public int getLevelsSumForType(int buildingTypeId) => CityIds().Sum(city => Table.getMaxMarch(buildingTypeId, getLevelsSumForType(buildingTypeId, city)));

    /// <summary>The slot of the first finished building of that kind in the current city, or -1.</summary>
    public int getPositionForType(int buildingTypeId) =>
        getAllOfType(buildingTypeId, CurrentCity) is [var first, ..] ? first.AsSlot.Slot : -1;

    /// <summary>The city as the tree names it: "city" and its id.</summary>
    public HashObject? getBuildingObjById(string cityId, int bid) =>
        seed.At("buildings", cityId) is { HasChildren: true } slots ? slots.Table.Values.FirstOrDefault(record => record.AsSlot.Id == bid) : null;

    public bool isEmptySlot(int slotId) => Slot(CurrentCity, slotId) == null;

    /// <summary>The current city may have one more of that kind.</summary>
    public bool validBuilding(int buildingTypeId) => nonUniqueBuildingIds.Contains(buildingTypeId) || getCountForType(buildingTypeId, CurrentCity) == 0;

    /// <summary>What may be built on a slot of the current city.</summary>
    public EmptySlotInfo[] emptySlotInfo(int slotId)
    {
        var kinds = slotId switch
        {
            1 => allBuildingTypeIds.Take(1),
            >= FirstFieldSlot => allBuildingTypeIds.Skip(1).Take(4),
            > 1 => allBuildingTypeIds.Skip(5),
            _ => [],
        };
        return kinds.Where(validBuilding).Select(kind => new EmptySlotInfo { buildingTypeId = kind }).ToArray();
    }

    public static bool IsFieldBuilding(int id) => id is >= 1 and <= 4;
    public bool IsShowInFileds(int buildingTypeId) => IsFieldBuilding(buildingTypeId);

    /// <summary>The level's permission for a city of that order.</summary>
    public bool CanBuildInThisCity(int buildingTypeId, int curLevel, int cityOrder) =>
        BuildRules.AllowsCity(Table.getNeedCityOrder(buildingTypeId, curLevel), cityOrder);

    /// <summary>How many marches may be out.</summary>
    public int getMaxMarchCount()
    {
        Technology.Instance.InitTechnologyList();
        return OwnSources.Here.Marches;
    }

    /// <summary>Takes the items that a level costs from the inventory.</summary>
    public void subtractBuildingLevleUpItem(int btypeId, int targetLevel)
    {
        foreach (var (item, count) in LevelUpItems(btypeId, targetLevel)) MyItems.Instance.subtractItem(item, count);
    }

    public void refundBuildingLevleUpItem(int btypeId, int targetLevel)
    {
        foreach (var (item, count) in LevelUpItems(btypeId, targetLevel)) MyItems.Instance.AddItem(item, count);
    }

    private static IEnumerable<(int Item, int Count)> LevelUpItems(int type, int level) =>
        Table.getBuildNeedItems(type, level).Select(item => (_Global.INT32(item["itemId"]), _Global.INT32(item["num"]))).Where(item => item.Item2 > 0);

    /// <summary>The record of a slot; null for an empty one.</summary>
    internal HashObject? Slot(int cityId, int slotId) => City(cityId)?["pos" + Text(slotId)];

    private HashObject? City(int cityId) => seed.At("buildings", "city" + Text(cityId));

    private IEnumerable<int> CityIds() => seed["cities"]?.Select(city => _Global.INT32(city.Value["a0"])) ?? [];

    private static int TypeOf(HashObject record) => record.AsSlot.Type;
    private static int LevelOf(HashObject record) => record.AsSlot.Level;

    /// <summary>A kind of building that a slot can take.</summary>
    public sealed class EmptySlotInfo
    {
        public int buildingTypeId;
        public bool valid = true;
    }
}
