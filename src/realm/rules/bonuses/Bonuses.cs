namespace Highmarch.Realm;

/// <summary>What a ruler's studies, people and things do for a city now, in the terms of the rules that client and realm share.</summary>
/// <remarks>Each area tells its own share in a file beside this one. Here they are put together.</remarks>
internal readonly partial struct Bonuses(Tables tables, City city, long now)
{
    private readonly HashObject seed = city.Player.Seed;

    public ProductionBonus OfProduction(int resource) => new(
        HeroProduction(resource), VipProduction(resource), Study(resource), TechnologyEffect.Production(resource) is { } effect ? Technology(effect) : 0);

    public BuildBonus OfBuilding => new(
        Percent(OpenVip?.CONSTRUCT), BuildRules.Politics(seed, city.Key), Study(Constant.Research.CRANES), HeroBuilding,
        Percent(Skin(SkinTarget.BuildSpeed)) + AllianceBuilding, Technology(TechnologyEffect.BuildingTime), 0);

    public ResearchBonus OfStudies => new(BuildRules.Intelligence(seed, city.Key), Percent(OpenVip?.TECH), Technology(TechnologyEffect.ResearchTime));

    /// <summary>Of a class of troops. Ranks help here also while they are closed.</summary>
    public TrainBonus OfTraining(int troopClass) => new(
        BuildRules.Combat(seed, city.Key), Study(Constant.Research.TACTICS), Technology(TechnologyEffect.TrainingTime), HeroTraining(troopClass), LeagueTraining, Vip?.TRAIN_SPEED ?? 0);

    /// <summary>How much of each of its goods the city's storehouse keeps from robbers.</summary>
    public long Safe => StoreRules.Safe(
        tables.Get<GDS_Building>().getBuildingEffect(Constant.Building.STOREHOUSE, city.Level(Constant.Building.STOREHOUSE), StoreRules.SafeEffect),
        Study(Constant.Research.STORAGE), Technology(TechnologyEffect.Protection), Hero(HeroSkillAffectedProperty.Protection) + AllianceStorehouse, Vip?.STORE_HOUSE_CAP ?? 0);

    private static float Percent(int? percent) => 0.01f * (percent ?? 0);
}
