using ResourceType = Highmarch.Rules.Constant.ResourceType;
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// What the cities have and yield. It is read anew from the player's tree after each change there; between two refreshes
/// the current city's wood, stone and ore grow every second, so that the counters move.
/// </summary>
public sealed partial class Resource
{
    private const int PerHour = 3600;
    private static readonly int[] Stored = [1, 2, 3, 4, 7];

    private HashObject seed = new();
    private long goldBase, foodBase, lumberBase, ironBase, stoneBase, roziriBase;
    private float lumberPro, ironPro, stonePro;
    private long goldCnt, foodCnt, lumberCnt, ironCnt, roziriCnt, stoneCnt;
    private long recUpdateTime;
    private readonly Dictionary<string, CityResource> cityResourceHash = [];
    private bool carmotOpen;

    public static Resource Instance => Stage.Current.One<Resource>();

    private static int CurrentCity => GameMain.Instance.getCurCityId();

    public void init(HashObject seed)
    {
        this.seed = seed;
        UpdateRecInfo();
    }

    public void InitAfterChangeCity() => UpdateRecInfo();

    /// <summary>Reads everything anew. Whoever changed amounts in the player's tree calls it right after.</summary>
    public void UpdateRecInfo()
    {
        if (seed["resources"] is { HasChildren: true } cities)
            foreach (var (city, stores) in cities.Table) Read(city, stores);
        recUpdateTime = GameMain.unixtime;
        var current = CurrentCity;
        goldBase = getCountForTypeInSeed(0, current);
        foodBase = getCountForTypeInSeed(1, current);
        lumberBase = getCountForTypeInSeed(2, current);
        stoneBase = getCountForTypeInSeed(3, current);
        ironBase = getCountForTypeInSeed(4, current);
        roziriBase = getCountForTypeInSeed(7, current);
        ReadRates();
        carmotOpen = GetCastleLevel() >= Constant.RoziriLimitLevel;
        Update();
    }

    /// <summary>A bonus is another one now: the counters go on from what they show.</summary>
    public void UpdateRates()
    {
        Update();
        (lumberBase, stoneBase, ironBase, recUpdateTime) = (lumberCnt, stoneCnt, ironCnt, GameMain.unixtime);
        ReadRates();
    }

    private void ReadRates()
    {
        var current = CurrentCity;
        lumberPro = getFinalResourceProductivity(current, 2) / (float)PerHour;
        stonePro = getFinalResourceProductivity(current, 3) / (float)PerHour;
        ironPro = getFinalResourceProductivity(current, 4) / (float)PerHour;
    }

    /// <summary>Passes one second. Gold and food stand still between two refreshes.</summary>
    public void Update()
    {
        var seconds = GameMain.unixtime - recUpdateTime;
        lumberCnt = lumberBase + (long)(seconds * lumberPro);
        stoneCnt = stoneBase + (long)(seconds * stonePro);
        ironCnt = ironBase + (long)(seconds * ironPro);
        (roziriCnt, goldCnt, foodCnt) = (roziriBase, goldBase, foodBase);
    }

    /// <summary>What is there now; of the current city the moving counters.</summary>
    public long getCountForType(int resourceId, int cityId) => cityId != CurrentCity ? getCountForTypeInSeed(resourceId, cityId) : resourceId switch
    {
        ResourceType.GOLD => goldCnt,
        ResourceType.FOOD => foodCnt,
        ResourceType.LUMBER => lumberCnt,
        ResourceType.STONE => stoneCnt,
        ResourceType.IRON => ironCnt,
        ResourceType.ROZIRI => carmotOpen ? roziriCnt : 0,
        ResourceType.POPULATION or ResourceType.POPULATIONCAP or ResourceType.LABORFORCE => getCountForTypeInSeed(resourceId, cityId),
        _ => 0,
    };

