namespace Highmarch.Realm;

/// <summary>What the heroes who live in the city add, as ratios.</summary>
internal readonly partial struct Bonuses
{
    private float HeroProduction(int resource) => resource is >= City.Food and <= City.Ore ? Hero((HeroSkillAffectedProperty)(resource - 1)) : 0;

    /// <summary>While ranks are closed, clients let the first city's heroes help everywhere.</summary>
    private float HeroBuilding => Heroes.Ratio(tables, SharedSeed.VipOpened != 0 ? city : new City(city.Player, city.Player.Cities.First()), HeroSkillAffectedProperty.Build);

    private float HeroTraining(int troopClass) => troopClass switch
    {
        Constant.TroopActType.Supply => Hero(HeroSkillAffectedProperty.Supply),
        Constant.TroopActType.Hourse => Hero(HeroSkillAffectedProperty.Horse),
        Constant.TroopActType.Ground => Hero(HeroSkillAffectedProperty.Ground),
        Constant.TroopActType.Artillery => Hero(HeroSkillAffectedProperty.Artillery),
        _ => 0,
    };

    private float Hero(HeroSkillAffectedProperty property) => Heroes.Ratio(tables, city, property);
}
