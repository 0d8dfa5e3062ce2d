using ResourceType = Highmarch.Rules.Constant.ResourceType;
using System.Collections;

namespace Highmarch.Client;

// Amounts that the player spends and gets, and lists for marches and boosts.
public sealed partial class Resource
{
    /// <summary>
    /// Changes an amount in the player's tree, unless the server's answer has just told it. Counters follow with the next <see cref="UpdateRecInfo"/>, which
    /// the caller runs after his last change.
    /// </summary>
    public void addToSeed(int resourceId, long amount, int cityId)
    {
        if (Owned.Instance.IsTold(cityId, Told(resourceId))) return;
        var (figure, have) = resourceId switch
        {
            ResourceType.GOLD => (seed.Make("citystats", Key(cityId), "gold", "a0"), getCountForType(0, cityId)),
            ResourceType.POPULATION => (seed.Make("citystats", Key(cityId), "pop", "a0"), populationCount(cityId)),
            ResourceType.POPULATIONCAP => (seed.Make("citystats", Key(cityId), "pop", "a1"), populationCap(cityId)),
            ResourceType.LABORFORCE => (seed.Make("citystats", Key(cityId), "pop", "a3"), populationLabor(cityId)),
            // Below castle 22 the counter of carmot shows nothing, but what was saved is still there.
            ResourceType.ROZIRI => (null, getCountForTypeInSeed(7, cityId)),
            _ => (null, getCountForType(resourceId, cityId)),
        };
        if (figure != null)
        {
            figure.Value = amount + have;
            return;
        }
        var store = Store(resourceId, cityId);
        store.Amount = (amount + have) * PerHour;
    }

    /// <summary>Takes the costs that a reply names from the current city's amounts, none of which falls below 0.</summary>
    public void UpdateResour(object? hash)
    {
        var costs = hash as HashObject ?? new HashObject(hash as IDictionary);
        Pay(ResourceType.GOLD, ref goldBase);
        Pay(ResourceType.FOOD, ref foodBase);
        Pay(ResourceType.STONE, ref stoneBase);
        Pay(ResourceType.IRON, ref ironBase);
        Pay(ResourceType.ROZIRI, ref roziriBase);
        Pay(ResourceType.LUMBER, ref lumberBase);

        void Pay(int resource, ref long amount)
        {
            if (Owned.Instance.IsTold(CurrentCity, Told(resource))) return;
            amount = Math.Max(0, amount - _Global.INT64(costs[resource == ResourceType.GOLD ? "costGold" : "costRs" + Text(resource)]));
        }
    }

    public List<ResourceVO> getTransPortResourceList(int cityId) => getTransPortResourceList(cityId, null);

    /// <summary>Rows for a transport. Five limits (or six, the last for carmot) choose what a march can carry of each.</summary>
    public List<ResourceVO> getTransPortResourceList(int cityId, long[]? res)
    {
        var rows = Enumerable.Range(0, 5).Select(id => InitResourceVOInternal(cityId, id)).ToList();
        if (res is not { Length: 5 or 6 }) return rows;
        if (res.Length == 6) rows.Add(InitResourceVOInternal(cityId, 7));
        for (var i = 0; i < rows.Count; i++) rows[i].selectNum = Math.Min(rows[i].owned, res[i]);
        return rows;
    }

    public ResourceVO InitResourceVOInternal(int cityId, int resId) => new()
    {
        id = resId, owned = getCountForType(resId, cityId), name = RequirementRows.ResourceName(resId),
    };

    /// <summary>What the screen of production boosts shows of a resource of the current city.</summary>
    public Hashtable getData(int type)
    {
        var city = CurrentCity;
        return new()
        {
            ["ID"] = type,
            ["owned"] = getCountForTypeInSeed(type, city),
            ["product"] = getFinalResourceProductivity(city, type),
            ["cap"] = type == 0 ? 0 : GetLimitForType(type, city),
            ["upkeep"] = type == 0 ? GetGoldUpkeep(city) : GetFoodUpkeep(city),
        };
    }

    /// <summary>The figure's name in the server's news.</summary>
    private static string Told(int resourceId) => resourceId switch
    {
        ResourceType.GOLD => "gold",
        ResourceType.POPULATION => "population",
        ResourceType.POPULATIONCAP => "populationCap",
        ResourceType.LABORFORCE => "laborPopulation",
        _ => $"resource{Text(resourceId)}x3600",
    };

    private StoreRecord Store(int resourceId, int cityId) =>
        seed.Make("resources", Key(cityId), "rec" + resourceId.ToString(System.Globalization.CultureInfo.InvariantCulture)).AsStore;
}
