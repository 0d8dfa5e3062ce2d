namespace Highmarch.Realm;

/// <summary>How much more a city's armies have than the tables say, in percent.</summary>
internal readonly record struct ArmyPercents(int Attack, int Life, int Speed, int Load);

internal sealed partial class Bonuses
{
    public static readonly BuffSubtarget AllTroops = new(BuffSubtargetType.UnitType, 0);

    /// <summary>What is told of the city's armies.</summary>
    public ArmyPercents OfArmies
    {
        get
        {
            return new(
                Whole(this.Attack),
                Whole(this.Life),
                // Technologies and looks make all that is fast already faster.
                Whole((1 + this.Study(Constant.Research.ROADS) + Boost(BuffTarget.UnitSpeed, AllTroops).Percentage)
                    * (1 + this.Technology(TechnologyEffect.MarchSpeed) + Look(SkinTarget.MarchSpeed) / 100.0) - 1),
                Look(SkinTarget.Load)
                    + Whole(this.Carried));

            static int Whole(double ratio) => (int)Math.Round(100 * ratio);
        }
    }
}
