namespace Highmarch.Realm;

/// <summary>How much more a city's armies have than the tables say, in percent.</summary>
internal readonly record struct ArmyPercents(int Attack, int Life, int Speed, int Load);

internal readonly partial struct Bonuses
{
    /// <summary>What is told of the city's armies.</summary>
    public ArmyPercents OfArmies
    {
        get
        {
            return new(
                Whole(Attack), Whole(Life), Skin(SkinTarget.MarchSpeed) + Whole(Technology(TechnologyEffect.MarchSpeed) + Study(Constant.Research.ROADS) + AllianceTroops(BuffTarget.UnitSpeed)),
                Skin(SkinTarget.Load) + Whole(Technology(TechnologyEffect.Load) + Study(Constant.Research.WEIGHT_DIST)));

            static int Whole(double ratio) => (int)Math.Round(100 * ratio);
        }
    }
}
