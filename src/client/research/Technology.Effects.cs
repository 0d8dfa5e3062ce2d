/*
 * Turns the ruler's technology levels into the bonuses that other code reads. A named getter
 * passes its effect to Value, which finds the skill, requires it to be lit, and looks up the table
 * entry for its current level and the effect's position; Ratio then converts that entry where a
 * share is wanted. Nothing is cached here, so a changed level counts at the next call. The methods
 * that take a skill and a level skip the ruler's state and read the table alone.
 */
namespace Highmarch.Client;

// What the technologies give.
public sealed partial class Technology
{
    public float getEffect(int skill, int level, int position) => TechnologyRules.Ratio(getIntEffect(skill, level, position));
    /// <summary>
    /// Gives the entry as the table writes it, unscaled, and 0 while there is no table. Value
    /// relies on this for the ruler's own level.
    /// </summary>
    public int getIntEffect(int skill, int level, int position) => Table?.getEffect(skill, level, position) ?? 0;
    public string getEffectString(int skill, int level, int position) => Table?.getEffectString(skill, level, position) ?? "";
    /// <summary>
    /// Falls back to 1 without a table, unlike the other numeric lookups, which fall back to 0.
    /// </summary>
    public int getEffectIndex(int skill, int level) => Table?.getEffectIndex(skill, level) ?? 1;
    public int getMightValue(int skill, int level) => Table?.getMightValue(skill, level) ?? 0;

    // Shares of a whole: 0.05 stands for 5 % more or faster.
    public float getGoldProductionIncrease() => Ratio(TechnologyEffect.Gold);
    public float getFoodProductionIncrease() => Ratio(TechnologyEffect.Food);
    public float getWoodProductionIncrease() => Ratio(TechnologyEffect.Wood);
    public float getStoneProductionIncrease() => Ratio(TechnologyEffect.Stone);
    public float getOreProductionIncrease() => Ratio(TechnologyEffect.Ore);
    /// <summary>
    /// A resource type for which Production names no effect gets 0, so callers need not check the
    /// type first.
    /// </summary>
    public float BonusForType(int resourceType) => TechnologyEffect.Production(resourceType) is { } effect ? Ratio(effect) : 0;
    public float getCutDownTrainTroopTime() => Ratio(TechnologyEffect.TrainingTime);
    public float getReduceTrainTroopResConsume() => Ratio(TechnologyEffect.TrainingCost);
    public float getIncreaseWoundedSoldiersNum() => Ratio(TechnologyEffect.Wounded);
    public float getIncreaseStorehouseProtection() => Ratio(TechnologyEffect.Protection);
    public float getReducedTimeToBuild() => Ratio(TechnologyEffect.BuildingTime);
    public float getCutDownResearchAlchemyTime() => Ratio(TechnologyEffect.ResearchTime);
    public float getDivinationLabShortensResearchTime() => Ratio(TechnologyEffect.TechnologyTime);
    public float getIncreaseNumOfResInCampaign() => Ratio(TechnologyEffect.CampaignResources);
    public float getReducedHospitalRes() => Ratio(TechnologyEffect.HealingCost);
    public float getIncreasesHospitalWoundedSoldiersSpeed() => Ratio(TechnologyEffect.HealingTime);
    public float getTroopLoad() => Ratio(TechnologyEffect.Load);

    // Factors: 1 without the technology.
    public float getTroopsMarchSpeed() => 1 + Ratio(TechnologyEffect.MarchSpeed);
    public float getIncreasesOnceTreatmentUpperLimit() => 1 + Ratio(TechnologyEffect.Healing);

    // Counts.
    public int getAddMarchCount() => Value(TechnologyEffect.MarchSize);
    public int getIncreaseNumOfBarracks() => Value(TechnologyEffect.TrainedTroops);
    /// <summary>
    /// Two separate technologies add marches; each counts only while it is lit.
    /// </summary>
    public int getIncreaseMarchNum() => Value(TechnologyEffect.Marches) + Value(TechnologyEffect.MoreMarches);

    /// <summary>The most marches that the trees can add.</summary>
    public int getTechAddMaxMarchCount() => TopOf(TechnologyEffect.Marches) + TopOf(TechnologyEffect.MoreMarches);

    /// <summary>
    /// Takes the skill's highest level itself as the count, not a table effect: top levels of 3 and
    /// 2 would give 5 marches in the sum above.
    /// </summary>
    private static int TopOf(in TechnologyEffect effect) => Table?.getTechnologySkillMaxLevel(effect.Skill) ?? 0;

    private float Ratio(in TechnologyEffect effect) => TechnologyRules.Ratio(Value(effect));

    /// <summary>What the ruler has of an effect, as the table writes it.</summary>
    internal int Value(in TechnologyEffect effect) =>
        GetTechnologySkillById(effect.Skill) is { isLight: true, curLevel: var level } ? getIntEffect(effect.Skill, level, effect.Position) : 0;
}
