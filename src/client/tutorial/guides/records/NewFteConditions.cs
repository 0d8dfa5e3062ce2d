using static Highmarch.Client.NewFteConstants;

namespace Highmarch.Client;

/// <summary>Something that must hold before a guide opens.</summary>
public abstract class NewFteCondition
{
    public abstract bool IsMeetCondition();
}

/// <summary>All that must hold before a guide opens.</summary>
public sealed class NewFteConditions
{
    /// <summary>By the words that a condition's name has in it; the first word that fits counts.</summary>
    private static readonly (string Key, Func<HashObject, NewFteCondition> Make)[] Kinds =
    [
        (ConditionTypeKey.PrevFteId, node => new NewFteConditionPrevFteId(_Global.INT32(node))),
        (ConditionTypeKey.Building, node => new NewFteConditionBuilding(_Global.INT32(node["BuildingId"]), _Global.INT32(node["BuildingLevel"]))),
        (ConditionTypeKey.OpenMenu, node => new NewFteConditionMenu(_Global.GetString(node))),
        (ConditionTypeKey.TabControlIndex, node => new NewFteConditionTabIndex(_Global.GetString(node))),
    ];

    public List<NewFteCondition> AndConditions { get; } = [];

    public static NewFteConditions? BuildFromJson(HashObject? node)
    {
        if (node == null) return null;
        var all = new NewFteConditions();
        foreach (var (name, data) in node)
            if (CreateCondition(name, data) is { } condition) all.AndConditions.Add(condition);
        return all;
    }

    /// <summary>Makes a condition by its name; null for one without a known word.</summary>
    public static NewFteCondition? CreateCondition(string name, HashObject data)
    {
        foreach (var (key, make) in Kinds)
            if (name.Contains(key, StringComparison.Ordinal)) return make(data);
        return null;
    }
}
