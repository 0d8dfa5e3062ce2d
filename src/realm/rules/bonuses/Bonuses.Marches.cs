using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Realm;

internal sealed partial class Bonuses
{
    /// <summary>What makes marches faster on the field of the alliances' war.</summary>
    /// <param name="faster">What boosts and tiles add for a class of troops, as a ratio; 0 asks for what helps all.</param>
    /// <param name="outpost">All heroes whom the ruler has sent there.</param>
    public MarchBonus OfWar(Func<int, float> faster, IReadOnlyCollection<long> leaders, IReadOnlyCollection<long> outpost)
    {
        var skill = WarSkills.Level(city.Player, WarRules.PaceSkill) == 0 ? null : WarSkills.Row(tables, city.Player, WarRules.PaceSkill);
        return MarchSums.OfWar(
            WarRules.Pace(skill), Leaders(leaders, HeroSkillAffectedProperty.Fast), Leaders(outpost, HeroSkillAffectedProperty.HorseSpeed),
            Leaders(outpost, HeroSkillAffectedProperty.GroundSpeed), troopClass => new(faster(troopClass), 0, 0));
    }

    /// <summary>The most marches that any city can ever have out at a time.</summary>
    public static int MostMarches(Tables tables)
    {
        var (buildings, technologies) = (tables.Get<GDS_Building>(), tables.Get<GDS_Technology>());
        return buildings.getBuildingEffect(Constant.Building.RALLY_SPOT, buildings.getBuildingTopLevel(Constant.Building.RALLY_SPOT), EFFECT_TYPE_MARCH_SLOT_COUNT)
            + Top(TechnologyEffect.Marches) + Top(TechnologyEffect.MoreMarches);

        int Top(TechnologyEffect effect) =>
            technologies.getTechnologySkillMaxLevel(effect.Skill) is > 0 and var level ? technologies.getEffect(effect.Skill, level, effect.Position) : 0;
    }
}
