namespace Highmarch.Rules;

/// <summary>What each level of each building costs, needs, gives and looks like.</summary>
public sealed partial class GDS_Building : GDS_LevelTable<DataTable.Building>
{
    const int MaxPrestige = 3;

    public override string FileName => "building";

    /// <summary>The order of the city that the level needs, as text; empty without a row.</summary>
    public string getNeedCityOrder(int id, int level) => GetItemById(id, level) is { } row ? _Global.ToString(row.City) : "";

    public int getBuildingTopLevel(int id) => TopLevel(id);

    /// <summary>0 <c>Gold</c>, 1 <c>Food</c>, 2 <c>Wood</c>, 3 <c>Stone</c>, 4 <c>Iron</c>, 5 <c>Population</c>, 6 <c>Time</c>, 7 <c>Roziri</c>.</summary>
    public int getCostResource(int id, int level, int resourceId) => GetItemById(id, level) is not { } row ? 0 : resourceId switch
    {
        0 => row.Gold,
        1 => row.Food,
        2 => row.Wood,
        3 => row.Stone,
        4 => row.Iron,
        5 => row.Population,
        6 => row.Time,
        7 => Cells.Int(row.Roziri),
        _ => 0,
    };

    public int getBuildBaseTimeForLevel(int id, int level) => GetItemById(id, level)?.Time ?? 0;

    /// <summary>The items that the level needs: nodes with "itemId" and "num".</summary>
    public IEnumerable<HashObject> getBuildNeedItems(int id, int level)
    {
        foreach (var need in Requirements.Items(GetItemById(id, level)?.REQUIREMENT)) yield return need;
    }

    /// <summary>A child "r" + kind and id for each requirement of the level; none without a row.</summary>
    public HashObject getBuildRequirementData(int id, int level) => Requirements.Tree(GetItemById(id, level)?.REQUIREMENT, '*');

    /// <summary>"a0" gold to "a4" ore, "a5" population, "a6" time, "a7" the text of the Roziri cost; null without a row.</summary>
    public HashObject? getBuildCostData(int id, int level)
    {
        if (GetItemById(id, level) is not { } row) return null;
        var costs = Requirements.Costs(row.Gold, row.Food, row.Wood, row.Stone, row.Iron, row.Population, row.Time);
        costs.Add("a7", row.Roziri);
        return costs;
    }

    /// <summary>The amount of one effect; the last entry counts when the effect is named more than once.</summary>
    public int getBuildingEffect(int id, int level, int effectType)
    {
        Span<char> key = stackalloc char[11];
        effectType.TryFormat(key, out var length);
        return getBuildingEffect(id, level, key[..length]);
    }

    /// <summary>The amount of an effect that has a longer name, such as "6_1".</summary>
    public int getBuildingEffect(int id, int level, ReadOnlySpan<char> effectType)
    {
        var amount = 0;
        foreach (var effect in Cells.Pairs(GetItemById(id, level)?.EFFECT, '*'))
            if (effect.Key.SequenceEqual(effectType)) amount = effect.Number;
        return amount;
    }

    /// <summary>How many marches the level allows: what follows the third character of the second effect.</summary>
    public int getMaxMarch(int id, int level)
    {
        var effect = Cells.Entry(GetItemById(id, level)?.EFFECT, '*', 1);
        return effect.Length > 3 ? Cells.Int(effect[3..]) : 0;
    }

    public string getBuildingIconName(int id, int level) => GetItemById(id, level)?.Icon ?? "";

    public string getBuildingImgName(int id, int level) => GetItemById(id, level)?.Image ?? "";

    /// <summary>The picture's name; a building without one fails with a <see cref="DebugException"/>.</summary>
    public string getBuildingImgNameWithThrow(int id, int level) => GetItemById(id, level) switch
    {
        null => throw new DebugException("data is null"),
        { Image: "" } => throw new DebugException("Unknown error"),
        { } row => row.Image,
    };

    public sealed class DebugException(string message) : Exception(message);
}
