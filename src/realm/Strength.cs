/*
 * Gathers the figures of one city into a showSkill tree. Of finds the city that the form names,
 * makes one Bonuses for the current time and hands it to a helper for each section. Ratios pass
 * through Percent to become whole percents, while skin values are added as they come, so those
 * must be percents already.
 */
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>A city's strengths in figures, as its overview shows them: percents, unless the name tells of a count. What is left out reads as 0.</summary>
internal static class Strength
{
    public static HashObject Of(Call call)
    {
        var (city, tables) = (call.Player.City(call.Form, "cityId"), call.Realm.Tables);
        var (seed, bonuses, might) = (city.Player.Seed, new Bonuses(tables, city, call.Now), call.Player.Seed.Long("player", "might"));
        return Tree.Of(("showSkill", Tree.Of(
            ("might", might), ("totalMight", might),
            ("attack", Attack(city, tables, bonuses)), ("train", Training(bonuses)), ("hospital", Hospital(city, tables, bonuses)),
            ("economy", Economics(city, call, bonuses)))));
    }

    private static HashObject Attack(City city, Tables tables, in Bonuses bonuses)
    {
        // A count of marches, so the technologies enter with TechnologyValue and nothing passes
        // through Percent.
        var marches = tables.Get<GDS_Building>().getMaxMarch(Constant.Building.RALLY_SPOT, city.Level(Constant.Building.RALLY_SPOT))
            + bonuses.TechnologyValue(TechnologyEffect.Marches) + bonuses.TechnologyValue(TechnologyEffect.MoreMarches);
        // Read into locals first, because a local function such as Kind cannot use an in
        // parameter. All three kinds of troops show the same two figures, each in a tree of its
        // own.
        var (attack, life) = (bonuses.Skin(SkinTarget.Attack), bonuses.Skin(SkinTarget.Life));
        return Tree.Of(
            ("marchLimit", marches), ("marchSpeedup", Percent(bonuses.Technology(TechnologyEffect.MarchSpeed)) + bonuses.Skin(SkinTarget.MarchSpeed)),
            ("infantry", Kind()), ("cavalry", Kind()), ("archer", Kind()));

        HashObject Kind() => Tree.Of(("attack", attack), ("life", life));
    }

    private static HashObject Training(in Bonuses bonuses)
    {
        var training = bonuses.OfTraining;
        // The ratios are summed before they are rounded: 0.104 and 0.104 give 21, but rounded one
        // by one they would give 20. Vip stays outside because it is added as a percent here.
        var faster = Percent(training.Knight + training.Research + training.Technology + training.Hero + training.League) + training.Vip;
        return Tree.Of(
            ("trainSpeedUp", Tree.Of(("supply", faster), ("cavalry", faster), ("infantry", faster), ("archer", faster))),
            ("trainCostDecrease", Percent(bonuses.Technology(TechnologyEffect.TrainingCost))), ("trainTroopNumber", Percent(bonuses.Technology(TechnologyEffect.TrainedTroops))),
            ("troopLoadPercent", Percent(bonuses.Technology(TechnologyEffect.Load)) + bonuses.Skin(SkinTarget.Load)));
    }

    private static HashObject Hospital(City city, Tables tables, in Bonuses bonuses)
    {
        var (seed, more) = (city.Player.Seed, bonuses.Technology(TechnologyEffect.Wounded));
        // Without a Vip the bonus is 0. It counts in percents, so it is added to the factor below
        // after rounding.
        var vip = bonuses.Vip?.HOSPITAL_CAP ?? 0;
        return Tree.Of(
            ("cureCost", Percent(bonuses.Technology(TechnologyEffect.HealingCost))), ("cureSpeed", Percent(bonuses.Technology(TechnologyEffect.HealingTime))),
            ("hospitalCap", HealRules.Capacity(HealRules.BedsOf(tables.Get<GDS_Building>(), seed, city.Id), vip, more)),
            ("hospitalCount", HealRules.Wounded(seed, city.Id).Sum(troop => (long)troop.Value)), ("hospitalCapFactor", Percent(more) + vip));
    }

    private static HashObject Economics(City city, Call call, in Bonuses bonuses)
    {
        // Unlike in training, Vip is summed among the ratios here, inside Percent. Yield takes 1
        // from its factor because 1 means no gain: 1.25 shows as 25 before the skins are added.
        var (building, studies) = (bonuses.OfBuilding, bonuses.OfStudies);
        return Tree.Of(
            ("constructSpeedup", Percent(building.Vip + building.Politics + building.Research + building.Hero + building.Boost + building.Technology)),
            ("techSpeedup", Percent(studies.Intelligence + studies.Vip + studies.Technology)), ("technologySpeedup", Percent(bonuses.Technology(TechnologyEffect.TechnologyTime))),
            ("foodProductivity", Yield(City.Food)), ("woodProductivity", Yield(City.Wood)), ("stoneProductivity", Yield(City.Stone)), ("oreProductivity", Yield(City.Ore)),
            ("campaignResource", Percent(bonuses.Technology(TechnologyEffect.CampaignResources))));

        // What looks bring is part of what grows, before all else.
        long Yield(int resource) => Percent(Economy.Factor(call.Realm.Tables, city, resource, call.Now) - 1) + Skins.Percent(call.Realm.Tables, city, SkinTarget.Production, resource);
    }

    /// <summary>
    /// Halves go to the even neighbour: 0.125 gives 12, not 13.
    /// </summary>
    private static long Percent(float ratio) => (long)MathF.Round(100 * ratio);
}