    /// <summary>What was there at the last refresh.</summary>
    public long getCountForTypeInSeed(int resourceId, int cityId) => resourceId switch
    {
        ResourceType.POPULATION => City(cityId)?.population ?? 0,
        ResourceType.POPULATIONCAP => City(cityId)?.populationCap ?? 0,
        ResourceType.LABORFORCE => City(cityId)?.populationLabor ?? 0,
        >= 0 and < 8 => City(cityId)?.resources[resourceId].count ?? 0,
        _ => 0,
    };

    public int populationCount(int cityId) => City(cityId)?.population ?? 0;
    public int populationCap(int cityId) => City(cityId)?.populationCap ?? 0;
    public int populationLabor(int cityId) => City(cityId)?.populationLabor ?? 0;
    public int populationIdle(int cityId) => City(cityId)?.populationIdl ?? 0;
    public int populationHappiness(int cityId) => City(cityId)?.populationHappiness ?? 0;
    /// <summary>Until then a song keeps the people happy, whatever they pay.</summary>
    public long SongEnd(int cityId) => _Global.INT64(seed.At("citystats", Key(cityId), "pop", "a4"));
    /// <summary>Until then nobody leaves the city, for there is a feast.</summary>
    public long FeastEnd(int cityId) => _Global.INT64(seed.At("citystats", Key(cityId), "pop", "a5"));
    public int taxRate(int cityId) => _Global.INT32(seed.At("citystats", Key(cityId), "gold", "a1"));
    /// <summary>How much of the resource the city can hold; 0 for gold, which has no limit.</summary>
    public long GetLimitForType(int resourceId, int cityId) => City(cityId)?.resources[resourceId].cap ?? 0;

    public int GetCastleLevel() => GetCastleLevel(CurrentCity);
    public int GetCastleLevel(int cityId) => _Global.INT32(seed.At("buildings", Key(cityId), "pos0", "a1"));

    /// <summary>The icon of a resource, null for what has none.</summary>
    public ITexture? getResourceTexure(int type) => type switch
    {
        ResourceType.GOLD => "resource_Gold_icon",
        ResourceType.FOOD => "resource_Food_icon",
        ResourceType.LUMBER => "resource_Wood_icon",
        ResourceType.STONE => "resource_Stone_icon",
        ResourceType.IRON => "resource_Ore_icon",
        ResourceType.ROZIRI => "resource_Steel_icon",
        _ => null,
    } is { } name ? TextureMgr.Instance.LoadTexture(name, TextureType.ICON) : null;

    private void Read(string city, HashObject stores)
    {
        if (!cityResourceHash.TryGetValue(city, out var record)) cityResourceHash[city] = record = new();
        var people = seed.At("citystats", city, "pop");
        record.population = _Global.INT32(people?["a0"]);
        record.populationCap = _Global.INT32(people?["a1"]);
        record.populationHappiness = _Global.INT32(people?["a2"]);
        record.populationLabor = _Global.INT32(people?["a3"]);
        record.populationIdl = record.population - record.populationLabor;
        record.taxRate = _Global.FLOAT(seed.At("citystats", city, "gold", "a1"));
        var gold = record.resources[0];
        gold.boostTime = ProductionRules.BoostEnd(seed, 0);
        gold.baseProduct = (long)(record.taxRate / 100 * record.population * (GameMain.unixtime < gold.boostTime ? 2 : 1));
        gold.count = _Global.INT64(seed.At("citystats", city, "gold", "a0"));
        foreach (var id in Stored)
        {
            var (store, info) = (stores["rec" + id.ToString(CultureInfo.InvariantCulture)].AsStore, record.resources[id]);
            info.ID = id;
            info.count = store.Amount / PerHour;
            info.cap = store.Room / PerHour;
            info.baseProduct = store.Yield;
            info.upkeep = id == Constant.ResourceType.FOOD ? store.Upkeep : 0;
            info.boostTime = ProductionRules.BoostEnd(seed, id);
        }
    }

    private CityResource? City(int cityId) => cityResourceHash.GetValueOrDefault(Key(cityId));

    private static string Key(int cityId) => "city" + cityId.ToString(CultureInfo.InvariantCulture);
}
