using System.Globalization;

namespace Highmarch.Client;

// What the cities yield and eat each hour.
public sealed partial class Resource
{
    /// <summary>After all bonuses and upkeep; below 0 when more is eaten than grown.</summary>
    public long getFinalResourceProductivity(int cityId, int resourceType) => resourceType == 0
        ? TaxRevenue(cityId)
        : ProductionRules.Hourly(seed, Key(cityId), resourceType, GameMain.unixtime, OwnSources.Here.OfProduction(resourceType));

    /// <summary>By how much all bonuses multiply a production; 1 without them.</summary>
    public float getTotalBonus(int resourceType, bool bonus, int cityId) =>
        bonus ? ProductionRules.Factor(seed, Key(cityId), resourceType, GameMain.unixtime, OwnSources.Here.OfProduction(resourceType)) : 1;

    /// <summary>What heroes add, as a ratio and not in per cent.</summary>
    public float getHeroBonus(int resourceType) => OwnSources.Here.OfProduction(resourceType).Hero;

    /// <summary>What the player's rank adds, in per cent.</summary>
    public static int getVipBonus(int resourceType) => RankRules.Production(OwnSources.Here.OpenVip, resourceType);

    /// <summary>What a running boost adds, in per cent.</summary>
    public int getItemBonus(int resourceId) => ProductionRules.Boost(seed, resourceId, GameMain.unixtime);
    /// <summary>What the city's wild lands add, in per cent.</summary>
    public int getWildernessBonus(int cityId, int resourceType) => ProductionRules.Wilds(seed, Key(cityId), resourceType);
    /// <summary>What the city's praefect adds, in per cent.</summary>
    public int getPraefectBonus(int cityId) => ProductionRules.Praefect(seed, Key(cityId));

    /// <summary>Percent of studies and technologies, to be shown.</summary>
    public float getResearchBonus(int resourceId) =>
        (Research.Instance.bonusForType(Research.Instance.getTechIdByResource(resourceId)) + Technology.Instance.BonusForType(resourceId)) * 100;

    /// <summary>Before bonuses; 0 for a city that is not the player's.</summary>
    public int getResourceHourlyProduction(int resourceType, int cityId) =>
        seed["cities"]?.Any(city => _Global.INT32(city.Value["a0"]) == cityId) == true ? GetBaseProduction(resourceType, cityId) : 0;

    public int GetBaseProduction(int resourceId, int cityId) =>
        (int)seed.At("resources", Key(cityId), "rec" + resourceId.ToString(CultureInfo.InvariantCulture)).AsStore.Yield;

    public long TaxRevenue(int cityId) =>
        ProductionRules.Gold(seed, Key(cityId), GameMain.unixtime, OwnSources.Here.OfProduction(0));

    /// <summary>The people who stay in the end when they pay that tax, and the gold that they bring each hour.</summary>
    public (long People, long Gold) AtTax(int rate, int cityId)
    {
        var people = ProductionRules.People(populationCap(cityId), ProductionRules.Happiness(rate));
        return (people, ProductionRules.Gold(seed, ProductionRules.PlainTax(people, rate), GameMain.unixtime, OwnSources.Here.OfProduction(0)));
    }

    /// <summary>The same in words, with a warning when they are too few for the fields.</summary>
    public string TellTax(int rate, long needed, int cityId)
    {
        var (people, gold) = AtTax(rate, cityId);
        var (song, feast) = (SongEnd(cityId), FeastEnd(cityId));
        // A feast keeps those who would leave, and nobody else away.
        var key = people < populationCount(cityId) && feast > Math.Max(song, GameMain.unixtime) ? "OpenPalace.TaxAfterTheFeast"
            : song > GameMain.unixtime ? "OpenPalace.TaxAfterTheSong" : "OpenPalace.TaxLeadsTo";
        var text = Datas.getArStringWithParams(key, rate, _Global.NumFormat(people), _Global.NumFormat(gold));
        return people < needed ? text + " " + Datas.getArStringWithParams("OpenPalace.TaxStopsFields", _Global.NumFormat(needed)) : text;
    }

    /// <summary>The people who stay in the end when a cottage of that level is gone.</summary>
    public long PeopleWithout(int cottage, int cityId) =>
        ProductionRules.People(populationCap(cityId) - BuildRules.HouseRoom(cottage), ProductionRules.Happiness(taxRate(cityId)));

    public long TaxRevenueBase(int cityId) => (long)ProductionRules.PlainTax(seed, Key(cityId));

    /// <summary>The boost that doubles the taxes runs.</summary>
    public bool TaxItemBouns() => GameMain.unixtime < ProductionRules.BoostEnd(seed, 0);

    /// <summary>What the troops eat each hour; nothing while that is suspended.</summary>
    public long GetFoodUpkeep(int cityId)
    {
        var order = GameMain.Instance.getCityOrderWithCityId(cityId).ToString(CultureInfo.InvariantCulture);
        return GameMain.unixtime < _Global.INT64(seed.At("bonus", "bC3400", "bT340" + order)) ? 0 : City(cityId)?.resources[1].upkeep ?? 0;
    }

    /// <summary>What the knights in office are paid each hour.</summary>
    public long GetGoldUpkeep(int cityId) => General.Instance.getLeadersalarySum(cityId);
}
