using System.Globalization;

namespace Highmarch.Client;

// What the cities produce, and when further ones may be founded.
public sealed partial class UpdateSeed
{
    private const int FirstScene = 1;

    /// <summary>A figure of the news, and its place among a city's own figures.</summary>
    private readonly record struct Figure(string Told, string Group, string Place, bool Long = true);

    private static readonly Figure[] Stats =
    [
        new("population", "pop", "a0", false), new("laborPopulation", "pop", "a3", false), new("populationCap", "pop", "a1", false),
        new("gold", "gold", "a0"), new("taxRate", "gold", "a1", false), new("happiness", "pop", "a2", false), new("songEnd", "pop", "a4"),
        new("feastEnd", "pop", "a5"),
    ];

    private static readonly Figure[] Resources = Enumerable.Range(1, 8).Select(id => id.ToString(CultureInfo.InvariantCulture)).SelectMany(id => (Figure[])
    [
        new($"resource{id}x3600", "rec" + id, "a0"), new($"resource{id}Productivity", "rec" + id, "a2"),
        new($"resource{id}Capx3600", "rec" + id, "a1"), new($"resource{id}Upkeep", "rec" + id, "a3"),
    ]).ToArray();

    /// <summary>Merges the news of all cities, and what the player himself has gained. The answer to any order may bring them, too.</summary>
    public bool update_seed(HashObject? node)
    {
        if (node == null) return false;
        if (!Owned.Instance.IsNews(node)) return true;
        TakeFigures(node);
        TakeGains(node);
        return true;
    }

    /// <summary>What the cities have and yield.</summary>
    internal void TakeFigures(HashObject node)
    {
        var produced = false;
        foreach (var (id, city) in node["city"] ?? [])
        {
            if (city["production"] is not { } production) continue;
            Take(Stats, production, "citystats", "city" + id);
            Take(Resources, production, "resources", "city" + id);
            TakeReturnedHeroes(production);
            produced = true;
        }
        if (produced) Resource.Instance.UpdateRecInfo();
    }

    /// <summary>What the player himself has gained. He may be told of it on the screen.</summary>
    internal void TakeGains(HashObject node)
    {
        if (node["xp"] is { } xp)
        {
            seed["xp"] = xp;
            MenuMgr.Instance?.mainChrom?.UpdateData();
            if (GameMain.Instance.getScenceLevel() > FirstScene) LevelUp.Instance.check();
        }
        if (node["vip"] is { } vip) TakeVip(vip);
        if (node["avaBarrackEffect"] is { } effect) seed["avaBarrackEffect"] = effect;
        if (node["city"] is { } cities) TakeSkins(cities.Where(city => city.Value["citySkin"] != null).Select(city => KeyValuePair.Create(city.Key, city.Value["citySkin"]!)));
    }

    private void Take(Figure[] figures, HashObject production, string part, string city)
    {
        var to = seed.Make(part, city);
        foreach (var figure in figures)
            if (production[figure.Told] is { } told)
                to.Make(figure.Group, figure.Place).Value = figure.Long ? _Global.INT64(told) : _Global.INT32(told);
    }

    /// <summary>Heroes who have come home rest for a time.</summary>
    public static void TakeReturnedHeroes(HashObject? production)
    {
        foreach (var (_, hero) in production?["returnHero"] ?? [])
            HeroManager.Instance.SetHeroSleepStatus(_Global.INT64(hero["userHeroId"]), _Global.INT32(hero["sleepExpireTime"]), _Global.INT32(hero["totalSleepTime"]));
    }

    private static void TakeSkins(IEnumerable<KeyValuePair<string, HashObject>> told)
    {
        var skins = new Dictionary<int, HashObject>();
        foreach (var (city, skin) in told) skins[_Global.INT32(city)] = skin;
        CitySkinDataManager.Instance.RefreshPlayerCitySkinData(skins);
        if (skins.Count > 0) GameMain.Instance.CitySkinUpdate();
    }

    /// <summary>Tells each further city when it may be founded. One that has no time any more is closed again.</summary>
    public void updateCityComingTime()
    {
        var cities = CityQueue.instance.Cities;
        foreach (var city in cities.Take(CityQueue.instance.MaxReleasedCityCnt).Skip(1))
        {
            if (seed.At("cityReleaseTime", "city" + city.citySequence) is { } time)
            {
                (city.UnblockedTime, city.isOpenedByServer) = (_Global.INT64(time), true);
                continue;
            }
            city.UnblockedTime = GameMain.unixtime - 1;
            if (!city.isOpenedByServer) continue;
            city.isOpenedByServer = false;
            (MenuMgr.Instance?.getMenu("Cities") as ICityListMenu)?.ShowCities(cities);
        }
    }
}
