/*
 * Works out what each of the five resources yields and which bonuses make it up. InitResourceData
 * fills arrays indexed by resource id, and pushSubResource turns one resource's figures into text
 * and slides in the page of details. Gold, id 0, comes from the tax and has its own figures; the
 * other four share one set. The bonuses are whole percents, so 15 means 15%.
 */
namespace Highmarch.Client;

// The figures behind each production, by resource id.
public sealed partial class OverviewContent
{
    private long[] g_curProduction = new long[5];
    private float[] g_baseProduction = new float[5], g_otherBonus = new float[5], g_totalBonus = new float[5], g_totalBonusAmount = new float[5];
    private long[] g_quartermasterBonus = new long[5], g_researchBonus = new long[5], g_wildsBonus = new long[5], g_itemBonus = new long[5];
    private long g_upKeep;

    /// <summary>
    /// Reads g_curCityID, so setData must have set the city before this runs.
    /// </summary>
    public void InitResourceData()
    {
        var (model, city) = (Resource.Instance, g_curCityID);
        // New arrays are made each time, so one already handed to the resource page is not changed
        // under it.
        g_curProduction = new long[5];
        (g_baseProduction, g_otherBonus, g_totalBonus, g_totalBonusAmount) = (new float[5], new float[5], new float[5], new float[5]);
        (g_quartermasterBonus, g_researchBonus, g_wildsBonus, g_itemBonus) = (new long[5], new long[5], new long[5], new long[5]);
        g_curProduction[0] = model.TaxRevenue(city);
        g_baseProduction[0] = model.TaxRevenueBase(city);
        g_upKeep = model.GetFoodUpkeep(city);
        for (var id = 0; id < 5; id++)
        {
            // The hero's part is a fraction and the VIP's a percent: 0.15 and 5 give 15 + 5 = 20.
            g_otherBonus[id] = 100 * model.getHeroBonus(id) + Resource.getVipBonus(id);
            g_totalBonus[id] = g_otherBonus[id];
            // Gold has its base and yield from the tax above; its further bonuses are added up in
            // GoldFigures.
            if (id == 0) continue;
            g_baseProduction[id] = model.GetBaseProduction(id, city);
            g_quartermasterBonus[id] = model.getPraefectBonus(city);
            // Halves go to the even number: 12.5 becomes 12, and 13.5 becomes 14.
            g_researchBonus[id] = (long)MathF.Round(model.getResearchBonus(id), MidpointRounding.ToEven);
            g_wildsBonus[id] = model.getWildernessBonus(city, id);
            g_itemBonus[id] = model.getItemBonus(id);
            g_totalBonus[id] += g_quartermasterBonus[id] + g_researchBonus[id] + g_wildsBonus[id] + g_itemBonus[id];
            g_curProduction[id] = model.getFinalResourceProductivity(city, id);
            // The gain in units, not percent: a base of 1000 with bonuses of 75 in all gives 750.
            g_totalBonusAmount[id] = MathF.Round(g_baseProduction[id] * g_totalBonus[id] * 0.01f, MidpointRounding.ToEven);
        }
    }

    /// <summary>Slides in what one production is made of.</summary>
    public void pushSubResource(int type)
    {
        // The order of the figures is what the page of details receives: eight for a field, nine
        // for gold.
        object[] figures = type == Constant.ResourceType.GOLD ? GoldFigures() :
        [
            g_baseProduction[type], g_quartermasterBonus[type], g_researchBonus[type], g_wildsBonus[type], g_itemBonus[type],
            g_otherBonus[type], g_totalBonus[type], g_totalBonusAmount[type],
        ];
        resourceSubContent.setData(figures.Select(_Global.GetString).ToArray(), type);
        controller.push(resourceSubContent);
    }

    private object[] GoldFigures()
    {
        var technology = 100 * Technology.Instance.getGoldProductionIncrease();
        var boost = Resource.Instance.TaxItemBouns() ? 100 : 0;
        // Each part is rounded before adding: 10.5 and 12.5 give 10 + 12 = 22, not 23. With a
        // boost of 100 the sum is 122, and a base of 2000 then gains 2440.
        var sum = boost + (long)Whole(g_otherBonus[0]) + (long)Whole(technology);
        return
        [
            g_baseProduction[0], g_lastTax, technology, Resource.Instance.populationCount(g_curCityID), General.Instance.getLeadersalarySum(g_curCityID),
            boost + "%", g_otherBonus[0], sum, Whole(g_baseProduction[0] * sum * 0.01f),
        ];

        static float Whole(float number) => MathF.Round(number, MidpointRounding.ToEven);
    }

    public void popSubResource() => controller.pop();
}
