using System.Globalization;

namespace Highmarch.Rules;

/// <summary>Troops and wall defences: what they cost, need and can do. The type letter that most lookups take is not used.</summary>
public sealed class GDS_Troop : GDS_Table<DataTable.Troop>
{
    /// <summary>Ids below are troops ("u"), the others wall defences ("f").</summary>
    public const int MAX_UNIT = 50;

    const string ItemKind = "8_", TroopKind = "20_";

    public override string FileName => "troop";

    /// <summary>The troops, no wall defences, as "u" + id in table order.</summary>
    public List<string> GetTroopIDs() => [.. Rows.Where(row => row.ID < MAX_UNIT).Select(row => string.Create(CultureInfo.InvariantCulture, $"u{row.ID}"))];

    /// <summary>All troops, or all wall defences, in table order.</summary>
    public IEnumerable<DataTable.Troop> OfKind(string troopType) => Rows.Where(row => row.ID < MAX_UNIT == (troopType == "u"));

    public bool IsTroop(string troopType, int troopId) =>
        (troopType == "u" && troopId is >= 0 and < MAX_UNIT || troopType == "f" && troopId >= MAX_UNIT) && GetItemById(troopId) != null;

    public int GetAttributeFromAttrType(string troopType, int troopId, int attrType) => GetItemById(troopId) is not { } row ? 0 : attrType switch
    {
        0 => row.LIFE,
        1 => row.ATTACK,
        2 => row.SPEED,
        3 => row.LOAD,
        4 => row.UPKEEP,
        5 => row.SPACE,
        6 => row.MIGHT,
        7 => row.TIER,
        8 => row.LIFE_RATE,
        9 => row.ATTACK_RATE,
        10 => row.TRAINABLE,
        11 => row.Type,
        12 => row.AVA_SPEED,
        _ => 0,
    };

    /// <summary>0 <c>Gold</c>, 1 <c>Food</c>, 2 <c>Wood</c>, 3 <c>Stone</c>, 4 <c>Iron</c>, 5 <c>Population</c>, 6 <c>Time</c>; never below 0.</summary>
    public int GetTrainCostResource(string troopType, int troopId, int resourceId) => GetItemById(troopId) is not { } row ? 0 : Math.Max(0, resourceId switch
    {
        0 => row.Gold,
        1 => row.Food,
        2 => row.Wood,
        3 => row.Stone,
        4 => row.Iron,
        5 => row.Population,
        6 => row.Time,
        _ => 0,
    });

    public int GetTrainBaseTime(string troopType, int troopId) => Math.Max(0, GetItemById(troopId)?.Time ?? 0);

    public HashObject? GetTrainCostData(string troopType, int troopId) => GetCostData(troopType, troopId);

    /// <summary>"a0" gold to "a4" ore, "a5" population, "a6" time, "a7" Roziri; null without a row.</summary>
    public HashObject? GetCostData(string troopType, int troopId) => GetItemById(troopId) is { } row
        ? Requirements.Costs(row.Gold, row.Food, row.Wood, row.Stone, row.Iron, row.Population, row.Time, row.Roziri)
        : null;

    /// <summary>The items that the training needs: nodes with "itemId" and "num".</summary>
    public List<HashObject> GetTrainNeedItems(string troopType, int troopId) => Requirements.Items(GetItemById(troopId)?.REQUIREMENT);

    /// <summary>A child "r" + kind and id for each requirement; null without a row.</summary>
    public HashObject? GetRequirementData(string troopType, int troopId) =>
        GetItemById(troopId) is { } row ? Requirements.Tree(row.REQUIREMENT, '*') : null;

    public int GetTroopMight(string troopType, int troopId) => GetItemById(troopId)?.MIGHT ?? 0;

    /// <summary>Gold, food, wood, stone, ore, two places that stay 0, Roziri.</summary>
    public int[] GetTroopHealCostData(int troopId) => GetItemById(troopId) is { } row
        ? [row.CURE_GOLD, row.CURE_FOOD, row.CURE_WOOD, row.CURE_STONE, row.CURE_IRON, 0, 0, row.CURE_ROZIRI]
        : new int[8];

    public int GetTroopHealCostTime(int troopId) => GetItemById(troopId)?.CURE_TIME ?? 0;

    /// <summary>The troops that the training uses up: nodes with "troopId" and "num".</summary>
    public List<HashObject> GetTrainNeedTroops(string troopType, int troopId) =>
        [.. GetResourceRequeire(troopType, troopId).troopRequire.Select(need => Requirements.Pair("troopId", need.troopId, need.troopCnt))];

    /// <summary>The troops and items that the training uses up.</summary>
    public ResourceRequire GetResourceRequeire(string troopType, int troopId)
    {
        var needs = new ResourceRequire();
        foreach (var need in Cells.Pairs(GetItemById(troopId)?.REQUIREMENT, '*'))
            if (need.Key.StartsWith(TroopKind)) needs.troopRequire.Add(new(Cells.Int(need.Key[TroopKind.Length..]), need.Number));
            else if (need.Key.StartsWith(ItemKind)) needs.itemRequire.Add(new(Cells.Int(need.Key[ItemKind.Length..]), need.Number));
        return needs;
    }

    public sealed class ResourceRequire
    {
        public List<TroopRequire> troopRequire = [];
        public List<ItemRequire> itemRequire = [];
    }

    public readonly struct TroopRequire(int troopId, int troopCnt)
    {
        public readonly int troopId = troopId;
        public readonly int troopCnt = troopCnt;
    }

    public readonly struct ItemRequire(int itemId, int itemCnt)
    {
        public readonly int itemId = itemId;
        public readonly int itemCnt = itemCnt;
    }
}
