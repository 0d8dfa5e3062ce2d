using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>How much more a city's armies have than the tables say, in percent.</summary>
/// <param name="Attack">Of the infantry, whose steel is better.</param>
internal readonly record struct ArmyPercents(int Attack, int Life, int Speed, int Load);

internal readonly partial struct Bonuses
{
    /// <summary>What is told of the city's armies.</summary>
    public ArmyPercents OfArmies
    {
        get
        {
            return new(
                Skin(SkinTarget.Attack) + Whole(Study(Constant.Research.STEEL) + (float)BoostOfAttack), Skin(SkinTarget.Life) + Whole(Study(Constant.Research.CAST_IRON) + (float)BoostOfLife),
                Skin(SkinTarget.MarchSpeed) + Whole(Technology(TechnologyEffect.MarchSpeed) + Study(Constant.Research.ROADS)),
                Skin(SkinTarget.Load) + Whole(Technology(TechnologyEffect.Load) + Study(Constant.Research.WEIGHT_DIST)));

            static int Whole(float ratio) => (int)MathF.Round(100 * ratio);
        }
    }
}
